import { useEffect } from 'react';
import { G, ke } from '../../../framework';
import { useListener } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { leaveRoom } from '../entry/leaveRoom';
import { handlePartyMessage, type RoomPack } from '../messages/intake';

const SYNC_MS = 15_000;
const NOT_IN_ROOM = 4009;

/** What is said in the room reaches its records, on its screen or behind it. */
export function useRoomMessages(room: RoomDetailCtrl | undefined): void {
  useListener(ke.emitter, ['PARTYMESSAGE_NOTI'], (pack: RoomPack) => {
    if (room) handlePartyMessage(pack, room.chatId, room.chatRoomId ?? '');
  });
}

/** Tells the server now and then that the user is still here; who is not there any more leaves. */
export function useStatusSync(room: RoomDetailCtrl): void {
  useEffect(() => {
    const sync = () => {
      const { syscRoomTime } = G.dataInfoCtrl.data;
      const where = { roomId: room.id, roomChatId: room.chatRoomId, syscRoomTime };
      room.syncRoomStatus(where, undefined, ({ code }) => Number(code) === NOT_IN_ROOM && leaveRoom());
    };
    const timer = ke.setInterval(sync, SYNC_MS);
    const again = () => {
      sync();
      room.refreshRoomInfo({ roomId: room.id });
    };
    ke.emitter.on('WS_RECOONTED', again);
    return () => {
      ke.clearInterval(timer);
      ke.emitter.off('WS_RECOONTED', again);
    };
  }, [room]);
}
