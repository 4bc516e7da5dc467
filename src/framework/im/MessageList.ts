import { Emitter } from '../core';
import { isOutdated } from './records';
import type { MessageRecord } from './types';

export type MsgCtrl = Emitter<MessageRecord>;

/** The user's own message that the server hasn't answered yet. */
const isWaiting = ({ idx, sms }: Partial<MessageRecord>): boolean => !idx && !sms;

/**
 * Messages are sorted by their index from the server. The user's own that still wait are the newest, whatever the clocks of
 * both phones say; their ids are in the order in which they were written. One that was refused has only its time.
 */
function comesAfter({ data: message }: MsgCtrl, { data: listed }: MsgCtrl): boolean {
  if (message.idx && listed.idx) return message.idx > listed.idx;
  if (isWaiting(message) !== isWaiting(listed)) return isWaiting(message);
  if (isWaiting(message)) return String(message.id) > String(listed.id);
  return (message.sms ?? message.cms ?? 0) > (listed.sms ?? listed.cms ?? 0);
}

/** The messages of one conversation: an observable record for each, and their ids in reading order. */
export class MessageList {
  private readonly records = new Map<string, MsgCtrl>();
  private readonly listed = new Set<string>();
  highest = 0;
  /** How many of the newest messages stay in the list; 0 keeps all. */
  keep = 1;
  ids: string[] = [];

  /** What the user has deleted doesn't come back, however late it arrives from the server or from storage. */
  constructor(private readonly isDeleted: (idx?: number) => boolean) {}

  get(id?: string): MsgCtrl | undefined {
    return id === undefined ? undefined : this.records.get(id);
  }
  get last(): MsgCtrl | undefined {
    return this.get(this.ids.at(-1));
  }

  /** The latest one that the server has. */
  get newest(): MsgCtrl | undefined {
    return this.get(this.ids.findLast((id) => this.get(id)?.data.idx));
  }

  /** The user's own messages that have no index from the server yet. */
  get unplaced(): Set<string> {
    return new Set([...this.records.keys()].filter((id) => !this.get(id)?.data.idx));
  }
  /** The indexes of the messages in the list. */
  get indexes(): Set<number> {
    return new Set(this.ids.flatMap((id) => this.get(id)?.data.idx ?? []));
  }
  /** The lowest index in the list; 0 without any. */
  get lowest(): number {
    return this.get(this.ids.find((id) => this.get(id)?.data.idx))?.data.idx ?? 0;
  }

  /** Merges new fields into a message's record; creates the record only if `create` is set. */
  update(part: Partial<MessageRecord> & { id: string }, create: boolean): boolean {
    let record = this.records.get(part.id);
    if (!record) {
      if (!create || this.isDeleted(part.idx)) return false;
      record = new Emitter<MessageRecord>();
      this.records.set(part.id, record);
    }
    if (!isOutdated(part, record.data)) record.setData(part);
    this.highest = Math.max(this.highest, record.data.idx ?? 0);
    return true;
  }

  /** Inserts the messages at their places in the list. */
  place(ids: readonly string[]): void {
    const list = [...this.ids];
    for (const id of ids) {
      const record = this.records.get(id);
      if (!record) continue;
      if (this.listed.has(id)) {
        const at = list.lastIndexOf(id);
        if (this.fits(list, at)) continue;
        list.splice(at, 1);
      }
      this.listed.add(id);
      list.splice(this.placeOf(record, list), 0, id);
    }
    this.ids = list;
    this.trim();
  }

  private placeOf(record: MsgCtrl, list: readonly string[]): number {
    // A closed conversation shows what has happened last, even if an older message still waits.
    if (this.keep === 1 && record.data.idx === this.highest) return list.length;
    return 1 + list.findLastIndex((id) => comesAfter(record, this.records.get(id) ?? record));
  }

  /**
   * A message that was listed before it got its index stays where it is, unless that contradicts its neighbours'
   * indexes.
   */
  private fits(list: readonly string[], at: number): boolean {
    const idx = this.get(list[at])?.data.idx;
    if (!idx) return true;
    const placeOf = (id?: string) => this.get(id)?.data.idx;
    const before = placeOf(list.findLast((id, index) => index < at && placeOf(id)));
    const after = placeOf(list.find((id, index) => index > at && placeOf(id)));
    return (before ?? 0) < idx && idx < (after ?? Number.POSITIVE_INFINITY);
  }

  trim(): void {
    if (!this.keep || this.ids.length <= this.keep) return;
    for (const id of this.ids.slice(0, -this.keep)) this.drop(id);
    this.ids = this.ids.slice(-this.keep);
  }

  remove(ids: readonly string[]): void {
    for (const id of ids) this.drop(id);
    this.ids = this.ids.filter((id) => this.records.has(id));
  }
  clear(): void {
    this.remove([...this.records.keys()]);
  }
  private drop(id: string): void {
    this.records.delete(id);
    this.listed.delete(id);
  }
}
