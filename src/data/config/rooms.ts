/** The numbers of the room lists on the server. */
export const ROOM_LIST = { parties: '1000', followed: '2000' } as const;

/** How many rooms a list shows at once, and loads with each further page. */
export const ROOMS_PER_PAGE = 12;

/** Longer notices are collapsed, so that they don't push a party's chat off the screen. */
export const LONGEST_NOTICE = 120;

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

/** Why the voice chat of a room or game has ended, and with it the visit. */
export const EXIT = {
  own: 0,
  removed: 1,
  closed: 2,
  /** The user has joined the same room on another device, which now has the voice chat. */
  elsewhere: 3,
  /** After a long absence: the next update of the party's state lets the user in again, or says why not. */
  missed: 4,
  /** The server doesn't count the user among the guests; they may have left on another device. */
  left: 5,
} as const;

/** The types of lines in a party's chat. */
export const VOICE_ROOM_MESSAGE_TYPE = {
  SYSTEM_MESSAGE: -1,
  ENTER_ROOM_MESSAGE: 0,
  LEAVE_ROOM_MESSAGE: 1,
  CHAT_MESSAGE: 2,
  ENTER_ROOM_MESSAGE_V2: 3,
  WEAR_GIFT: 4,
  BG_END_WILL_TIME: 5,
  SYS_MSG_COVER: 6,
  G_CHANGE_LVL_MINE: 7,
  SYS_MORA: 8,
  FOLLOW_MSG: 9,
  DICE_MSG: 10,
  MANAGER_MSG: 11,
  WARNING_MSG: 12,
  BAN_SPEAK_MSG: 13,
} as const;
