import { ke } from '../framework';
import { CONFIG, type ConfigName } from './config';
import { ITEMS } from './config/items';
import { type ConfigTable, tableOnDemand } from './config/table';
import { worded } from './lang/wording';
import { MESSAGE_TABLE } from './messages';

const TABLES: Readonly<Record<string, ConfigTable>> = { c_msgCode: MESSAGE_TABLE, ...CONFIG };

type TableName = ConfigName | 'c_msgCode';

/** The built-in tables by name: `ke.D.get(G.CFG_NAME.c_item, id)`. */
export const CFG_NAME = Object.fromEntries(Object.keys(TABLES).map((name) => [name, name])) as {
  readonly [Name in TableName]: Name;
};

/** The row with the values of the whole table. */
const WHOLE = -1;

/** Tables are built when they are first read. */
const asRegistered = (table: ConfigTable): ke.Table => ({
  d: {},
  get list() {
    const { rows, single } = table;
    return [{ d: {}, v: single ? { ...rows, [WHOLE]: single } : { ...rows } }];
  },
  colMap: { $: 'id' },
});

const register = (tables: typeof TABLES): void =>
  ke.D.register(Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, asRegistered(table)])));

export const registerTables = (): void => register(TABLES);

/** The items with their names in the user's language. */
const namedItems = (): ConfigTable =>
  tableOnDemand(() => {
    const named = Object.entries(ITEMS.rows).map(([id, { name, desc, ...item }]) => {
      const words = { name: worded(name), ...(desc && { desc: worded(desc) }) };
      return [id, { ...item, ...words }] as const;
    });
    return Object.fromEntries(named);
  });

/** Rebuilds messages and items, which may have been read before the user's language was known. */
export const registerWordsAgain = (): void => register({ c_msgCode: MESSAGE_TABLE, c_item: namedItems() });
