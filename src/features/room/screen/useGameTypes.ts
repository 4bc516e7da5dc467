import { GAME_STATUS } from '../../../data/config/rooms';
import { ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { isOwner } from '../../../model/rooms/roles';
import { useOnce } from '../../../ui/useOnce';

interface Change {
  roomId?: number | string;
  gameType?: number | string;
  /** After a reconnection, when the seats are already known. */
  isNoNet?: boolean;
}
const SWITCH_MS = 500;
const SEATS = 9;
const NO_SEAT = -1;
const FREE = 0;

function follow(room: RoomDetailCtrl, { roomId, gameType, isNoNet }: Change): void {
  const game = runningGame.typeOf(gameType);
  if (!isSame(roomId, room.id) || !game) return;
  if (isNoNet) runningGame.switchGame('');
  ke.setTimeout(() => runningGame.switchGame((game.gameId ?? '') as string), SWITCH_MS);
  const chosen = { gameType: Number(gameType) };
  if (isOwner(room)) {
    runningGame.notify('selfIn', { isIn: false });
    return void room.setData({ ...chosen, gameTypeStatus: GAME_STATUS.idle });
  }
  if (isNoNet) return void room.setData(chosen);
  const count = Number(game.partySeatMax ?? SEATS);
  const seats = Array.from({ length: SEATS }, (_none, index) => (index < count ? FREE : NO_SEAT));
  room.setData({ ...chosen, seats: [room.ownerId ?? FREE, ...seats.slice(1)], gameTypeStatus: GAME_STATUS.idle });
}

/** Applies the owner's changes of the party type for everybody. */
export function useGameTypes(room: RoomDetailCtrl): void {
  // A party with a game can only be shown with the list, whose answer may have been lost at the start.
  useOnce(() => {
    if (!runningGame.gameList.length) runningGame.loadGameList();
  });
  useHear({
    UPDATA_ROOM_GAMETYPE: (change) => follow(room, ke.recordFromJson<Change>(change)),
    // After reconnecting, a running game is not reloaded, since that would give it up.
    WS_RECOONTED: () => {
      const before = room.gameType;
      const compare = () => {
        const { id: roomId, gameType } = room;
        if (!isSame(gameType, before)) follow(room, { roomId, gameType, isNoNet: true });
      };
      room.refreshRoomInfo({ roomId: room.id }, compare, ke.quietly);
    },
  });
}
