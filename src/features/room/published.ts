import { EXIT } from '../../data/config/rooms';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import { type Id, isSame } from '../../model/ids';
import { RoomDetailCtrl } from '../../model/rooms/RoomDetailCtrl';
import { RunningGame } from '../../model/rooms/RunningGame';
import { widget } from '../../ui';
import { VoiceManager } from './audio/VoiceManager';
import { partyMgr } from './entry/PartyMgr';
import { BY_OWNER, endVisit, leaveParty, removalIn, showInFront } from './entry/visit';
import { gameStyle } from './game/gameStyle';
import type { Content } from './messages/content';
import { type Attachment, RoomIM } from './messages/RoomIM';
import { joinTalk } from './messages/roomChat';

export { partiesAreClosed as checkPartyIsDisabled } from '../../model/rooms/partiesClosed';
export { AnnouncementDialog as MsgDlg_Party_Announcement } from './dialogs/Announcement';
export { OpenPartyDialog as MsgDlg_OpenParty } from './dialogs/OpenParty';
export { TopicCardDialog as MsgDlg_Party_Play } from './dialogs/TopicCard';
export { PartyMgr as _CParty_mgr } from './entry/PartyMgr';
export { GameWebView as CWG } from './game/GameWebView';
export { GameButtons as CPartyGameBtnGroup, RoomGame as CPartyRoomGame } from './game/RoomGame';
export {
  blacklistMember as onPress_blacklist,
  chatWith as onPress_chat,
  freeSeatOf as onPress_leaveSeat,
  kickOut as onPress_kickOutRoom,
  lockSeat as onPress_closePosition,
  openGifts as onPress_sendGift,
  openMoreActions as onPress_More,
  openProfile as onPress_header,
  reportMember as onPress_report,
  setAdmin as onPress_SetOrRemoveAdmin,
  setMuted as onPress_mute,
} from './members/memberActions';
export { memberMenu as CPartyDra_Manager } from './members/memberMenu';
export {
  countSilence as Bi_RoomChatBan_Event,
  ownSilence as partChatStateCtrl,
  roomBanUtils,
  silenceMember as onPress_forbidSpeak,
  silenceNotice as roomBanTip,
} from './members/silence';
export {
  applyPartyMessage as handlePartyMessage,
  replayMissedMessages as handlePartyMessageChange,
  seenMessages as CPartyMsgImIds,
  waitingNews as CPartyTopNoticeArr,
} from './messages/intake';
export {
  forgetOperations as CPartyCleanAlOperationLog,
  reportOperations as CPartyOperationLogReport,
  saveOperation as CPartyOperationLogSave,
} from './messages/operationLog';
export { BackgroundPicker as CPartySettingBg } from './panels/BackgroundPicker';
export { FollowPrompt as CPartyDra_Attention } from './panels/FollowPrompt';
export { HeartRate as CCardiacValue } from './panels/HeartRate';
export { PartyTypePicker as CPartyDra_PlayType } from './panels/PartyTypePicker';
export {
  ContributionRules as CPartyDra_ContributeRankDesc,
  PeopleDrawer as CPartyDra_Online,
} from './panels/PeopleDrawer';
export { FloatingRoom as CPartyFloatBtn } from './screen/FloatingRoom';
export { emptySeatMenu as CPartyDra_CloseSeat } from './seats/emptySeatMenu';
export { roomSeats as PartyRoomSeat_Util } from './seats/roomSeats';

/** After a lost connection, enters the chat of the current party again. */
export const handlePartyMessageStateChange = (_chatId: string, chatRoomId: Id): void => {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  if (room && isSame(room.chatRoomId, chatRoomId)) joinTalk(room);
};
/** Before the user enters that party: asks the server whether they may, and leaves the last one. */
export function leaveRoom({ id: roomId }: { id?: Id }, next: () => void): void {
  const refused = () => ke.send('PARTY_UPDATE_PARTIAL_DATA');
  const leave = () => partyMgr.leaveOthers(next, undefined, roomId);
  G.roomDetailMgr.enterCheck({ roomId, accountId: G.accCtrl.id }, leave, refused);
}
/** Ends the visit of a user who was removed; the screen's record is no longer needed for it. */
export const kickOutRoomTip = (room: RoomDetailCtrl, _oper: unknown, content: Content): void =>
  endVisit(room, removalIn(room, content));
/** Tells a user by whom they were removed. */
export const OnKickoutRoomTip = ({ isKickOutRoom, kickUserInfo = {} }: RecordOf<'IRoomOper'>): void => {
  const { kickNickname: nickname, accountIdStatus } = kickUserInfo as {
    kickNickname?: string;
    accountIdStatus?: number;
  };
  showInFront({ reason: EXIT.removed, ...(isKickOutRoom && { nickname, isOwner: accountIdStatus === BY_OWNER }) });
};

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

export { VOICE_ROOM_MESSAGE_TYPE } from '../../data/config/rooms';
export { CMD_TYPE } from './audio/commands';
export { getRtcUserSig } from './audio/signature';
export { enterParty as handleToVoiceRoomActivity } from './entry/PartyMgr';
export { PartyUserModal } from './members/PartyUserModal';
export { processPartyMentionMessage } from './messages/mentions';
export { AdminRights as MsgDlg_PartyManagerConfig } from './panels/AdminRights';
export { partyRoomApi } from './partyRoomApi';
export { RoomIM as _CParty_IM_mgr };
export const CParty_mgr = Object.assign(partyMgr, {
  enter_party_room: partyMgr.enterRoom,
  savePatyInfoTolocal: partyMgr.keepSettings,
});
Object.assign(RoomIM.prototype, {
  _append_msg_to_msg_list: RoomIM.prototype.addLine,
  _send_common_msg(this: RoomIM, chatRoomId: Id, content: Content, kind: string, done?: () => void): void {
    this.send({ chatRoomId, content, kind, done });
  },
  send_text_msg(
    this: RoomIM,
    room: RoomDetailCtrl,
    text: string,
    photo?: Attachment | null,
    done?: () => void,
    isChangeGame = false,
    gameType?: Id,
  ): void {
    this.speak(room, { text, photo, ...(isChangeGame && { gameType }) }, done);
  },
});
Object.defineProperty(RoomIM.prototype, 'roomId', {
  get(this: RoomIM): Id | undefined {
    return this.chatRoomId;
  },
});
Object.assign(RoomDetailCtrl.prototype, { clearSeatDateByAccountId: RoomDetailCtrl.prototype.forgetSeatOf });
// The room already exists, and the switch is for the user's own microphone.
Object.assign(VoiceManager, {
  createRoom: VoiceManager.enterOnStage,
  muteRemoteAudio: VoiceManager.switchMicrophoneOff,
  leaveRoom: (onLeft?: () => void, room?: RoomDetailCtrl) => leaveParty(onLeft, undefined, room),
});
Object.assign(RunningGame.prototype, { gameStyle });
