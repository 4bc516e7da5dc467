import { ROOMS_PER_PAGE } from '../../data/config/rooms';
import { type Id, isSame } from '../ids';

interface RoomList {
  ids: Id[];
  /** The last page that was loaded; 0 before the first. */
  page: number;
  isAsked: boolean;
  /** The next request loads the first page again. */
  startsOver?: boolean;
  /** How many rooms have ended since the last page: on the server, as many have moved up to pages loaded before. */
  ended: number;
}
interface NextPage {
  page: number;
  /** How many rooms the list has before it. */
  before: number;
  /** It was loaded before, but other rooms have moved onto it. */
  isAgain: boolean;
}

/** Room ids by list, in the order in which they are shown, and the number of loaded pages. */
export class RoomLists {
  private readonly lists: Record<string, RoomList> = {};

  private at(key: string): RoomList {
    this.lists[key] ??= { ids: [], page: 0, isAsked: false, ended: 0 };
    return this.lists[key];
  }
  ids(key: string): readonly Id[] {
    return this.lists[key]?.ids ?? [];
  }
  isAsked(key: string): boolean {
    const { isAsked = false, startsOver } = this.lists[key] ?? {};
    return isAsked && !startsOver;
  }
  /** Whether there may be another page. */
  fillsPage(key: string): boolean {
    const { ids, ended } = this.at(key);
    return ids.length + ended >= ROOMS_PER_PAGE;
  }
  next(key: string): NextPage {
    const { startsOver, page, ids, ended } = this.at(key);
    if (startsOver) return { page: 1, before: 0, isAgain: false };
    const next = Math.max(1, page + 1 - Math.ceil(ended / ROOMS_PER_PAGE));
    return { page: next, before: ids.length, isAgain: next <= page };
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
  /** Returns whether the next page has to follow at once. A page without any new room will be requested again. */
  took(key: string, { page, before, isAgain }: NextPage): boolean {
    const list = this.at(key);
    list.isAsked = true;
    if (isAgain) list.ended = Math.max(0, list.page - page) * ROOMS_PER_PAGE;
    else list.page = list.ids.length > before ? page : page - 1;
    return isAgain && this.fillsPage(key);
  }
  /** Only these rooms are left; the number of loaded pages stays. */
  replace(key: string, ids: Id[], ended: number): void {
    const list = this.at(key);
    list.ids = ids;
    list.ended += ended;
  }

  startOver(key: string): void {
    this.at(key).startsOver = true;
  }
  /** The first page has arrived again. */
  empty(key: string): void {
    Object.assign(this.at(key), { ids: [], page: 0, startsOver: false, ended: 0 });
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
