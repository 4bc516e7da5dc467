import { placeOf } from '../../src/data/locale/finding';
import { escaped } from '../escaped';
import type { Call } from '../router';

export interface Page {
  currentPage?: number | string;
  pageSize?: number | string;
  /** When the reader opened the list; clients that send it can return to the first page. */
  time?: unknown;
  /** The post that the reader came for; sent only with the first page. */
  topPostId?: unknown;
}

/** One page of those `rows`, in order, that the reader may see. */
export function pageOf<Row>(
  { world, path, headers, body }: Pick<Call<Page>, 'world' | 'path' | 'headers' | 'body'>,
  rows: readonly Row[],
  idOf: (row: Row) => unknown,
  usualSize = 10,
  isShown?: (row: Row) => boolean,
): Row[] {
  const { currentPage = 1, pageSize = usualSize, topPostId: _, ...wish } = body;
  const list = `${headers.token} ${path} ${JSON.stringify(wish)}`;
  const page = Number(currentPage);
  return world.pagedLists.cut(list, rows, [page, Number(pageSize)], idOf, page > 1 || body.time !== undefined, isShown);
}

/** A name as HTML, with the search text highlighted. */
export function highlight(name: string, keyword: string): string {
  const [at, end] = placeOf(name, keyword) ?? [];
  if (at === undefined) return escaped(name);
  const middle = `<span style="color:#6256D0">${escaped(name.slice(at, end))}</span>`;
  return `<span>${escaped(name.slice(0, at))}${middle}${escaped(name.slice(end))}</span>`;
}
