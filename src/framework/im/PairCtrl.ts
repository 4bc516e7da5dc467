import { clearTimeout, setTimeout, type Timer } from '../core';
import { type Answered, answer } from './answer';
import { RoomCtrl } from './RoomCtrl';
import { inSteps, isIn, mergeSections, missingIn, type Range, sizeOf } from './sections';
import { Failure, IM_ERROR, type MessageRecord, type Pack } from './types';

/** How many messages are requested at once. */
const LARGEST_STEP = 1000;
/** After this time a new message is listed, even if those before it haven't come. */
const LONGEST_JUMP_MS = 15_000;
const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 16_000;

/**
 * A conversation between two people. Only deletions take messages out of its list, and what is missing between the oldest
 * one there and the newest is loaded.
 */
export class PairCtrl extends RoomCtrl {
  static override __className = 'ke.IM.PairCtrl';
  /** The index of a new message before which others were missed that are still being loaded; 0 without any. */
  private jump!: number;
  private jumpEnd?: Timer;
  /** The latest request for history: the next one asks only for what is still missing then. */
  private loading!: Promise<unknown>;
  private retry?: Timer;
  private pauseMs!: number;

  override ctor_b(): void {
    super.ctor_b();
    this.jump = 0;
    this.loading = Promise.resolve();
    this.pauseMs = FIRST_PAUSE_MS;
  }
  override dtor_b(): void {
    super.dtor_b();
    clearTimeout(this.jumpEnd);
    clearTimeout(this.retry);
  }

  /** An older message that has changed and isn't in the list is loaded with its page. */
  override async take(pack: Pack): Promise<boolean> {
    const { idx = 0, sms = 0 } = pack;
    const { lowest, highest, newest } = this.messages;
    if (highest > 0 && idx > highest + 1 && !this.jump) {
      this.jump = idx;
      this.jumpEnd = setTimeout(() => this.endJump(), LONGEST_JUMP_MS);
    }
    const isListed = !idx || idx >= lowest;
    this.updateMsgCtrlByPackList([pack], isListed);
    // A server that has lost its latest messages gives their indexes to new ones.
    return isListed || sms > (newest?.data.sms ?? 0);
  }
  private endJump(): void {
    clearTimeout(this.jumpEnd);
    this.jump = 0;
    this.showList();
  }
  /** New messages wait for those before them: put in later, they would move what is being read. */
  protected override showList(): void {
    const { ids, lowest, highest } = this.messages;
    if (this.isInRoom) this.hasMore = this.planPage(lowest ? lowest - 1 : highest, 1).length > 0;
    if (!this.isInRoom || lowest >= this.jump) return super.showList();
    const shown = new Set(this.data.msgIdList);
    const isBefore = (id: string) => (this.messages.get(id)?.data.idx ?? 0) < this.jump;
    this.setData({ msgIdList: ids.filter((id) => shown.has(id) || isBefore(id)) });
  }

  /** What is in the list stays there, also after a lost connection. */
  protected override beginAgain(): void {}
  protected override takeSections(sections: readonly Range[]): void {
    super.takeSections(sections);
    this.absent = [];
  }
  override async forget(sections: readonly Range[]): Promise<void> {
    const newest = this.messages.last;
    await super.forget(sections);
    if (this.isInRoom && this.messages.last !== newest) await this.loadPage(this.messages.highest);
  }

  protected override enterServer(): Promise<void> {
    return super.enterServer().catch((error: unknown) => {
      this.tryLater();
      throw error;
    });
  }
  override forgetEntry(): void {
    super.forgetEntry();
    clearTimeout(this.retry);
    this.retry = undefined;
  }
  /** Without a connection there is nothing to wait for: the conversation is entered again after the next one. */
  private tryLater(): void {
    if (this.destroyed || this.retry) return;
    if (!this.isInRoom || !this.client.ws.connected) return this.endJump();
    this.retry = setTimeout(() => this.tryAgain(), this.pauseMs);
    this.pauseMs = Math.min(2 * this.pauseMs, LONGEST_PAUSE_MS);
  }
  private tryAgain(): void {
    this.retry = undefined;
    // Each request puts off the heartbeat that notices a dead connection.
    this.client.checkConnect();
    answer<unknown>(this.isLetIn ? this.loadPage(this.messages.highest) : this.enterServer());
  }

  override fetchHist(done?: Answered): void {
    answer(this.loadOlder(), done);
  }
  private async loadOlder(): Promise<void> {
    const { lowest, highest } = this.messages;
    const from = lowest || highest;
    // A server may say of thousands that they exist, and have none of them.
    for (let size = this.pageSize; ; size = Math.min(2 * size, LARGEST_STEP)) {
      const page = this.planPage(from, size);
      const stored = await this.readStored(from, size);
      const isHere = !missingIn(page, indexesOf(stored)).length;
      if (isHere) this.listStored(stored);
      const isWhole = isHere || (await this.load(from, page, stored));
      if (!this.hasMore || this.messages.lowest !== lowest || this.messages.keep) return;
      if (!isWhole) throw new Failure(IM_ERROR.disconnected);
      this.absent = mergeSections(this.absent, page);
    }
  }

  /** Lists what is stored here at once, and then what the server has. */
  protected override async loadPage(from: number, waits = this.waitsForPages): Promise<boolean> {
    if (!(from > 0)) return true;
    const page = this.planPage(from, this.pageSize);
    const stored = await this.readStored(from, this.pageSize);
    this.listStored(stored, Math.max(page[0]?.[0] ?? from, this.jump));
    const loading = this.load(from, page, stored);
    if (waits) return loading;
    answer(loading);
    return true;
  }
  private listStored(stored: readonly MessageRecord[], lowest = 0): void {
    const listed = stored.filter(({ idx = 0 }) => idx >= lowest);
    // What is in memory may have changed since the others were read.
    for (const message of listed) if (!this.messages.get(message.id)) this.messages.update(message, true);
    this.messages.place(listed.map(({ id }) => id));
    this.showList();
  }
  private load(from: number, page: readonly Range[], stored: readonly MessageRecord[]): Promise<boolean> {
    const loading = this.loading.then(() => this.fill(from, page[0]?.[0] ?? from, stored));
    this.loading = loading.catch(() => {});
    return loading;
  }
  /** Loads what is missing from the page up to the newest message; resolves with whether everything is here. */
  private async fill(from: number, bottom: number, stored: readonly MessageRecord[]): Promise<boolean> {
    const { lowest, highest, indexes } = this.messages;
    const wanted = this.planPage(highest, highest, Math.min(bottom, lowest || bottom));
    const missing = missingIn(wanted, new Set([...indexes, ...indexesOf(stored)]));
    let isWhole = true;
    for (const step of inSteps(missing, LARGEST_STEP)) isWhole &&= await this.fetchMissing(step);
    if (this.destroyed) return false;
    // Better with a hole than not at all; unless the conversation was opened again, and begins further down.
    if (this.messages.lowest <= from) this.listStored(stored, isWhole ? bottom : 0);
    if (!isWhole) this.tryLater();
    else {
      this.pauseMs = FIRST_PAUSE_MS;
      if (this.jump <= highest) this.endJump();
    }
    return isWhole;
  }
  /** Servers may limit their answers: only what they never bring doesn't exist. */
  protected override async fetch(sections: readonly Range[]): Promise<ReadonlySet<number>> {
    const arrived = new Set<number>();
    let left = sections;
    for (let before = 0; left.length && sizeOf(left) !== before; ) {
      before = sizeOf(left);
      const answered = await this.askFor(left);
      const asked = left;
      const isNew = ({ id = '', idx }: Pack) =>
        id && isIn(asked, idx) && (this.messages.get(id)?.data.idx ?? idx) === idx;
      const list = answered.filter(isNew);
      await this.$doSrcPackList(list);
      for (const { idx = 0 } of list) arrived.add(idx);
      left = missingIn(left, indexesOf(answered));
    }
    return arrived;
  }
}

const indexesOf = (messages: readonly { idx?: number }[]): Set<number> => new Set(messages.map(({ idx = 0 }) => idx));
