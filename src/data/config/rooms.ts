/** The numbers of the room lists on the server. */
export const ROOM_LIST = { parties: '1000', followed: '2000' } as const;

/** The state of a room's game. */
export const GAME_STATUS = { idle: 1, running: 2 } as const;

/** Rooms of the partner game are in the same lists as parties. */
export const ROOM_TYPE = { party: 1, partnerGame: 2 } as const;

/** The type of parties without a game. */
export const TALKING = 1;

/** Marks a locked seat, in place of a user's id. */
export const LOCKED = -1;

/** A user's role in a room. */
export const ROOM_ROLE = { owner: 0, seated: 1, listening: 2 } as const;
