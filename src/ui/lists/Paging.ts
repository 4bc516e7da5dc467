import { ke } from '../../framework';

/** Of the transport; a server's refusal has another form. */
interface Failure {
  code?: number | string;
}

/**
 * Asks the server for a page, counted from 1. A page with fewer rows than `pageSize` is the last. `isAgain`: its rows are
 * here, but others may have moved up onto it.
 */
export type FetchPage<Row> = (
  page: number,
  ok: (rows: readonly Row[] | null | undefined, pageSize?: number) => void,
  fail: (failure?: Failure) => void,
  isAgain?: boolean,
) => void;

const USUAL_PAGE = 10;
/** For the size of a page: the list goes on until a page brings nothing. */
export const UNTIL_EMPTY = 1;
/** A server that answers with the same rows whatever page it is asked for has no others. */
const MOST_STALE = 3;

/** Lets a question to the server bring the pages of a list. */
export const pagesOf =
  <Row>(ask: (page: number) => Promise<readonly Row[] | null | undefined>, pageSize = USUAL_PAGE): FetchPage<Row> =>
  (page, ok, fail) => {
    ask(page).then((rows) => ok(rows ?? [], pageSize), fail);
  };

/** What becomes of rows; the same once more changes nothing. */
export type ChangeRows<Row> = (rows: readonly Row[]) => readonly Row[];

const idIn = (row: unknown): unknown => ke.OBJ.getValue(row, 'id');
/** Each row once, at its first place. Rows without an id are all different. */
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
  /** Nothing has arrived yet, more may follow, or the end is reached. */
  status: 'firstload' | 'waiting' | 'allLoaded';
  /** The list says that it reloads. */
  refreshing: boolean;
  /** The last page has failed; some say so, and then that there is nothing more. */
  hasFailed: boolean;
  code: number | string | undefined;
}

/** Loads a list page by page. */
export class Paging<Row> extends ke.Emitter<PagingData<Row>> {
  static override __className = 'G.Paging';
  fetch!: FetchPage<Row>;
  /** Tells one row from another. */
  idOf?: (row: Row) => unknown;
  /** Hears the rows after each page, before they show. */
  onRows?: (rows: readonly Row[]) => void;
  /** The rows to which the next page is added. */
  base!: readonly Row[];
  private page!: number;
  /** Grows with each reload: a page that was asked for before it belongs to rows that are gone. */
  private run!: number;
  private loading!: boolean;
  /** How many rows have gone since their page came: the server has moved as many up, onto pages that are here. */
  private gone!: number;
  /** How many pages in a row have brought nothing new. */
  private stale!: number;
  /** What has happened since the page that is on its way was asked for. */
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
  /** Asks for all pages that are here once more, and shows them together: whoever reads further down stays there. */
  renew(): void {
    this.begin(this.page);
  }
  private begin(last: number): void {
    this.run++;
    this.gone = 0;
    if (this.data.hasFailed) this.setData({ hasFailed: false });
    this.load(1, last, []);
  }

  /** Asks for what comes after the last row, unless there is nothing or it is on its way. */
  next(): void {
    const { status, refreshing } = this.data;
    if (status === 'allLoaded' || refreshing || this.loading) return;
    // An empty list is at its end at once: after a lost first page the second would say that there is nothing.
    if (status === 'firstload' && !this.rows.length) return;
    if (this.data.hasFailed) this.setData({ hasFailed: false });
    this.load(Math.max(1, this.page + 1 - Math.ceil(this.gone / USUAL_PAGE)));
  }

  replace(rows: readonly Row[]): void {
    this.base = rows;
    this.setData({ rows });
  }

  /** Also the page that is on its way hears of it: the server may have put it together before. */
  change(after: ChangeRows<Row>): void {
    if (this.loading) this.changes.push(after);
    const left = after(this.base);
    this.gone += Math.max(0, this.base.length - left.length);
    this.replace(left);
  }

  /** The list is gone: what is still on its way comes too late. */
  stop(): void {
    this.run++;
    this.loading = false;
  }

  /** The pages from one to another; without rows to which they belong, they follow those that are here by then. */
  private load(page: number, last = page, before?: readonly Row[]): void {
    const { run, gone } = this;
    const idOf = this.idOf ?? idIn;
    this.loading = true;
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
          if (!rows) return void this.setData({ refreshing: false });
          const arrived = changes.reduce<readonly Row[]>((known, after) => after(known), [...(before ?? []), ...rows]);
          const all = once(before ? arrived : [...this.base, ...arrived], idOf);
          const hasMore = rows.length > 0 && rows.length >= pageSize;
          if (hasMore && page < last) return this.load(page + 1, last, all);
          this.page = page;
          this.gone -= gone;
          this.stale = before || all.length > this.base.length ? 0 : this.stale + 1;
          const isOver = !hasMore || this.stale >= MOST_STALE;
          // The end of the list has been reached already, and nothing would tell so again.
          if (!isOver && this.stale) return this.load(page + 1);
          this.base = all;
          this.onRows?.(all);
          this.setData({ rows: all, status: isOver ? 'allLoaded' : 'waiting', refreshing: false, hasFailed });
        }),
      (failure) =>
        settle(() => {
          hasFailed = true;
          // An empty list says so itself.
          if (!this.rows.length) ke.quietly(failure);
          this.setData({ hasFailed, code: failure?.code, refreshing: false });
        }),
      !before && page <= this.page,
    );
  }
}
