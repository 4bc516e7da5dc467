import { ke } from '../../framework';

/** Of the transport; a server's refusal has another form. */
interface Failure {
  code?: number | string;
}

/** Asks the server for a page, counted from 1. A page with fewer rows than `pageSize` is the last. */
export type FetchPage<Row> = (
  page: number,
  ok: (rows: readonly Row[] | null | undefined, pageSize?: number) => void,
  fail: (failure?: Failure) => void,
) => void;

const USUAL_PAGE = 10;

/** Lets a question to the server bring the pages of a list. */
export const pagesOf =
  <Row>(ask: (page: number) => Promise<readonly Row[] | null | undefined>, pageSize = USUAL_PAGE): FetchPage<Row> =>
  (page, ok, fail) => {
    ask(page).then((rows) => ok(rows ?? [], pageSize), fail);
  };

/** What becomes of rows; the same once more changes nothing. */
export type ChangeRows<Row> = (rows: readonly Row[]) => readonly Row[];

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
  /** Hears the rows after each page. */
  onRows?: (rows: readonly Row[]) => void;
  /** The rows to which the next page is added. */
  base!: readonly Row[];
  private page!: number;
  /** Grows with each reload: a page that was asked for before it belongs to rows that are gone. */
  private run!: number;
  private loading!: boolean;
  /** What has happened since the page that is on its way was asked for. */
  private changes!: ChangeRows<Row>[];

  override ctor_b(): void {
    super.ctor_b();
    this.page = 1;
    this.run = 0;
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
    this.load(1, last, []);
  }

  /** Asks for the page after the last one, unless there is none or one is on its way. */
  next(): void {
    const { status, refreshing } = this.data;
    if (status === 'allLoaded' || refreshing || this.loading) return;
    // An empty list is at its end at once: after a lost first page the second would say that there is nothing.
    if (status === 'firstload' && !this.rows.length) return;
    this.load(this.page + 1);
  }

  replace(rows: readonly Row[]): void {
    this.base = rows;
    this.setData({ rows });
  }

  /** Also the page that is on its way hears of it: the server may have put it together before. */
  change(after: ChangeRows<Row>): void {
    if (this.loading) this.changes.push(after);
    this.replace(after(this.base));
  }

  /** The list is gone: what is still on its way comes too late. */
  stop(): void {
    this.run++;
    this.loading = false;
  }

  /** The pages from one to another; without rows to which they belong, they follow those that are here by then. */
  private load(page: number, last = page, before?: readonly Row[]): void {
    const { run } = this;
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
          const all = before ? arrived : [...this.base, ...arrived];
          const hasMore = rows.length > 0 && rows.length >= pageSize;
          if (hasMore && page < last) return this.load(page + 1, last, all);
          this.page = page;
          const status = hasMore ? 'waiting' : 'allLoaded';
          this.base = all;
          this.setData({ rows: this.base, status, refreshing: false, hasFailed });
          this.onRows?.(this.rows);
        }),
      (failure) =>
        settle(() => {
          hasFailed = true;
          // An empty list says so itself.
          if (!this.rows.length) ke.quietly(failure);
          this.setData({ hasFailed, code: failure?.code, refreshing: false });
        }),
    );
  }
}
