/** Actions that may require a phone number or a verified name, by the server's numbers. */
export const SCENE = { openParty: 0, speak: 1, recharge: 3, seat: 4, game: 5 } as const;
