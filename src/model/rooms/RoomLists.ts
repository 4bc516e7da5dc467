import type { Id } from '../ids';

interface RoomList {
  ids: Id[];
  /** The last page that is in the list; 0 before the first. */
  page: number;
  isAsked: boolean;
  /** What the list showed before its reload, for as long as the reload may fail. */
  before?: RoomList;
}

const empty = (): RoomList => ({ ids: [], page: 0, isAsked: false });

/** Room ids by list, in the order in which they are shown, and how far each list has been read. */
export class RoomLists {
  private lists: Record<string, RoomList> = {};

  get keys(): string[] {
    return Object.keys(this.lists);
  }
  private at(key: string): RoomList {
    this.lists[key] ??= empty();
    return this.lists[key];
  }
  ids(key: string): readonly Id[] {
    return this.lists[key]?.ids ?? [];
  }
  isAsked(key: string): boolean {
    return this.lists[key]?.isAsked ?? false;
  }
  nextPage(key: string): number {
    return this.at(key).page + 1;
  }

  /** A room stands in a list once, whatever pages it comes on. */
  append(key: string, ids: readonly Id[]): void {
    const list = this.at(key);
    const known = new Set(list.ids.map(String));
    for (const id of ids) {
      if (known.has(String(id))) continue;
      known.add(String(id));
      list.ids.push(id);
    }
    // The first page also comes without being asked for.
    if (list.ids.length) list.page ||= 1;
  }
  /** A page without a new room is asked for again next time. */
  took(key: string, page: number, hadBefore: number): void {
    const list = this.at(key);
    list.isAsked = true;
    if (list.ids.length > hadBefore) list.page = page;
    delete list.before;
  }

  /** The list is new and still reaches as far as before. */
  refreshed(key: string): void {
    const list = this.at(key);
    list.page = list.before?.page ?? list.page;
    delete list.before;
  }

  startOver(key: string): void {
    const { before, ...list } = this.at(key);
    this.lists[key] = { ...empty(), before: before ?? list };
  }
  /** The reload has failed: back to what was there. */
  restore(key: string): void {
    const { before } = this.at(key);
    if (before) this.lists[key] = before;
  }
  startAllOver(): () => void {
    const before = this.lists;
    this.lists = {};
    return () => {
      this.lists = before;
    };
  }
  has(id: Id): boolean {
    return Object.values(this.lists).some(({ ids }) => ids.some((listed) => String(listed) === String(id)));
  }
}
