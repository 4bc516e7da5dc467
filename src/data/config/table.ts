/** A built-in table: rows by id, and the values that belong to the table as a whole, whose names begin with "$". */
export interface ConfigTable<Row extends object = object, Single extends object = object> {
  rows: Readonly<Record<number, Row>>;
  single?: Single;
}

/** A table that is worth putting together only when somebody reads it: the first screen comes without. */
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

/** [item id, count]: what is given, or what it costs. */
export type Amount = readonly [item: number, count: number];

/** Rows from a list whose columns stand in a fixed order; a column that is left out is absent. */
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
