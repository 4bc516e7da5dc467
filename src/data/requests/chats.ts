import type { RecordOf } from '../records';
import { ask, type Id, type Loose, paid, to } from './request';

export const CHAT_SHORTCUTS = { getExchangeAnswer: ask('/user/chatShortcut/exchangeAnswer') };
/** The prepared phrases for conversations. */
export const SHORTCUT_LIST = to('/user/chatShortcut/init');

/** Another user, as `getChatUserInfo` and `getUsersInfo` describe them. */
export interface Peer extends RecordOf<'IAccountInfo'> {
  isBlockedUser?: number;
  /** In an anonymous chat, whether the reader is willing to reveal who they are: 1 yes, 2 was refused. */
  hideStatus?: number;
  /** The same of this user. */
  anHideStatus?: number;
}
/** An entry in the user's list of conversations, with the data of the other user; only `accountId` is the list's owner. */
export interface ChatEntry extends RecordOf<'IAccountInfo'> {
  /** The other user's uid; for rows that aren't conversations, their number. */
  rid?: Id;
  recAccountId?: Id;
  rheadImg?: string;
  headImg?: string;
  chatSource?: number;
  chatType?: number;
  isTop?: number;
}
/** How the server knows a conversation. */
interface Chat {
  accountId?: Id;
  sid?: string;
  rid?: Id;
  recAccountId?: Id;
  chatType?: Id;
}
interface Blocked {
  anotherId: Id;
  /** 1 in anonymous chats. */
  isHide?: number;
}
/** A message that is to be checked; the numbers say how well the two know each other. */
export interface CheckedMessage {
  type: number;
  content: string;
  callBackId: Id;
  recAccountId?: Id;
  env?: string;
  isFriend?: number;
  registerDay?: number;
  isHide?: number;
}
interface Shield {
  shieldStatus?: number;
}
export const CHAT_PAGES = {
  /** 1 without a new conversation. */
  updateChatlist: to<
    Chat & { status: Id; chatSource?: Id; sex?: number; message?: string },
    1 | Readonly<Record<string, ChatEntry>>
  >('/user/userIm/updataImInfo/new'),
  getUsersInfo: to<{ accountIds: readonly Id[]; isHide?: number }, readonly Peer[]>('/user/info/list'),
  getChatUserInfo: to<{ accountIds: readonly Id[]; isHide?: number }, readonly Peer[]>('/user/chat/info'),
  getUsersInfoByVostaIds: to<{ vostaIdList: readonly Id[] }, readonly Peer[]>('/user/chat/info/byVostaIds'),
  pushMsg: to<object, unknown>('/user/push/directMessages/new-lang'),
  pushImInfos: to<{ needAdd?: Id; friends?: readonly Chat[] }, readonly ChatEntry[] | undefined>(
    '/user/userIm/imInfos',
  ),
  shieldUserMsg: to<Blocked & { status: number }, Shield>('/user/message/shield'),
  shieldUserInfo: to<Blocked, Shield>('/user/shield/status'),
  /** Whether a text may be sent, as a number; a film is checked later. */
  chatMsg: to<CheckedMessage, number>('/user/chat/valid/sensitive/word'),
  /** 1 if the user is the first to open the gift, or to answer the question. */
  openGift: paid<{ roomId?: Id; msgId?: string; param?: Loose }, number>('/user/userIm/changeImData'),
  addChatPlayDto: to<object, unknown>('/user/userChat/updateUserChat'),
  updateImInfoBallShow: to<Chat & { ballShow?: number }, unknown>('/user/userIm/updataImInfoBallShow'),
  setChatTop: to<Chat & { status: Id }, unknown>('/user/userIm/updataImInfo/top'),
  chatplayDto: to<object, unknown>('/game/user/chat'),
  // For code outside this repository
  createImRoom: to<object, unknown>('/user/userIm/createImRoom'),
  getUserUid: to<{ accountId: Id }, string | undefined>('/user/getUserUid'),
  searchChatOrNot: to<{ chatUserId?: Id }, number>('/user/userChat/searchUserChat'),
};
