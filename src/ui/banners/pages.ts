/** Splits items into pages; the last may be shorter. */
export function pagesOf<Item>(items: readonly Item[], perPage = 1): readonly (readonly Item[])[] {
  const count = Math.ceil(items.length / perPage);
  return Array.from({ length: count }, (_, page) => items.slice(page * perPage, (page + 1) * perPage));
}

/** The width of an item on a page of several, in percent; nothing where they share one row. */
export function cellWidth(onPage: number, perPage: number, lines: number): number | undefined {
  if (lines > 1) return (100 / perPage) * lines;
  return onPage > 3 ? undefined : 100 / perPage;
}

/**
 * An endless carousel has a copy of its last page at the start and of its first page at the end; this is the real page
 * behind a position.
 */
export const pageAt = (place: number, count: number): number => (((place - 1) % count) + count) % count;
