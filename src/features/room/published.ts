import { widget } from '../../ui';

// Components of the room for other features.
const screen = () => import('./screen/VoiceRoom');
export const CPartyRoom = widget(screen, 'default');
export const _CPartyRoom_inner = widget(screen, 'Room');

const header = () => import('./screen/Header');
export const CPartyRoomHeader = widget(header, 'Header');
export const CPartyRoomHeader_Contribution = widget(header, 'TopGivers');
export const _FollowBtn = widget(header, 'FollowButton');
const subHeader = () => import('./screen/SubHeader');
export const CPartyRoomHeader_Sub = widget(subHeader, 'SubHeader');
export const CPartyRoomHeader_Sub_Inner = widget(subHeader, 'SubHeader');

export const CPartyBanner = widget(() => import('./screen/CornerBanner'), 'CornerBanner');
export const CPartyRoom_PagBg = widget(() => import('./screen/RoomBackground'), 'RoomBackground');
export const CPartyRoom_MoreOper = widget(() => import('./screen/MoreMenu'), 'MoreMenu');
export const CPartyRoom_Input = widget(() => import('./screen/MessageInput'), 'MessageInput');
const notice = () => import('./screen/TopNotice');
export const CPartyRoomNotice_Top = widget(notice, 'TopNotice');
export const CPartyRoomNotice_Top_Inner = widget(notice, 'TopNoticeText');
export const CPartyRoomNotice_Top_Empty = widget(notice, 'EmptyTopNotice');

export const CPartyRoomBot = widget(() => import('./bar/BottomBar'), 'BottomBar');
const moreGames = () => import('./bar/MoreGames');
export const CPartyRoomBot_MoreGame = widget(moreGames, 'MoreGames');
export const CPartyGamesDLG = widget(moreGames, 'GamesPopup');

const seats = () => import('./seats/AllSeats');
export const CPartyRoomSeats = widget(seats, 'AllSeats');
export const CPartyRoomSeats_Item = widget(seats, 'Seat');
export const CPartyRoomSeats_Unusable_Mask = widget(seats, 'GameLoadingMask');
export const CPartyRoom_Game_Item = widget(() => import('./seats/GameSeat'), 'GameSeat');
const names = () => import('./seats/names');
export const CPartyRoomSeats_MultiSeatName = widget(names, 'SeatName');
export const CPartyRoomSeats_HeartValue = widget(names, 'SeatHearts');
const pictures = () => import('./seats/pictures');
export const CPartyRoomSeats_MultiSeat_Container = widget(pictures, 'SeatPicture');
export const CPartyRoomSeats_Header = widget(pictures, 'SeatFace');
export const CPartyRoomSeats_MicIcon = widget(pictures, 'MutedIcon');
export const CPartyRoomSeats_Animate = widget(pictures, 'SpeakingRing');
export const Ring = widget(() => import('./seats/Ring'), 'Ring');
export const CPartyRoomSeats_Bubble = widget(() => import('./seats/SpeechBubble'), 'SpeechBubble');

const list = () => import('./lines/PublicChat');
export const CPartyRoomMsg = widget(list, 'PublicChat');
export const CPartyRoomMsg_NewMessageTip = widget(list, 'NewMessagesPill');
const menu = () => import('./lines/LineMenu');
export const CPartyRoomMsg_PopoverMenu = widget(menu, 'LineMenu');
export const CPartyRoomMsg_PopoverMenuItem = widget(menu, 'LineMenuItem');
export const CPartyRoomMsgItem = widget(() => import('./lines/ChatLine'), 'ChatLine');
const parts = () => import('./lines/parts');
export const CPartyRoomMsg_Nickname = widget(parts, 'Nickname');
export const CPartyLevelModal = widget(parts, 'WealthBadge');
export const CPartyIdentityLogo = widget(parts, 'RoleBadge');
export const CPartyManagerLogo = widget(parts, 'RoleBadge');
const notices = () => import('./lines/notices');
export const CPartyRoomMsgItem_SystemNotification = widget(notices, 'SystemLine');
export const CPartyRoomMsgItem_Custom_SystemNotification = widget(notices, 'BackgroundEndsLine');
export const CPartyRoomMsgItem_LevelTip = widget(notices, 'LevelLine');
const speech = () => import('./lines/speech');
export const CPartyRoomMsgItem_TextCard = widget(speech, 'SpokenLine');
export const CPartyRoomMsgItem_Image = widget(speech, 'PictureOfLine');
const gifts = () => import('./lines/gifts');
export const CPartyRoomMsgItem_GiftCard = widget(gifts, 'GiftLine');
export const CPartyRoomMsgItem_GiftImage = widget(gifts, 'GiftPicture');
export const CPartyRoomMsgItem_BlindBox = widget(gifts, 'BlindBoxLine');
const luck = () => import('./lines/ThrowLine');
export const CPartyRoomMsgItem_Mora = widget(luck, 'ThrowLine');
export const CPartyMsgItem_Mora_Image = widget(luck, 'ThrowPicture');
const management = () => import('./lines/management');
export const CPartyRoomMsgItem_PartyManger = widget(management, 'AdminOrKickLine');
export const CPartyRoomMsgItem_BanMsg = widget(management, 'SilencedLine');
export const CPartyRoomMsgItem_Follow_RoomOwner = widget(management, 'FollowLine');
export const MessageList = widget(() => import('./lines/MessageList'), 'MessageList');
export const BgmPlayer = widget(() => import('./music/MusicDisc'), 'BgmPlayer');
export const LyricCardPicker = widget(() => import('./music/lyrics/LyricCardPicker'), 'LyricCardPicker');
export const LyricUploadForm = widget(() => import('./music/lyrics/LyricUploadForm'), 'LyricUploadForm');
