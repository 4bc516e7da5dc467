/*
 * Turns condition objects into parameterised SQL and keeps message rows in a single SQLite file. A
 * lookup passes its condition through a fresh `Where`, which returns the text and gathers the
 * values beside it, in the order of the question marks. Names can't be bound like values, so table
 * and column names from callers go through `sqlName`. Statements that depend on each other run in
 * one transaction. The adapter in use is held in a variable that can be replaced.
 */
import type { SqlValue } from '../../host/contract';
import { DatabaseFile, sqlName } from '../core';
import {
  type Columns,
  type Condition,
  DbAdapter,
  isRules,
  type Plain,
  type QueryOptions,
  type Row,
  type Test,
} from './DbAdapter';

const file = new DatabaseFile('im_Sqlite.db');
/** Indexes keep opening a conversation fast, however many messages there are. */
const INDEXED = [
  ['roomId', 'idx'],
  ['roomId', 'cms'],
];
const COMPARED = { $gt: '>', $gte: '>=', $lt: '<', $lte: '<=' } as const;

/** Builds an SQL condition with a placeholder for every value. */
class Where {
  readonly values: SqlValue[] = [];
  constructor(private readonly ordered?: string) {}

  /**
   * SQLite matches values to question marks by position, so a value must be bound just when its
   * part of the text is built. Booleans are bound as 1 or 0.
   */
  private bind(value: Plain): string {
    this.values.push(typeof value === 'boolean' ? Number(value) : value);
    return '?';
  }
  /**
   * An empty list gives `()`, which SQLite accepts: nothing is in it, and everything is outside
   * it.
   */
  private list(values: readonly Plain[]): string {
    return `(${values.map((value) => this.bind(value)).join(', ')})`;
  }
  /**
   * Without tests the result is `1`, which is true for each row, even for an empty `$or`. The
   * parentheses keep AND and OR apart when conditions are nested.
   */
  private any(tests: readonly string[], joint: ' AND ' | ' OR '): string {
    return tests.length ? `(${tests.join(joint)})` : '1';
  }

  private test(column: string, test: Test): string {
    // In SQL, `= NULL` is never true, so a missing value needs its own test.
    if (test === null || test === undefined) return `${column} IS NULL`;
    if (!isRules(test)) return `${column} = ${this.bind(test)}`;
    const tests = Object.entries(test).map(([rule, given]) => {
      if (rule === '$in') return `${column} IN ${this.list(given as Plain[])}`;
      // For a NULL column `NOT IN` yields NULL, which would drop rows that have no value at all.
      if (rule === '$nin') return `(${column} IS NULL OR ${column} NOT IN ${this.list(given as Plain[])})`;
      if (rule === '$or' || rule === '$and') {
        // The parts are tests of the same column: `{ $or: [null, { $gt: 5 }] }` on idx becomes
        // `((idx IS NULL OR (idx > ?)))`.
        const parts = (given as Test[]).map((each) => this.test(column, each));
        return this.any(parts, rule === '$or' ? ' OR ' : ' AND ');
      }
      // The plus keeps the database from using an index other than that of the sort order, and then sorting the result.
      const isAside = this.ordered !== undefined && this.ordered !== column;
      // When sorting by cms, `idx > 5` becomes `+idx > ?`. Equality gets no plus, so `roomId = ?`
      // can still use an index.
      return `${isAside ? '+' : ''}${column} ${COMPARED[rule as keyof typeof COMPARED]} ${this.bind(given as Plain)}`;
    });
    return this.any(tests, ' AND ');
  }
  /**
   * `{ roomId: 'r', idx: { $gt: 5 } }` becomes `(roomId = ? AND (idx > ?))` with the values 'r'
   * and 5. At this level `$and` holds whole conditions, not tests of one column.
   */
  write(condition: Condition): string {
    const tests = Object.entries(condition).map(([name, test]) =>
      name === '$and'
        ? this.any(
            (test as Condition[]).map((more) => this.write(more)),
            ' AND ',
          )
        : this.test(sqlName(name), test as Test),
    );
    return this.any(tests, ' AND ');
  }
}

/** Stores messages in an SQLite file on this device. */
export class SqliteAdapter extends DbAdapter {
  static override __className = 'ke.IM.DbAdapter_Sqlite';

  protected async _exists(table: string): Promise<boolean> {
    // Here the table's name is a value to compare with, so it is bound instead of being quoted.
    const rows = await file.run<Row>("SELECT name FROM sqlite_master WHERE type = 'table' AND name = ?", [table]);
    return rows.length > 0;
  }
  protected async _create(table: string, columns: Columns): Promise<void> {
    const list = Object.entries(columns).map(([name, type]) => `${sqlName(name)} ${type}`);
    // A table that lacks one of an index's columns goes without that index, as creating it would
    // fail.
    const indexes = INDEXED.filter((names) => names.every((name) => name in columns));
    // The table must come before its indexes. Repeating the call does no harm, but a table that
    // exists keeps the columns it has.
    await (await file.open()).transaction([
      { sql: `CREATE TABLE IF NOT EXISTS ${sqlName(table)} (${list.join(', ')})` },
      ...indexes.map((names) => ({
        sql: `CREATE INDEX IF NOT EXISTS ${sqlName(`${table}_${names.join('_')}`)} ON ${sqlName(table)} (${names})`,
      })),
    ]);
  }

  protected async _find(table: string, condition: Condition, { limit, orderBy }: QueryOptions): Promise<Row[]> {
    if (limit === 0) return [];
    // Only the first sort order is used.
    const [order] = orderBy ?? [];
    const column = order && sqlName(order.name);
    const where = new Where(column);
    // Writing the condition also fills `where.values`, so this must happen before the values are
    // read below.
    const parts = [`SELECT * FROM ${sqlName(table)} WHERE ${where.write(condition)}`];
    if (column) parts.push(`ORDER BY ${column} ${order.type === 'desc' ? 'DESC' : 'ASC'}`);
    if (limit !== undefined) parts.push('LIMIT ?');
    // The limit's placeholder is the last in the text, so its value goes last.
    return file.run<Row>(parts.join(' '), limit === undefined ? where.values : [...where.values, limit]);
  }
  protected async _findOne(table: string, condition: Condition, options: QueryOptions): Promise<Row | undefined> {
    return (await this._find(table, condition, { ...options, limit: 1 }))[0];
  }

  /**
   * With an id, the update changes a row that exists, and the insertion then adds it only if it
   * was missing. This relies on id being unique in the table. Columns that the row doesn't name
   * keep their values, which replacing the row would lose.
   */
  protected async _insert(table: string, row: Row): Promise<void> {
    const names = Object.keys(row).map(sqlName);
    const values = Object.values(row);
    const places = names.map(() => '?');
    // Arrays in a template are joined by commas: id and cms give `(id,cms) VALUES (?,?)`, with the
    // names quoted as `sqlName` does it.
    const insertion = `INTO ${sqlName(table)} (${names}) VALUES (${places})`;
    const { id } = row;
    if (id === undefined) return void (await file.run<Row>(`INSERT ${insertion}`, values));
    const changes = names.map((name) => `${name} = ?`);
    // Old phones know no "ON CONFLICT (id) DO UPDATE".
    await (await file.open()).transaction([
      { sql: `UPDATE ${sqlName(table)} SET ${changes} WHERE id = ?`, values: [...values, id] },
      { sql: `INSERT OR IGNORE ${insertion}`, values },
    ]);
  }
  protected async _update(table: string, { id }: { id: SqlValue }, row: Row): Promise<void> {
    const changes = Object.keys(row).map((name) => `${sqlName(name)} = ?`);
    // An UPDATE with an empty SET is a syntax error.
    if (!changes.length) return;
    await file.run<Row>(`UPDATE ${sqlName(table)} SET ${changes} WHERE id = ?`, [...Object.values(row), id]);
  }
  protected async _del(table: string, { roomId, id = null }: { roomId?: SqlValue; id?: SqlValue }): Promise<void> {
    // A roomId takes precedence over an id. With neither, the test is `id = NULL`, which matches
    // no row, so nothing is deleted.
    const [column, value] = roomId === undefined ? ['id', id] : ['roomId', roomId];
    await file.run<Row>(`DELETE FROM ${sqlName(table)} WHERE ${column} = ?`, [value]);
  }
  protected async _dropAll(start: string): Promise<void> {
    // LIKE would treat an underscore in the prefix as any character, and ignore the case of
    // letters; comparing the first characters is exact.
    const tables = "SELECT name FROM sqlite_master WHERE type = 'table' AND substr(name, 1, ?) = ?";
    const rows = await file.run<Row>(tables, [start.length, start]);
    // Those of a party are also dropped when it is left.
    const drops = rows.map(({ name }) => ({ sql: `DROP TABLE IF EXISTS ${sqlName(String(name))}` }));
    await (await file.open()).transaction(drops);
  }
}

/**
 * Importers see a replacement at once, as an exported `let` is a live binding; a copy kept
 * elsewhere would still be the old adapter.
 */
export let dbAdapter: DbAdapter = new SqliteAdapter();
/** Replaces the database for all messages; must be called before the first login. */
export function setDbAdapter(adapter: DbAdapter): void {
  dbAdapter = adapter;
}
