import { ke } from '../../../framework';

/** The state of each player in the room's game, by account id. */
export const gameStates = new ke.Emitter<Partial<Record<string, string>>>();

export const forgetGameStates = (): boolean =>
  gameStates.setData(Object.fromEntries(Object.keys(gameStates.data).map((id) => [id, 'none'])));
