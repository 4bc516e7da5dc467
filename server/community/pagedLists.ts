interface Reading {
  /** The rows in their order when the first page was read. */
  order: readonly unknown[];
  /** The start index of each page. */
  starts: number[];
}
const MOST_KEPT = 1000;

/**
 * Paged lists with a stable order: all pages are taken from the order at the time of the first request, so that no row
 * moves to another page when something is added, liked or removed.
 */
export class PagedLists {
  readonly #kept = new Map<string, Reading>();

  /** One page of those `rows`, in order, that the reader may see now. */
  cut<Row>(
    list: string,
    rows: readonly Row[],
    [page, size]: readonly [page: number, size: number],
    idOf: (row: Row) => unknown,
    /** Whether this continues a known list; a first page starts again. */
    goesOn = page > 1,
    isShown: (row: Row) => boolean = () => true,
  ): Row[] {
    const known = goesOn ? this.#kept.get(list) : undefined;
    const { order, starts } = known ?? { order: rows.map(idOf), starts: [] };
    const there = known && new Map(rows.map((row) => [idOf(row), row]));
    const found: Row[] = [];
    let at = starts[page] ?? (page - 1) * size;
    for (; at < order.length && found.length < size; at++) {
      const row = there ? there.get(order[at]) : rows[at];
      if (row !== undefined && isShown(row)) found.push(row);
    }
    starts[page + 1] = at;
    this.keep(list, { order, starts });
    return found;
  }
  /** Keeps only the most recently read lists. */
  private keep(list: string, reading: Reading): void {
    this.#kept.delete(list);
    this.#kept.set(list, reading);
    const [oldest] = this.#kept.keys();
    if (this.#kept.size > MOST_KEPT && oldest !== undefined) this.#kept.delete(oldest);
  }
}
