import type { NoticeCounts } from '../config/notices';
import type { RecordOf } from '../records';
import type { SignedComment } from './posts';
import { about, type Id, type Page, to } from './request';

/** The data of a notice about the user's own content, besides its type. */
export interface SystemRecordInfo {
  name?: string;
  reason?: string;
  listOrder?: number;
  daySort?: number;
  weekSort?: number;
  gameName?: string;
  dateType?: number;
  type?: number;
  createTime?: number | string;
}

/** The latest notice of a type; each type uses some of the fields. */
export interface Notice {
  id?: Id;
  date?: number;
  createTime?: number;
  unreadNum?: number | string;
  status?: number;
  type?: number;
  title?: string;
  content?: string;
  element?: string;
  reason?: string;
  relName?: string;
  relId?: Id;
  anotherId?: Id;
  anotherName?: string;
  remarkName?: string;
  systemRecordInfo?: SystemRecordInfo;
  appId?: Id;
  /** The type of the post that it is about. */
  postType?: number;
  /** An announced event has the fields of its banner. */
  taskId?: Id;
  img?: string;
  intro?: string;
  roomId?: Id;
  listActivityId?: Id;
  listActivityType?: number;
  showStatus?: number;
  /** For the assistant's messages: a purchase, a withdrawal, or an agency. */
  expandData?: {
    masonry?: number;
    time?: number | string;
    withdrawId?: string;
    withdrawStatus?: number;
    withdrawTime?: number | string;
    sendTime?: number | string;
    account?: string;
    money?: number | string;
    msg?: string;
    orgId?: Id;
    performersOrgStatus?: number;
    orgName?: string;
    lastOrgName?: string;
    createTime?: number | string;
  };
}
/** What a notice brings with its code; each code uses some of the fields. For some it is only a number. */
export interface NoticeData
  extends Notice,
    Pick<RecordOf<'IAcc'>, 'banTime' | 'banType' | 'banEndTimeStamp'>,
    Pick<RecordOf<'IAccountInfo'>, 'voiceRoomBehave' | 'gameUserBehaviorVo'> {
  accountId?: Id;
  uid?: string;
  nickName?: string;
  disableRoom?: number;
  taskType?: 'dailyTask' | 'growthTask';
  redNum?: number;
  intimacyType?: number;
  intimacyKey?: string;
  finishCount?: number;
  timeLeft?: number;
  itemId?: Id;
  grade?: number;
  shieldStatus?: number;
  followStatus?: number;
  callBackId?: string;
}
/** A comment as a notice about it quotes it, with the one that it answers. */
export interface QuotedComment extends Pick<SignedComment, 'content' | 'photo' | 'isDelete' | 'inviteAccountInfos'> {
  replyComment?: QuotedComment;
}
/** An interaction with a post or comment: with the fields of the post that it is about. */
export interface Interaction extends Omit<RecordOf<'IPostInfoItem'>, keyof Notice>, Notice {
  subTitle?: string;
  postId?: Id;
  headImage?: string;
  followStatus?: number;
  comment?: QuotedComment;
  commentId?: Id;
  /** The gift for a post. */
  itemId?: Id;
  count?: number;
}

/** A message from a game to a player. */
export interface GameNews {
  id?: Id;
  appId?: Id;
  createTime?: number;
  title?: string;
  /** Lines with a label and a value, as JSON text. */
  expandData?: string;
}
/** One game's messages, as `gameHelperGameListDetail` lists them. */
export interface NewsOfGame {
  /** 0 if the user has muted the game. */
  isReceive?: number;
  sysGameHelperVoList?: readonly GameNews[];
}
/** What the user wants to hear from a game: all, or some kinds of messages. */
interface Hearing {
  appId?: Id;
  isReceive?: number;
  templates?: readonly { templateId: Id; status: number }[];
}
type Notices = readonly Interaction[];
export const NOTICE_PAGES = {
  /** The latest notice of each category. */
  messageCount: about(
    () => 'notices',
    to<object, Readonly<Partial<Record<NoticeCounts, Interaction>>> | undefined>('/user/chat/list'),
  ),
  newFan: to<Page, Notices>('/user/fan/list'),
  systemMsg: to<Page, Notices>('/user/system/list'),
  qgActiveMsg: to<Page, Notices>('/user/qgActive/list'),
  qgHelperMsg: to<Page, Notices>('/user/qgHelper/list'),
  qgGameHelperMsg: to<Page, Notices>('/user/gameHelper/list'),
  gameHelperGameList: to<Page, readonly (GameNews & { unreadNum?: number })[]>('/user/gameHelper/gameHelperGameList'),
  gameHelperGameListDetail: to<Page & { appId?: Id }, NewsOfGame>('/user/gameHelper/gameHelperGameDetail'),
  gameNoticeConfig: to<Hearing, number | undefined>('/user/gameHelper/saveGameMsgConfig'),
  interactiveMsg: to<Page & { type?: number }, Notices>('/user/interactive/list'),
  updatePushUnread: about(() => 'unread', to<object, unknown>('/user/push/updateUserMessageUnreadNumber')),
};
