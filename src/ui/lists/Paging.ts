import { ke } from '../../framework';
import { leaveToPage } from './leaveToPage';

/** A transport failure; a refusal by the server has another form. */
interface Failure {
  code?: number | string;
}

/**
 * Requests a page, counted from 1. A page with fewer rows than `pageSize` is the last. `isAgain` means that the page
 * was loaded before, but other rows may have moved onto it.
 */
export type FetchPage<Row> = (
  page: number,
  ok: (rows: readonly Row[] | null | undefined, pageSize?: number) => void,
  fail: (failure?: Failure) => void,
  isAgain?: boolean,
) => void;

const USUAL_PAGE = 10;
/** As a page size: the list continues until a page is empty. */
export const UNTIL_EMPTY = 1;
/** After this many pages without new rows the list ends, as some servers return the same rows for every page, or any. */
const MOST_STALE = 3;

/** Creates a `FetchPage` from a request. */
export const pagesOf =
  <Row>(ask: (page: number) => Promise<readonly Row[] | null | undefined>, pageSize = USUAL_PAGE): FetchPage<Row> =>
  (page, ok, fail) => {
    ask(page).then((rows) => ok(rows ?? [], pageSize), fail);
  };

/** Changes rows; applying it twice must have no further effect. */
export type ChangeRows<Row> = (rows: readonly Row[]) => readonly Row[];

export const idIn = (row: unknown): unknown => ke.OBJ.getValue(row, 'id');
/** Removes duplicates by id; rows without an id are kept. */
function once<Row>(rows: readonly Row[], idOf: (row: Row) => unknown): readonly Row[] {
  const ids = new Set<string>();
  return rows.filter((row) => {
    const id = idOf(row) ?? undefined;
    if (id === undefined) return true;
    const isNew = !ids.has(String(id));
    ids.add(String(id));
    return isNew;
  });
}

interface PagingData<Row> {
  rows: readonly Row[];
  /** Nothing loaded yet, more pages may follow, or all are loaded. */
  status: 'firstload' | 'waiting' | 'allLoaded';
  /** Whether the refresh indicator is shown. */
  refreshing: boolean;
  /** Whether the last page failed to load. */
  hasFailed: boolean;
  code: number | string | undefined;
}

/** Loads a list page by page. */
export class Paging<Row> extends ke.Emitter<PagingData<Row>> {
  static override __className = 'G.Paging';
  fetch!: FetchPage<Row>;
  /** Returns the unique id of a row. */
  idOf?: (row: Row) => unknown;
  /** Called with all rows after each page, before they are shown. */
  onRows?: (rows: readonly Row[]) => void;
  /** The rows to which the next page is added. */
  base!: readonly Row[];
  private page!: number;
  /** Incremented by each reload, so that answers to older requests are ignored. */
  private run!: number;
  private loading!: boolean;
  /** The last page of a reload, until it has arrived: further pages wouldn't fit the rows from before. */
  private awaited?: number;
  /**
   * How many rows were removed since the last page: on the server, as many have moved up to pages that were already
   * loaded.
   */
  private gone!: number;
  /** How many consecutive pages have contained nothing new. */
  private stale!: number;
  /** The place of the last page's first row among the known ones. */
  private place?: number;
  /** Changes made since the running request was sent. */
  private changes!: ChangeRows<Row>[];

  override ctor_b(): void {
    super.ctor_b();
    this.page = 1;
    this.run = 0;
    this.gone = 0;
    this.stale = 0;
    this.base = [];
    this.changes = [];
    this.setData({ rows: [], status: 'firstload', refreshing: false, hasFailed: false });
  }

  static from<Row>(rows: readonly Row[] = []): Paging<Row> {
    const paging = new Paging<Row>();
    paging.replace(rows);
    return paging;
  }

  get rows(): readonly Row[] {
    return this.data.rows ?? [];
  }

  refresh(isShown: boolean): void {
    if (isShown) this.setData({ refreshing: true });
    this.begin(1);
  }
  /** Reloads all loaded pages and shows them together, so that the scroll position stays valid. */
  renew(): void {
    this.begin(this.page);
  }
  private begin(last: number): void {
    this.run++;
    this.gone = 0;
    if (this.data.hasFailed) this.setData({ hasFailed: false });
    this.load(1, last, []);
  }

  /** Loads the next page, unless there is none or a request is running. Repeats a reload that has failed. */
  next(): void {
    const { status, refreshing } = this.data;
    if (refreshing || this.loading) return;
    // An empty list reaches its end at once, and shows the failure itself.
    if (!this.rows.length && (this.awaited || status === 'firstload')) return;
    if (this.awaited) return this.begin(this.awaited);
    if (status === 'allLoaded') return;
    if (this.data.hasFailed) this.setData({ hasFailed: false });
    this.load(Math.max(1, this.page + 1 - Math.ceil(this.gone / USUAL_PAGE)));
  }

  replace(rows: readonly Row[]): void {
    this.base = rows;
    this.setData({ rows });
  }

  /** Also applied to the answer of a running request, which the server may have prepared before the change. */
  change(after: ChangeRows<Row>): void {
    if (this.loading) this.changes.push(after);
    const left = after(this.base);
    this.gone += Math.max(0, this.base.length - left.length);
    this.replace(left);
  }

  /** A row stays on the screen, but the server no longer lists it: a user who was unfollowed, say. */
  countGone(): void {
    this.gone++;
  }

  /** The list was unmounted: later answers are ignored. */
  stop(): void {
    this.run++;
    this.loading = false;
  }

  /** How many pages without new rows end the list. */
  private mostStale(rows: readonly Row[], idOf: (row: Row) => unknown): number {
    const [first] = rows.map((row) => String(idOf(row)));
    const place = this.base.findIndex((row) => String(idOf(row)) === first);
    const isFurther = place > (this.place ?? -1);
    this.place = place;
    // Rows that were added above may have moved all known ones to further pages, which then lead down through them.
    return isFurther ? Math.max(MOST_STALE, 1 + this.base.length / rows.length) : MOST_STALE;
  }

  /**
   * Loads pages one after another. `before` holds the preceding rows of a reload; without it, the pages are added to
   * the current rows.
   */
  private load(page: number, last = page, before?: readonly Row[]): void {
    const { run, gone } = this;
    const idOf = this.idOf ?? idIn;
    this.loading = true;
    this.awaited = before && last;
    const changes: ChangeRows<Row>[] = [];
    this.changes = changes;
    let hasFailed = false;
    const settle = (end: () => void): void => {
      if (run !== this.run) return;
      this.loading = false;
      end();
    };
    this.fetch(
      page,
      (rows, pageSize = USUAL_PAGE) =>
        settle(() => {
          this.awaited = undefined;
          if (!rows) return void this.setData({ refreshing: false });
          const arrived = changes.reduce<readonly Row[]>((known, after) => after(known), [...(before ?? []), ...rows]);
          const all = once(before ? arrived : [...this.base, ...arrived], idOf);
          const hasMore = rows.length > 0 && rows.length >= pageSize;
          if (hasMore && page < last) return this.load(page + 1, last, all);
          this.page = page;
          this.gone -= gone;
          this.stale = before || all.length > this.base.length ? 0 : this.stale + 1;
          const isOver = !hasMore || this.stale >= this.mostStale(rows, idOf);
          // The list has already been scrolled to its end, so no event would request the next page.
          if (!isOver && this.stale) return this.load(page + 1);
          this.base = all;
          this.onRows?.(all);
          this.setData({ rows: all, status: isOver ? 'allLoaded' : 'waiting', refreshing: false, hasFailed });
        }),
      (failure) =>
        settle(() => {
          hasFailed = true;
          // An empty list shows the failure itself.
          const code = this.rows.length ? failure?.code : leaveToPage(failure);
          this.setData({ hasFailed, code, refreshing: false });
        }),
      !before && page <= this.page,
    );
  }
}
