import { ROOM_LIST } from '../../data/config/rooms';
import { G, ke } from '../../framework';
import { isOwner } from '../../model/rooms/roles';
import { widget } from '../../ui';
import { offerUpdate } from '../../ui/community/offerUpdate';
import type { ScreenTable } from '../../ui/screen';
import { VoiceChatRoomCtrl } from './audio/VoiceChatRoomCtrl';
import { VoiceManager } from './audio/VoiceManager';
import { AnnouncementDialog } from './dialogs/Announcement';
import { OpenPartyDialog } from './dialogs/OpenParty';
import { TopicCardDialog } from './dialogs/TopicCard';
import { createPartyRoom } from './entry/createPartyRoom';
import { enterParty, partyMgr } from './entry/PartyMgr';
import { leaveParty } from './entry/visit';
import { PartyUserModal } from './members/PartyUserModal';
import { ChatMgr } from './messages/ChatMgr';
import { RoomServer } from './messages/RoomServer';
import { AdminRights } from './panels/AdminRights';
import { ownerFollow } from './screen/ownerFollow';
import { panelsSheet, popupSheet, promptSheet, roomSheet, subHeaderSheet, topNoticeSheet } from './sheets';

export { isPartyManager } from '../../model/rooms/roles';
export { partyJudge } from './entry/partyJudge';
export { enterMinimised } from './entry/rejoin';
export { leaveParty, showMissedPartyNotice } from './entry/visit';
export { applyPartyMessage } from './messages/intake';
export { reportOperations } from './messages/operationLog';
export * from './published';
export { editPlayWay } from './topics/topic';
export { partyMgr, VoiceManager };

export const entrances = { createPartyRoom, enterParty };

export const members = {
  chatMgr0: ChatMgr,
  chatMgr1: ChatMgr,
  // An `ImInfoCtrl` with the client of a separate server, which some deployments have.
  imInfoCtrl: RoomServer,
  voiceChatRoomCtrl: VoiceChatRoomCtrl,
};

const menus = () => import('./dialogs/menus');
const topics = () => import('./topics/modals');
export const modals = {
  partyUser: { open: PartyUserModal.show },
  bgmOpen: { Comp: widget(() => import('./music/MusicPanel'), 'MusicPanel') },
  editPlay: { Comp: widget(topics, 'EditPlayModal') },
  openPlay: { Comp: widget(topics, 'PlayWayPickerModal') },
  partyTopMenu: { Comp: widget(menus, 'PartyTopMenuModal') },
  updatePartyName: { Comp: widget(menus, 'UpdatePartyNameModal') },
  openAlter: { Comp: widget(menus, 'OpenAlterModal') },
};

export const sheets = [roomSheet, subHeaderSheet, panelsSheet, popupSheet, promptSheet, topNoticeSheet];

/** Enters the fullest party; the screen gets the room once the server has let the user in. */
function enterAnyRoom(): Record<string, never> {
  const { roomDetailMgr } = G;
  roomDetailMgr.receiveInitListNew(() => {
    // Meanwhile the empty screen has opened.
    ke.allowAnywhere();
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
      const room = G.roomDetailMgr.getCurRoomCtrl();
      partyMgr.init({ isOwner: !!room && isOwner(room), isOnVoiceRoom: false });
      // Asked before the screen is drawn, so that the button doesn't push the header aside later.
      if (room) ownerFollow.load(room);
      next();
    },
  },
  CPageDEMO: { load: () => import('./game/Demo') },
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
  ke.MSG.register('PartyAnnouncement', (msg) => new AnnouncementDialog(msg));
  ke.MSG.register('PartyPlay', (msg) => new TopicCardDialog(msg));
  ke.MSG.register('OpenParty', (msg) => new OpenPartyDialog(msg));
  ke.hear({ RESTART_AGREED: () => leaveParty(undefined, ke.quietly) });
}
