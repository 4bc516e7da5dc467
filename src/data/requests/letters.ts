import type { Id } from './request';

/** What all private messages have in common. Phones write them, too, so readers expect that any part is missing. */
export interface Letter {
  contents: readonly { type: string; value: unknown }[];
  /** Its sender and receiver. */
  ext: {
    sid?: Id;
    senAccountId?: Id;
    rid?: Id;
    recAccountId?: Id;
    sex?: number;
    chatType?: number;
    chatSource?: number;
    intimacyInviteRecordId?: Id;
    intimacyInviteSendAccountId?: Id;
  };
  /** Its later state: a gift was opened, a question answered. */
  param: { giftStatus?: number; otherStatus?: string };
  footer: {
    SendStatus?: number;
    SendAccountId?: Id;
    /** Who must not see it. */
    prohibit?: number;
  };
}

interface Person {
  accountId?: Id;
  uid?: string;
  nickname?: string;
  headImage?: string;
  sex?: number;
  /** Hides the user's identity. */
  isStranger?: boolean;
}
/** A gift in the format of its message. */
export interface ChatGift {
  itemId: Id;
  itemType?: number;
  icon?: Id;
  name?: string;
  giftCount?: number;
  sendGiftType?: string;
  btype?: number;
  endTime?: number;
  sendUser?: Person;
  recipientUsersArr?: readonly Person[];
  /** Set if the gift was given for a post. */
  postData?: object;
  /** The gift that is opened together with its letter. */
  letterGiftId?: Id;
}
