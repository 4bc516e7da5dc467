import { useState } from 'react';
import { EXIT } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { drawerTray as appDrawers, onBackPress, useHear } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomReceivedGiftCtrl } from '../../../model/rooms/RoomDetailMgr';
import { isOwner } from '../../../model/rooms/roles';
import type { Visit } from '../../../model/rooms/Visit';
import { keepAwake } from '../../../ui/device/keepAwake';
import { modal } from '../../../ui/panels/modal';
import { useOnce } from '../../../ui/useOnce';
import { VoiceManager } from '../audio/VoiceManager';
import type { RoomOper } from '../roomOper';
import { draftIn, type RoomInput } from './MessageInput';
import { putAway } from './putAway';

/** A panel may be open when the visit ends. */
function closePanels(): void {
  modal.close();
  ke.send('ON_PartyUserInfo_Close');
  for (const panel of appDrawers.panels) panel.close();
}

const SUMMARY_MS = 1000;
/** Shows the summary of a closed room, unless the user has already opened another page. */
function showSummary(room: RoomDetailCtrl, oper: RoomOper): void {
  const isOwn = isOwner(room);
  // Until it has arrived, the room looks as if the party went on.
  const tell = () => oper.data.isOnVoiceRoom && ke.MSG.show(G.LANG.party_finish);
  const timer = ke.setTimeout(tell, SUMMARY_MS);
  const show = (roomReceivedGiftCtrl: RoomReceivedGiftCtrl, userInfoCtrl: AccountInfoCtrl) => {
    ke.clearTimeout(timer);
    if (!oper.data.isOnVoiceRoom) return;
    const param = { roomDetail: room, roomReceivedGiftCtrl, isOwner: isOwn, userInfoCtrl };
    G.moduleMgr.replace('PartyClose', { param });
  };
  const leave = () => {
    ke.clearTimeout(timer);
    if (oper.data.isOnVoiceRoom) G.moduleMgr.goBack();
  };
  G.roomDetailMgr.requestReceivedGift(room.id ?? '', isOwn, show, leave);
}

function leaveScreen(room: RoomDetailCtrl, oper: RoomOper, reason: number): void {
  closePanels();
  if (reason === EXIT.closed) return showSummary(room, oper);
  G.moduleMgr.goBack();
}

const BACK_MS = 300;

interface VisitProps {
  room: RoomDetailCtrl;
  oper: RoomOper;
  input: RoomInput;
  /** The owner has just created the party. */
  isCreate?: boolean;
}
/** The visit that the screen has shown last: it may have ended since, while another screen was above. */
interface Shown {
  visit?: Visit;
}
const visitTo = ({ id }: RoomDetailCtrl): Visit | undefined => {
  const { visit } = G.roomDetailMgr;
  return visit && isSame(visit.room.id, id) ? visit : undefined;
};

/** Handles the whole visit from entering to leaving, whether the user leaves or is removed. */
export function useRoomVisit({ room, oper, input, isCreate }: VisitProps): void {
  const [shown] = useState<Shown>(() => ({ visit: visitTo(room) }));
  useFocus(room, oper, shown);
  useHear({
    VISIT_ENDED(reason) {
      // Later visits to other parties end while this screen is still below theirs.
      if (shown.visit) shown.visit.end ??= reason;
      if (oper.data.isOnVoiceRoom) leaveScreen(room, oper, reason);
    },
  });
  useOnce(() => {
    const since = ke.DATE.now();
    const releaseScreen = keepAwake();
    if (isCreate && isOwner(room)) ke.MSG.show(G.LANG.party_start_prompt);
    ke.send('VIDEO_STATUS_CHANGE', { play: false });
    ke.send('SHOW_LISTENER', { show: false });
    shown.visit?.show(oper);
    const listener = VoiceManager.registerListener((event, { userVolumes = [] }) => {
      if (event !== 'onUserVoiceVolume') return;
      const speaking = userVolumes.filter(({ volume }) => volume).map(({ userId }) => userId || String(G.accCtrl.id));
      room.eachSeat((seat) => seat.updateSpeakingStatus(speaking.includes(String(seat.accountId))));
    });
    // The back key minimises the room; only the room's own buttons leave it.
    let leaving: ke.Timer | undefined;
    const stopBack = onBackPress(() => {
      if (!oper.data.isOnVoiceRoom) return false;
      ke.send('CLOSE_PARTY_MORE_GAMES_DLG');
      // A quick second press would leave although the first has just asked whether to.
      ke.clearTimeout(leaving);
      if (!modal.close()) leaving = ke.setTimeout(putAway, BACK_MS);
      return true;
    });
    return () => {
      listener.remove();
      stopBack();
      releaseScreen();
      // That of a minimised party waits for the user's return.
      if (shown.visit?.end !== undefined) draftIn(room).forget();
      input.destroy();
      const from = isOwner(room) ? Number(room.data.createTime ?? since) : since;
      const liveTime = Math.max(0, Math.floor((ke.DATE.now() - from) / 1000));
      ke.send('USER_LEAVE_PARTY_ROOM', { isOwner: !!oper.data.isOwner, liveTime });
      ke.send('ON_REFRESH_BANNER');
      shown.visit?.putAway(oper);
    };
  });
}

const CARD_OF_ROOM = 2;
/** Other screens may cover the room, and the room may end while it is covered. */
function useFocus(room: RoomDetailCtrl, oper: RoomOper, shown: Shown): void {
  G.usePageBlur(() => {
    shown.visit?.cover(oper);
    oper.setData({ isOnVoiceRoom: false });
    ke.send('PARTY_HOME_PAGE_ACTIVE_STATE', { active: false });
  });
  G.usePageFocus(() => {
    ke.send('ON_SOULCARD_CLOSE', { from: CARD_OF_ROOM });
    oper.setData({ isOnVoiceRoom: true });
    const visit = visitTo(room);
    if (!visit) {
      // By now the user may be in another party, which they have opened from a conversation above this screen.
      const reason = G.roomDetailMgr.visit ? EXIT.own : EXIT.closed;
      return leaveScreen(room, oper, shown.visit?.end ?? reason);
    }
    shown.visit = visit;
    visit.show(oper);
    ke.send('PARTY_HOME_PAGE_ACTIVE_STATE', { active: true });
  });
}
