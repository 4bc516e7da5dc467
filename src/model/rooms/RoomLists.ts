import { type Id, isSame } from '../ids';

interface RoomList {
  ids: Id[];
  /** The last page that was loaded; 0 before the first. */
  page: number;
  isAsked: boolean;
  /** The next request loads the first page again. */
  startsOver?: boolean;
}

/** Room ids by list, in the order in which they are shown, and the number of loaded pages. */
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
    const { isAsked = false, startsOver } = this.lists[key] ?? {};
    return isAsked && !startsOver;
  }
  /** The number of the next page, and how many rooms the list has before it. */
  next(key: string): { page: number; before: number } {
    const { startsOver, page, ids } = this.at(key);
    return startsOver ? { page: 1, before: 0 } : { page: page + 1, before: ids.length };
  }

  /** A room appears only once in a list, even if several pages contain it. */
  append(key: string, ids: readonly Id[]): void {
    const list = this.at(key);
    const known = new Set(list.ids.map(String));
    for (const id of ids) {
      if (known.has(String(id))) continue;
      known.add(String(id));
      list.ids.push(id);
    }
    // The first page also arrives unrequested.
    if (list.ids.length) list.page ||= 1;
  }
  /** A page without any new room will be requested again. */
  took(key: string, { page, before }: { page: number; before: number }): void {
    const list = this.at(key);
    list.isAsked = true;
    list.page = list.ids.length > before ? page : page - 1;
  }
  /** The number of loaded pages stays. */
  replace(key: string, ids: Id[]): void {
    this.at(key).ids = ids;
  }

  startOver(key: string): void {
    this.at(key).startsOver = true;
  }
  /** The first page has arrived again. */
  empty(key: string): void {
    Object.assign(this.at(key), { ids: [], page: 0, startsOver: false });
  }
  /** The reload has failed: the old list stays. */
  restore(key: string): void {
    this.at(key).startsOver = false;
  }
  get keys(): string[] {
    return Object.keys(this.lists);
  }
  has(id: Id): boolean {
    return Object.values(this.lists).some(({ ids }) => ids.some((listed) => isSame(listed, id)));
  }
}
