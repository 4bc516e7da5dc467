import { G, ke } from '../../framework';
import { createEmitter } from '../../ui';
import type { ScreenTable } from '../../ui/screen';
import { chatArchive } from './archive/ChatArchive';
import { gameNoticeSheet } from './games/sheet';
import { MessagesPage } from './list/ChatList';
import { conversationListSheet } from './list/sheet';
import { roomIn } from './messaging/chatParams';
import { goPage, openRanking } from './notices/goPage';
import { LevelUp } from './notices/LevelUp';
import { WSInfoCtrl } from './notices/NoticeSocket';
import { drawNotice } from './notices/NoticeText';
import { commentTitle, systemTitle } from './notices/titles';
import { chatPageSheet } from './session/sheet';

export { statements as sqLiteUtil } from './archive/statements';
export { messageStore } from './centre/messageStore';
export { ChatListMgr, listConversation as CIM_updateChatList } from './conversations/ChatListMgr';
export {
  findListed as CIM_ridIsExit,
  isAnonymousRoom as CIM_isAnonymousRoom,
  roomInfoOf as CIm_getRoomInfo,
  roomOf as CIM_getRoomCtrl,
} from './conversations/lookup';
export { ChatListDrawer as Chat_Realationship_drawer, SessionDrawer as Chat_Session_Drawer } from './drawers/drawers';
export { ChatList as Chat_Relationship } from './list/ChatList';
export { ConversationRow as ChatPrivateItem } from './list/ConversationRow';
export { EntranceRow as ChatCollapsedItem, NoticesRow as Chat_ListItem_System } from './list/NoticesRow';
export { EmptyList as Chat_List_Empty } from './list/parts';
export { getRoomData, getRoomData as getTrafficBarRoomData } from './list/playing';
export { TrafficBar as Chat_TrafficBar } from './list/TrafficBar';
export { Whereabouts as Chat_ListItem_userState } from './list/Whereabouts';
export { restoreLastImIndex } from './messaging/intimacyCounter';
export { openChat as CIM_GoChatRoom } from './messaging/openChat';
export { registerPackHooks as CIM_registerPackHandler } from './messaging/packHooks';
export {
  reportSentMessage as afterMsgSentSuccess,
  sendPrivateMessage as CIM_sendMsgByRoomCtrl,
} from './messaging/privateMessage';
export { reconnect as CIM_socKetReconncet } from './messaging/reconnect';
export { sendShare as newSendShareMsg } from './messaging/share';
export { writeToRoom } from './messaging/withOpenRoom';
export { noticeRow as systemMsgFormat, noticeRows as systemMsgHandle } from './notices/rows';
export { WsManager } from './notices/WsManager';
export * from './published';
export { RelationshipDialog as CChat_Realationshio_dlg } from './relations/RelationshipDialog';
export { getHideStatus, HideState } from './session/anonymous/Reveal';
export { AnswerDrawer as Session_Drawer_AnswerSwap, AnswerMode as IAnswerStatus } from './session/answers/AnswerDrawer';
export { AnswerModal as Session_Modal_AnswerSwap } from './session/answers/AnswerModal';
export { standardSize } from './session/bubbles/size';
export { currentSessionCtrl, currentStats as Chat_Session_Stats } from './session/current';
export { IntimacyBadge as Session_Intimacy_Badge } from './session/header/Header';
export { GIFT_ACTION_TYPE, pagPre, SENDGIFT_TYPE, takeOffAvatar } from './session/openGift';
export { useBackToMessages as listenBeforeRemove } from './session/useBackToMessages';
export { auditMessage as msgAudit, chatTools as CChat_Utils, relationLook as FormatInviteMsgType } from './utils';
export * from './vocabulary';
export { chatArchive as sqLite, MessagesPage as StarMsgList, WSInfoCtrl };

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
    sample: () => ({ roomId: G.CChatListMgr?.getRoomIdList().find((id) => id.includes(':')), chatType: 1 }),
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
}
