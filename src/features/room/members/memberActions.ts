import { LOCKED } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import type { Id } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { countPress, isOwner, isPartyManager, rightsIn } from '../../../model/rooms/roles';
import { openUser } from '../../../ui';
import { askPlayer } from '../../../ui/community/askPlayer';
import { openReport } from '../../../ui/community/report';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { partyMgr } from '../entry/PartyMgr';
import { shortName } from '../entry/visit';
import type { RoomOper } from '../roomOper';
import { roomSeats } from '../seats/roomSeats';
import { MEMBER_ACTION, type MemberAction } from './buttons';
import { memberMenu } from './memberMenu';
import { askForSilence, isSilenced, silenceMember, silenceNotice } from './silence';

type Room = RoomDetailCtrl;
type Member = Pick<AccountInfoCtrl, 'accountId' | 'nickname' | 'uid' | 'data'>;

const MSG = {
  noRight: CFG_ID.c_msgCode.CONCURRENT_PROCESSING,
  notSeated: CFG_ID.c_msgCode.ADMIN_HOST_CONCURRENT_OPERATIONS_1,
  gameForbids: CFG_ID.c_msgCode.PARTY_TYPE_GAME_ADMIN_HOST_ERR,
  kicked: CFG_ID.c_msgCode.KICK_OUT_PARTY,
  askKick: CFG_ID.c_msgCode.KICK_OUT_PARTY_COMFIRM,
  askBlacklist: CFG_ID.c_msgCode.PULL_BLACK_PARTYUSER,
  adminSet: CFG_ID.c_msgCode.ADMINSET_SUCCESSLLY,
  adminRemoved: CFG_ID.c_msgCode.REMOVE_ADMIN_PERMISSION,
  askRemoveAdmin: CFG_ID.c_msgCode.REMOVE_ADMIN_PERMISSION_COMFIRM,
  superAdminStays: CFG_ID.c_msgCode.KICK_OUT_PARTY_LIMIT,
  superAdminNotBlacklisted: CFG_ID.c_msgCode.BLACK_USER_LIMIT,
} as const;
const GIFT_TABS = ['gift', 'dressup', 'backpack'] as const;
/** The number of the backpack among these tabs. */
export const BACKPACK = 2;
const VISIT = 26;
const MENTION_MS = 300;

const mayKeep = (room: Room): boolean => isOwner(room) || isPartyManager(room);
const mayTouch = (room: Room, { accountId }: Pick<Member, 'accountId'>): boolean => mayKeep(room) || isOwnId(accountId);
const closeCard = (): void => ke.send('ON_PartyUserInfo_Close');

export function reportMember(member: Member): void {
  openReport({ uuId: member.accountId, reportSource: 'voice_room_user', ...member.data });
}

export function chatWith({ accountId, uid, data: user }: Member): void {
  reportNewChat('room', accountId, uid);
  G.openChat(String(uid), { from: '', user });
}

export function openProfile({ accountId }: { accountId?: Id }): void {
  if (!isOwnId(accountId)) G.biCommunity.event('visitor_user', { visitor_user_type: VISIT });
  openUser({ accountId });
}

/** The user on each seat; null for a free one. */
export const seatUsers = (room: Room): (AccountInfoCtrl['data'] | null)[] =>
  room.getSeatInfoCtrlList().map((seat, index) => {
    const accountId = index === 0 ? room.ownerId : seat.accountId;
    return room.getAccountInfoCtrl(accountId)?.data ?? null;
  });

/** Opens the gifts for one member or everybody on a seat; the last receivers are selected again. */
export function openGifts(
  isAppointAcc: boolean,
  visitors: readonly (AccountInfoCtrl['data'] | null)[],
  room: Room,
  oper: RoomOper | undefined,
  tab = 0,
): void {
  countPress(room, '送礼按钮');
  const isOwn = isAppointAcc && isOwnId(visitors[0]?.accountId);
  G.GiftPanel.show({
    ownerSys: G.GIFT_OWNER_SYS.voice_room,
    receiptID: room.id,
    roomOwnerId: room.ownerId,
    biType: '7',
    isAppointAcc,
    visitors,
    initTab: isOwn ? 'dressup' : (GIFT_TABS[tab] ?? 'gift'),
    selectedAccountIdList: (oper?.data.selectedGiftUsers ?? []) as Id[],
    onSelectGiftUsers: (ids) => {
      if (!isAppointAcc) oper?.setData({ selectedGiftUsers: [...ids] });
    },
    onGiven: (gift) => partyMgr.Im.send_gift_msg(room, gift),
    wearOrTakeOffAction: (itemId, isWorn) =>
      G.chatMgr0.getMb(room.chatId)?.wearItem({ itemId: Number(itemId), type: Number(isWorn) }),
  });
}

/** The same for everybody on a seat, from the room's bar and from the ranking. */
export function giveToSeats(room: Room, oper: RoomOper): void {
  G.biCommunity.event('chatroom_click', { click_type: '派对公屏底部送礼', is_creator: isOwner(room) });
  openGifts(false, seatUsers(room), room, oper);
}

export function blacklistMember({ accountId, nickname }: Member, room: Room): void {
  const target = { roomId: room.id, targetAccountId: accountId, type: 1 };
  ke.MSG.show(MSG.askBlacklist, { nickname }, () =>
    ke.waitFor(
      (...answered) => G.roomBlackListMgr.updateBlackList(target, ...answered),
      () => {},
    ),
  );
}

export function freeSeatOf(member: Pick<Member, 'accountId'>, room: Room): void {
  const { accountId } = member;
  if (!mayTouch(room, member)) return void ke.MSG.show(MSG.noRight);
  const seat = room.getSeatInfoCtr(accountId);
  if (!seat) return void ke.MSG.show(MSG.notSeated);
  const isOwn = isOwnId(accountId);
  const left = () => {
    if (!G.isPartyGameModule()) return;
    // A player removed by somebody else remains ready in the game.
    if (!isOwn) return runningGame.notify('selfKick', { uid: String(accountId) });
    runningGame.notify('selfReady', { isReady: false });
    runningGame.notify('selfIn', { isIn: false });
  };
  const { index } = seat;
  const free = () => roomSeats.updateSeatWithCtrl({ accountId, index, type: 0, cb: left });
  if (isOwn) askPlayer(free);
  else free();
}

export function setMuted(isLocked: boolean, member: Pick<Member, 'accountId'>, room: Room): void {
  const { accountId } = member;
  if (!mayTouch(room, member)) return void ke.MSG.show(MSG.noRight);
  if (!room.getSeatInfoCtr(accountId)) return;
  room.updateMicDisabledByOwner({ accountId, status: isLocked ? 1 : 0 });
}

export function lockSeat(seat: RoomSeatCtrl, room: Room): void {
  if (G.isPartyGameModule()) return void ke.MSG.show(MSG.gameForbids);
  const target = { targetAccountId: seat.accountId, index: seat.index ?? 0 };
  room.updateSeatEnable({ ...target, status: LOCKED });
}

export function setAdmin(room: Room, { accountId, nickname }: Member, isSet: boolean): void {
  closeCard();
  const change = (told: number, event: string) => () => {
    const done = () => {
      ke.MSG.show(told, { nickname: shortName(nickname) });
      G.biCommunity.event(event, { account_id: accountId });
    };
    ke.waitFor((...answered) => room.setRoomAdmin({ accountId, checkHandle: Number(isSet) }, ...answered), done);
  };
  if (isSet) ke.MSG.show({ type: 'PartyManagerConfig' }, change(MSG.adminSet, 'admin_set'));
  else ke.MSG.show(MSG.askRemoveAdmin, change(MSG.adminRemoved, 'admin_remove'));
}

export function kickOut({ accountId }: Member, room: Room): void {
  if (!mayKeep(room)) return void ke.MSG.show(MSG.noRight);
  const done = () => {
    ke.MSG.show(MSG.kicked);
    G.biCommunity.event('kick_out_room', { ...rightsIn(room), account_id: accountId });
  };
  const who = { accountId: G.accCtrl.id, targetAccountId: accountId };
  ke.waitFor((...answered) => room.kickOutRoomUser(who, ...answered), done);
}

/** The actions of platform administrators: the numbers of the confirmation and of the success message. */
const BY_PLATFORM = { warn: [4177, 4180], closeParty: [4178, 4181], closeAccount: [4179, 4182] } as const;
function askFirst(action: keyof typeof BY_PLATFORM, run: (done: () => void) => void): void {
  const [question, done] = BY_PLATFORM[action];
  ke.MSG.show(question, () => run(() => ke.MSG.show(done)));
}
const warnRoom = (room: Room): void =>
  askFirst('warn', (done) => partyMgr.Im.send_super_warn_msg(room, (error) => error || done()));
const banParty = ({ accountId }: Member): void =>
  askFirst('closeParty', (done) =>
    ke.waitFor((...answered) => G.superAdminCtrl.banParty({ accountId }, ...answered), done),
  );
const banAccount = ({ accountId }: Member): void =>
  askFirst('closeAccount', (done) =>
    ke.waitFor((...answered) => G.superAdminCtrl.banUser({ accountId }, ...answered), done),
  );

/** Closes the panel and mentions the member in a new message. */
export function mention(accountInfoCtrl: Member, entrance: string): void {
  if (isSilenced()) silenceNotice.show('Room_baned');
  else ke.setTimeout(() => partyMgr.notify('PARTY_SHOW_INPUT', { accountInfoCtrl }), MENTION_MS);
  G.biCommunity.event('appoint_user', { account_id: accountInfoCtrl.accountId, entrance });
}

const IN_ROOM = 1;
const ALREADY = {
  party: CFG_ID.c_msgCode.WARNING_PARTY_CONCURRENT,
  account: CFG_ID.c_msgCode.ACCOUNT_DEVICE_BAN_CONCURRENT,
} as const;

/** The action behind each button of the menu. */
function actionsFor(member: AccountInfoCtrl, room: Room): Readonly<Record<MemberAction, () => void>> {
  const { data: admin } = G.superAdminCtrl;
  const isSuper = (): boolean => Number(admin.isSuperAdmin) === 1;
  // The member may change seats while the menu is open.
  const seat = () => room.getSeatInfoCtr(member.accountId);
  const silence = (minutes: string) => () =>
    silenceMember(minutes, member, room, { isSupserAdmin: isSuper(), seat: seat()?.index });
  return {
    [MEMBER_ACTION.report]: () => reportMember(member),
    [MEMBER_ACTION.closeSeat]() {
      const theirs = seat();
      if (theirs) lockSeat(theirs, room);
      else ke.MSG.show(MSG.notSeated);
    },
    [MEMBER_ACTION.kick]() {
      if (isSuper()) ke.MSG.show(MSG.superAdminStays);
      else ke.MSG.show(MSG.askKick, () => kickOut(member, room));
    },
    [MEMBER_ACTION.blacklist]() {
      if (isSuper()) ke.MSG.show(MSG.superAdminNotBlacklisted);
      else blacklistMember(member, room);
    },
    [MEMBER_ACTION.warnRoom]: () => warnRoom(room),
    [MEMBER_ACTION.banParty]() {
      if (admin.isBanParty === 1 && admin.partyTime) ke.MSG.show(ALREADY.party);
      else banParty(member);
    },
    [MEMBER_ACTION.banAccount]() {
      if (admin.isBanUser === 1) ke.MSG.show(ALREADY.account);
      else banAccount(member);
    },
    [MEMBER_ACTION.silence5]: silence('5'),
    [MEMBER_ACTION.silence10]: silence('10'),
    [MEMBER_ACTION.silence30]: silence('30'),
    [MEMBER_ACTION.speakAgain]: silence('0'),
  };
}
const KEEPERS_ONLY: readonly MemberAction[] = [MEMBER_ACTION.closeSeat, MEMBER_ACTION.kick];

/** Opens the menu with the remaining actions that the viewer may take. */
export function openMoreActions(member: AccountInfoCtrl, room: Room): void {
  const { accountId } = member;
  const { superAdminCtrl } = G;
  const actions = actionsFor(member, room);
  const onBtnPress = (action: MemberAction): void => {
    closeCard();
    if (KEEPERS_ONLY.includes(action) && !mayKeep(room)) ke.MSG.show(MSG.noRight);
    else actions[action]();
  };
  let isWanted = true;
  const hideLoading = ke.showLoading('default', () => {
    isWanted = false;
  });
  const show = ({ isForbid }: { isForbid?: number }): void => {
    if (!isWanted) return;
    memberMenu.show({
      userAdminData: { ...superAdminCtrl.data },
      accountInfoCtrl: member,
      roomDetailCtrl: room,
      isbanded: Number(isForbid) === 1,
      onBtnPress,
    });
  };
  const open = (): void =>
    void askForSilence({ roomId: room.id, forbidAccountId: accountId, cb: show }).finally(hideLoading);
  superAdminCtrl.getSuperAdminInfo({ accountId, type: IN_ROOM }, open, (error) => {
    ke.quietly(error);
    superAdminCtrl.forgetBans();
    open();
  });
}
