import { G, ke } from '../../framework';
import { sqLite } from './archive/ChatArchive';
import type { ChatListMgr as Conversations } from './conversations/ChatListMgr';
import { gameNoticeSheet } from './games/sheet';
import { StarMsgList } from './list/ChatList';
import { conversationListSheet } from './list/sheet';
import { roomIn } from './messaging/chatParams';
import { goPage, onPress_rankingList } from './notices/goPage';
import { MsgDlg_LevelUp } from './notices/LevelUp';
import { WSInfoCtrl } from './notices/NoticeSocket';
import { getMsg } from './notices/NoticeText';
import { getCommentMessageTitle, getSysMsgTitle } from './notices/titles';
import { chatPageSheet } from './session/sheet';

export { sqLiteUtil } from './archive/statements';
export { messageStore } from './centre/messageStore';
export { ChatListMgr, CIM_updateChatList } from './conversations/ChatListMgr';
export { CIM_getRoomCtrl, CIM_isAnonymousRoom, CIM_ridIsExit, CIm_getRoomInfo } from './conversations/lookup';
export { Chat_Realationship_drawer, Chat_Session_Drawer } from './drawers/drawers';
export { Chat_Relationship } from './list/ChatList';
export { ConversationRow as ChatPrivateItem } from './list/ConversationRow';
export { EntranceRow as ChatCollapsedItem, NoticesRow as Chat_ListItem_System } from './list/NoticesRow';
export { Chat_List_Empty } from './list/parts';
export { getRoomData, getRoomData as getTrafficBarRoomData } from './list/playing';
export { Chat_TrafficBar } from './list/TrafficBar';
export { Whereabouts as Chat_ListItem_userState } from './list/Whereabouts';
export { writeInPassing } from './messaging/inPassing';
export { restoreLastImIndex } from './messaging/intimacyCounter';
export { addImListener, removeAllImListener, removeImListener } from './messaging/listeners';
export { CIM_GoChatRoom } from './messaging/openChat';
export { CIM_registerPackHandler } from './messaging/packHooks';
export { CIM_sendMsgByRoomCtrl } from './messaging/privateMessage';
export { CIM_socKetReconncet } from './messaging/reconnect';
export { newSendShareMsg } from './messaging/share';
export { systemMsgFormat, systemMsgHandle } from './notices/rows';
export { WsManager } from './notices/WsManager';
export * from './published';
export { CChat_Realationshio_dlg } from './relations/RelationshipDialog';
export { getHideStatus, HideState } from './session/anonymous/Reveal';
export { IAnswerStatus, Session_Drawer_AnswerSwap } from './session/answers/AnswerDrawer';
export { Session_Modal_AnswerSwap } from './session/answers/AnswerModal';
export { standardSize } from './session/bubbles/size';
export { Chat_Session_Stats, currentSessionCtrl } from './session/current';
export { Session_Intimacy_Badge } from './session/header/Header';
export { GIFT_ACTION_TYPE, pagPre, SENDGIFT_TYPE, takeOffAvatar } from './session/openGift';
export { useWayBack as listenBeforeRemove } from './session/useWayBack';
export { CChat_Utils, FormatInviteMsgType, msgAudit } from './utils';
export * from './vocabulary';
export { StarMsgList, sqLite, WSInfoCtrl };

export const members = { wSInfoCtrl: WSInfoCtrl };

const SENT_MS = 200;
/** Whoever counts what the user does hears that a message has left. */
export const afterMsgSentSuccess = (): void => void ke.setTimeout(() => ke.emitter.emit('CHAT_MSG_SEND'), SENT_MS);

/** The conversations of the login that runs; each login makes them anew. */
export const CChatListMgr: Conversations | undefined = undefined;
/** The words of the system's notices, and the pages that they lead to. */
export const ChatMsgType = { getMsg, getSysMsgTitle, getCommentMessageTitle, goPage, onPress_rankingList };
export const sqLiteInit = (): void => void sqLite.sqLiteInit().catch(() => {});

export const sheets = {
  CChat_CMessage: conversationListSheet,
  CChat_Content_Page: chatPageSheet,
  CChat_GameList: gameNoticeSheet,
};

export function install(): void {
  ke.MSG.register('LevelUp', (msg) => new MsgDlg_LevelUp(msg));
  G.moduleMgr.register('Chat', {
    load: () => import('./session/ChatSession'),
    useShell: true,
    idOf: roomIn,
    sample: () => ({ roomId: G.CChatListMgr?.getRoomIdList().find((id) => id.includes(':')), chatType: 1 }),
  });
  const samplePerson = () => ({ accountInfoCtrl: G.accCtrl.accountInfoCtrl });
  G.moduleMgr.register('Session_ChildView_More', {
    load: () => import('./session/ChatSettings'),
    useShell: true,
    sample: () => ({ ...samplePerson(), chatMsgCtrl: G.createEmitter({ shieldStatus: 0 }), chatType: 1 }),
  });
  G.moduleMgr.register('Session_chirldView_Remark', {
    load: () => import('./session/RemarkPage'),
    useShell: true,
    sample: samplePerson,
  });
  G.moduleMgr.register('CreateChat', { load: () => import('./people/StartChat') });
  G.moduleMgr.register('NewFans', { load: () => import('./notices/pages/NewFans') });
  G.moduleMgr.register('Comments', { load: () => import('./notices/pages/Comments') });
  for (const name of ['SystemMsg', 'GiftStarMsg']) {
    G.moduleMgr.register(name, { load: () => import('./notices/pages/SystemNotices') });
  }
  for (const name of ['Chat_Offical_Activity', 'Chat_Offical_Helper', 'Chat_Offical_GameHelper']) {
    G.moduleMgr.register(name, { load: () => import('./notices/pages/OfficialPage') });
  }
  G.moduleMgr.register('Offical_SubView_AllGameList', { load: () => import('./games/AllGames') });
  G.moduleMgr.register('Offical_SubView_NotifactionList', {
    load: () => import('./games/GameNotices'),
    sample: () => ({ appId: 139 }),
  });
  G.moduleMgr.register('StarMsgList', {
    load: async () => ({ default: StarMsgList }),
    sample: () => ({ isStarMsgList: true }),
  });
}
