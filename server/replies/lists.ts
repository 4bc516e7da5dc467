import type { Call } from '../router';

export interface Page {
  currentPage?: number | string;
  pageSize?: number | string;
  /** When the reader began; those who say so may come back to the first page. */
  time?: unknown;
  /** Only the first page says which post the reader came for. */
  topPostId?: unknown;
}

/** One page out of `rows`: all that the reader may see, in their order. */
export function pageOf<Row>(
  { world, path, headers, body }: Pick<Call<Page>, 'world' | 'path' | 'headers' | 'body'>,
  rows: readonly Row[],
  idOf: (row: Row) => unknown,
  usualSize = 10,
): Row[] {
  const { currentPage = 1, pageSize = usualSize, topPostId: _, ...wish } = body;
  const list = `${headers.token} ${path} ${JSON.stringify(wish)}`;
  const page = Number(currentPage);
  return world.readings.cut(list, rows, [page, Number(pageSize)], idOf, page > 1 || body.time !== undefined);
}

/** Whether a name holds the text that was looked for. */
export const holds = (name = '', text = ''): boolean => name.toLowerCase().includes(text.trim().toLowerCase());

const escaped = (text: string): string => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A name as a line of HTML, with what was looked for in the app's colour. */
export function highlight(name: string, keyword: string): string {
  const at = name.toLowerCase().indexOf(keyword.trim().toLowerCase());
  if (at < 0 || !keyword.trim()) return escaped(name);
  const end = at + keyword.trim().length;
  const middle = `<span style="color:#A29FF0">${escaped(name.slice(at, end))}</span>`;
  return `<span>${escaped(name.slice(0, at))}${middle}${escaped(name.slice(end))}</span>`;
}
