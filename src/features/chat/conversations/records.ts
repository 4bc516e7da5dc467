import type { ChatEntry } from '../../../data/requests/chats';
import type { ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { Id } from '../../../model/ids';
import type { NoticeRow } from '../notices/rows';

/** An entry in the list of conversations. */
export interface Entry extends ChatEntry {
  /** The server lists the conversation only when it gets the user's first message, which still waits. */
  isWaiting?: boolean;
}

export interface RowData extends Entry {
  roomCtrl: ke.IM.RoomCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  /** The content of a row that isn't a conversation. */
  itemData: NoticeRow | false | undefined;
}
export type Row = ke.Emitter<RowData>;

/** The content of a conversation's row. */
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
  /** 0 if the latest message is an unopened gift. */
  giftOpen: unknown;
  /** The latest message is the user's own and has not reached the server. */
  isUnsent: boolean;
  rid: string;
  roomCtrl: ke.IM.RoomCtrl;
  chatSource: number;
  isTop: number;
}
export type Item = ConversationItem | NoticeRow;
