import { widget } from '../../ui';

// The room's widgets, for whoever shows one of them elsewhere.
const screen = () => import('./screen/VoiceRoom');
export const CPartyRoom = widget(screen, 'default');
export const _CPartyRoom_inner = widget(screen, 'Room');

const header = () => import('./screen/Header');
export const CPartyRoomHeader = widget(header, 'CPartyRoomHeader');
export const CPartyRoomHeader_Contribution = widget(header, 'CPartyRoomHeader_Contribution');
export const _FollowBtn = widget(header, 'FollowButton');
const subHeader = () => import('./screen/SubHeader');
export const CPartyRoomHeader_Sub = widget(subHeader, 'CPartyRoomHeader_Sub');
export const CPartyRoomHeader_Sub_Inner = widget(subHeader, 'CPartyRoomHeader_Sub_Inner');

export const CPartyBanner = widget(() => import('./screen/CornerBanner'), 'CPartyBanner');
export const CPartyRoom_PagBg = widget(() => import('./screen/RoomBackground'), 'CPartyRoom_PagBg');
export const CPartyRoom_MoreOper = widget(() => import('./screen/MoreMenu'), 'CPartyRoom_MoreOper');
export const CPartyRoom_Input = widget(() => import('./screen/MessageInput'), 'CPartyRoom_Input');
const notice = () => import('./screen/TopNotice');
export const CPartyRoomNotice_Top = widget(notice, 'CPartyRoomNotice_Top');
export const CPartyRoomNotice_Top_Inner = widget(notice, 'CPartyRoomNotice_Top_Inner');
export const CPartyRoomNotice_Top_Empty = widget(notice, 'CPartyRoomNotice_Top_Empty');

export const CPartyRoomBot = widget(() => import('./bar/BottomBar'), 'CPartyRoomBot');
const moreGames = () => import('./bar/MoreGames');
export const CPartyRoomBot_MoreGame = widget(moreGames, 'CPartyRoomBot_MoreGame');
export const CPartyGamesDLG = widget(moreGames, 'CPartyGamesDLG');

const seats = () => import('./seats/AllSeats');
export const CPartyRoomSeats = widget(seats, 'CPartyRoomSeats');
export const CPartyRoomSeats_Item = widget(seats, 'CPartyRoomSeats_Item');
export const CPartyRoomSeats_Unusable_Mask = widget(seats, 'CPartyRoomSeats_Unusable_Mask');
export const CPartyRoom_Game_Item = widget(() => import('./seats/GameSeat'), 'CPartyRoom_Game_Item');
const names = () => import('./seats/names');
export const CPartyRoomSeats_MultiSeatName = widget(names, 'CPartyRoomSeats_MultiSeatName');
export const CPartyRoomSeats_HeartValue = widget(names, 'CPartyRoomSeats_HeartValue');
const pictures = () => import('./seats/pictures');
export const CPartyRoomSeats_MultiSeat_Container = widget(pictures, 'CPartyRoomSeats_MultiSeat_Container');
export const CPartyRoomSeats_Header = widget(pictures, 'CPartyRoomSeats_Header');
export const CPartyRoomSeats_MicIcon = widget(pictures, 'CPartyRoomSeats_MicIcon');
export const CPartyRoomSeats_Animate = widget(pictures, 'CPartyRoomSeats_Animate');
export const CPartyRoomSeats_Bubble = widget(() => import('./seats/SpeechBubble'), 'CPartyRoomSeats_Bubble');

const list = () => import('./lines/PublicChat');
export const CPartyRoomMsg = widget(list, 'CPartyRoomMsg');
export const CPartyRoomMsg_NewMessageTip = widget(list, 'CPartyRoomMsg_NewMessageTip');
const menu = () => import('./lines/LineMenu');
export const CPartyRoomMsg_PopoverMenu = widget(menu, 'CPartyRoomMsg_PopoverMenu');
export const CPartyRoomMsg_PopoverMenuItem = widget(menu, 'CPartyRoomMsg_PopoverMenuItem');
export const CPartyRoomMsgItem = widget(() => import('./lines/ChatLine'), 'CPartyRoomMsgItem');
const parts = () => import('./lines/parts');
export const CPartyRoomMsg_Nickname = widget(parts, 'CPartyRoomMsg_Nickname');
export const CPartyLevelModal = widget(parts, 'CPartyLevelModal');
export const CPartyIdentityLogo = widget(parts, 'CPartyIdentityLogo');
export const CPartyManagerLogo = widget(parts, 'CPartyManagerLogo');
const notices = () => import('./lines/notices');
export const CPartyRoomMsgItem_SystemNotification = widget(notices, 'CPartyRoomMsgItem_SystemNotification');
export const CPartyRoomMsgItem_Custom_SystemNotification = widget(
  notices,
  'CPartyRoomMsgItem_Custom_SystemNotification',
);
export const CPartyRoomMsgItem_LevelTip = widget(notices, 'CPartyRoomMsgItem_LevelTip');
const speech = () => import('./lines/speech');
export const CPartyRoomMsgItem_TextCard = widget(speech, 'CPartyRoomMsgItem_TextCard');
export const CPartyRoomMsgItem_Image = widget(speech, 'CPartyRoomMsgItem_Image');
const gifts = () => import('./lines/gifts');
export const CPartyRoomMsgItem_GiftCard = widget(gifts, 'CPartyRoomMsgItem_GiftCard');
export const CPartyRoomMsgItem_GiftImage = widget(gifts, 'CPartyRoomMsgItem_GiftImage');
export const CPartyRoomMsgItem_BlindBox = widget(gifts, 'CPartyRoomMsgItem_BlindBox');
const luck = () => import('./lines/Throw');
export const CPartyRoomMsgItem_Mora = widget(luck, 'CPartyRoomMsgItem_Mora');
export const CPartyMsgItem_Mora_Image = widget(luck, 'CPartyMsgItem_Mora_Image');
const management = () => import('./lines/management');
export const CPartyRoomMsgItem_PartyManger = widget(management, 'CPartyRoomMsgItem_PartyManger');
export const CPartyRoomMsgItem_BanMsg = widget(management, 'CPartyRoomMsgItem_BanMsg');
export const CPartyRoomMsgItem_Follow_RoomOwner = widget(management, 'CPartyRoomMsgItem_Follow_RoomOwner');
export const MessageList = widget(() => import('./lines/MessageList'), 'MessageList');
export const LyricCardPicker = widget(() => import('./music/lyrics/LyricCardPicker'), 'LyricCardPicker');
export const LyricUploadForm = widget(() => import('./music/lyrics/LyricUploadForm'), 'LyricUploadForm');
