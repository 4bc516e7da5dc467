import { GAME } from '../../../data/config/parties';
import { GAME_STATUS } from '../../../data/config/rooms';
import { G } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { Visit } from '../../../model/rooms/Visit';
import { isMicrophoneAllowed, offerSettings } from '../../../ui/device/permissions';

/** In this game users can speak only when it is their turn, and the game turns their microphones on and off. */
export const isSteered = ({ gameType, gameTypeStatus }: RoomDetailCtrl): boolean =>
  gameTypeStatus === GAME_STATUS.running && isSame(G.runningGame.typeOf(gameType)?.gameId, GAME.undercover);

/** Whether the app may mute the user by itself. */
const mayMute = ({ room, seat }: Visit): boolean => !!seat && !seat.micDisabled && !isSteered(room);
/**
 * The voices are about to come to this device although its user hasn't pressed the microphone here, as after a restart of
 * the app: nobody hears them before they press it.
 */
export function muteUnasked(visit: Visit): void {
  if (mayMute(visit)) visit.mute(true);
}
/**
 * Mutes whoever is leaving, only on this device: a server might keep them muted when they come back. It is told if they
 * have to stay.
 */
export function muteLeaving(visit: Visit): void {
  if (mayMute(visit)) visit.muteHere(true);
}

/**
 * The phone doesn't allow the microphone: the user listens, and learns how to allow it. Back from there, they speak at once,
 * unless they have used the switch since.
 */
export function missMicrophone(visit: Visit): void {
  visit.mute();
  const muting = visit.press;
  const speak = async (): Promise<void> => {
    const isAllowed = await isMicrophoneAllowed();
    if (isAllowed && visit.press === muting) visit.speak();
  };
  offerSettings(G.LANG.microphone_refused, speak);
}
