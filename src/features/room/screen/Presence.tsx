import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useListener } from '../../../framework/rx';
import type { Visit } from '../../../model/rooms/Visit';
import { VoiceManager } from '../audio/VoiceManager';
import { useOwnSeat } from '../seats/useOwnSeat';
import { noteFirstGift } from './firstGift';
import { useBrowseTask, useUpdatePartyData } from './staying';

/** Everything that must run while the user is in the room, on any screen. */
export function Presence({ visit }: { visit: Visit }): ReactNode {
  const { room } = visit;
  const chat = G.chatMgr0.open(room.chatId, room.id);
  useListener(chat, ['ON_LAST_MSG_CTRL'], (id: string) => {
    const { msgContent } = chat?.getItemCtrl(id)?.data ?? {};
    if (msgContent) void noteFirstGift(msgContent);
  });
  useOwnSeat(visit);
  useUpdatePartyData(visit);
  useBrowseTask();
  // Another player in the app has priority.
  if (!G.partyHasEffect()) VoiceManager.setAudioPlayoutVolume(0);
  return null;
}
