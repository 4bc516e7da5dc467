import { DEFAULT_BACKGROUND } from '../../data/config/backgrounds';
import { GAME } from '../../data/config/parties';
import { GAME_STATUS, LOCKED } from '../../data/config/rooms';
import { HOUR_MS, MINUTE_MS } from '../../data/durations';
import type { RecordOf } from '../../data/records';
import { ROOM, ROOM_ACTIONS } from '../../data/requests/parties';
import { G, ke } from '../../framework';
import { AccountInfoCtrl, type AccountInfoMap } from '../account/AccountInfoCtrl';
import { isOwnId } from '../account/own';
import { type Id, isSame } from '../ids';
import { recordCtrl } from '../recordClass';
import { syncCtrlMap } from '../syncCtrlMap';
import { RoomSeatCtrl, RoomTopAccCtrl } from './RoomSeatCtrl';
import { runningGame } from './RunningGame';

type Room = RecordOf<'IRoomDetail'>;
type OnOk = () => void;

const CARD_HEADS = 5;
/** The type of the local message that a purchased background is about to expire. */
const BACKGROUND_ENDS = 5;
/** What the contribution reports count: time on a seat, time in the room with and without a seat, and speech. */
const REPORT = { seated: 1, onlineSeated: 2, onlineListening: 3, spoke: 4 } as const;

const isTaken = (id: Id | null | undefined): id is Id => !!id && !isSame(id, LOCKED);

/** A party's news is the same for everybody, without the names that the user has given to people. */
function withRemarks(people: NonNullable<Room['accountInfoMap']>): typeof people {
  const { remarkMap = {} } = G.dataInfoCtrl.data;
  const named = Object.entries(people).map(([id, person]) => [
    id,
    person && id in remarkMap ? { ...person, remarkName: remarkMap[id] } : person,
  ]);
  return Object.fromEntries(named);
}

/** One voice room: its record, seats and people, and every request about it. */
export class RoomDetailCtrl extends recordCtrl('IRoomDetail', ROOM) {
  static __className = 'G.RoomDetailCtrl';
  private accountInfoCtrls!: AccountInfoMap;
  private seatCtrls!: Record<string, RoomSeatCtrl>;
  private topAccCtrls!: Record<string, RoomTopAccCtrl>;
  private freeSeats!: RoomSeatCtrl[];
  private lockedSeats!: RoomSeatCtrl[];
  private timers!: Partial<Record<'seat' | 'online' | 'background', ke.Timer>>;
  private hasWarned?: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.accountInfoCtrls = {};
    this.seatCtrls = {};
    this.topAccCtrls = {};
    this.freeSeats = [];
    this.lockedSeats = [];
    this.timers = {};
  }
  override dtor_b(): void {
    super.dtor_b();
    this.stopTimers();
  }

  /** Every request includes the room's id; with the instance that has no record, callers pass it themselves. */
  override request<Value>(iface: string, args?: object | null, onOk?: ke.OnOk<Value>, onError?: ke.OnError): void {
    super.request(iface, this.id === undefined ? args : { ...args, roomId: this.id }, onOk, onError);
  }

  override setData(room?: Room | null): boolean {
    if (ke.OBJ.isEmpty(room) || !room) return false;
    const recent = ke.withoutOld(this, room);
    // Each person knows by themselves what is old: a newer notice may lack those of this answer.
    const { accountInfoMap } = room;
    const rest = { ...recent, ...this.seatsWith(recent), ...(accountInfoMap && { accountInfoMap }) };
    // Only the answer to the match says so: in all others it may be empty.
    rest.isMatch ??= this.isMatch;
    if (rest.accountInfoMap) {
      AccountInfoCtrl.gocCtrls(withRemarks(rest.accountInfoMap), this.accountInfoCtrls, G.accCtrl);
      rest.accountInfoMap = {};
    }
    syncCtrlMap(this, this.seatCtrls, RoomSeatCtrl, rest, 'seatInfoMap');
    syncCtrlMap(this, this.topAccCtrls, RoomTopAccCtrl, rest, 'topAccMap');
    return super.setData(rest);
  }

  /**
   * The server only reports occupied seats, so the records of all others are removed. A free seat becomes 0: servers also
   * send "0", which would be somebody's id, or nothing.
   */
  private seatsWith({ seats, seatInfoMap, ownerId = this.ownerId }: Room): Pick<Room, 'seats' | 'seatInfoMap'> {
    if (!seats) return {};
    const here = new Set([ownerId, ...seats].map(String));
    const gone = Object.keys(this.seatCtrls).filter((id) => !here.has(id));
    return {
      seats: seats.map((id) => Number(id || 0)),
      seatInfoMap: { ...seatInfoMap, ...Object.fromEntries(gone.map((id) => [id, null])) },
    };
  }

  // People

  getAccountInfoCtrl(accountId?: Id | null): AccountInfoCtrl | undefined {
    return this.accountInfoCtrls[accountId ?? ''];
  }
  setAccountInfoMap(user: AccountInfoCtrl): void {
    if (user.accountId !== undefined) this.accountInfoCtrls[user.accountId] = user;
  }
  getTopAccCtrl(accountId: Id): RoomTopAccCtrl | undefined {
    return this.topAccCtrls[accountId];
  }
  getOnlineNum(): number {
    return (this.audienceNum ?? 0) + (this.seats ?? []).filter(isTaken).length;
  }
  /** As the server counts them, where it does: an owner may be here without a seat. */
  get peopleHere(): number {
    return this.onlineNum ?? this.getOnlineNum();
  }
  /** The users whose avatars are on the room's card. */
  getListShowAcc(): Id[] {
    const heads = [...(this.seats ?? []).filter(isTaken), ...(this.audiences ?? []).filter(Boolean)];
    return heads.slice(0, CARD_HEADS);
  }
  clearAccInfo(): void {
    AccountInfoCtrl.checkCtrls(this.accountInfoCtrls, new Set(this.getListShowAcc().map(String)));
  }

  // Seats

  private userAt(seat: number): Id | null | undefined {
    return seat === 0 ? this.ownerId : this.seats?.[seat];
  }
  getSeatInfoCtr(accountId?: Id | null): RoomSeatCtrl | undefined {
    return this.seatCtrls[accountId ?? ''];
  }
  /** One controller for each seat, including free and locked ones. */
  getSeatInfoCtrlList(): RoomSeatCtrl[] {
    return (this.seats ?? []).map((id, seat) => {
      const taken = this.getSeatInfoCtr(this.userAt(seat));
      if (taken) return taken;
      const isLocked = isSame(id, LOCKED);
      const kept = isLocked ? this.lockedSeats : this.freeSeats;
      let empty = kept[seat];
      if (!empty) {
        empty = new RoomSeatCtrl();
        if (isLocked) empty.updateEnable(LOCKED);
        kept[seat] = empty;
      }
      return empty;
    });
  }
  eachSeat(visit?: (seat: RoomSeatCtrl) => unknown, context?: unknown): void {
    if (!visit) return;
    for (let seat = 0; seat < (this.seats?.length ?? 0); seat++) {
      const taken = this.getSeatInfoCtr(this.userAt(seat));
      if (taken && !taken.destroyed && visit.call(context, taken)) return;
    }
  }
  clearSeatData(): void {
    this.forgetSeatOf(G.accCtrl.id);
  }
  forgetSeatOf(accountId?: Id): void {
    delete this.seatCtrls[accountId ?? ''];
  }
  /** The first free guest seat that is not in `refused`; 0 if there is none. */
  freeSeat(refused: readonly number[] = []): number {
    const index = (this.seats ?? []).findIndex((id, at) => at > 0 && !id && !refused.includes(at));
    return Math.max(index, 0);
  }
  /** In this game users can speak only when it is their turn, and the game turns their microphones on and off. */
  get isSteered(): boolean {
    const { gameType, gameTypeStatus } = this;
    return gameTypeStatus === GAME_STATUS.running && isSame(runningGame.typeOf(gameType)?.gameId, GAME.undercover);
  }
  private get isSeated(): boolean {
    return !!this.getSeatInfoCtr(G.accCtrl.id);
  }

  /** Takes a seat (type 1) or leaves it (0). */
  updateSeat(seat: { accountId?: Id; index?: number; type: number }, onOk?: OnOk, onError?: ke.OnError): void {
    const done = () => {
      const { accountId, type } = seat;
      if (type === 1) {
        this.buildVoiceRoomBehave(accountId, type);
        this.handleContributeTimeout();
      } else if (isOwnId(accountId)) {
        this.buildVoiceRoomBehave(accountId, type);
        this.clearContributeTimeout();
      }
      onOk?.();
    };
    const { visit } = G.roomDetailMgr;
    const note = (hasStoodUp: boolean): void => {
      if (visit?.room !== this || !isOwnId(seat.accountId)) return;
      visit.hasStoodUp = hasStoodUp;
      // Nobody hears them from now on, even if the line is lost and they keep the seat.
      if (hasStoodUp) visit.said = undefined;
    };
    note(seat.type !== 1);
    this.ask(ROOM_ACTIONS.takeSeat, seat, done, (error) => {
      note(false);
      onError?.(error);
    });
  }
  buildVoiceRoomBehave(accountId: Id | undefined, seatType: number): void {
    if (accountId === undefined) return;
    const { name: roomName, ownerId: createAccountId, id: roomId, type } = this;
    const roleType = seatType === 1 ? 1 : 2;
    G.accCtrl.updateVoiceRoomBehave(accountId, { roomName, createAccountId, roomId, type, roleType });
  }

  // Settings and games

  updateRoomSet(
    settings: { roomName?: string; cover?: string; bg?: Id | null },
    onOk?: () => void,
    onError?: ke.OnError,
  ): void {
    const changed = () => {
      if (settings.bg) this.hasWarned = false;
      onOk?.();
    };
    this.ask(ROOM_ACTIONS.changeSettings, settings, changed, onError);
  }
  /** Whether the own user follows the owner. */
  setFollowed(followed: number): void {
    if (this.data.personInfo) this.setData({ personInfo: { ...this.data.personInfo, followed } });
  }

  getExcitingInfoMap(): Record<string, number | null> {
    return this.data.excitingInfoMap ?? {};
  }
  getExcitingInfoByAccountId(accountId: Id): number | null | undefined {
    return this.getExcitingInfoMap()[accountId];
  }
  updateExcitingInfoMap(accountId: Id, value: number): void {
    this.updateExcitingInfoMaps({ [accountId]: value });
  }
  updateExcitingInfoMaps(values: Record<string, number>): void {
    this.setData({ excitingInfoMap: { ...this.getExcitingInfoMap(), ...values } });
  }
  updateExcitingInfoMapOnGift({ excitingValueMap }: { excitingValueMap?: Record<string, number> }): void {
    if (excitingValueMap) this.updateExcitingInfoMaps(excitingValueMap);
  }
  /** Updates the relation of two users; type 0 ends it. */
  updateIntimacyStateInfo(accountId: Id, targetAccountId: Id, updateType: number, intimacyType?: number): void {
    const user = this.getAccountInfoCtrl(accountId);
    if (!user) return;
    const { [targetAccountId]: _last, ...others } = user.intimacyStateInfoMap ?? {};
    const intimacyStateInfoMap = updateType === 0 ? others : { ...others, [targetAccountId]: { intimacyType } };
    user.setData({ intimacyStateInfoMap });
  }

  // Timers and reports while the user is in the room

  private every(name: keyof RoomDetailCtrl['timers'], tick: () => void): void {
    this.stop(name);
    this.timers[name] = ke.setInterval(tick, MINUTE_MS);
  }
  private stop(name: keyof RoomDetailCtrl['timers']): void {
    ke.clearInterval(this.timers[name]);
    delete this.timers[name];
  }
  stopTimers(): void {
    this.clearContributeTimeout();
    this.clearOnLineContributeTimeout();
    this.destroyHandleBgEnd();
  }
  private report(type: number): void {
    const { id: accountId } = G.accCtrl;
    this.ask(ROOM_ACTIONS.reportVisit, { type, accountId, realId: this.id }, undefined, ke.quietly);
  }

  handleContributeTimeout(): void {
    if (!this.isSeated) return;
    this.every('seat', () => this.isSeated && this.report(REPORT.seated));
  }
  clearContributeTimeout(): void {
    this.stop('seat');
  }
  createOnLineContributeTimeout(): void {
    this.every('online', () => this.sendOnLineContributeCount());
  }
  clearOnLineContributeTimeout(): void {
    this.stop('online');
  }
  sendOnLineContributeCount(): void {
    this.report(this.isSeated ? REPORT.onlineSeated : REPORT.onlineListening);
  }

  /** The purchased background expires within an hour, unless it is renewed. */
  get isBackgroundEnding(): boolean {
    return !!this.bgEndTime && Number(this.bgEndTime) - ke.DATE.now() < HOUR_MS;
  }
  /** A purchased background expires: the owner is told an hour before, then the room gets the default one. */
  handleBgEnd(): void {
    this.every('background', () => {
      if (!this.isBackgroundEnding) this.hasWarned = false;
      else if (!this.hasWarned && isOwnId(this.ownerId)) this.warnOfBackground();
      if (!this.bgEndTime || Number(this.bgEndTime) >= ke.DATE.now()) return;
      this.hasWarned = false;
      this.setData({ bg: DEFAULT_BACKGROUND, bgEndTime: undefined });
    });
  }
  destroyHandleBgEnd(): void {
    this.stop('background');
    this.hasWarned = false;
  }
  get chatId(): string {
    return `${this.ownerUid}-3-${this.chatRoomId}`;
  }
  private warnOfBackground(): void {
    this.hasWarned = true;
    const { chatId, id: recipient } = this;
    const { uid, id } = G.accCtrl;
    const msgContent = JSON.stringify({ type: BACKGROUND_ENDS });
    G.chatMgr0?.getMb(chatId)?.appendItem({ msgContent, uid, chatId, recipient, msgId: ke.genUk(String(id)) });
  }

  // For code outside this repository

  getUsrInfoCtrlList4Audiences(): AccountInfoCtrl[] {
    return (this.audiences ?? []).flatMap((id) => this.getAccountInfoCtrl(id) ?? []);
  }
  collectSpeakCount(): void {
    this.report(REPORT.spoke);
  }
  followOwner(follow: { followedUserId?: Id; status?: number }, done?: () => void): void {
    G.accCtrl.followOwner(follow, done);
  }
  unFollowOwner(follow: { followedUserId?: Id; status?: number }, done?: () => void): void {
    G.accCtrl.unFollowOwner(follow, done);
  }
}
