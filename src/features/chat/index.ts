import { G, ke } from '../../framework';
import { createEmitter } from '../../ui';
import type { ScreenTable } from '../../ui/screen';
import { chatArchive } from './archive/ChatArchive';
import { listConversation } from './conversations/ChatListMgr';
import { gameNoticeSheet } from './games/sheet';
import { MessagesPage } from './list/ChatList';
import { playing } from './list/playing';
import { conversationListSheet } from './list/sheet';
import { roomIn } from './messaging/chatParams';
import { writeAboutGift } from './messaging/giftLetter';
import { openChat } from './messaging/openChat';
import { goPage, openRanking } from './notices/goPage';
import { LevelUp } from './notices/LevelUp';
import { WSInfoCtrl } from './notices/NoticeSocket';
import { drawNotice } from './notices/NoticeText';
import { commentTitle, systemTitle } from './notices/titles';
import { chatPageSheet } from './session/sheet';

export { warnOfOutage } from '../../model/rest/outage';
export { reconnectChat } from '../../model/rest/reconnect';
export { currentSessionCtrl } from '../../model/social/currentSession';
export { messageStore } from './centre/messageStore';
export { ChatListMgr, listConversation } from './conversations/ChatListMgr';
export { conversationWith, findListed } from './conversations/lookup';
export { ChatListDrawer, SessionDrawer } from './drawers/drawers';
export { getRoomData } from './list/playing';
export { restoreLastImIndex } from './messaging/intimacyCounter';
export { registerPackHooks } from './messaging/packHooks';
export { sendShare } from './messaging/share';
export { forgetMessages } from './messaging/unsent';
export { writeToRoom } from './messaging/withOpenRoom';
export { WsManager } from './notices/WsManager';
export * from './published';
export { currentStats } from './session/current';
export * from './vocabulary';
export { chatArchive, MessagesPage };

export const entrances = { openChat };

export const members = { wSInfoCtrl: WSInfoCtrl };

/** The texts of system messages, and the pages that they link to. */
export const ChatMsgType = {
  getMsg: drawNotice,
  getSysMsgTitle: systemTitle,
  getCommentMessageTitle: commentTitle,
  onPress_rankingList: openRanking,
  goPage,
};
export const sqLiteInit = (): void => void chatArchive.sqLiteInit().catch(() => {});

export const sheets = [conversationListSheet, chatPageSheet, gameNoticeSheet];

const samplePerson = () => ({ accountInfoCtrl: G.accCtrl.accountInfoCtrl });
const systemNotices = { load: () => import('./notices/pages/SystemNotices') };
const officialPage = { load: () => import('./notices/pages/OfficialPage') };
export const screens = {
  Chat: {
    load: () => import('./session/ChatSession'),
    useShell: true,
    idOf: roomIn,
    sample: () => ({ roomId: G.chatListMgr?.getRoomIdList().find((id) => id.includes(':')), chatType: 1 }),
  },
  Session_ChildView_More: {
    load: () => import('./session/ChatSettings'),
    useShell: true,
    sample: () => ({ ...samplePerson(), chatMsgCtrl: createEmitter({ shieldStatus: 0 }), chatType: 1 }),
  },
  Session_chirldView_Remark: { load: () => import('./session/RemarkPage'), useShell: true, sample: samplePerson },
  CreateChat: { load: () => import('./people/StartChat') },
  NewFans: { load: () => import('./notices/pages/NewFans') },
  Comments: { load: () => import('./notices/pages/Comments') },
  SystemMsg: systemNotices,
  GiftStarMsg: systemNotices,
  Chat_Offical_Activity: officialPage,
  Chat_Offical_Helper: officialPage,
  Chat_Offical_GameHelper: officialPage,
  Offical_SubView_AllGameList: { load: () => import('./games/AllGames') },
  Offical_SubView_NotifactionList: { load: () => import('./games/GameNotices'), sample: () => ({ appId: 139 }) },
  StarMsgList: { load: async () => ({ default: MessagesPage }), sample: () => ({ isStarMsgList: true }) },
} satisfies ScreenTable;

export function install(): void {
  ke.MSG.register('LevelUp', (msg) => new LevelUp(msg));
  // On a slow line the next user would see the friends of this one.
  ke.hear({
    ON_BEFORE_LOGOUT: () => playing.setData({ users: [] }),
    TALK_BEGUN: listConversation,
    GIFT_TOLD: (gift) => void writeAboutGift(gift),
  });
}
