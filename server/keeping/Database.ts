import { open } from 'node:fs/promises';
import Sqlite from 'libsql';

/**
 * The tables. A record, such as a post, is a row with its fields as JSON; `name` says what it is. A collection has a row
 * for each of its parts, in the order of their places. The stores, on which everything else hangs, are there twice: one
 * damaged page of the file must not cost more than what stands on it.
 */
const TABLES = `
  CREATE TABLE IF NOT EXISTS stores (name TEXT PRIMARY KEY, content TEXT);
  CREATE TABLE IF NOT EXISTS stores_again (name TEXT PRIMARY KEY, content TEXT);
  CREATE TABLE IF NOT EXISTS records (number INTEGER PRIMARY KEY, name TEXT, content TEXT);
  CREATE TABLE IF NOT EXISTS parts (
    collection INTEGER, place REAL, name TEXT, content TEXT, PRIMARY KEY (collection, place)
  ) WITHOUT ROWID;
`;
/** By what the rows of each table are found, in their order. */
const KEYS = {
  stores: ['rowid'],
  stores_again: ['rowid'],
  records: ['number'],
  parts: ['collection', 'place'],
} as const;
export type Table = keyof typeof KEYS;
type Key = readonly number[];

const WRITES = {
  store: ['INSERT OR REPLACE INTO stores VALUES (?, ?)', 'INSERT OR REPLACE INTO stores_again VALUES (?, ?)'],
  record: ['INSERT OR REPLACE INTO records VALUES (?, ?, ?)'],
  part: ['INSERT OR REPLACE INTO parts VALUES (?, ?, ?, ?)'],
  forget: ['DELETE FROM records WHERE number = ?'],
  cut: ['DELETE FROM parts WHERE collection = ? AND place = ?'],
  clear: ['DELETE FROM parts WHERE collection = ?'],
} as const;
/** What is written: a record or store, or a part of a collection. And what leaves: a record, a part, a whole collection. */
export type Change =
  | [kind: 'store', name: string, content: string]
  | [kind: 'record', number: number, name: string, content: string]
  | [kind: 'part', collection: number, place: number, name: string, content: string]
  | [kind: 'forget', number: number]
  | [kind: 'cut', collection: number, place: number]
  | [kind: 'clear', collection: number];

/** Each has the fields of its table's key. */
export interface Row {
  rowid: number;
  number: number;
  collection: number;
  place: number;
  /** Of stores. */
  name: string;
  content: string;
}

const ROWS_AT_ONCE = 10_000;
/** How long to wait for another program that writes into the file. */
const PATIENCE_MS = 1000;

/** The file of a community, an SQLite database. */
export class Database {
  private readonly file;
  private readonly writes;
  private waiting: Change[] = [];

  constructor(private readonly path: string) {
    this.file = new Sqlite(path);
    this.set(`busy_timeout = ${PATIENCE_MS}`);
    this.set('journal_mode = WAL');
    this.file.exec('PRAGMA synchronous = NORMAL');
    this.file.exec(TABLES);
    const prepared = (texts: readonly string[]) => texts.map((text) => this.file.prepare(text));
    this.writes = Object.fromEntries(Object.entries(WRITES).map(([kind, texts]) => [kind, prepared(texts)]));
  }
  private set(pragma: string): void {
    this.file.prepare(`PRAGMA ${pragma}`).get();
  }

  /** All changes together, or none; these are then still there for the next time. */
  write(changes: Iterable<Change> = []): void {
    for (const change of changes) this.waiting.push(change);
    if (!this.waiting.length) return;
    this.file.exec('BEGIN IMMEDIATE');
    try {
      for (const [kind, ...values] of this.waiting) for (const write of this.writes[kind] ?? []) write.run(...values);
      this.file.exec('COMMIT');
    } catch (error) {
      if (this.file.inTransaction) this.file.exec('ROLLBACK');
      throw error;
    }
    this.waiting = [];
  }
  /** The same for everything at once, which need not be together. */
  writeAll(changes: Iterable<Change>): void {
    for (const change of changes) if (this.waiting.push(change) === ROWS_AT_ONCE) this.write();
    this.write();
  }

  /** All rows in order. Behind a damaged page it goes on from the other end, so that nothing else is missing. */
  *read(table: Table, onDamage: () => void): Generator<Row> {
    const { last, isDamaged } = yield* this.readFrom(table, 'ASC');
    if (!isDamaged) return;
    onDamage();
    yield* [...this.readFrom(table, 'DESC', last)].reverse();
  }
  private *readFrom(
    table: Table,
    order: 'ASC' | 'DESC',
    end?: Key,
  ): Generator<Row, { last?: Key; isDamaged: boolean }> {
    const keys = KEYS[table];
    const [after, before] = order === 'ASC' ? ['>', '<'] : ['<', '>'];
    const compared = (sign: string) => `(${keys}) ${sign} (${keys.map(() => '?')})`;
    // As hexadecimal numbers, since a damaged text would end the whole process.
    const texts = (table === 'records' || table === 'parts' ? ['content'] : ['name', 'content']) as (
      | 'name'
      | 'content'
    )[];
    const columns = [...keys, ...texts.map((name) => `hex(${name}) AS ${name}`)];
    let last: Key | undefined;
    for (let most = ROWS_AT_ONCE; most >= 1; ) {
      const limits = [last && compared(after), end && compared(before)].filter(Boolean).join(' AND ') || 'true';
      const query = `SELECT ${columns} FROM ${table} WHERE ${limits} ORDER BY ${keys.map((key) => `${key} ${order}`)} LIMIT ${most}`;
      let rows: Row[];
      try {
        rows = this.file.prepare(query).all(...(last ?? []), ...(end ?? [])) as Row[];
      } catch {
        // Closer to the damage.
        most /= 10;
        continue;
      }
      for (const row of rows) {
        for (const name of texts) row[name] = Buffer.from(row[name], 'hex').toString();
        yield row;
      }
      const latest = rows.at(-1);
      if (!latest) return { last, isDamaged: false };
      last = keys.map((key) => latest[key]);
    }
    return { last, isDamaged: true };
  }

  /** After this not even a power cut loses what was written. */
  async sync(): Promise<void> {
    const log = await open(`${this.path}-wal`, 'r+');
    await log.datasync().finally(() => log.close());
  }
  close(): void {
    this.set('wal_checkpoint(TRUNCATE)');
    this.file.close();
  }
}
