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
