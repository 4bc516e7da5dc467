/** Lists of rooms, as the server numbers them. */
export const ROOM_LIST = { parties: '1000', followed: '2000' } as const;

/** How far the game of a room is. */
export const GAME_STATUS = { idle: 1, running: 2 } as const;
