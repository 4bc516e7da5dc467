import type { RecordOf } from '../records';
import { ask, type Id, to } from './request';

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
  updateChatlist: to('/user/userIm/updataImInfo/new'),
  getUsersInfo: to('/user/info/list'),
  getChatUserInfo: to('/user/chat/info'),
  getUsersInfoByVostaIds: to('/user/chat/info/byVostaIds'),
  pushMsg: to('/user/push/directMessages/new-lang'),
  pushImInfos: to('/user/userIm/imInfos'),
  shieldUserMsg: to('/user/message/shield'),
  shieldUserInfo: to('/user/shield/status'),
  chatMsg: to('/user/chat/valid/sensitive/word'),
  openGift: to('/user/userIm/changeImData'),
  createImRoom: to('/user/userIm/createImRoom'),
  getUserUid: to('/user/getUserUid'),
  addChatPlayDto: to('/user/userChat/updateUserChat'),
  searchChatOrNot: to('/user/userChat/searchUserChat'),
  updateImInfoBallShow: to('/user/userIm/updataImInfoBallShow'),
  setChatTop: to('/user/userIm/updataImInfo/top'),
  chatplayDto: to('/game/user/chat'),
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
  messageCount: to('/user/chat/list'),
  newFan: to('/user/fan/list'),
  systemMsg: to('/user/system/list'),
  qgActiveMsg: to('/user/qgActive/list'),
  qgHelperMsg: to('/user/qgHelper/list'),
  qgGameHelperMsg: to('/user/gameHelper/list'),
  gameHelperGameList: to('/user/gameHelper/gameHelperGameList'),
  gameHelperGameListDetail: to('/user/gameHelper/gameHelperGameDetail'),
  gameNoticeConfig: to('/user/gameHelper/saveGameMsgConfig'),
  interactiveMsg: to('/user/interactive/list'),
  updatePushUnread: to('/user/push/updateUserMessageUnreadNumber'),
};
