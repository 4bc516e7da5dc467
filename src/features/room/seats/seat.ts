import { SCENE } from '../../../data/config/scenes';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { type Panel, screen, type Tray } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { isOwner, isPartyManager } from '../../../model/rooms/roles';
import { du } from '../../../ui';
import { openUserCard } from '../members/openUserCard';
import { warnIfSilenced } from '../members/silence';
import type { RoomOper } from '../roomOper';
import { isLocked, isTaken, roomSeats } from './roomSeats';

export interface SeatsProps {
  roomOperCtrl: RoomOper;
  drawerTray?: Tray<Panel>;
}
/** The props of every part of a seat. */
export interface SeatProps extends SeatsProps {
  data: RoomDetailCtrl;
  item: RoomSeatCtrl;
  index: number;
}

const { PARTY_TYPE_UNPERMIT_ADD_GAMER } = CFG_ID.c_msgCode;
const SIDES = 44;

/** Four seats per row; six above a game. */
export const seatWidth = (isGame: boolean): number => (screen.width - du(SIDES)) / (isGame ? 6 : 4);

/** The first seat belongs to the owner, also while they are away. */
export const userOn = ({ data: room, item, index }: SeatProps): AccountInfoCtrl | undefined =>
  index === 0 || isTaken(item) ? room.getAccountInfoCtrl(index === 0 ? room.ownerId : item.accountId) : undefined;

export const nameOfSeat = (seat: SeatProps): string =>
  userOn(seat)?.nickname ?? ke.STR.placeholder(G.LANG.mic_number, { num: seat.index });

/** Speaking in public may require a verified name. */
export const mayTakeSeat = (): boolean => !!G.CheckRealNameAuthentication(SCENE.seat, '上麦');

/** Opens the user's card; a free seat is taken, or opens its menu for the owner and administrators. */
export function pressSeat(seat: SeatProps): void {
  const { data: room, item, index, roomOperCtrl, drawerTray } = seat;
  const isSilent = warnIfSilenced();
  const user = userOn(seat);
  if (user) return openUserCard(user, room, roomOperCtrl);
  const isClosed = isLocked(item);
  if (isSilent && !isClosed) return;
  if (isOwner(room) || (isClosed && isPartyManager(room))) {
    return roomSeats.showSeatManager(room, index, isClosed, item.accountId, drawerTray);
  }
  if (isClosed) {
    // A game for few players needs only the first seats.
    const isOfGame = index < Number(runningGame.typeOf(room.gameType)?.partySeatMax ?? Number.POSITIVE_INFINITY);
    return void ke.MSG.show(isOfGame ? G.LANG.thie_mic_closed : PARTY_TYPE_UNPERMIT_ADD_GAMER);
  }
  if (mayTakeSeat()) roomSeats.updateSeatWithPermissionCheck(index, false, item.accountId, drawerTray);
}
