import type { Id } from '../ids';

interface RoomList {
  ids: Id[];
  /** The last page that is in the list; 0 before the first. */
  page: number;
  isAsked: boolean;
  /** A reload is on its way: its first rooms take the place of these. */
  isOld?: boolean;
}

/** Room ids by list, in the order in which they are shown, and how far each list has been read. */
export class RoomLists {
  private readonly lists: Record<string, RoomList> = {};

  private at(key: string): RoomList {
    this.lists[key] ??= { ids: [], page: 0, isAsked: false };
    return this.lists[key];
  }
  ids(key: string): readonly Id[] {
    return this.lists[key]?.ids ?? [];
  }
  isAsked(key: string): boolean {
    const { isAsked = false, isOld } = this.lists[key] ?? {};
    return isAsked && !isOld;
  }
  /** The page to ask for next, and how many rooms stand before it. */
  next(key: string): { page: number; before: number } {
    const { isOld, page, ids } = this.at(key);
    return isOld ? { page: 1, before: 0 } : { page: page + 1, before: ids.length };
  }

  /** A room stands in a list once, whatever pages it comes on. */
  append(key: string, ids: readonly Id[]): void {
    const list = this.at(key);
    if (list.isOld) Object.assign(list, { ids: [], isOld: false });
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
  took(key: string, { page, before }: { page: number; before: number }): void {
    this.refreshed(key);
    const list = this.at(key);
    list.isAsked = true;
    list.page = list.ids.length > before ? page : page - 1;
  }
  /** The answer is here: a list that it does not name is empty now. How far it reaches stays as it was. */
  refreshed(key: string): void {
    if (this.at(key).isOld) this.append(key, []);
  }

  startOver(key: string): void {
    this.at(key).isOld = true;
  }
  /** The reload has failed: what is there stays. */
  restore(key: string): void {
    this.at(key).isOld = false;
  }
  get keys(): string[] {
    return Object.keys(this.lists);
  }
  has(id: Id): boolean {
    return Object.values(this.lists).some(({ ids }) => ids.some((listed) => String(listed) === String(id)));
  }
}
