import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useData, useListener } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { VoiceManager } from '../audio/VoiceManager';
import { kickOutRoomTip } from '../entry/kickNotice';
import type { Content } from '../messages/content';
import { useOwnSeat } from '../seats/useOwnSeat';
import { noteFirstGift } from './firstGift';
import { useUpdatePartyData } from './useRoom';

/** What concerns the user while they are in the room, whichever screen they look at. */
export function Presence({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(G.CPartyFloatBtn_Ctrl, ['show']);
  const chat = G.chatMgr0.open(room.chatId, room.id);
  useListener(chat, ['ON_LAST_MSG_CTRL'], (id: string) => {
    const { msgContent } = chat?.getItemCtrl(id)?.data ?? {};
    if (msgContent) void noteFirstGift(msgContent);
  });
  useListener(room, ['KICKED'], (content: Content) => kickOutRoomTip(room, undefined, content));
  useOwnSeat(room);
  useUpdatePartyData(room);
  // Another player of the app has the word.
  if (!G.partyHasEffect()) VoiceManager.setAudioPlayoutVolume(0);
  return null;
}
