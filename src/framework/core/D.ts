/** A row of a built-in table; every row carries its own key as `id`. */
export type Row = Readonly<Record<string, unknown>> & { readonly id: number };

export interface Table {
  d: object;
  list: readonly { d?: object; v: Readonly<Record<string, object>> }[];
  colMap: Readonly<Record<string, string>>;
}

const tables = new Map<string, Map<string, Row>>();

/** The built-in config tables. Rows are shared by all readers, who never change them. */
export const D = {
  register(given: Readonly<Record<string, Table>>): void {
    for (const [name, { list, colMap }] of Object.entries(given)) {
      const key = colMap.$ ?? 'id';
      const rows = tables.get(name) ?? new Map<string, Row>();
      for (const { v } of list) {
        for (const [id, row] of Object.entries(v)) {
          rows.set(id, Object.freeze({ ...row, [key]: Number(id), id: Number(id) }));
        }
      }
      tables.set(name, rows);
    }
  },
  get<Found extends object = Row>(table: string, id: number | string | undefined | null): Found | undefined {
    return tables.get(table)?.get(String(id)) as Found | undefined;
  },
  has: (table: string, id: number | string): boolean => tables.get(table)?.has(String(id)) ?? false,
  each<Found extends object = Row>(table: string, visit: (row: Found, id: string) => void): void {
    for (const [id, row] of tables.get(table) ?? []) visit(row as object as Found, id);
  },
};
