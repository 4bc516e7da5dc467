import type { RecordOf } from '../../../data/records';
import type { ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { Id } from '../../../model/ids';
import type { NoticeRow } from '../notices/rows';

/** A conversation as the server keeps it in a user's list, with what it shows of the other side. */
export interface Entry extends RecordOf<'IAccountInfo'> {
  /** Uid of the other side; on rows that are no conversation, their number. */
  rid?: Id;
  recAccountId?: Id;
  rheadImg?: string;
  headImg?: string;
  chatSource?: number;
  chatType?: number;
}

export interface RowData extends Entry {
  roomCtrl: ke.IM.RoomCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  /** What a row that is no conversation shows. */
  itemData: NoticeRow | false | undefined;
}
export type Row = ke.Emitter<RowData>;

/** What the list draws of a conversation. */
export interface ConversationItem {
  chatType: Id;
  isSystemMsg: false;
  isEachFllowed: number;
  name?: string;
  newsContent: string;
  /** In ms; 0 without any message. */
  msgTime: number;
  hideTime: boolean;
  icon?: string;
  accountId?: Id;
  redCount: number;
  /** 0 while the gift in the newest message is unopened. */
  giftOpen: unknown;
  /** The newest message is the user's own, and the server doesn't have it. */
  isUnsent: boolean;
  rid: string;
  roomCtrl: ke.IM.RoomCtrl;
  chatSource: number;
  isTop: number;
}
export type Item = ConversationItem | NoticeRow;

/** The part of a private message that says who writes to whom. */
export interface MessageExt {
  sid?: Id;
  senAccountId?: Id;
  rid?: Id;
  recAccountId?: Id;
  sex?: number;
  chatType?: number;
  chatSource?: number;
}
