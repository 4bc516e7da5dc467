import { type Answered, answer, codeOf, log } from './answer';
import { RoomCtrl } from './RoomCtrl';
import { missingIn, type Range, sizeOf, topOf } from './sections';
import { Failure, IM_ERROR, type MessageRecord, type Pack } from './types';

/** If more are missing between two messages, the older one leaves the list until the pages reach it. */
const WIDEST_GAP = 1000;

/** A conversation between two people. Its list has no gap from its oldest message to the newest. */
export class PairCtrl extends RoomCtrl {
  static override __className = 'ke.IM.PairCtrl';
  /** The index of a new message before which others were missed that are still being loaded; 0 without any. */
  private jump!: number;
  /** Indexes of stored messages directly below which some are missing on this device. */
  private gaps?: readonly number[];
  /** The latest request for history: the next one asks only for what is still missing then. */
  private loading!: Promise<unknown>;

  override ctor_b(): void {
    super.ctor_b();
    this.jump = 0;
    this.loading = Promise.resolve();
  }

  /** An older message that has changed and isn't in the list is loaded with its page. */
  override async take(pack: Pack): Promise<boolean> {
    const { idx = 0 } = pack;
    const { lowest, highest } = this.messages;
    const isJump = highest > 0 && idx > highest + 1;
    if (isJump && !this.jump) this.jump = idx;
    const isNew = !idx || idx >= lowest;
    this.updateMsgCtrlByPackList([pack], isNew);
    // Noted first: the app may be closed before the others are here.
    if (isJump) await this.keepGaps([...(await this.findGaps()), idx]);
    return isNew;
  }
  /** New messages wait for those before them: put in later, they would move what is being read. */
  protected override showList(): void {
    const { ids, lowest } = this.messages;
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

  override fetchHist(done?: Answered): void {
    answer(this.loadOlder(), done);
  }
  private async loadOlder(): Promise<void> {
    const { lowest, highest } = this.messages;
    // A server may say of thousands that they exist, and have none of them.
    for (let size = this.pageSize; ; size = Math.min(2 * size, WIDEST_GAP)) {
      const isWhole = await this.loadPage(lowest || highest, true, size);
      if (!this.hasMore || this.messages.lowest !== lowest || this.messages.keep) return;
      if (!isWhole) throw new Failure(IM_ERROR.disconnected);
    }
  }

  /** Lists what is stored here at once, and then what the server has. */
  protected override async loadPage(from: number, waits = this.waitsForPages, size = this.pageSize): Promise<boolean> {
    if (!(from > 0)) return true;
    const gap = Math.max(0, ...[...(await this.findGaps()), this.jump].filter((index) => index <= from));
    const stored = await this.readStored(from, size);
    this.placeStored(stored, gap);
    this.noteMore();
    this.showList();
    const loading = this.loading.then(() => this.fill(from, size, stored));
    this.loading = loading.catch(() => {});
    if (waits) return loading;
    answer(loading);
    return true;
  }
  private placeStored(stored: readonly MessageRecord[], lowest: number): void {
    const placed = stored.filter(({ idx = 0 }) => idx >= lowest && !this.hasDeleted(idx));
    // What is in memory may have changed since the others were read.
    for (const message of placed) if (!this.messages.get(message.id)) this.messages.update(message, true);
    this.messages.place(placed.map(({ id }) => id));
  }
  /** Loads what is missing from the page up to the newest message; resolves with whether everything is here. */
  private async fill(from: number, size: number, stored: readonly MessageRecord[]): Promise<boolean> {
    const { messages } = this;
    const { highest } = messages;
    const here = new Set([...messages.indexes, ...stored.map(({ idx = 0 }) => idx)]);
    const bottom = this.planPage(from, size)[0]?.[0] ?? from;
    let lowest = Math.min(bottom, messages.lowest || bottom);
    let missing = this.missingBetween(lowest, highest, here);
    if (sizeOf(missing) > WIDEST_GAP) {
      lowest = bottom;
      this.jump = bottom;
      missing = this.missingBetween(lowest, highest, here);
    }
    const isWhole = !missing.length || (await this.fetchMissing(missing));
    if (this.destroyed) return false;
    if (isWhole) this.placeStored(stored, lowest);
    // After a lost connection the conversation is entered again, which fills the gap.
    if (isWhole || this.isLetIn) this.cutAtGap(highest);
    if (this.jump <= highest && (isWhole || this.client.ws.connected)) this.jump = 0;
    this.noteMore();
    this.showList();
    if (isWhole) await this.noteGap(lowest);
    return isWhole;
  }
  private missingBetween(lowest: number, highest: number, here: ReadonlySet<number>): number[][] {
    const wanted = this.planPage(highest, highest, lowest);
    return missingIn(wanted, here);
  }
  /** Servers may limit their answers: only what they never bring doesn't exist. */
  protected override async askFor(sections: readonly Range[]): Promise<readonly Pack[]> {
    const packs: Pack[] = [];
    for (let left = sections; left.length; ) {
      const list = await super.askFor(left);
      packs.push(...list);
      const rest = missingIn(left, new Set(list.map(({ idx = 0 }) => idx)));
      if (sizeOf(rest) === sizeOf(left)) break;
      left = rest;
    }
    return packs;
  }

  /** What lies below a gap comes back when the pages reach it. */
  private cutAtGap(upTo: number): void {
    const { messages } = this;
    const { lowest, indexes } = messages;
    const newest = [...indexes].findLast((idx) => idx <= upTo) ?? 0;
    const gap = topOf(this.missingBetween(lowest, newest, indexes));
    if (gap) messages.remove(messages.ids.filter((id) => (messages.get(id)?.data.idx ?? gap) < gap));
  }
  private noteMore(): void {
    const { lowest, highest } = this.messages;
    if (this.isInRoom) this.hasMore = this.planPage(lowest ? lowest - 1 : highest, 1).length > 0;
  }

  /** Notes whether the stored messages go on below that one: without a connection nobody else knows. */
  private async noteGap(lowest: number): Promise<void> {
    const next = topOf(this.planPage(lowest - 1, 1));
    const [stored] = next ? await this.readStored(next, 1) : [];
    const older = (await this.findGaps()).filter((index) => index < lowest);
    await this.keepGaps(stored && stored.idx !== next ? [...older, lowest] : older);
  }
  private async findGaps(): Promise<readonly number[]> {
    this.gaps ??= await this.client.$dbOper.findGaps(this.roomId);
    return this.gaps;
  }
  private async keepGaps(gaps: readonly number[]): Promise<void> {
    if (String(gaps) === String(this.gaps)) return;
    this.gaps = gaps;
    try {
      await this.client.$dbOper.keepGaps(this.roomId, gaps);
    } catch (error) {
      log.warn('A gap is not noted', codeOf(error));
    }
  }
}
