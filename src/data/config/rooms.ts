/** Lists of rooms, as the server numbers them. */
export const ROOM_LIST = { parties: '1000', followed: '2000' } as const;

/** How far the game of a room is. */
export const GAME_STATUS = { idle: 1, running: 2 } as const;

/** Rooms of the partner game stand in the same lists as parties. */
export const ROOM_TYPE = { party: 1, partnerGame: 2 } as const;

/** What a party is for without a game; all other types are games. */
export const TALKING = 1;

/** Stands in the place of a person where a seat is closed. */
export const LOCKED = -1;

/** What somebody does in a room. */
export const ROOM_ROLE = { owner: 0, seated: 1, listening: 2 } as const;
