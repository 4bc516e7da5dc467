import { ke } from '../framework';
import { CONFIG, type ConfigName } from './config';
import type { ConfigTable } from './config/table';
import { MESSAGE_TABLE } from './messages';

const TABLES: Readonly<Record<string, ConfigTable>> = { c_msgCode: MESSAGE_TABLE, ...CONFIG };

type TableName = ConfigName | 'c_msgCode';

/** The built-in tables by name: `ke.D.get(G.CFG_NAME.c_item, id)`. */
export const CFG_NAME = Object.fromEntries(Object.keys(TABLES).map((name) => [name, name])) as {
  readonly [Name in TableName]: Name;
};

/** The row that holds the values of a table as a whole. */
const WHOLE = -1;

function asRegistered({ rows, single }: ConfigTable): ke.Table {
  const v: Record<string, object> = single ? { ...rows, [WHOLE]: single } : { ...rows };
  const columns = Object.values(v).flatMap(Object.keys);
  return {
    d: {},
    list: [{ d: {}, v }],
    colMap: { ...Object.fromEntries(columns.map((name) => [name, name])), $: 'id' },
  };
}

export function registerTables(): void {
  ke.D.register(Object.fromEntries(Object.entries(TABLES).map(([name, table]) => [name, asRegistered(table)])));
}
