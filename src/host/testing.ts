/*
 * Runs SQLite in memory behind the app's asynchronous database contract: statements go to one
 * synchronous `run`, which tests can also call directly.
 */
import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import type { Database, SqlRow, SqlValue } from './contract';

/** An in-memory database that also runs synchronous queries. */
export async function openInMemory(): Promise<Database & { run(sql: string, values?: readonly SqlValue[]): SqlRow[] }> {
  const { oo1 } = await sqlite3InitModule();
  const file = new oo1.DB(':memory:');
  const run = (sql: string, values?: readonly SqlValue[]): SqlRow[] =>
    file.exec({
      sql,
      bind: values?.length ? (values as []) : undefined,
      rowMode: 'object',
      returnValue: 'resultRows',
    }) as SqlRow[];
  return {
    run,
    execute: async (sql, values) => run(sql, values),
    // A statement that throws rolls back the ones before it, and the async wrapper turns the error
    // into a rejection.
    transaction: async (statements) =>
      file.transaction(() => statements.forEach(({ sql, values }) => void run(sql, values))),
    close: async () => {},
  };
}
