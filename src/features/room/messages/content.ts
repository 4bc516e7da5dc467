import type { RecordOf } from '../../../data/records';
import { ke } from '../../../framework';
import type { Id } from '../../../model/ids';

type AccountInfo = RecordOf<'IAccountInfo'>;

/** What a line of the public screen is. */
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

export interface Sender {
  accountId: Id;
  uid?: string;
  nickname?: string;
  headImage?: string;
  headFrame?: string;
  sex?: number;
  birthday?: string;
  userBageList?: AccountInfo['userBageList'];
}

/** What has changed, in messages that tell of a record; what is there depends on their kind. */
export interface Change {
  /** The record's own id: a room's, or a game's. */
  id?: Id;
  roomId?: Id;
  accountId?: Id;
  targetAccountId?: Id;
  gameType?: number;
  gameTypeStatus?: number;
  /** 1: the music has been taken away. */
  isRemove?: number;
  isBanMusic?: number;
  forbidAccountId?: Id;
  forbidTime?: Id;
  /** 0: the two are nothing special to each other any more. */
  updateType?: number;
  intimacyType?: number;
  endTime?: string;
  [field: string]: unknown;
}

/** The content of a room's message; what is there depends on its kind. */
export interface Content {
  type?: number;
  chatId?: string;
  roomId?: Id;
  accountId?: Id;
  userInfo?: Sender;
  message?: {
    text?: string | null;
    image?: string;
    attach?: { uri?: string; width?: number; height?: number };
    isOwner?: boolean;
    isChangeGame?: boolean;
  };
  /** When it was thrown. */
  ms?: number;
  msgId?: string;
  points?: number;
  itemId?: Id;
  blindBoxGiftId?: Id;
  surprisePrize?: { giftId?: Id; giftNumber?: number };
  giftTop?: readonly { giftId?: Id; giftNumber?: number }[];
  giftSendUserInfo?: { nickName?: string };
  giftReceiveUserInfo?: { nickName?: string };
  grade?: number;
  number?: number;
  receiveAccountIds?: readonly Id[];
  excitingValueMap?: Record<string, number>;
  targetAccountId?: Id;
  /** 1: the owner did it. */
  accountIdStatus?: number;
  /** 1: became an administrator. */
  handle?: number;
  newExcitingValue?: number;
  adminList?: readonly { accountId: Id; sort: number }[];
  seatInfoMap?: Record<string, unknown>;
  data?: Change;
  /** How new it is, where the community itself says it. */
  asOf?: number;
}

export function parseContent(text: unknown): Content | undefined {
  const value = typeof text === 'string' ? ke.fromJson(text) : text;
  if (typeof value !== 'object' || value === null) return undefined;
  // Lines are written by other people's phones.
  const { message } = value as Content;
  return typeof message?.text === 'object' ? { ...value, message: { ...message, text: undefined } } : value;
}
