import type { RecordOf } from '../records';
import type { Id } from './request';

type User = RecordOf<'IAccountInfo'>;

/** Somebody in a party's chat. */
interface Sender {
  accountId: Id;
  uid?: string;
  nickname?: string;
  headImage?: string;
  headFrame?: string;
  sex?: number;
  birthday?: string;
  userBageList?: User['userBageList'];
}

/** The changed fields in messages about a record; which ones exist depends on the kind. */
interface Change extends RecordOf<'IRoomDetail'>, RecordOf<'IMusicPlayerInfo'>, Pick<User, 'wealthLvl' | 'vostaLvl'> {
  roomId?: Id;
  accountId?: Id;
  targetAccountId?: Id;
  forbidAccountId?: Id;
  forbidTime?: Id;
  /** 0 if the relation of the two users has ended. */
  updateType?: number;
  intimacyType?: number;
  endTime?: string;
}

interface Words {
  text?: string | null;
  image?: string;
  attach?: { uri?: string; width?: number; height?: number };
  isOwner?: boolean;
  isChangeGame?: boolean;
  /** The party's new type. */
  gameType?: Id;
}

/** The content of a room's message; which fields exist depends on its kind. */
export interface PartyMessage {
  type?: number;
  chatId?: string;
  roomId?: Id;
  accountId?: Id;
  userInfo?: Sender;
  /** Others whom the line names: they may have come and left while this phone had no connection. */
  people?: readonly Sender[];
  message?: Words;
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
