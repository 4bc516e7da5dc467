import { ROOM_LIST } from '../../data/config/rooms';
import { G, ke } from '../../framework';
import { AD_PLACE } from '../../model/shared/AdInfoMgr';
import { widget } from '../../ui';
import { offerUpdate } from '../../ui/community/offerUpdate';
import type { ScreenTable } from '../../ui/screen';
import { VoiceChatRoomCtrl } from './audio/VoiceChatRoomCtrl';
import { VoiceManager as voice } from './audio/VoiceManager';
import { partyMgr } from './entry/PartyMgr';
import { PartyUserModal } from './members/PartyUserModal';
import { ChatMgr } from './messages/ChatMgr';
import { RoomIM } from './messages/RoomIM';
import { RoomServer } from './messages/RoomServer';
import { AdminRights } from './panels/AdminRights';
import { isOwner } from './roles';
import { panelsSheet, popupSheet, promptSheet, roomSheet, subHeaderSheet, topNoticeSheet } from './sheets';

export { VOICE_ROOM_MESSAGE_TYPE } from '../../data/config/rooms';
export { CMD_TYPE } from './audio/commands';
export { getRtcUserSig } from './audio/signature';
export { createPartyRoom } from './entry/createPartyRoom';
export {
  keepKickNotice as kickOutRoomTip,
  showKickNotice as OnKickoutRoomTip,
  showMissedPartyNotice,
} from './entry/kickNotice';
export { leaveRoom } from './entry/leaveRoom';
export { PartyMgr as _CParty_mgr } from './entry/PartyMgr';
export {
  countBan as Bi_RoomChatBan_Event,
  partChatStateCtrl,
  roomBanTip,
  roomBanUtils,
  silenceMember as onPress_forbidSpeak,
} from './members/chatBan';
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
  applyMessage as handlePartyMessage,
  reenterChat as handlePartyMessageStateChange,
  replayMissedMessages as handlePartyMessageChange,
  seenMessages as CPartyMsgImIds,
  waitingNews as CPartyTopNoticeArr,
} from './messages/intake';
export { processPartyMentionMessage } from './messages/mentions';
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
export { partyRoomApi } from './partyRoomApi';
export * from './published';
export { isPartyManager } from './roles';
export { FloatingRoom as CPartyFloatBtn } from './screen/FloatingRoom';
export { emptySeatMenu as CPartyDra_CloseSeat } from './seats/emptySeatMenu';
export { roomSeats as PartyRoomSeat_Util } from './seats/roomSeats';
export { editPlayWay } from './topics/topic';
export { AdminRights as MsgDlg_PartyManagerConfig, PartyUserModal, RoomIM as _CParty_IM_mgr };

// Names under `G` that differ from the function's own name or mean something narrower.
export const handleToVoiceRoomActivity: typeof partyMgr.enterRoom = (...where) => partyMgr.enterRoom(...where);
export const CParty_mgr = Object.assign(partyMgr, {
  enter_party_room: partyMgr.enterRoom,
  savePatyInfoTolocal: partyMgr.keepSettings,
});
Object.assign(RoomIM.prototype, { _append_msg_to_msg_list: RoomIM.prototype.addLine });
/** The room already exists, and the switch is for the user's own microphone. */
export const VoiceManager = Object.assign(voice, {
  createRoom: voice.enterOnStage,
  muteRemoteAudio: voice.switchMicrophoneOff,
});

export const members = {
  chatMgr0: ChatMgr,
  chatMgr1: ChatMgr,
  imInfoCtrl: RoomServer,
  voiceChatRoomCtrl: VoiceChatRoomCtrl,
};

const topics = () => import('./topics/modals');
export const modals = {
  partyUser: { open: PartyUserModal.show },
  bgmOpen: { Comp: widget(() => import('./music/MusicPanel'), 'MusicPanel') },
  editPlay: { Comp: widget(topics, 'EditPlayModal') },
  openPlay: { Comp: widget(topics, 'PlayWayPickerModal') },
};

export const sheets = [roomSheet, subHeaderSheet, panelsSheet, popupSheet, promptSheet, topNoticeSheet];

/** Enters the fullest party; the screen gets the room once the server has let the user in. */
function enterAnyRoom(): Record<string, never> {
  const { roomDetailMgr } = G;
  roomDetailMgr.receiveInitListNew(() => {
    const [fullest] = roomDetailMgr.getSortList(ROOM_LIST.parties);
    if (fullest?.id) partyMgr.enterRoom(fullest.id);
  });
  return {};
}

const PATIENCE_MS = 1500;
const PLAIN = { routeOptions: { gestureEnabled: false }, useShell: true };

export const screens = {
  VoiceRoom: {
    ...PLAIN,
    load: () => import('./screen/VoiceRoom'),
    sample: enterAnyRoom,
    onBefore: (next) => {
      if (!G.VerCompatibilityUtil.checkTxMediaEnable()) {
        offerUpdate('goParty');
        return next('error');
      }
      G.adInfoMgr.getList({ type: AD_PLACE.room });
      const room = G.roomDetailMgr.getCurRoomCtrl();
      partyMgr.init({ isOwner: !!room && isOwner(room), isOnVoiceRoom: false });
      next();
    },
  },
  PartyClose: {
    ...PLAIN,
    load: () => import('./pages/PartyClose'),
    sample: () => ({ isOwner: true, roomDetail: G.roomDetailMgr.getCurRoomCtrl() }),
  },
  PartyManagerList: {
    ...PLAIN,
    load: () => import('./pages/PartyManagerList'),
    sample: () => ({ roomDetailCtrl: G.roomDetailMgr.getCurRoomCtrl() }),
  },
  PartyBlacklist: { load: () => import('./pages/PartyBlacklist') },
  PartySetting: {
    ...PLAIN,
    load: () => import('./settings/PartySetting'),
    onBefore: (next) => {
      // Loads the review state of the cover; creating a party also works without it.
      const open = () => next();
      G.roomImageAudCtrl.initData(1, open, ke.regardless(open));
      ke.setTimeout(open, PATIENCE_MS);
    },
    sample: () => ({ isOpenParty: true }),
  },
} satisfies ScreenTable;

export function install(): void {
  ke.MSG.register('PartyManagerConfig', (msg) => new AdminRights(msg));
}
