/// <reference lib="webworker" />
import sqlite3InitModule, { type BindableValue, type Database } from '@sqlite.org/sqlite-wasm';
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
/** The pool keeps databases across visits; where the browser forbids it, they live in memory. */
const pool = sqlite.then((module) => module.installOpfsSAHPoolVfs({ name: 'vimbo' })).catch(() => undefined);
const open = new Map<string, Database>();

async function databaseOf(file: string): Promise<Database> {
  const known = open.get(file);
  if (known) return known;
  const [module, store] = await Promise.all([sqlite, pool]);
  const database = store ? new store.OpfsSAHPoolDb(`/${file}`) : new module.oo1.DB(':memory:');
  open.set(file, database);
  return database;
}

function run(database: Database, statements: readonly SqlStatement[]): Record<string, SqlValue>[] {
  let rows: Record<string, SqlValue>[] = [];
  for (const { sql, values } of statements) {
    rows = database.exec({
      sql,
      bind: values?.length ? (values as BindableValue[]) : undefined,
      rowMode: 'object',
      returnValue: 'resultRows',
    }) as Record<string, SqlValue>[];
  }
  return rows;
}

// One request after the other, in the order in which they came.
let last: Promise<unknown> = Promise.resolve();

async function answer(request: SqlRequest): Promise<SqlReply> {
  const { id, file } = request;
  try {
    const temporary = !(await pool);
    if (request.kind === 'close') {
      open.get(file)?.close();
      open.delete(file);
      return { id };
    }
    const database = await databaseOf(file);
    const { statements } = request;
    if (statements.length === 1) return { id, temporary, rows: run(database, statements) };
    database.transaction(() => run(database, statements));
    return { id, temporary, rows: [] };
  } catch (error) {
    return { id, error: error instanceof Error ? error.message : String(error) };
  }
}

self.onmessage = ({ data }: MessageEvent<SqlRequest>) => {
  last = last.then(async () => self.postMessage(await answer(data)));
};
