import { useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { useHear, useListener } from '../../../framework/rx';
import { isOwnUid } from '../../../model/account/own';
import { debounce } from '../../../model/debounce';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { partyMgr } from '../entry/PartyMgr';
import { applyPartyMessage, markAllSeen, replayMissedMessages } from './intake';

const REPLAY_PAUSE_MS = 500;
/** In a lively party there is never a pause. */
const LONGEST_WAIT_MS = 2000;

/** Applies messages of the room to its records, whether or not its screen is visible. */
export function useRoomMessages(room: RoomDetailCtrl | undefined): void {
  useHear({
    PARTYMESSAGE_NOTI: (pack) => {
      // Late messages from the previous room are ignored.
      if (room && ke.IM.getRoomId(pack.id) === `${ke.IM.TALK.party}:${room.chatRoomId}`) {
        applyPartyMessage(pack, room.chatId, room.chatRoomId ?? '');
      }
    },
    WS_RECOONTED: () => {
      if (room) joinTalk(room);
    },
    APP_STATE_CHANGED: ({ status }) => {
      if (room && status === 'background' && G.imMgr?.ws.connected) markAllSeen();
    },
  });
}

/** Enters the room's chat; new visitors see the rules, and the others see that they have joined. */
export function joinTalk(room: RoomDetailCtrl): void {
  const { Im } = partyMgr;
  Im.init(room.chatRoomId, room.ownerUid, room.id);
  const isNew = !Im.chatCtrl?.getMsgIdList().length;
  if (isNew) markAllSeen();
  Im.connect(room.chatRoomId ?? '', (talk) => {
    room.emit('IN_CHAT');
    // More than one page may have been missed.
    if (!isNew) return talk.fetchHist();
    Im.send_system_notice_msg(room);
    if (!isOwnUid(room.ownerUid)) Im.send_entance_msg(room);
  });
}

/** Loads messages that were missed from the history. */
export function useMissedMessages(room: RoomDetailCtrl): void {
  const { chatId, chatRoomId = '' } = room;
  const talkOf = () => G.imMgr?.gocCtrl(ke.IM.TALK.party, chatRoomId);
  // Leaving and returning cause several changes at once; the history is read after the last one.
  const [replay] = useState(() =>
    debounce(
      () => void replayMissedMessages(talkOf()?.data.msgIdList ?? [], chatId, chatRoomId),
      REPLAY_PAUSE_MS,
      false,
      LONGEST_WAIT_MS,
    ),
  );
  useListener(talkOf(), ['msgIdList'], () => replay());
  useEffect(() => () => replay.cancel(), [replay]);
}
