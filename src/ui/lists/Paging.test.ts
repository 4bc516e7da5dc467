/*
 * Drives `Paging` by hand, without a server or a list. `start` installs a fetch that only records
 * requests, so a test decides when, in which order and how each one is answered. `readAll` instead
 * loads to the end from a simulated server whose rows may change between pages. The rows are plain
 * numbers, which makes gaps, repeats and wrong order visible.
 */
import { expect, it } from 'vitest';
import { type FetchPage, Paging } from './Paging';

type Asked = { page: number; ok: Parameters<FetchPage<number>>[1]; fail: Parameters<FetchPage<number>>[2] };

function start() {
  const asked: Asked[] = [];
  const paging = new Paging<number>();
  paging.fetch = (page, ok, fail) => asked.push({ page, ok, fail });
  paging.refresh(true);
  // `last` looks up the newest request at each call; a test that needs an older one must keep it,
  // as `late` below.
  return { paging, asked, last: () => asked.at(-1)! };
}
const rows = (count: number, from = 0) => Array.from({ length: count }, (_, index) => from + index);

it('loads page after page until an incomplete one', () => {
  const { paging, asked, last } = start();
  last().ok(rows(10));
  paging.next();
  // Has no effect while page 2 is loading, so page 2 is requested once.
  paging.next();
  last().ok(rows(10, 10));
  paging.next();
  last().ok(rows(3, 20));
  paging.next();
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 3]);
  expect([paging.rows, paging.data.status]).toEqual([rows(23), 'allLoaded']);
});

it('requests a failed page again, and keeps the rows', () => {
  const { paging, asked, last } = start();
  last().ok(rows(10));
  paging.next();
  last().fail({ code: 500 });
  expect([paging.rows.length, paging.data.hasFailed, paging.data.code]).toEqual([10, true, 500]);
  paging.next();
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2]);
});

it('repeats a failed reload before it loads further pages, even if the list was complete', () => {
  const { paging, asked, last } = start();
  last().ok(rows(10));
  paging.next();
  last().ok(rows(3, 10));
  paging.refresh(false);
  last().fail({ code: 404 });
  // The failed reload is still awaited, which counts before 'allLoaded': page 1 is requested, not
  // page 3.
  paging.next();
  last().ok(rows(10, 100));
  paging.next();
  expect([asked.map(({ page }) => page), paging.rows]).toEqual([[1, 2, 1, 1, 2], rows(10, 100)]);
});

it("reports a failed first page, and doesn't continue with the second", () => {
  const { paging, asked, last } = start();
  last().fail({ code: 500 });
  paging.next();
  expect(asked.map(({ page }) => page)).toEqual([1]);
  expect(paging.data).toMatchObject({ hasFailed: true, status: 'firstload' });
});

it('ignores a next page that arrives after a reload', () => {
  const { paging, last } = start();
  last().ok(rows(10));
  paging.next();
  const late = last();
  paging.refresh(false);
  // Ignored, as the reload is running; otherwise page 2 would be added to rows that are about to
  // be replaced.
  paging.next();
  last().ok(rows(10, 100));
  late.ok(rows(10, 10));
  expect(paging.rows).toEqual(rows(10, 100));
  paging.next();
  expect(last().page).toBe(2);
});

it('reloads all loaded pages, and shows them together', () => {
  const { paging, asked, last } = start();
  last().ok(rows(10));
  paging.next();
  last().ok(rows(10, 10));
  paging.renew();
  last().ok(rows(10, 100));
  // The first of two reloaded pages is held back, so the old 20 rows stay until the second
  // arrives.
  expect(paging.rows).toEqual(rows(20));
  last().ok(rows(10, 110));
  expect(paging.rows).toEqual(rows(20, 100));
  paging.next();
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 1, 2, 3]);
});

it('ignores pages that were requested before rows were changed or removed', () => {
  const { paging, last } = start();
  last().ok(rows(10));
  paging.next();
  // Row 12 isn't known yet; the change is kept and applied again to the answer, which still
  // contains it. The page counts as full by its 10 received rows, not the 9 left, so the status
  // stays 'waiting'.
  paging.change((known) => known.filter((row) => row !== 3 && row !== 12));
  last().ok(rows(10, 10));
  const left = rows(20).filter((row) => row !== 3 && row !== 12);
  expect([paging.rows, paging.data.status]).toEqual([left, 'waiting']);
  paging.renew();
  last().ok(rows(10));
  paging.change((known) => known.filter((row) => row !== 4));
  last().ok(rows(10, 10));
  expect(paging.rows).toEqual(rows(20).filter((row) => row !== 4));
  // A newer request has started.
  paging.refresh(false);
  // Row 4 is back: a change applies only to the request that was running when it was made.
  last().ok(rows(5));
  expect(paging.rows).toEqual(rows(5));
});

/** Loads all pages of ten rows; `server` returns its current rows each time. */
function readAll(server: () => readonly number[], during: (paging: Paging<number>, page: number) => void = () => {}) {
  const { paging, asked, last } = start();
  paging.idOf = (row) => row;
  for (let answered = 0; answered < asked.length && asked.length < 20; answered++) {
    const { page } = last();
    last().ok(server().slice((page - 1) * 10, page * 10));
    during(paging, page);
    // After a page without new rows `Paging` may already have requested the next one itself; then
    // `next` isn't needed. The limit of 20 requests ends the loop if paging never stops.
    if (answered === asked.length - 1) paging.next();
  }
  return paging.rows;
}

it('shows each row once when rows are added above, and skips none when some are removed', () => {
  let server = rows(35);
  const come = readAll(
    () => server,
    () => {
      // One row comes on top after each page, so page 2 brings 9 to 18, and the repeated 9 is
      // dropped.
      server = [100 + server.length, ...server];
    },
  );
  expect(come).toEqual(rows(35));
  server = rows(60);
  const left = readAll(
    () => server,
    (paging, page) => {
      if (page !== 2 || server.length < 60) return;
      const isLeft = (row: number) => row % 20 > 12;
      server = server.filter((row) => row >= 20 || isLeft(row));
      // 13 of 20 known rows go, so the next page is 3 - ceil(13 / 10) = 1. It brings 13 to 22, of
      // which 20 to 22 are new; page 3 would have skipped them.
      paging.change((known) => known.filter(isLeft));
    },
  );
  expect(left).toEqual([...rows(7, 13), ...rows(40, 20)]);
});

it('goes on to older rows after many new ones have moved all that it knows', () => {
  let server = rows(60);
  const come = readAll(
    () => server,
    (_paging, page) => {
      // Page 5 now starts with row 5, and pages 5 to 7 bring only known rows. As each starts
      // further down, the limit is 1 + 40 / 10 = 5 instead of 3, and page 8 reaches row 40.
      if (page === 4 && server.length === 60) server = [...rows(35, 100), ...server];
    },
  );
  expect(come).toEqual(rows(60));
});

it('skips nobody after rows have left the list on the server, but not on the screen', () => {
  let server = rows(40);
  const left = readAll(
    () => server,
    (paging, page) => {
      if (page !== 2 || server.length < 40) return;
      server = server.filter((row) => row > 4);
      // The next page is 3 - ceil(5 / 10) = 2, which brings 15 to 24; page 3 would start at 25 and
      // skip 20 to 24.
      for (const _ of rows(5)) paging.countGone();
    },
  );
  expect(left).toEqual(rows(40));
});

it('stops when a server returns the same page again', () => {
  expect(readAll(() => rows(10).concat(rows(10), rows(10), rows(10), rows(10), rows(10)))).toEqual(rows(10));
});

it('stops soon when a server goes on with known rows in any order', () => {
  let last = 0;
  readAll(
    () => [...rows(60), ...rows(60).reverse()],
    (_paging, page) => {
      last = page;
    },
  );
  // Pages 7 to 9 repeat known rows. Page 8 starts at 49, above the 59 of page 7, so the limit
  // falls back to 3.
  expect(last).toBe(9);
});

it('keeps the reason of an error until the next load', () => {
  const { paging, last } = start();
  last().fail({ code: 404 });
  // The same request answers twice; its failure is remembered, so the empty rows don't hide the
  // error.
  last().ok([], 0);
  expect(paging.data).toMatchObject({ hasFailed: true, code: 404, status: 'allLoaded', refreshing: false });
  paging.refresh(true);
  last().ok([]);
  expect(paging.data.hasFailed).toBe(false);
});

it('ignores answers after the list was closed', () => {
  const { paging, last } = start();
  paging.stop();
  last().ok(rows(10));
  expect(paging.rows).toEqual([]);
});
