/// <reference lib="webworker" />
import './olderBrowsers';
import sqlite3InitModule, { type BindableValue, type Database, type PreparedStatement } from '@sqlite.org/sqlite-wasm';
import type { SqlValue } from '../contract';

export interface SqlStatement {
  sql: string;
  values?: readonly SqlValue[];
}
export type SqlRequest = { id: number; file: string } & (
  | { kind: 'run'; statements: readonly SqlStatement[] }
  | { kind: 'close' }
);
export type SqlReply = { id: number; rows?: Record<string, SqlValue>[]; error?: string; temporary?: boolean };

const sqlite = sqlite3InitModule();
/** Each database needs a second file for its log, and some are spare. */
const FILES = 12;
/** A page that is being closed releases the databases within this time. */
const LEAVING_MS = 1000;

/** Only one page of a browser can open the databases; it holds the lock until it is closed. */
const takeStore = (): Promise<void> =>
  new Promise((resolve, reject) => {
    const keep = () => {
      resolve();
      return new Promise<never>(() => {});
    };
    navigator.locks.request('vimbo databases', { signal: AbortSignal.timeout(LEAVING_MS) }, keep).catch(reject);
  });

/**
 * The databases persist across visits; where the browser forbids that or another page holds the lock, they are kept in
 * memory.
 */
const pool = Promise.all([sqlite, takeStore()])
  .then(async ([module]) => {
    const store = await module.installOpfsSAHPoolVfs({ name: 'vimbo' });
    await store.reserveMinimumCapacity(FILES);
    return store;
  })
  .catch(() => undefined);
/**
 * With a write-ahead log a write waits for the disk only once, and is just as safe. It needs shared memory unless the
 * database is locked exclusively before the first read.
 */
const LOGGED = 'PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL';
/** Deleted messages are overwritten: others may read this device's files. */
const ERASING = 'PRAGMA secure_delete = ON';
/** Until then they also stay in the log. */
const EMPTY_LOG = 'PRAGMA wal_checkpoint(TRUNCATE)';
const DELETION = /^\s*(DELETE|DROP)\b/i;
const open = new Map<string, Database>();

async function databaseOf(file: string): Promise<Database> {
  const known = open.get(file);
  if (known) return known;
  const [module, store] = await Promise.all([sqlite, pool]);
  const database = store ? new store.OpfsSAHPoolDb(`/${file}`) : new module.oo1.DB(':memory:');
  open.set(file, database);
  if (store) database.exec([LOGGED, ERASING, EMPTY_LOG].join(';'));
  return database;
}

function close(file: string): void {
  open.get(file)?.close();
  open.delete(file);
}

/** A damaged database never recovers. Its content comes from the servers again, so the next request gets an empty one. */
const DAMAGED = /SQLITE_(CORRUPT|NOTADB)/;
async function discard(file: string): Promise<void> {
  close(file);
  const store = await pool;
  for (const name of [file, `${file}-wal`]) store?.unlink(`/${name}`);
}

/** Private windows delete files that nobody has used for ten minutes, also open ones. Any access counts. */
const TOUCH_MS = 4 * 60_000;
async function touchFiles(): Promise<void> {
  const root = await navigator.storage.getDirectory();
  await root.getFileHandle('touched', { create: true });
}
setInterval(() => void touchFiles().catch(() => {}), TOUCH_MS);

/** Writes to deleted files fail. After a long sleep of the computer, say, all databases start anew. */
const REFUSED = /SQLITE_IOERR|no such vfs/;
async function reopenFiles(): Promise<void> {
  for (const file of [...open.keys()]) close(file);
  const store = (await pool)?.pauseVfs();
  // Deleted files are still listed until they are opened. If the second attempt fails too, the next request tries again.
  await store?.unpauseVfs().catch(() => store.unpauseVfs());
  await store?.reserveMinimumCapacity(FILES);
}

/** Runs the statements in order and returns the rows of the last; compiled statements are reused within the call. */
function run(database: Database, statements: readonly SqlStatement[]): Record<string, SqlValue>[] {
  let rows: Record<string, SqlValue>[] = [];
  let text = '';
  let statement: PreparedStatement | undefined;
  try {
    for (const { sql, values } of statements) {
      if (!statement || sql !== text) {
        statement?.finalize();
        text = sql;
        statement = database.prepare(sql);
      }
      if (values?.length) statement.bind(values as BindableValue[]);
      rows = [];
      while (statement.step()) rows.push(statement.get({}) as Record<string, SqlValue>);
      statement.reset(true);
    }
    return rows;
  } finally {
    statement?.finalize();
  }
}

// Requests are handled one after the other, in the order of their arrival.
let last: Promise<unknown> = Promise.resolve();

/** Once for many deletions. */
const QUIET_MS = 300;
const emptying = new Map<string, ReturnType<typeof setTimeout>>();
function emptyLogSoon(file: string): void {
  clearTimeout(emptying.get(file));
  const empty = () => open.get(file)?.exec(EMPTY_LOG);
  emptying.set(
    file,
    setTimeout(() => {
      last = last.then(empty).catch(console.warn);
    }, QUIET_MS),
  );
}

async function handle({ id, file, ...call }: SqlRequest): Promise<SqlReply> {
  if (call.kind === 'close') {
    close(file);
    return { id };
  }
  const temporary = !(await pool);
  const database = await databaseOf(file);
  const { statements } = call;
  const isOne = statements.length === 1;
  const rows = isOne ? run(database, statements) : database.transaction(() => run(database, statements));
  if (statements.some(({ sql }) => DELETION.test(sql))) emptyLogSoon(file);
  return { id, temporary, rows: isOne ? rows : [] };
}
const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

async function answer(request: SqlRequest): Promise<SqlReply> {
  try {
    return await handle(request).catch(async (error) => {
      if (!REFUSED.test(messageOf(error))) throw error;
      await reopenFiles();
      return handle(request);
    });
  } catch (error) {
    const message = messageOf(error);
    if (DAMAGED.test(message)) await discard(request.file).catch(console.warn);
    return { id: request.id, error: message };
  }
}

self.onmessage = ({ data }: MessageEvent<SqlRequest>) => {
  last = last.then(async () => self.postMessage(await answer(data)));
};
