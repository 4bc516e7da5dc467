/*
 * Runs the statements of a builder against one shared database file and reports the outcome to a
 * callback. An exported function such as select first compares the builder's operation with its
 * own, then looks up a handler by name. The handler opens the database and executes the statements
 * in order, and settle receives the resulting promise together with the caller's callback.
 */
import type { SqlRow } from '../../../host/contract';
import { DatabaseFile, LOG } from '../../core';
import { type Answer, settle } from '../answer';
import type { Builder, Statement } from './statement';

const file = new DatabaseFile('ke_cache_rn.db');
const log = LOG.create('ke.CACHE');

/** Runs the statements one after the other and returns the rows that each has found. */
async function execute(statements: readonly Statement[]): Promise<SqlRow[][]> {
  const store = await file.open().catch((error: unknown) => {
    log.error('初始化缓存数据库失败,', error);
    throw error;
  });
  const results: SqlRow[][] = [];
  // Awaiting inside the loop keeps the order, so a table exists before its indexes are created. A
  // failing statement ends the loop and those after it do not run.
  for (const { sql, values } of statements) results.push(await store.execute(sql, values));
  return results;
}
const rowsOf = async (statements: readonly Statement[]): Promise<SqlRow[]> => (await execute(statements)).flat();

type Handler = (statements: readonly Statement[]) => Promise<unknown>;

/** Runs what a builder describes, by the name of the operation. */
export class CacheMgr {
  readonly handlers: Record<string, Handler> = {
    createTable: async (statements) => ({ results: await execute(statements) }),
    ...Object.fromEntries(
      ['dropTable', 'select', 'insert', 'delete', 'update', 'runSql'].map((name) => [name, rowsOf]),
    ),
  };
}
export const cacheMgr = new CacheMgr();

/** Accepts only builders of its own operation, and handwritten SQL. */
const doing =
  <Result = SqlRow[]>(operation: string, handler = operation) =>
  (builder: Builder, done?: Answer<Result>): void => {
    const run = cacheMgr.handlers[handler];
    const isFit = builder.operation === operation || builder.operation === 'runSql';
    // A builder of another kind becomes a rejected promise instead of an exception, so it takes
    // the same way through settle as a database error.
    const work = isFit && run ? run(builder.build()) : Promise.reject(new Error(`This builder is no "${operation}"`));
    settle(work as Promise<Result>, done);
  };

export const select = doing('select');
export const insert = doing('insert');
export const update = doing('update');
export const del = doing('delete');
export const runSql = doing('runSql');
export const createTable = doing<{ results: SqlRow[][] }>('createTable');
/**
 * There is no handler named "alterTable"; without the second argument the lookup would find
 * nothing and the call would be rejected.
 */
export const alterTable = doing<{ results: SqlRow[][] }>('alterTable', 'createTable');
export const dropTable = doing('dropTable');
