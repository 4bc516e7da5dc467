import { SYSTEM_NOTICE } from '../../../data/config/notices';
import { CFG_ID } from '../../../data/messages';
import type { Notice, NoticeData } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { announceFollow, isFollowing } from '../../../model/account/follows';
import { UserInfoService } from '../../../model/account/userInfoService';
import type { Id } from '../../../model/ids';
import { floatingRoom } from '../../../ui/community/floatingRoom';
import { modal } from '../../../ui/panels/modal';
import type { Entry } from '../conversations/records';
import { handleReviewResult } from '../messaging/moderation';
import { CATEGORIES, CATEGORY_NAMES, type NoticeCategory } from './categories';

export interface ServerNotice {
  code: string;
  data?: NoticeData;
  receiveAccountId?: Id;
  callBackId?: string;
}
interface Means {
  /** Runs the function later, unless the user has logged out by then. */
  after(ms: number, run: () => void): void;
  showRow(category: NoticeCategory, news: Notice): void;
}
type Reaction = (payload: NoticeData, notice: ServerNotice, means: Means) => void;

const USER_RECORD_MS = 800;
const RELATION_MS = 1500;
const LEVEL_MS = 1000;
const INTIMACY_TASK_MS = 100;
/** The goods are requested 2 seconds after that. */
const DELIVERY_MS = 1500;
const OWN_CARD = {};
const ROOM_SCREEN = 'VoiceRoom';

const numberIn = (payload: NoticeData): number => Number(payload);
const message =
  (code: number): Reaction =>
  () =>
    void ke.MSG.show(code);
const showInRoom = (text: string): void => ke.send('ON_SEND_SYS_MSG', text);

/**
 * The user's new circle was approved. This may come as an interaction, where the same status also means a reply; only
 * the approval names a circle.
 */
const updateCircle = (data: NoticeData): void => {
  if (data.status === SYSTEM_NOTICE.circlePassed && data.relName) ke.send('WS_CIRCLE_CREATE', data);
};

/** What else happens at a notice of some categories. */
const ALSO: Partial<Record<NoticeCategory, (data: NoticeData) => void>> = {
  fan: (data) => ke.send('WS_FAN_MSG', { data, type: 'fan' }),
  interaction(data) {
    ke.send('WS_INTERACTIVE_MSG', { data, type: 'interaction' });
    updateCircle(data);
  },
  sys: updateCircle,
};
/** Shows a notice in the row of its category; if the category's page is open, it reloads. */
const showNotice =
  (type: NoticeCategory): Reaction =>
  (data, _notice, { showRow }) => {
    ke.send('WS_SYSTEM_MSG', { data, type });
    showRow(type, data);
    ALSO[type]?.(data);
  };

/** A user's profile data has changed and is updated everywhere. */
const userChanged: Reaction = (payload, notice) => {
  G.imInfoCtrl?.handleGrpChat(notice.code, notice);
  const { nickName, ...rest } = payload;
  const changed: Entry = { ...rest, ...(nickName && { nickname: nickName }) };
  G.chatListMgr?.updateUserInfo(changed);
};

/** A gift that raises the level is itself shown in full screen, from the same moment on. */
const levelUp: Reaction = (payload, _notice, { after }) => {
  const lv = numberIn(payload);
  if (!lv) return;
  G.biCommunity.event('change_lv', { lv_current: lv, lv_before: lv - 1 });
  const show = (): void => {
    if (modal.isOpen()) return after(LEVEL_MS, show);
    if (G.moduleMgr.activeScreenName === ROOM_SCREEN) return;
    ke.MSG.show({ type: 'LevelUp', text: ke.STR.placeholder(G.LANG.upgrade_tip, { lv }) });
  };
  after(LEVEL_MS, show);
};

const cardModerated: Reaction = () => {
  G.expandWallMgr1.findMyExpandCard(OWN_CARD);
  G.walletMgr.receiveList({}, undefined, ke.quietly);
  ke.send('Emit_Refresh_Expand_Status');
};

const revealChanged: Reaction = (payload, { code: event }, { after }) =>
  after(RELATION_MS, () => ke.send('UPDATE_HIDE_CHAT', { ...payload, event }));

const taskComplete: Reaction = ({ taskType, taskId = '', status, redNum = 0 }) => {
  G.dataInfoCtrl.setTaskRedNum(redNum);
  if (taskType === 'dailyTask') G.taskMgr.getMb(taskId)?.setData({ status });
  if (taskType === 'growthTask') G.groTaskMgr.getMb(taskId)?.setData({ status });
  UserInfoService.updateUserInfo();
};

/** The reactions to what the server sends, by its code. */
export const REACTIONS: Readonly<Record<string, Reaction | undefined>> = {
  ...Object.fromEntries(CATEGORY_NAMES.map((category) => [CATEGORIES[category].code, showNotice(category)])),

  G_CHANGE_ROOMBEHAVE: userChanged,
  G_CHANGE_HEADIMG: userChanged,
  G_CHANGE_HEADPIC: userChanged,
  G_CHANGE_HEADIMG_END: userChanged,
  G_CHANGE_NICKNAME: userChanged,
  update_game_behavior: userChanged,
  intimacy_relation_update(payload) {
    G.chatListMgr?.updateUserInfo(payload as Entry);
    ke.send('UPDATE_INIMACY_RELATION', payload);
  },
  /** Unrequested records are handled like those in a reply. */
  syncDataToClient: (data) => G.accCtrl.netMgr?.notify('common', { $evt: { name: 'syncDataToClient', data } }),
  user_info_sysc: (_payload, _notice, { after }) =>
    after(USER_RECORD_MS, () => G.accCtrl.syscUserInfo(undefined, ke.quietly)),
  level_up: levelUp,
  change_lvl_mine: (_payload, notice) => ke.send('ON_SEND_LEVEL_MSG', { ...notice }),
  set_super_admin: (payload) => G.accCtrl.setSuperAdmin(numberIn(payload)),
  G_CHANGE_DISABLE_ROOM_SWITCH: ({ disableRoom = 0 }) => G.dataInfoCtrl.updateDisableRoomSwitch(disableRoom),

  chat_shumei_callback: handleReviewResult,
  party_game_turn() {
    // The game's page shows this itself.
    if (floatingRoom.data.show) ke.MSG.show(G.LANG.party_game_your_turn);
  },
  party_cover_pass() {
    G.roomImageAudCtrl.refresh();
    showInRoom(G.LANG.cover_passed);
  },
  bd_party_cover_nopass() {
    G.roomImageAudCtrl.refresh();
    showInRoom(G.LANG.cover_failed);
  },
  party_cover_nopass() {
    G.roomImageAudCtrl.refresh();
    ke.MSG.show(4052);
  },
  party_playcover_pass(payload) {
    G.roomImageAudCtrl.refresh();
    if (numberIn(payload) === 1) showInRoom(G.LANG.game_background_pass);
  },
  party_playcover_nopass() {
    G.roomImageAudCtrl.clearData();
    ke.MSG.show(CFG_ID.c_msgCode.PARTY_PLAYCARD_BG_VIOLATION);
  },
  bd_party_playcover_nopass(payload) {
    G.roomImageAudCtrl.clearData();
    if (numberIn(payload) === 1) showInRoom(G.LANG.party_background_violation);
  },
  shumei_comment_nopass: message(4048),
  shumei_user_bg_nopass: message(4049),
  shumei_user_head_nopass: message(4050),
  shumei_expand_card_pass: cardModerated,
  shumei_expand_card_nopass: cardModerated,

  chat_list_change: () => G.chatListMgr?.refresh(),
  shield_notice: (payload) => ke.send('WS_SHIELD_NOTICE', payload),
  follow_post_notice: (payload) => ke.send('FRIEND_NEW_POST', !!payload),
  follow_note(payload) {
    const { accountId = '', status, followStatus } = payload;
    // The second field comes only when the user has followed or unfollowed somebody on another phone.
    const isFollowed = followStatus === undefined ? undefined : isFollowing(followStatus);
    announceFollow({ accountId, isFollowed, followsBack: !!status });
    ke.send('FOLLOW_NOTE', payload);
  },
  update_chat_apply: revealChanged,
  update_chat_pass: revealChanged,
  update_chat_reject: revealChanged,
  finish_intimacy_task({ intimacyKey = '', taskId = '', finishCount = 0 }, _notice, { after }) {
    G.intimacyTaskMgr.finishTask({ intimacyKey, taskId, finishCount });
    after(INTIMACY_TASK_MS, () => ke.send('FINISH_INTIMACY_TASK'));
  },
  new_intimacy_relation: () => ke.send('UPDATE_INTIMACY_GUIDE_TYPE'),
  refund_intimacy_invite: () => G.walletMgr.receiveList({}, undefined, ke.quietly),

  update_user_ban: (payload) => ke.send('UPDATE_USER_BAN', payload),
  /** The user is banned, or has deleted the account on another phone. */
  user_blacklist() {
    ke.send('LOGIN_EXPIRE');
    ke.MSG.show(G.LANG.login_expire);
  },
  task_complete: taskComplete,
  recharge_back: (_payload, _notice, { after }) => after(DELIVERY_MS, () => G.sdk?.fetchGoods()),
  G_PVT_CHAT_PACKAGE_NEW: (_payload, notice) => G.imInfoCtrl?.handlePvtChat(notice),
  G_GAME_ANTI_ADDICTION: ({ timeLeft }) => ke.send('CMiniApp-Anti-Addiction', { timeLeft }),
};
