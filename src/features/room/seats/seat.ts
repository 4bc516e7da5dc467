import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { type Panel, screen, type Tray } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { du } from '../../../ui';
import { openUserCard } from '../members/openUserCard';
import { isOwner, isPartyManager } from '../roles';
import type { RoomOper } from '../roomOper';
import { isLocked, isTaken, roomSeats } from './roomSeats';

export interface SeatsProps {
  roomOperCtrl: RoomOper;
  drawerTray?: Tray<Panel>;
}
/** What every part of one seat gets. */
export interface SeatProps extends SeatsProps {
  data: RoomDetailCtrl;
  item: RoomSeatCtrl;
  index: number;
}

const NOT_IN_THIS_GAME = 4219;
const SIDES = 44;

/** Seats stand four to a row, six where a game is played. */
export const seatWidth = (isGame: boolean): number => (screen.width - du(SIDES)) / (isGame ? 6 : 4);

/** The first seat is the owner's, also while they are elsewhere. */
export const userOn = ({ data: room, item, index }: SeatProps): AccountInfoCtrl | undefined =>
  index === 0 || isTaken(item) ? room.getAccountInfoCtrl(index === 0 ? room.ownerId : item.accountId) : undefined;

export const nameOfSeat = (seat: SeatProps): string =>
  userOn(seat)?.nickname ?? ke.STR.placeholder(G.LANG.mic_number, { num: seat.index });

/** Who takes a seat talks to everybody: their name has to be known. */
export const mayTakeSeat = (): boolean => !!G.CheckRealNameAuthentication(SCENE.seat, '上麦');

/** Opens the card of whoever sits there; a free seat is taken, or managed by those who keep the room. */
export function pressSeat(seat: SeatProps): void {
  const { data: room, item, index, roomOperCtrl, drawerTray } = seat;
  const isSilent = roomSeats.isInBanded();
  const user = userOn(seat);
  if (user) return openUserCard(user, room, roomOperCtrl);
  const isClosed = isLocked(item);
  if (isSilent && !isClosed) return;
  if (isOwner(room) || (isClosed && isPartyManager(room))) {
    return roomSeats.showSeatManager(room, index, isClosed, item.accountId, drawerTray);
  }
  if (isClosed) {
    const isFull = G.CWG_mgr.isGame() && (G.CWG_mgr.isGameOfWZQ() || G.CWG_mgr.isGameOfFXQ());
    return void ke.MSG.show(isFull ? NOT_IN_THIS_GAME : G.LANG.thie_mic_closed);
  }
  if (mayTakeSeat()) roomSeats.updateSeatWithPermissionCheck(index, false, item.accountId, drawerTray);
}
