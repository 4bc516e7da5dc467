/** A row of a built-in table; every row carries its own key as `id`. */
export type Row = Readonly<Record<string, unknown>> & { readonly id: number };

export interface Table {
  d: object;
  list: readonly { d?: object; v: Readonly<Record<string, object>> }[];
  colMap: Readonly<Record<string, string>>;
}

const given = new Map<string, Table[]>();
const read = new Map<string, Map<string, Row>>();

/** The rows are created when a table is first read, to keep the start fast. */
function rowsOf(name: string): ReadonlyMap<string, Row> | undefined {
  const waiting = given.get(name);
  if (!waiting) return read.get(name);
  given.delete(name);
  const rows = read.get(name) ?? new Map<string, Row>();
  read.set(name, rows);
  for (const { list, colMap } of waiting) {
    const key = colMap.$ ?? 'id';
    for (const { v } of list) {
      for (const [id, row] of Object.entries(v)) {
        rows.set(id, Object.freeze({ ...row, [key]: Number(id), id: Number(id) }));
      }
    }
  }
  return rows;
}

/** The built-in configuration tables. All readers share the rows, so nobody may change them. */
export const D = {
  register(tables: Readonly<Record<string, Table>>): void {
    for (const [name, table] of Object.entries(tables)) given.set(name, [...(given.get(name) ?? []), table]);
  },
  get<Found extends object = Row>(table: string, id: number | string | undefined | null): Found | undefined {
    return rowsOf(table)?.get(String(id)) as Found | undefined;
  },
  has: (table: string, id: number | string): boolean => rowsOf(table)?.has(String(id)) ?? false,
  each<Found extends object = Row>(table: string, visit: (row: Found, id: string) => void): void {
    for (const [id, row] of rowsOf(table) ?? []) visit(row as object as Found, id);
  },
};
