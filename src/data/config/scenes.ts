/** Where a user may be asked to prove something, as the server numbers its rules. */
export const SCENE = { openParty: 0, speak: 1, recharge: 3, seat: 4, game: 5 } as const;
