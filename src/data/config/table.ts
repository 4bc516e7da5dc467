/** A built-in table: rows by id, and values for the table as a whole, whose names begin with "$". */
export interface ConfigTable<Row extends object = object, Single extends object = object> {
  rows: Readonly<Record<number, Row>>;
  single?: Single;
}

/** A table that is built only when it is first read, to keep the start fast. */
export function tableOnDemand<Row extends object>(make: () => Record<number, Row>, single?: object): ConfigTable<Row> {
  let rows: Record<number, Row> | undefined;
  return {
    single,
    get rows() {
      rows ??= make();
      return rows;
    },
  };
}

/** [item id, count]: a reward or a price. */
export type Amount = readonly [item: number, count: number];

/** Creates rows from lists with a fixed order of columns; undefined columns are left out. */
export function rowsOf<Row extends object>(
  columns: readonly (keyof Row)[],
  list: readonly (readonly [id: number, ...values: unknown[]])[],
): Record<number, Row> {
  return Object.fromEntries(
    list.map(([id, ...values]) => [
      id,
      Object.fromEntries(columns.map((column, index) => [column, values[index]]).filter(([, value]) => value != null)),
    ]),
  ) as Record<number, Row>;
}
