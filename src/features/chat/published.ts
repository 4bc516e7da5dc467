import { widget } from '../../ui';

export { reconnectChat as CIM_socKetReconncet } from '../../model/rest/reconnect';
export { chatArchive as sqLite } from './archive/ChatArchive';
export { statements as sqLiteUtil } from './archive/statements';
export { listConversation as CIM_updateChatList } from './conversations/ChatListMgr';
export {
  conversationWith as CIM_getRoomCtrl,
  findListed as CIM_ridIsExit,
  isAnonymousRoom as CIM_isAnonymousRoom,
  roomInfoOf as CIm_getRoomInfo,
} from './conversations/lookup';
export { ChatListDrawer as Chat_Realationship_drawer, SessionDrawer as Chat_Session_Drawer } from './drawers/drawers';
export { ChatList as Chat_Relationship, MessagesPage as StarMsgList } from './list/ChatList';
export { ConversationRow as ChatPrivateItem } from './list/ConversationRow';
export { EntranceRow as ChatCollapsedItem, NoticesRow as Chat_ListItem_System } from './list/NoticesRow';
export { EmptyList as Chat_List_Empty } from './list/parts';
export { getRoomData as getTrafficBarRoomData } from './list/playing';
export { TrafficBar as Chat_TrafficBar } from './list/TrafficBar';
export { Whereabouts as Chat_ListItem_userState } from './list/Whereabouts';
export { openChat as CIM_GoChatRoom } from './messaging/openChat';
export { registerPackHooks as CIM_registerPackHandler } from './messaging/packHooks';
export {
  reportSentMessage as afterMsgSentSuccess,
  sendPrivateMessage as CIM_sendMsgByRoomCtrl,
} from './messaging/privateMessage';
export { openSharedPost as onPress_ToPostDetail, sendShare as newSendShareMsg } from './messaging/share';
export { WSInfoCtrl } from './notices/NoticeSocket';
export { noticeRow as systemMsgFormat, noticeRows as systemMsgHandle } from './notices/rows';
export { getHideStatus, HideState } from './session/anonymous/Reveal';
export { AnswerDrawer as Session_Drawer_AnswerSwap, AnswerMode as IAnswerStatus } from './session/answers/AnswerDrawer';
export { AnswerModal as Session_Modal_AnswerSwap } from './session/answers/AnswerModal';
export { standardSize } from './session/bubbles/size';
export { currentStats as Chat_Session_Stats } from './session/current';
export { IntimacyBadge as Session_Intimacy_Badge } from './session/header/Header';
export { GIFT_ACTION_TYPE, pagPre, SENDGIFT_TYPE, takeOffAvatar } from './session/openGift';
export { useBackToMessages as listenBeforeRemove } from './session/useBackToMessages';
export { auditMessage as msgAudit, chatTools as CChat_Utils, relationLook as FormatInviteMsgType } from './utils';

/** Parts of the chat for other features; their code is loaded with the first conversation. */

const header = () => import('./session/header/Header');
export const Session_Header_Container = widget(header, 'Header');
export const Session_Header_Title = widget(header, 'Title');
export const Session_Btn_Follow = widget(header, 'Follow');
export const Session_Btn_RquestPublic = widget(header, 'RevealButton');
export const Session_Header_UserCard = widget(() => import('./session/header/UserCard'), 'UserCard');

export const Chat_Session = widget(() => import('./session/ChatSession'), 'default');
export const Session_Bottom_wrapper = widget(() => import('./session/input/ChatInput'), 'ChatInput');
export const Session_Bottom_QuickFnBar = widget(() => import('./session/input/QuickBar'), 'QuickBar');
export const Session_keyboardView_GamInvite = widget(() => import('./session/input/panels'), 'GamePanel');
export const Session_Bubble_Popover = widget(() => import('./session/MessageMenu'), 'MessageMenu');

export const CChat_Bubble = widget(() => import('./session/bubbles/MessageRow'), 'MessageRow');
export const CBubble_MessageTips = widget(() => import('./session/bubbles/Tip'), 'Tip');
export const CBubble_Text = widget(() => import('./session/bubbles/TextBubble'), 'TextBubble');
const media = () => import('./session/bubbles/MediaBubbles');
export const CBubble_Image = widget(media, 'PictureBubble');
export const CBubble_Video = widget(media, 'VideoBubble');
export const CBubble_Gift = widget(() => import('./session/bubbles/GiftBubble'), 'GiftBubble');
export const CBubble_PostShare = widget(() => import('./session/bubbles/PostBubble'), 'PostBubble');
export const CBubble_AnswerSwap = widget(() => import('./session/bubbles/AnswerSwapBubble'), 'AnswerSwapBubble');
const invitations = () => import('./session/bubbles/InvitationBubbles');
export const CBubble_VoiceRoomInvite = widget(invitations, 'RoomBubble');
export const CBubble_GameInvite = widget(invitations, 'GameBubble');
export const CChat_MsgItem_partyGameIvite = widget(invitations, 'PartyBubble');
const notices = () => import('./session/bubbles/Notices');
export const CBubble_System = widget(notices, 'SystemLine');
export const CBubble_SystemGift = widget(notices, 'PickedUpLine');
export const CChat_StarryMsgContent = widget(notices, 'StarCard');
export const CChat_AnonymousChatEntry = widget(notices, 'AnonymousEntrance');

const strangers = () => import('./session/anonymous/panels');
export const CDraChat_MakeFriend = widget(strangers, 'Friends');
export const Session_Drawer_RequrestPublic = widget(strangers, 'Request');

export const CChat_MsgItem_GameList = widget(() => import('./games/GameNotice'), 'GameNotice');
export const setDrawer = widget(() => import('./games/SwitchDrawer'), 'SwitchDrawer');

const kit = () => import('./kit');
/** Parts of a conversation for message lists with their own records. */
export const ChatMessageKit = {
  Message: widget(kit, 'Message'),
  Bubble: widget(kit, 'Bubble'),
  Day: widget(kit, 'Day'),
  SystemMessage: widget(kit, 'SystemMessage'),
  MessageTip: widget(kit, 'MessageTip'),
  MessageImage: widget(kit, 'MessageImage'),
  MessageVideo: widget(kit, 'MessageVideo'),
  MessageGift: widget(kit, 'MessageGift'),
  SharedPost: widget(kit, 'SharedPost'),
  RoomInvitation: widget(kit, 'RoomInvitation'),
  Composer: widget(kit, 'Composer'),
  Actions: widget(kit, 'Actions'),
};
