import {
  clearTimeout,
  DATE,
  type Done,
  Emitter,
  fromJson,
  genUk,
  hear,
  line,
  nullsToUndefined,
  setTimeout,
  type Timer,
} from '../core';
import { type Answered, answer, codeOf, log } from './answer';
import { DEFAULT_CODEC, getDecoder, getEncoder } from './crypto';
import { DbOper, type MessageRow } from './DbOper';
import {
  genMsgId,
  genRoomId,
  getReceiverIdFromRoomId,
  getRoomId,
  getRoomType,
  isPaired,
  isParty,
  isStored,
} from './ids';
import { PairCtrl } from './PairCtrl';
import { RoomCtrl } from './RoomCtrl';
import { fillMsg, isOutdated, messageOf, rowOf } from './records';
import type { Range } from './sections';
import { Failure, HOOK, IM_ERROR, type MessagePayload, type MessageRecord, PACK, type Pack } from './types';
import { Ws } from './Ws';

type Id = string | number;
type Handler = (pack: Pack, done: Done) => void;

interface Pending {
  finish: Answered<object>;
  timer: Timer;
  iface?: string;
}
interface RedCount {
  roomId?: string;
  roomType?: Id;
  redCount?: number;
}
/**
 * The state of a conversation: sent at each login, and when the user has read or deleted something on another phone.
 */
interface RoomState {
  id: string;
  redCount?: number;
  lastMsg?: Pack;
  delSections?: Range[];
  /** Older messages that were changed since this phone was last connected. */
  changed?: Pack[];
}
interface LoginReply {
  userId?: Id;
  token?: string;
  roomList?: RoomState[];
  /** An id of the community, which is another one when it has begun anew. */
  community?: string;
}
const ROOM_CHANGED = 'ROOM_CHANGED';

const VERSION = '1.1.1';
const REPLY_MS = 15_000;
const IDLE_MS = 30_000;
const TICK_MS = 1000;
const LONGEST_SILENCE_TICKS = 15;
const nothing: Handler = (_pack, done) => done();

/** The instant messaging client of one login. It never connects by itself; its owner does. */
export class IMMgr extends Emitter {
  static override __className = 'ke.IM.IMMgr';
  static readonly ON_LOGIN_READY = 'ON_LOGIN_READY';
  /** The messages of another community were deleted; everything else that the app has stored of it has to go too. */
  static readonly ON_OTHER_COMMUNITY = 'ON_OTHER_COMMUNITY';
  static readonly ON_ADD_ROOM = 'ON_ADD_ROOM';
  static readonly ON_LOCAL_ROOMS_PREPARED = 'ON_LOCAL_ROOMS_PREPARED';
  static $DB_OPER_CLASS = DbOper;
  appId!: string;
  userId!: string;
  /** From the last login; sent with every pack until the next login replaces it. */
  token?: string;
  deviceToken?: string;
  loginReady!: boolean;
  ws!: Ws;
  notifier!: Emitter;
  $dbOper!: DbOper;
  private rooms!: Map<string, RoomCtrl>;
  private entered!: Map<string, string>;
  private pending!: Map<string, Pending>;
  private handlers!: Map<string, Handler>;
  private heartbeat?: Timer;
  /** Whether the server answers heartbeats. */
  private getsPongs!: boolean;
  /** For how many ticks a heartbeat has waited for its answer. */
  private silence?: number;
  /** Whether the server knows the user on the current connection. */
  private isKnown!: boolean;
  private lastSent!: number;
  private stopHearing!: () => void;

  override ctor_b(): void {
    super.ctor_b();
    this.appId = '';
    this.userId = '';
    this.loginReady = false;
    this.isKnown = false;
    this.getsPongs = false;
    this.lastSent = 0;
    this.rooms = new Map();
    this.entered = new Map();
    this.pending = new Map();
    this.ws = new Ws();
    this.notifier = new Emitter();
    this.$dbOper = new (this.constructor as typeof IMMgr).$DB_OPER_CLASS();
    this.$dbOper.mgr = this;
    this.handlers = new Map<string, Handler>([
      [PACK.message, (pack, done) => answer(this.takeMessage(pack), done)],
      [PACK.notification, (pack, done) => this.takeNotification(pack, done)],
    ]);
    // A dead connection may look open for minutes, and messages would wait for it.
    const drop = () => {
      if (this.ws.connected) this.ws.close();
    };
    this.stopHearing = hear({
      NETWORK_CHANGE: (isConnected) => isConnected || drop(),
      OTHER_NETWORK: drop,
      NETWORK_SILENT: () => {
        if (this.ws.connected) this.checkConnect();
      },
    });
    this.onEmitter(this.ws, Ws.ON_PACK, (pack: Pack) => this.receive(pack));
    this.onEmitter(this.ws, 'close', () => {
      this.stopHeartbeat();
      this.isKnown = false;
      for (const { finish } of [...this.pending.values()]) finish(IM_ERROR.disconnected);
      for (const room of this.rooms.values()) room.forgetEntry();
    });
  }

  // Hooks that another app may override.
  $getSender(): unknown {
    return null;
  }
  $getEncodeType(_roomType: Id): string {
    return DEFAULT_CODEC;
  }
  $getBubble(_roomType: Id): unknown {
    return null;
  }
  getAvatarCtrl(_id: Id): unknown {
    return null;
  }
  _createRoomCtrl(roomType: Id): RoomCtrl {
    return isPaired(roomType) ? new PairCtrl() : new RoomCtrl();
  }
  shouldSaveInLocal(roomType?: Id | null): boolean {
    return isStored(roomType);
  }

  setCfg({ appId, userId }: { appId: string; userId: Id }): void {
    this.appId = appId;
    this.userId = String(userId);
  }
  registerPackHandler(key: string, handler: Handler): void {
    this.handlers.set(key, handler);
  }

  // Conversations

  genRoomId(type: Id, rid: Id): string {
    return genRoomId(type, this.userId, rid);
  }
  $genMsgId(type: Id, rid: Id): string {
    return genMsgId(type, this.userId, rid);
  }
  getCtrl(type: Id, rid: Id): RoomCtrl | undefined {
    return this.rooms.get(this.genRoomId(type, rid));
  }
  getCtrlByRoomId(roomId: string): RoomCtrl | undefined {
    return this.rooms.get(roomId);
  }
  gocCtrl(type: Id, rid: Id): RoomCtrl {
    const known = this.getCtrl(type, rid);
    if (known) return known;
    const ctrl = this._createRoomCtrl(type);
    Object.assign(ctrl, { mgr: this, roomType: String(type), rid: String(rid) });
    this.rooms.set(ctrl.roomId, ctrl);
    return ctrl;
  }
  gocCtrlByRoomId(roomId: string | null | undefined): RoomCtrl {
    return this.gocCtrl(getRoomType(roomId) ?? '', getReceiverIdFromRoomId(roomId, this.userId) ?? '');
  }
  removeCtrl(ctrl: RoomCtrl): void {
    if (this.rooms.get(ctrl.roomId) === ctrl) this.rooms.delete(ctrl.roomId);
  }
  setCurCtrl(ctrl: RoomCtrl): void {
    this.entered.set(ctrl.roomType, ctrl.roomId);
  }
  getCurCtrl(type: Id): RoomCtrl | null {
    return this.rooms.get(this.entered.get(String(type)) ?? '') ?? null;
  }
  getRoomIdList(types?: readonly Id[]): string[] {
    const wanted = types?.map(String);
    return [...this.rooms]
      .filter(([, ctrl]) => ctrl.prepared && !ctrl.destroyed && (!wanted || wanted.includes(ctrl.roomType)))
      .map(([roomId]) => roomId);
  }

  // Outgoing packs

  request(iface: string, arg?: object | null, done?: Answered<object>): void {
    answer(this.ask(iface, arg), done);
  }
  ask<Reply extends object>(iface: string, arg?: object | null): Promise<Reply> {
    return this.sendPack<Reply>({ type: PACK.request, data: { iface, ...(arg && { arg }) } }, iface);
  }

  /** Resolves with the server's reply; rejects if the connection closes or the server doesn't answer in time. */
  async sendPack<Reply extends object>(given: Pack, iface?: string): Promise<Reply> {
    const __uk__ = genUk(`pack${given.type}`);
    const pack: Pack = {
      cms: DATE.now(),
      encodeType: DEFAULT_CODEC,
      ...given,
      version: VERSION,
      ...(this.token !== undefined && { token: this.token }),
      appId: this.appId,
      __uk__,
    };
    if (pack.data !== undefined) pack.data = await this.encode(pack.encodeType, pack.data);
    this.lastSent = performance.now();
    const needsLogin = pack.type !== PACK.login && pack.type !== PACK.heartbeat;
    if (!this.ws.connected || (needsLogin && !this.isKnown)) throw new Failure(IM_ERROR.disconnected);
    this.ws.send(pack);
    // Its answer has no number.
    if (pack.type === PACK.heartbeat) return {} as Reply;
    return new Promise<Reply>((resolve, reject) => {
      const finish: Answered<object> = (error, reply = {}) => {
        clearTimeout(timer);
        this.pending.delete(__uk__);
        if (error) reject(new Failure(error));
        else resolve(reply as Reply);
      };
      const timer = setTimeout(() => {
        log.warn('Pack timeout:', { type: pack.type, iface, id: pack.id });
        finish(IM_ERROR.timeout);
        // The connection is dead, but may look open for long; a new one sends the message again.
        if (pack.type === PACK.message) this.ws.close();
      }, REPLY_MS);
      this.pending.set(__uk__, { finish, timer, iface });
    });
  }

  private encode(codec: string | undefined, data: unknown): Promise<string> {
    const encoder = getEncoder(codec);
    if (!encoder) return Promise.reject(new Failure(IM_ERROR.noEncoder));
    const text = typeof data === 'string' ? data : JSON.stringify(data);
    return new Promise((resolve, reject) =>
      encoder(text, (error, code = '') => (error ? reject(new Failure(error)) : resolve(code))),
    );
  }
  /** The decoded payload, or null if it isn't an object. */
  async decode(codec: string | undefined, data: unknown): Promise<object | null> {
    const plain = await this.plainOf(codec, data);
    return nullsToUndefined(typeof plain === 'string' ? fromJson<object>(plain) : plain) ?? null;
  }
  private async plainOf(codec: string | undefined, data: unknown): Promise<string | object | null> {
    if (data === undefined || data === null || data === '') return null;
    if (typeof data === 'object') return data;
    const text = String(data);
    if (!codec && /^\{.*\}$/s.test(text)) return text;
    const decoder = getDecoder(codec);
    if (!decoder) throw new Failure(IM_ERROR.noDecoder);
    return new Promise((resolve, reject) =>
      decoder(text, (error, plain = '') => (error ? reject(new Failure(error)) : resolve(plain))),
    );
  }

  // Incoming packs

  private receive(pack: Pack): void {
    // A connection that was alive all the time says nothing about the servers that are silent.
    if (this.silence || !this.isKnown) line.noteAnswer();
    if (this.silence !== undefined) {
      this.silence = undefined;
      if (this.heartbeat) this.planHeartbeat();
    }
    const work = pack.__uk__ ? this.takeReply(pack, pack.__uk__) : this.route(pack);
    work.catch((error: unknown) => log.warn('An incoming pack failed', codeOf(error)));
  }

  private async takeReply(pack: Pack, uk: string): Promise<void> {
    const pending = this.pending.get(uk);
    if (!pending) return;
    const { finish, iface } = pending;
    try {
      const payload = (await this.decode(pack.encodeType, pack.data)) ?? {};
      if (iface === 'tagMsgReceived' && !pack.err) {
        await this.showRedCount(payload);
        this.runHook(HOOK.redCount, { ...pack, roomId: (payload as RedCount).roomId });
      }
      finish(pack.err, payload);
    } catch (error) {
      finish(codeOf(error));
    }
  }
  private async showRedCount({ roomId, redCount }: RedCount, newest?: number): Promise<void> {
    if (!roomId) return;
    const ctrl = this.gocCtrlByRoomId(roomId);
    await ctrl.getReady();
    ctrl.setData({ redCount: ctrl.countUnread(redCount, newest), redCountListen: [1] });
  }

  private runHook(key: string, pack: Pack): void {
    this.handlers.get(key)?.(pack, () => {});
  }
  private async unpack(given: Pack): Promise<Pack> {
    return fillMsg({ ...given, data: await this.decode(given.encodeType, given.data) });
  }
  private async route(given: Pack): Promise<void> {
    const pack = await this.unpack(given);
    if ((pack.data as { pong?: string } | null)?.pong === 'pong') {
      this.getsPongs = true;
      this.runHook(HOOK.pong, pack);
    }
    const handler = this.handlers.get(pack.type);
    if (!handler) return;
    const handled = new Promise<void>((resolve, reject) =>
      handler(pack, (error) => (error ? reject(new Failure(error)) : resolve())),
    );
    // The hook runs at once, possibly before the message is stored.
    this.runHook(HOOK.incoming, pack);
    await handled;
  }

  private async takeMessage(pack: Pack, isConfirmed = false): Promise<void> {
    if (!pack.roomId || typeof pack.data !== 'object' || !pack.data) throw new Failure(IM_ERROR.noMessage);
    const ctrl = this.gocCtrlByRoomId(pack.roomId);
    await ctrl.getReady();
    // The server may not know of a deletion yet.
    if (ctrl.hasDeleted(pack.idx)) return;
    const isNew = await ctrl.take(pack);
    const isStored = await ctrl.store(pack, isNew);
    const last = ctrl.getLastMsgCtrl()?.data;
    // The last one may be the user's own, which the server doesn't have yet.
    const { id: msgId, idx } = last?.idx ? last : pack;
    if (!idx) return;
    // The answer contains the number of unread messages, also of those that this device can't store.
    if (!isConfirmed) this.tagMsgReceived([{ msgId, idx }]);
    if ((isStored || ctrl.isInRoom) && !isParty(ctrl.roomType)) answer(ctrl.refill(idx));
  }
  private takeNotification({ data }: Pack, done: Done): void {
    const { event, data: payload = {} } = (data ?? {}) as { event?: string; data?: object };
    if (event === ROOM_CHANGED) answer(this.takeState(payload as RoomState));
    if (event) this.notifier.emit(event, payload);
    done();
  }

  private async takeState({ id, redCount, lastMsg, delSections = [], changed = [] }: RoomState): Promise<void> {
    const ctrl = this.gocCtrlByRoomId(id);
    await ctrl.getReady();
    await ctrl.forget(delSections);
    for (const given of changed) {
      const pack = await this.unpack(given);
      ctrl.updateMsgCtrlByPackList([pack], false);
      // Messages that this phone doesn't have yet are loaded with the history.
      await this.tryToSave(pack, false);
    }
    await this.showRedCount({ roomId: id, redCount }, lastMsg?.idx);
    if (lastMsg && this.shouldSaveInLocal(getRoomType(id))) {
      const last = await this.unpack(lastMsg);
      // Servers may repeat it at every login: after each tunnel, hundreds would be confirmed again.
      const taken = this.takeMessage(last, !!ctrl.getMsgCtrl(last.id ?? '')?.data.idx);
      // Messages that were already read need no notification.
      if (ctrl.data.redCount) this.runHook(HOOK.incoming, last);
      await taken;
    }
    this.runHook(HOOK.redCount, { type: PACK.notification });
  }

  /** Tells the server which messages have arrived; it answers with the unread count. */
  tagMsgReceived(list: readonly { msgId?: string; idx?: number }[], done?: Answered): void {
    const whole = list.filter(({ msgId, idx }) => msgId && idx);
    answer(whole.length ? this.ask('tagMsgReceived', { list: whole }) : Promise.resolve(undefined), done);
  }

  // Storage

  /** Without storage, on a full device say, messages are still shown. */
  async tryToSave(pack: Pack, insertIfMissing?: boolean): Promise<boolean> {
    try {
      await this.saveMsg(pack, insertIfMissing);
      return true;
    } catch (error) {
      log.warn('A message is not stored', codeOf(error));
      return false;
    }
  }
  async saveMsg(pack: Pack, insertIfMissing = true): Promise<void> {
    if (pack.type !== PACK.message) throw new Failure(IM_ERROR.noMessage);
    if (!this.shouldSaveInLocal(getRoomType(pack.id))) return;
    const room = this.rooms.get(getRoomId(pack.id) ?? '');
    // What arrives late from a party would stay here for ever.
    if (isParty(getRoomType(pack.id)) && !room?.isInRoom) return;
    const known = room?.getMsgCtrl(pack.id ?? '');
    if (!isOutdated((pack.data ?? {}) as MessagePayload, known?.data)) {
      await this.$dbOper.saveMsg(rowOf(pack), insertIfMissing);
    }
  }
  async placeMsg(id: string, idx?: number, sms?: number): Promise<void> {
    if (!idx) throw new Failure(IM_ERROR.noIndex);
    await this.$dbOper.saveMsg({ id, idx, sms }, false);
  }
  $saveMsg(pack: Pack, done?: Answered): void {
    answer(this.saveMsg(pack), done);
  }

  // Login

  login(loginToken: string, done?: Answered<void>): void {
    answer(this.logIn(loginToken), done);
  }
  private async logIn(loginToken: string): Promise<void> {
    this.stopHeartbeat();
    const { appId, userId } = this;
    this.deviceToken = await this.$dbOper.gocDeviceToken();
    const data = { appId, userId, loginToken, deviceToken: this.deviceToken };
    const reply = await this.sendPack<LoginReply>({ type: PACK.login, data });
    if (String(reply.userId) !== userId) throw new Failure(IM_ERROR.otherUser);
    this.token = reply.token;
    this.isKnown = true;
    this.startHeartbeat();
    await this.noteCommunity(reply.community);
    if (!this.loginReady) await this.forgetParties();
    await this.repeatDeletions();
    for (const { roomId, upTo } of await this.$dbOper.findReadings()) this.gocCtrlByRoomId(roomId).recallReading(upTo);
    // All at once: with many conversations, waiting for the storage of one after the other takes long.
    await Promise.all((reply.roomList ?? []).map((state) => this.tryToTakeState(state)));
    this.loginReady = true;
    this.emit(IMMgr.ON_LOGIN_READY);
  }

  private async noteCommunity(community?: string): Promise<void> {
    try {
      if (community && (await this.$dbOper.moveTo(community))) this.emit(IMMgr.ON_OTHER_COMMUNITY);
    } catch (error) {
      log.warn('The community is not noted', codeOf(error));
    }
  }
  /** The app may have been closed in a party. */
  private async forgetParties(): Promise<void> {
    const isInParty = [...this.rooms.values()].some(({ roomType, isInRoom }) => isParty(roomType) && isInRoom);
    try {
      if (!isInParty) await this.$dbOper.dropParties();
    } catch (error) {
      log.warn('The messages of earlier parties are still here', codeOf(error));
    }
  }
  /** An unreadable conversation must not hold up the others. */
  private async tryToTakeState(state: RoomState): Promise<void> {
    try {
      await this.takeState(state);
    } catch (error) {
      log.warn(`The state of ${state.id} was not updated`, codeOf(error));
    }
  }

  /** Sends deletions that were made without a connection, perhaps before the last restart. */
  private async repeatDeletions(): Promise<void> {
    for (const deletion of await this.$dbOper.findDeletions()) {
      const ctrl = this.gocCtrlByRoomId(deletion.roomId);
      await ctrl.deleteOnServer(deletion).catch((error) => log.warn('A deletion is still pending', codeOf(error)));
    }
  }

  checkConnect(): void {
    if (this.getsPongs) this.silence ??= 0;
    answer(this.sendPack({ type: PACK.heartbeat }));
    if (this.heartbeat) this.planHeartbeat();
  }
  private startHeartbeat(): void {
    this.stopHeartbeat();
    this.planHeartbeat();
  }
  /** Ticks only while an answer is due: a timer within the next second keeps an iPhone awake for every frame. */
  private planHeartbeat(): void {
    clearTimeout(this.heartbeat);
    const idleMs = performance.now() - this.lastSent;
    const waitMs = this.silence === undefined ? IDLE_MS - idleMs + 1 : 0;
    this.heartbeat = setTimeout(() => this.beat(), Math.max(TICK_MS, waitMs));
  }
  private beat(): void {
    // A dead connection may look open for minutes, in which no message would arrive.
    if (this.silence !== undefined && ++this.silence > LONGEST_SILENCE_TICKS) return this.ws.close();
    if (this.ws.connected && performance.now() - this.lastSent >= IDLE_MS) this.checkConnect();
    else this.planHeartbeat();
  }
  private stopHeartbeat(): void {
    clearTimeout(this.heartbeat);
    this.heartbeat = undefined;
    this.silence = undefined;
  }

  /** Everything of this login ends here: the next user gets a new client. */
  override dtor_b(): void {
    super.dtor_b();
    this.stopHearing();
    this.stopHeartbeat();
    this.ws.destroy();
    for (const { finish } of [...this.pending.values()]) finish(IM_ERROR.disconnected);
    for (const ctrl of this.rooms.values()) ctrl.destroy();
  }

  // For code outside this repository

  deletePackHandler(key: string): void {
    this.handlers.set(key, nothing);
  }
  $sendPack(pack: Pack, done?: Answered<object>): void {
    answer(this.sendPack(pack), done);
  }
  $decode(codec: string | undefined, data: unknown, wantsObject: boolean, done: Answered<unknown>): void {
    answer<unknown>(wantsObject ? this.decode(codec, data) : this.plainOf(codec, data), done);
  }
  $fillMsg<Message extends { id?: unknown }>(pack: Message): Message {
    return fillMsg(pack);
  }
  fetchRecentHist(roomId: string, idx: number, _pageSize?: number): void {
    const ctrl = this.gocCtrlByRoomId(roomId);
    answer(ctrl.getReady().then(() => ctrl.refill(idx)));
  }
  $updateMsgIndex(id: string, idx?: number, sms?: number, done?: Answered): void {
    answer(this.placeMsg(id, idx, sms), done);
  }
  $clMsg2MsgInfo(row?: MessageRow | null): MessageRecord | null {
    return row ? messageOf(row) : null;
  }
}
