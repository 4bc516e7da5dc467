interface Reading {
  /** The rows in the order of the first page. */
  order: readonly unknown[];
  /** Where each page begins in it. */
  starts: number[];
}
const MOST_KEPT = 1000;

/**
 * Lists that somebody reads page by page. All pages are cut from the order that held when the first was asked for, so
 * that no row moves to another page when something new comes, is liked or goes.
 */
export class Readings {
  private readonly kept = new Map<string, Reading>();

  /** One page of `rows`: all that the reader may see now, in their order. */
  cut<Row>(
    list: string,
    rows: readonly Row[],
    [page, size]: readonly [page: number, size: number],
    idOf: (row: Row) => unknown,
    /** Whether it goes on with what is known of the list; a first page begins it anew. */
    goesOn = page > 1,
  ): Row[] {
    const shown = new Map(rows.map((row) => [idOf(row), row]));
    const known = goesOn ? this.kept.get(list) : undefined;
    const { order, starts } = known ?? { order: [...shown.keys()], starts: [] };
    const found: Row[] = [];
    let at = starts[page] ?? (page - 1) * size;
    for (; at < order.length && found.length < size; at++) {
      const row = shown.get(order[at]);
      if (row !== undefined) found.push(row);
    }
    starts[page + 1] = at;
    this.keep(list, { order, starts });
    return found;
  }
  /** Those that were read last. */
  private keep(list: string, reading: Reading): void {
    this.kept.delete(list);
    this.kept.set(list, reading);
    const [oldest] = this.kept.keys();
    if (this.kept.size > MOST_KEPT && oldest !== undefined) this.kept.delete(oldest);
  }
}
