/** The kinds of private messages. The type checker asks the app and the server for all else about a new one. */
export const MESSAGE_KINDS = {
  TEXT: 0,
  IMAGE: 1,
  SM_GIF: 2,
  VIDEO: 3,
  VOICE_ROOM_INVITE: 4,
  GIFT: 5,
  GIFT_SYSTEM: 6,
  SHARE_POST: 7,
  GAME_ROOM_INVITE: 8,
  SYSTEM_Msg: 9,
  STAR_MSG: 10,
  HIDECHAT_ENTER: 11,
  VOICECHAT_UPDATE_MUSIC_BGM: 12,
  VOICE_GAME_ROOM_INVITE: 13,
  ANSWER_SWAP: 14,
  ENTER_PARTY_ROOM: 15,
  QUICK_HELLO: 16,
  RelationInvitation: 17,
} as const;
export type MessageKind = keyof typeof MESSAGE_KINDS;
