import { G } from '../../framework';
import { widget } from '../../ui';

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

/** Opens the page of a shared post. */
export const onPress_ToPostDetail = (data: object): void => void G.moduleMgr.push('PostDetail', { param: { data } });
