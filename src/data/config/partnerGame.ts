/** The id of the partner game, which is linked from many places in the app. */
export const PARTNER_GAME = '139';

/** The checks that games require, by the game's id; the values are those of `G.SwitchValue`. */
export type GameChecks = Readonly<Record<string, { antiAddictionType: number; realNameType: number }>>;
/** Applies until the server sends others. */
export const NO_GAME_CHECKS: GameChecks = { [PARTNER_GAME]: { antiAddictionType: 0, realNameType: 0 } };

/** The state of a player whom the user can nudge, or already has. Lower numbers say who follows whom. */
export const POKE = { possible: 10, done: 11 } as const;
