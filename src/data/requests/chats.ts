import type { RecordOf } from '../records';
import { ask, type Id, older, to } from './request';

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
export const CHAT_PAGES = {
  updateChatlist: older('/user/userIm/updataImInfo/new'),
  getUsersInfo: older('/user/info/list'),
  getChatUserInfo: older('/user/chat/info'),
  getUsersInfoByVostaIds: older('/user/chat/info/byVostaIds'),
  pushMsg: older('/user/push/directMessages/new-lang'),
  pushImInfos: older('/user/userIm/imInfos'),
  shieldUserMsg: older('/user/message/shield'),
  shieldUserInfo: older('/user/shield/status'),
  chatMsg: older('/user/chat/valid/sensitive/word'),
  openGift: older('/user/userIm/changeImData'),
  createImRoom: older('/user/userIm/createImRoom'),
  getUserUid: older('/user/getUserUid'),
  addChatPlayDto: older('/user/userChat/updateUserChat'),
  searchChatOrNot: older('/user/userChat/searchUserChat'),
  updateImInfoBallShow: older('/user/userIm/updataImInfoBallShow'),
  setChatTop: older('/user/userIm/updataImInfo/top'),
  chatplayDto: older('/game/user/chat'),
};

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
export const NOTICE_PAGES = {
  messageCount: older('/user/chat/list'),
  newFan: older('/user/fan/list'),
  systemMsg: older('/user/system/list'),
  qgActiveMsg: older('/user/qgActive/list'),
  qgHelperMsg: older('/user/qgHelper/list'),
  qgGameHelperMsg: older('/user/gameHelper/list'),
  gameHelperGameList: older('/user/gameHelper/gameHelperGameList'),
  gameHelperGameListDetail: older('/user/gameHelper/gameHelperGameDetail'),
  gameNoticeConfig: older('/user/gameHelper/saveGameMsgConfig'),
  interactiveMsg: older('/user/interactive/list'),
  updatePushUnread: older('/user/push/updateUserMessageUnreadNumber'),
};
