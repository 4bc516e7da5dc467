import { openFile } from './openFile';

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
    collection INTEGER, place INTEGER, name TEXT, content TEXT, PRIMARY KEY (collection, place)
  ) WITHOUT ROWID;
`;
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

const ROWS_AT_ONCE = 10_000;
/** How long to wait for another program that writes into the file; nobody gets an answer meanwhile. */
const PATIENCE_MS = 100;

/** The file of a community, an SQLite database. */
export class Database {
  private readonly file;
  private readonly writes;
  private waiting: Change[] = [];

  constructor(path: string) {
    this.file = openFile(path);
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
      this.rollBack();
      throw error;
    }
    this.waiting = [];
  }
  private rollBack(): void {
    try {
      this.file.exec('ROLLBACK');
    } catch {
      // With a full disk, SQLite has already done that.
    }
  }
  /** The same for everything at once, which need not be together. */
  writeAll(changes: Iterable<Change>): void {
    for (const change of changes) if (this.waiting.push(change) === ROWS_AT_ONCE) this.write();
    this.write();
  }

  close(): void {
    this.set('wal_checkpoint(TRUNCATE)');
    this.file.close();
  }
}
