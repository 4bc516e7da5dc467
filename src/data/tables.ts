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

/** The row that holds the values of a table as a whole. */
const WHOLE = -1;

/** What a table holds is put together when somebody reads it. */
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

/** Things by the names that their reader has for them. */
const namedItems = (): ConfigTable =>
  tableOnDemand(() => {
    const named = Object.entries(ITEMS.rows).map(([id, { name, desc, ...item }]) => {
      const words = { name: worded(name), ...(desc && { desc: worded(desc) }) };
      return [id, { ...item, ...words }] as const;
    });
    return Object.fromEntries(named);
  });

/** Messages and things may have been read before anybody knew the language of their reader. */
export const registerWordsAgain = (): void => register({ c_msgCode: MESSAGE_TABLE, c_item: namedItems() });
