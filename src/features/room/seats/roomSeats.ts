import { GAME_STATUS, LOCKED } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Panel, Tray } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { isPartyManager } from '../../../model/rooms/roles';
import type { Visit } from '../../../model/rooms/Visit';
import { mayRecord } from '../../../ui/device/permissions';
import { takeSoundBack } from '../audio/VoiceManager';
import { warnIfSilenced } from '../members/silence';
import { emptySeatMenu } from './emptySeatMenu';
import { gameStates } from './gameStates';
import { missMicrophone } from './microphone';

const { PARTY_TYPE_GAMING_UNPERMIT_JION } = CFG_ID.c_msgCode;
const { ROOM_MICROPHONE_USER_EXIST: TAKEN, PARTY_SEAT_DISABLE: CLOSED, JOIN_PARTY_GAME_ERR: FULL } = CFG_ID.c_msgCode;

export const isLocked = (seat: RoomSeatCtrl): boolean => isSame(seat.accountId, LOCKED);
export const isTaken = (seat: RoomSeatCtrl): boolean => !!seat.accountId && !isLocked(seat);

/** Whether the phone allows the microphone. A refusal is checked again every time. */
let mayUseMicrophone = false;

interface SeatChange {
  accountId?: Id;
  index?: number;
  /** 1 takes the seat, 0 leaves it. */
  type: number;
  cb?: () => void;
  errorCb?: ke.OnError;
}

/** The seats of the current room, and the checks before taking one. */
export const roomSeats = {
  /** The last known seats. */
  roomSeatList: [] as readonly RoomSeatCtrl[],

  getPartyRoomCtrl: (): RoomDetailCtrl | undefined => G.roomDetailMgr.getCurRoomCtrl(),
  get roomDetailCtrl(): RoomDetailCtrl | undefined {
    return this.getPartyRoomCtrl();
  },
  getSeatList() {
    this.roomSeatList = this.roomDetailCtrl?.getSeatInfoCtrlList() ?? this.roomSeatList;
    return this.roomSeatList.map((ctrl, index) => ({
      ...ctrl.data,
      index,
      withUser: !!ctrl.accountId,
      isLocked: isLocked(ctrl),
      ctrl,
    }));
  },
  getSeatByIndex(index: number) {
    return this.getSeatList()[index];
  },

  updateSeatWithCtrl({ cb, errorCb, ...seat }: SeatChange): void {
    this.roomDetailCtrl?.updateSeat(seat, cb, errorCb);
  },
  showSeatManager(
    roomDetailCtrl: RoomDetailCtrl,
    index: number,
    isClosed: boolean,
    targetAccountId?: Id | null,
    drawerTray?: Tray<Panel>,
  ): void {
    const managerStatus = roomDetailCtrl.getSeatInfoCtr(G.accCtrl.id) ? null : 1;
    const status = isClosed ? LOCKED : null;
    emptySeatMenu.show({ status, targetAccountId, index, managerStatus, drawerTray, roomDetailCtrl });
  },

  /** Takes the seat, or the next free one if somebody else was faster. */
  join(index: number): void {
    this.askToSpeak((visit, isAllowed) => this.takeAnySeat(visit, index, isAllowed));
  },
  /**
   * Takes the seat, or opens its menu for the owner and administrators. Only code outside this repository passes
   * `joinsGame`, which makes it `join`.
   */
  updateSeatWithPermissionCheck(
    index: number,
    isClosed: boolean,
    targetAccountId?: Id | null,
    drawerTray?: Tray<Panel>,
    joinsGame?: boolean,
  ): void {
    const room = this.roomDetailCtrl;
    if (joinsGame) this.join(index);
    else if (room && isPartyManager(room)) this.showSeatManager(room, index, isClosed, targetAccountId, drawerTray);
    else this.takeSeat(index);
  },
  /** Players of a game may sit anywhere: if a seat is already taken, the next free one is tried. */
  takeAnySeat(visit: Visit, index: number, isAllowed: boolean, taken: readonly number[] = []): void {
    const { room } = visit;
    const refused = [...taken, index];
    const goOn = () => {
      const next = room.freeSeat(refused);
      if (next) this.takeAnySeat(visit, next, isAllowed, refused);
      else ke.MSG.show(G.isPartyGameModule() ? FULL : TAKEN);
    };
    this.sit(visit, index, isAllowed, (failure) => {
      const code = Number(failure.code);
      if (code !== TAKEN && code !== CLOSED) return;
      ke.quietly(failure);
      ke.waitFor((...answered) => room.refreshRoomInfo({ roomId: room.id }, ...answered), goOn);
    });
  },
  takeSeat(index: number): void {
    this.askToSpeak((visit, isAllowed) => this.sit(visit, index, isAllowed));
  },
  /** Without a microphone one still has the seat, and hears the others. So do players whom a match has led here. */
  sit(visit: Visit, index: number, isAllowed: boolean, onError?: ke.OnError): void {
    const { room } = visit;
    const isGame = G.isPartyGameModule();
    if (isGame && room.gameTypeStatus === GAME_STATUS.running) return void ke.MSG.show(PARTY_TYPE_GAMING_UNPERMIT_JION);
    takeSoundBack(visit);
    const accountId = G.accCtrl.id;
    const isLed = !!room.isMatch;
    const isMove = !!room.seats?.some((id) => isSame(id, accountId));
    // The seat may come long before the answer, or after it.
    if (!isMove) visit.said = isAllowed && !isLed ? 'speak' : 'mute';
    const refused: ke.OnError = (failure) => {
      if (!visit.seat) visit.said = undefined;
      onError?.(failure);
    };
    const seated = () => {
      if (!isAllowed && visit.seat) missMicrophone(visit);
      else if (isLed) visit.mute();
      else visit.come();
      if (!isGame) return;
      room.setData({ seatIndex: index });
      const holder = room.seats?.[index];
      if (!isMove && (!holder || isSame(holder, accountId))) runningGame.notify('selfIn', { isIn: true });
    };
    ke.waitFor<void>((...answered) => room.updateSeat({ accountId, index, type: 1 }, ...answered), seated, refused);
  },

  /** The user answers, and is still in the party. */
  askToSpeak(goOn: (visit: Visit, isAllowed: boolean) => void): void {
    const { visit } = G.roomDetailMgr;
    this.checkAudioPer({ cb: (isAllowed) => visit && visit === G.roomDetailMgr.visit && goOn(visit, isAllowed) });
  },
  checkAudioPer({ cb }: { cb: (isAllowed: boolean) => void }): void {
    if (mayUseMicrophone) return cb(true);
    void mayRecord().then((isAllowed) => {
      mayUseMicrophone = isAllowed;
      cb(isAllowed);
    });
  },

  isPartyManager: (room: RoomDetailCtrl | undefined, accountId?: Id): boolean => {
    const known = room?.data ? room : G.roomDetailMgr.getCurRoomCtrl();
    return !!known && isPartyManager(known, accountId);
  },
  isInBanded: warnIfSilenced,
  updateUserGameState({ accountId, gameState }: { accountId?: Id; gameState: string }): void {
    if (accountId !== undefined) gameStates.setData({ [accountId]: gameState });
  },
};
