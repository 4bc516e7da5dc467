import { DATE, Emitter, genUk } from '../core';
import { type Answered, answer, codeOf, log } from './answer';
import { DEFAULT_CODEC } from './crypto';
import type { Deletion } from './DbOper';
import type { IMMgr } from './IMMgr';
import { genRoomId, getRoomId, isPaired, isParty } from './ids';
import { MessageList, type MsgCtrl } from './MessageList';
import { fillMsg, messageOf, recordOf } from './records';
import { isIn, mergeSections, missingIn, type Range, splitToSections } from './sections';
import { Failure, IM_ERROR, type MessagePayload, type MessageRecord, PACK, type Pack } from './types';

interface RoomData {
  /** Oldest first. */
  msgIdList: string[];
  redCount: number;
  /** Set with every update of the count, even to the same number. */
  redCountListen: number[];
}
interface EnterReply {
  passport?: string;
  maxIndex?: number;
  sections?: Range[];
  delSections?: Range[];
}
interface SendReply {
  idx?: number;
  sms?: number;
  firstIndex?: number;
  toDelToken?: unknown;
}

/** How a conversation is entered this time; what is left out is as usual. */
interface Entry {
  /** The callback, and each page of history, wait for the server's answer. */
  waits?: boolean;
  /** How many messages a page of history has. */
  pageSize?: number;
  /** How many of the newest messages stay in memory while the conversation is open; 0 keeps all. */
  mostKept?: number;
}

const PAGE_SIZE = 20;
const FIRST_PAGE = -1;

/**
 * One conversation. While it is closed only the newest message stays in memory, for the conversation list; while it is
 * open, everything that was loaded. History is read from this device first, and only missing messages from the server.
 */
export class RoomCtrl extends Emitter<RoomData> {
  static override __className = 'ke.IM.RoomCtrl';
  mgr?: IMMgr;
  roomType!: string;
  rid!: string;
  /** The callback of `enter` waits for the server's answer. */
  waitWhenEnter!: boolean;
  /** A page of history is shown only once the server's part has arrived. */
  waitWhenFetch!: boolean;
  /** False while missed messages are being fetched. */
  canFetch!: boolean;
  gift?: string | null;
  passport?: string | null;
  _pageSize!: number;
  private how!: Entry;
  /** Ranges of message indexes that exist for this user; an empty list means all from 1. */
  _sections!: readonly Range[];
  isInRoom!: boolean;
  /** The server has accepted the user on the current connection; parties accept messages only after that. */
  isLetIn!: boolean;
  /** Resolves when the locally stored messages are loaded. */
  opened!: Promise<unknown>;
  prepared!: boolean;
  hasMore!: boolean;
  protected messages!: MessageList;
  protected deleted!: readonly Range[];
  /** Indexes that the server was asked for but did not return. */
  protected absent!: readonly Range[];
  /** The lowest index that was loaded so far. */
  private cursor!: number;
  private newest!: number;
  /** Up to this index this device has all messages, as far as one page reaches. */
  private filledTo!: number;
  /** Up to this index the user has read, though the server may not know of it. */
  private readUpTo!: number;
  private isReadingKept!: boolean;
  /** Whether opening the conversation reads it: not if the user only sends something, and sees no messages. */
  private isReading!: boolean;
  private telling?: Promise<void>;
  /** A token that the server expects with every message until it says otherwise. */
  private pass?: string;
  private preparation?: Promise<void>;
  private entry?: Promise<void>;

  override ctor_b(): void {
    super.ctor_b();
    this.messages = new MessageList((idx) => this.hasDeleted(idx));
    this.data.msgIdList = [];
    this.waitWhenEnter = false;
    this.waitWhenFetch = false;
    this.canFetch = true;
    this.isInRoom = false;
    this.isLetIn = false;
    this.opened = Promise.resolve();
    this.prepared = false;
    this.hasMore = false;
    this._pageSize = PAGE_SIZE;
    this.how = {};
    this._sections = [];
    this.deleted = [];
    this.absent = [];
    this.cursor = FIRST_PAGE;
    this.newest = 0;
    this.filledTo = 0;
    this.readUpTo = 0;
    this.isReadingKept = false;
    this.isReading = false;
  }

  get userId(): string | null {
    return this.mgr?.userId ?? null;
  }
  get roomId(): string {
    return genRoomId(this.roomType, this.userId ?? '', this.rid);
  }
  private get waits(): boolean {
    return this.how.waits ?? this.waitWhenEnter;
  }
  protected get waitsForPages(): boolean {
    return this.how.waits ?? this.waitWhenFetch;
  }
  protected get pageSize(): number {
    return this.how.pageSize ?? this._pageSize;
  }
  get shouldSaveInLocal(): boolean {
    return this.mgr?.shouldSaveInLocal(this.roomType) ?? false;
  }
  protected get client(): IMMgr {
    if (!this.mgr || this.destroyed) throw new Failure('error');
    return this.mgr;
  }

  getMsgCtrl(id: string): MsgCtrl | undefined {
    return this.messages.get(id);
  }
  getLastMsgCtrl(): MsgCtrl | undefined {
    return this.messages.last;
  }
  /** The index of the newest message; 0 without any. */
  get highestIndex(): number {
    return this.messages.highest;
  }
  getNoIdxMsgCtrl(): ReadonlySet<string> {
    return this.messages.unplaced;
  }

  private list(ids: readonly string[]): void {
    this.messages.place(ids);
    this.showList();
  }
  protected showList(): void {
    this.setData({ msgIdList: this.messages.ids });
  }
  /** Lists a message that has just arrived. Resolves with whether to store it if it isn't here. */
  async take(pack: Pack): Promise<boolean> {
    this.updateMsgCtrlByPackList([pack], true);
    return true;
  }
  updateMsgCtrl(record: Partial<MessageRecord> & { id: string }, create: boolean): void {
    if (this.messages.update(record, create)) this.list([record.id]);
  }
  updateMsgCtrlByPackList(packs: readonly Pack[], create: boolean, ids: readonly string[] = []): void {
    const records = packs.filter(({ id }) => id).map(recordOf);
    const updated = records.filter((record) => this.messages.update(record, create)).map(({ id }) => id);
    this.list([...ids, ...updated]);
  }

  /** Keeps a new state of a message, such as an opened gift: the server may never send the changed message. */
  markMsg(id: string, param: object): void {
    this.updateMsgCtrl({ id, param }, false);
    void this.mgr?.tryToSave({ type: PACK.message, id, data: { param } }, false);
  }

  /** The server doesn't want the message: it stays at its place when newer ones come. */
  settleMsg(id: string): void {
    const sms = DATE.now();
    this.updateMsgCtrl({ id, sms }, false);
    void this.mgr?.tryToSave({ type: PACK.message, id, sms }, false);
  }

  /** Loads the newest message that is stored on this device; done once. */
  prepare(done?: Answered<this>): void {
    answer(
      this.getReady().then(() => this),
      done,
    );
  }
  getReady(): Promise<void> {
    this.preparation ??= this.loadNewest().catch((error: unknown) => {
      this.preparation = undefined;
      throw error;
    });
    return this.preparation;
  }
  private async loadNewest(): Promise<void> {
    const { client } = this;
    if (!client.userId) throw new Failure(IM_ERROR.noUser);
    if (!this.rid) throw new Failure(IM_ERROR.noPeer);
    await this.showNewest();
    this.prepared = true;
    if (client.loginReady) client.emit('ON_ADD_ROOM', this);
  }
  private async showNewest(): Promise<void> {
    const row = this.shouldSaveInLocal ? await this.client.$dbOper.findLastMsg(this.roomId) : undefined;
    if (row) this.updateMsgCtrl(messageOf(row), true);
  }

  /** The callback gets the conversation even when entering has failed. */
  enter(done?: Answered<this>, how: Entry = {}): void {
    this.how = how;
    this.goIn()
      .catch((error: unknown) => {
        log.warn(`entering ${this.roomId}`, codeOf(error));
        return codeOf(error);
      })
      .then((error) => done?.(error ?? null, this))
      .catch((error: unknown) => log.error('A callback failed', error));
  }
  private async goIn(): Promise<void> {
    const opening = this.openLocally();
    this.opened = opening.catch(() => {});
    try {
      await opening;
    } catch (error) {
      this.messages.keep = 1;
      this.mgr?.removeCtrl(this);
      throw error;
    }
    // The user may have left meanwhile: the server would go on marking new messages as read.
    if (!this.isInRoom) return;
    this.client.setCurCtrl(this);
    const entry = this.enterServer();
    if (this.waits) await entry;
    else answer(entry);
  }

  private async openLocally(): Promise<void> {
    this.isInRoom = true;
    this.isReading = !this.gift && isPaired(this.roomType);
    this.beginAgain();
    this.messages.keep = this.how.mostKept ?? 0;
    await this.getReady();
    if (!this.shouldSaveInLocal) return;
    const unsent = await this.client.$dbOper.findMsgList_noIndex(this.roomId);
    for (const row of unsent) this.updateMsgCtrl(messageOf(row), true);
    await this.showNewest();
    if (!this.waits) await this.loadPage(this.messages.highest);
  }

  /** Pages are loaded from the newest message again. */
  protected beginAgain(): void {
    this.cursor = FIRST_PAGE;
    this._sections = [];
    this.absent = [];
  }

  /** Tells the server once; needed again after leaving or reconnecting. */
  protected enterServer(): Promise<void> {
    const seen = this.messages.highest;
    this.entry ??= this.askToEnter().catch((error: unknown) => {
      this.entry = undefined;
      answer(this.keepReading(seen));
      throw error;
    });
    return this.entry;
  }
  private async askToEnter(): Promise<void> {
    const { roomId, gift, passport } = this;
    const reply = await this.client.ask<EnterReply>('enterRoom', {
      roomId,
      ...(gift && { gift }),
      ...(passport && { passport }),
    });
    if (!Object.keys(reply).length) throw new Failure(IM_ERROR.refused);
    this.isLetIn = this.isInRoom;
    if (!gift) answer(this.forgetReading());
    const { maxIndex = 0, sections = [], delSections = [] } = reply;
    this.pass = reply.passport;
    this.messages.highest = Math.max(this.messages.highest, maxIndex);
    this.takeSections(sections);
    await this.forget(delSections);
    await this.loadPage(this.messages.highest);
  }

  protected takeSections(sections: readonly Range[]): void {
    this._sections = sections;
  }

  /** What was read without a connection stays read, also after a restart. */
  private async keepReading(upTo: number): Promise<void> {
    if (!upTo || !this.isReading || this.destroyed) return;
    this.recallReading(upTo);
    await this.client.$dbOper.keepReading({ roomId: this.roomId, upTo });
  }
  recallReading(upTo: number): void {
    this.readUpTo = Math.max(this.readUpTo, upTo);
    this.isReadingKept = true;
  }
  private async forgetReading(): Promise<void> {
    this.readUpTo = 0;
    if (!this.isReadingKept) return;
    this.isReadingKept = false;
    await this.client.$dbOper.forgetReading(this.roomId);
  }
  /** How many messages are unread of those that the server counts, which may not know of the last reading. */
  countUnread(told = 0, newest = 0): number {
    if (!told || !this.readUpTo) return told;
    const newer = Math.max(0, newest - this.readUpTo, this.messages.highest - this.readUpTo);
    if (!newer) answer(this.tellReading());
    return Math.min(told, newer);
  }
  private tellReading(): Promise<void> {
    this.telling ??= this.enterAndLeave().finally(() => {
      this.telling = undefined;
    });
    return this.telling;
  }
  private async enterAndLeave(): Promise<void> {
    const { client, roomId } = this;
    // An open conversation is entered again anyway.
    if (this.isInRoom) return;
    await client.ask('enterRoom', { roomId });
    if (!this.isInRoom) await client.ask('exitRoom', { roomId });
    await this.forgetReading();
  }

  hasDeleted(idx?: number): boolean {
    return isIn(this.deleted, idx);
  }
  /** Removes what the user has deleted on another device. */
  async forget(sections: readonly Range[]): Promise<void> {
    const known = JSON.stringify(this.deleted);
    this.deleted = mergeSections(this.deleted, sections);
    if (JSON.stringify(this.deleted) === known) return;
    const gone = this.messages.ids.filter((id) => this.hasDeleted(this.messages.get(id)?.data.idx));
    this.messages.remove(gone);
    if (this.shouldSaveInLocal) {
      await this.client.$dbOper.delMsgInSections(this.roomId, this.deleted);
      // The conversation list shows the newest message that is left.
      if (!this.messages.ids.length) await this.showNewest();
    }
    if (gone.length) this.showList();
  }

  /** Loads the next older page. */
  fetchHist(done?: Answered): void {
    answer(this.loadPage(this.cursor === FIRST_PAGE ? this.messages.highest : this.cursor), done);
  }

  /** Loads the page that ends at the index; resolves with true when the page is complete. */
  protected async loadPage(from: number, waits = this.waitsForPages): Promise<boolean> {
    if (!(from > 0)) return true;
    const { ids, missing } = await this.readPage(from);
    if (!waits) this.list(ids);
    const fetching = missing.length ? this.fetchMissing(missing) : Promise.resolve(true);
    if (!waits) return !missing.length;
    const isWhole = await fetching;
    this.list(ids);
    return isWhole;
  }

  /** The locally stored messages of the page, and the ranges that are missing. */
  private async readPage(from: number): Promise<{ ids: string[]; missing: Range[] }> {
    const known = await this.readStored(from, this.pageSize);
    for (const message of known) this.messages.update(message, true);
    const page = this.planPage(from, this.pageSize);
    const lowest = page[0]?.[0];
    if (lowest && (this.cursor === FIRST_PAGE || this.cursor > lowest)) this.cursor = lowest;
    this.hasMore = this.planPage(this.cursor - 1, 1).length > 0;
    return { ids: known.map(({ id }) => id), missing: missingIn(page, new Set(known.map(({ idx = 0 }) => idx))) };
  }

  protected async readStored(from: number, count: number): Promise<MessageRecord[]> {
    if (!this.shouldSaveInLocal) return [];
    const rows = await this.client.$dbOper.findMsgListBack(this.roomId, from, count);
    return rows.map(messageOf);
  }
  /** The highest indexes up to that one that exist for this user, but none below the lowest. */
  protected planPage(from: number, count: number, lowest = 1): number[][] {
    // Messages written since the server sent its sections exist as well.
    const end = this._sections.at(-1)?.at(-1) ?? 0;
    const sections = mergeSections(this._sections, from > end ? [[end + 1, from]] : []);
    const gone = mergeSections(mergeSections(this.deleted, this.absent), [[0, lowest - 1]]);
    return splitToSections(sections, gone, from, count);
  }

  protected async fetchMissing(sections: readonly Range[]): Promise<boolean> {
    try {
      this.absent = mergeSections(this.absent, missingIn(sections, await this.fetch(sections)));
      return true;
    } catch (error) {
      this.emit('ON_FETCH_FROM_SERVER_FAILED', codeOf(error));
      return false;
    }
  }
  /** Lists and stores what the server has of these; resolves with the indexes. */
  protected async fetch(sections: readonly Range[]): Promise<ReadonlySet<number>> {
    const list = await this.askFor(sections);
    await this.$doSrcPackList(list);
    return new Set(list.map(({ idx = 0 }) => idx));
  }
  protected async askFor(sections: readonly Range[]): Promise<readonly Pack[]> {
    const { list = [] } = await this.client.ask<{ list?: Pack[] }>('fetchHist', { sections, roomId: this.roomId });
    return list;
  }
  /** Resolves with whether it is stored. It may be deleted meanwhile. */
  async store(pack: Pack, create?: boolean): Promise<boolean> {
    const isStored = !this.hasDeleted(pack.idx) && (await this.client.tryToSave(pack, create));
    if (pack.id && this.hasDeleted(pack.idx)) await this.client.$dbOper.delMsg([pack.id]);
    return isStored;
  }
  protected async $doSrcPackList(list: readonly Pack[]): Promise<void> {
    const packs: Pack[] = [];
    for (const pack of list) {
      const data = await this.client.decode(DEFAULT_CODEC, pack.data).catch(() => UNREADABLE);
      packs.push(fillMsg({ ...pack, data }));
    }
    // Shown before they are stored, which may take a while on a busy device.
    this.updateMsgCtrlByPackList(packs, true);
    if (!this.shouldSaveInLocal) return;
    // The newest first: if the app is closed meanwhile, what is stored has no gap.
    for (const pack of packs.reverse()) await this.store(pack);
  }

  /** Fetches missed messages, once a newer message reveals the gap. */
  async refill(idx: number): Promise<void> {
    this.newest = Math.max(this.newest, idx);
    if (!this.canFetch) return;
    this.canFetch = false;
    try {
      while (this.newest > this.filledTo) {
        const upTo = this.newest;
        if (upTo > this.filledTo + 1 && !(await this.loadPage(upTo, true))) return;
        this.filledTo = upTo;
      }
    } finally {
      this.canFetch = true;
    }
  }

  /**
   * Shows the message at once; the server then assigns its index. An unconfirmed message is sent again under its first
   * id: if only the answer was lost, the server recognises it and nobody gets it twice.
   */
  send(payload: MessagePayload, done?: Answered<void>, context?: unknown, earlierId?: string): void {
    answer(this.sendNow(payload, earlierId), done && ((error) => done.call(context, error)));
  }
  private async sendNow(payload: MessagePayload, earlierId?: string): Promise<void> {
    const { client } = this;
    if (!client.userId) throw new Failure(IM_ERROR.noSender);
    if (!this.rid) throw new Failure(IM_ERROR.noPeer);
    const id = earlierId ?? client.$genMsgId(this.roomType, this.rid);
    if (this.messages.get(id)?.data.idx) return;
    const [bubble, sender] = [payload.bubble ?? client.$getBubble(this.roomType), client.$getSender()];
    const pack: Pack = {
      id,
      type: PACK.message,
      encodeType: client.$getEncodeType(this.roomType) ?? DEFAULT_CODEC,
      cms: DATE.now(),
      ...(payload.sensitive !== undefined && { sensitive: payload.sensitive }),
      ...(this.pass && { passport: this.pass }),
      data: { ...payload, ...(bubble ? { bubble } : {}), ...(sender ? { sender } : {}) },
    };
    this.updateMsgCtrlByPackList([pack], true);
    if (this.shouldSaveInLocal) await client.tryToSave(pack);
    const { idx, sms, firstIndex, toDelToken } = await client.sendPack<SendReply>(pack);
    if (toDelToken) this.pass = undefined;
    if (!idx) throw new Failure(IM_ERROR.noIndex);
    this.updateMsgCtrl({ id, idx, ...(sms && { sms }) }, false);
    if (this._sections.length) this._sections = mergeSections(this._sections, [[firstIndex || idx, idx]]);
    if (idx === this.filledTo + 1) this.filledTo = idx;
    // The server has the message: if its index can't be stored here, it is loaded again with the history.
    if (this.shouldSaveInLocal)
      await client.placeMsg(id, idx, sms).catch((error) => log.warn('placing', codeOf(error)));
  }

  /** Deletes messages of this conversation for this user, here and on the server. */
  delMsg(ids: readonly string[], done?: Answered<void>): void {
    const own = ids.filter((id) => getRoomId(id) === this.roomId);
    const indexes = own.map((id) => this.messages.get(id)?.data.idx);
    const unplaced = own.filter((_id, at) => !indexes[at]);
    const sections = mergeSections(
      [],
      indexes.filter((idx) => idx !== undefined).map((idx) => [idx]),
    );
    if (!own.length) return answer(Promise.resolve(), done);
    this.messages.remove(own);
    answer(this.delete(own, unplaced, sections), done);
  }
  delAllMsg(highestIndex?: number | null, done?: Answered<void>): void {
    if (!highestIndex) return answer(Promise.resolve(), done);
    this.messages.clear();
    answer(this.delete('all', [], [[0, highestIndex]]), done);
  }
  /** Deletes here and on the server at the same time, so that nothing is left if the app is closed right after. */
  private async delete(ids: readonly string[] | 'all', msgIdList: readonly string[], sections: Range[]): Promise<void> {
    const { client, roomId } = this;
    this.deleted = mergeSections(this.deleted, sections);
    this.showList();
    const deletion = { id: genUk(roomId), roomId, msgIdList, sections };
    const isKept = client.$dbOper.keepDeletion(deletion);
    await Promise.all([
      this.deleteOnServer(deletion, isKept),
      ids === 'all' ? client.$dbOper.delMsgByRoomId(roomId) : client.$dbOper.delMsg(ids),
    ]);
  }
  /** An unconfirmed deletion stays stored, and the next login sends it again. */
  async deleteOnServer({ id, ...deletion }: Deletion, isKept: Promise<unknown> = Promise.resolve()): Promise<void> {
    const { client } = this;
    this.deleted = mergeSections(this.deleted, deletion.sections);
    const { sections } = await client.ask<{ sections?: Range[] }>('delMsg', deletion);
    this.deleted = mergeSections(this.deleted, sections);
    await isKept;
    await client.$dbOper.forgetDeletion(id);
  }

  /** The server remembers that the user has entered only while the connection lasts. */
  forgetEntry(): void {
    this.entry = undefined;
    this.isLetIn = false;
  }
  exit(): void {
    this.exitNoDeleteData();
    this.list([]);
    if (isParty(this.roomType) && !this.destroyed) answer(this.client.$dbOper.dropParties(this.roomId));
  }
  /** Leaves the messages in memory until the list changes. */
  exitNoDeleteData(): void {
    // A screen may close after the logout.
    if (this.destroyed) return;
    // What is still being stored isn't confirmed yet, and the server would count it as unread.
    if (this.isInRoom && this.isReading) this.readUpTo = this.messages.highest;
    this.isInRoom = false;
    this.messages.keep = 1;
    this.forgetEntry();
    answer(this.client.ask('exitRoom', { roomId: this.roomId }));
  }

  // For code outside this repository

  isEnter(): boolean {
    return this.mgr?.getCurCtrl(this.roomType) === this;
  }
  getAvatarCtrl(id: string): unknown {
    return this.mgr?.getAvatarCtrl(id) ?? null;
  }
}

const UNREADABLE = { contents: [{ value: 'Decode failed!' }] };
