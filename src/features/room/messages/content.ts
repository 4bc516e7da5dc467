import type { RecordOf } from '../../../data/records';
import { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { isOnOwnHost } from '../../../model/rest/ownHosts';

type AccountInfo = RecordOf<'IAccountInfo'>;

/** The kinds of messages about gifts. */
export const GIFT_KINDS: readonly string[] = ['VOICECHATROOM_GIFT', 'VOICE_ROOM_BLIND_BOX_GIFT'];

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

/** The changed fields in messages about a record; which ones exist depends on the kind. */
export interface Change {
  /** The id of the record: a room or a game. */
  id?: Id;
  roomId?: Id;
  accountId?: Id;
  targetAccountId?: Id;
  gameType?: number;
  gameTypeStatus?: number;
  /** 1 if the music was removed. */
  isRemove?: number;
  isBanMusic?: number;
  forbidAccountId?: Id;
  forbidTime?: Id;
  /** 0 if the relation of the two users has ended. */
  updateType?: number;
  intimacyType?: number;
  endTime?: string;
  [field: string]: unknown;
}

interface Message {
  text?: string | null;
  image?: string;
  attach?: { uri?: string; width?: number; height?: number };
  isOwner?: boolean;
  isChangeGame?: boolean;
  /** The party's new type. */
  gameType?: Id;
}

/** The content of a room's message; which fields exist depends on its kind. */
export interface Content {
  type?: number;
  chatId?: string;
  roomId?: Id;
  accountId?: Id;
  userInfo?: Sender;
  /** Others whom the line names: they may have come and left while this phone had no connection. */
  people?: readonly Sender[];
  message?: Message;
  /** The time of the throw. */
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
  /** 1 if the owner did it. */
  accountIdStatus?: number;
  /** 1 if somebody became an administrator. */
  handle?: number;
  newExcitingValue?: number;
  adminList?: readonly { accountId: Id; sort: number }[];
  seatInfoMap?: Record<string, unknown>;
  data?: Change;
  /** The version number, in messages from the community's server. */
  asOf?: number;
}

/** Other phones write these messages, so their content can't be trusted. */
function checked(message: Message): Message {
  const text = typeof message.text === 'object' ? undefined : message.text;
  const foreign = [message.image, message.attach?.uri].find((each) => each && !isOnOwnHost(String(each)));
  // As in other chats, a picture from elsewhere is only named.
  const picture = foreign && { text: text || String(foreign), image: undefined, attach: undefined };
  return { ...message, text, ...picture };
}

export function parseContent(text: unknown): Content | undefined {
  const value = ke.nullsToUndefined(typeof text === 'string' ? ke.fromJson(text) : text);
  if (typeof value !== 'object' || value === null) return undefined;
  const { message } = value as Content;
  return typeof message === 'object' ? { ...value, message: checked(message) } : value;
}
