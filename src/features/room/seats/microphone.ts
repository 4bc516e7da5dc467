import { GAME } from '../../../data/config/parties';
import { GAME_STATUS } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { isMicrophoneAllowed, offerSettings } from '../../../ui/device/permissions';
import type { Voice } from '../audio/VoiceManager';

/** Own seats that were muted without the server knowing it yet, with the press that did it. */
const untold = new WeakMap<RoomSeatCtrl, Press>();
/** Whoever has muted themselves isn't heard again because a request was lost. */
export const isMutedHere = (seat: RoomSeatCtrl): boolean => untold.has(seat);
export const forgetMute = (seat: RoomSeatCtrl): void => void untold.delete(seat);

/** Users who have just refused the microphone would be asked again if their new seat opened it before it is muted. */
export const microphone = new ke.Emitter<{ isHeld: boolean }>();
export const holdMicrophone = (isHeld: boolean): void => void microphone.setData({ isHeld });

/** What the user's seat lets the microphone do; without a seat it is closed. */
export type MicrophoneState = 'closed' | 'muted' | 'open';
export function microphoneAt(seat: RoomSeatCtrl | undefined): MicrophoneState {
  if (!seat) return 'closed';
  const isOff = seat.micDisabled || seat.micDisabledByOwner || isMutedHere(seat) || microphone.data.isHeld;
  return isOff ? 'muted' : 'open';
}
/** The microphone of a user who may speak only while they have a seat. */
export class SeatMicrophone {
  private state: MicrophoneState = 'closed';
  constructor(private readonly voice: Pick<Voice, 'enterSeat' | 'leaveSeat' | 'muteLocalAudio'>) {}

  follow(state: MicrophoneState): void {
    if (state === this.state) return;
    this.state = state;
    if (state === 'closed') return this.voice.leaveSeat();
    this.voice.muteLocalAudio(state === 'muted');
    if (state === 'open') this.voice.enterSeat();
  }
}

/** `isUnasked`: the app has muted the user by itself, and they may not know it. */
interface Press {
  isUnasked?: boolean;
}
/** What has last turned the microphone of a seat on or off. */
const lastPress = new WeakMap<RoomSeatCtrl, Press>();
export const isMutedUnasked = (seat: RoomSeatCtrl): boolean => !!seat.micDisabled && !!lastPress.get(seat)?.isUnasked;

function switchHere(seat: RoomSeatCtrl, isOn: boolean, press: Press): void {
  lastPress.set(seat, press);
  if (isOn) untold.delete(seat);
  else untold.set(seat, press);
  seat.setData({ micDisabled: isOn ? 0 : 1 });
}
/**
 * Turns the user's microphone on or off: the seat changes at once, and back if the server refuses to turn it on. Recording
 * follows the seat (`useOwnSeat.ts`).
 */
export function switchMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl, isOn: boolean, press: Press = {}): void {
  const before = seat.micDisabled;
  switchHere(seat, isOn, press);
  room.updateMicDisable(
    { accountId: seat.accountId, status: isOn ? 0 : 1 },
    () => {
      if (untold.get(seat) === press) untold.delete(seat);
    },
    (error) => {
      if (isOn) seat.setData({ micDisabled: before });
      // The server may already have let them leave the party.
      else if (press.isUnasked) ke.quietly(error);
    },
  );
}

/** The server has sent the seat again without knowing that it was muted. Telling it once more is no new press. */
export const muteAgain = (room: RoomDetailCtrl, seat: RoomSeatCtrl): void =>
  switchMicrophone(room, seat, false, untold.get(seat));

/** In this game users can speak only when it is their turn, and the game turns their microphones on and off. */
export const isSteered = ({ gameType, gameTypeStatus }: RoomDetailCtrl): boolean =>
  gameTypeStatus === GAME_STATUS.running && isSame(G.runningGame.typeOf(gameType)?.gameId, GAME.undercover);

/** The user's seat, if the app may mute them there. */
function openSeatIn(room: RoomDetailCtrl): RoomSeatCtrl | undefined {
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  return seat?.micDisabled || isSteered(room) ? undefined : seat;
}
/**
 * The voices are about to come to this device although its user hasn't pressed the microphone here, as after a restart of
 * the app: nobody hears them before they press it.
 */
export function muteUnasked(room: RoomDetailCtrl): void {
  const seat = openSeatIn(room);
  if (seat) switchMicrophone(room, seat, false, { isUnasked: true });
}
/**
 * Mutes whoever is leaving, only on this device: a server might keep them muted when they come back. It is told by the returned
 * function, if they have to stay.
 */
export function muteLeaving(room: RoomDetailCtrl): () => void {
  const seat = openSeatIn(room);
  if (seat) switchHere(seat, false, { isUnasked: true });
  return () => {
    if (seat && isMutedHere(seat)) muteAgain(room, seat);
  };
}

/**
 * The phone doesn't allow the microphone: the user listens, and learns how to allow it. Back from there, they speak at once,
 * unless they have used the switch since.
 */
export function missMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl): void {
  switchMicrophone(room, seat, false);
  const muting = lastPress.get(seat);
  const speak = async (): Promise<void> => {
    const isAllowed = await isMicrophoneAllowed();
    const isWaiting = room.getSeatInfoCtr(G.accCtrl.id) === seat && lastPress.get(seat) === muting;
    if (isAllowed && isWaiting) switchMicrophone(room, seat, true);
  };
  offerSettings(G.LANG.microphone_refused, speak);
}
