const NONE: readonly never[] = [];

/**
 * Finds the rows of a long list by a number that they keep, such as the comments on a post. Only rows that have come at the
 * end are read, unless something else in the list has changed, too.
 */
export function grouped<Row>(numberOf: (row: Row) => number | undefined) {
  let groups = new Map<number, Row[]>();
  let known: readonly Row[] = NONE;
  let [count, first, last]: [number, Row?, Row?] = [0];
  return (rows: readonly Row[], number: number): readonly Row[] => {
    if (rows !== known || rows[0] !== first || rows[count - 1] !== last) {
      groups = new Map();
      count = 0;
    }
    for (; count < rows.length; count++) {
      const row = rows[count] as Row;
      const key = numberOf(row);
      if (key === undefined) continue;
      const group = groups.get(key);
      if (group) group.push(row);
      else groups.set(key, [row]);
    }
    [known, first, last] = [rows, rows[0], rows.at(-1)];
    return groups.get(number) ?? NONE;
  };
}
