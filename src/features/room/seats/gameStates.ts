import { ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';

/** The state of each player in the room's game, by account id. */
export const gameStates = new ke.Emitter<Partial<Record<string, string>>>();

export const forgetGameStates = (): boolean =>
  gameStates.setData(Object.fromEntries(Object.keys(gameStates.data).map((id) => [id, 'none'])));

/** An owner who is away keeps the seat, but doesn't play. */
export function useGameState(seat: RoomSeatCtrl, user?: AccountInfoCtrl): string {
  const id = String(user?.accountId);
  useData(gameStates, [id]);
  return (!!seat.accountId && gameStates.data[id]) || 'none';
}
export const isPlaying = (state: string): boolean => state === 'gameing' || state === 'drawing';
