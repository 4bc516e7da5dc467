import type { SqlValue } from '../../host/contract';
import { Class } from '../core';
import { type Answered, both } from './answer';

export type Plain = SqlValue | boolean;
/** Rules for a column's value; a plain value instead of rules means equality. */
interface Rules {
  $gt?: Plain;
  $gte?: Plain;
  $lt?: Plain;
  $lte?: Plain;
  $in?: readonly Plain[];
  $nin?: readonly Plain[];
  $or?: readonly Test[];
  $and?: readonly Test[];
}
export type Test = Plain | undefined | Rules;
/** Tests by column, all of which must hold; `$and` lists further conditions. */
export type Condition = { readonly $and?: readonly Condition[] } | { readonly [column: string]: Test };
export interface QueryOptions {
  limit?: number;
  /** Only the first entry is used. */
  orderBy?: readonly { name: string; type?: 'asc' | 'desc' }[];
}
export type Row = Record<string, SqlValue>;
export type Columns = Readonly<Record<string, string>>;

export const isRules = (test: Test): test is Rules =>
  typeof test === 'object' && test !== null && !(test instanceof Uint8Array);

const isNone = (value: unknown): value is null | undefined => value === null || value === undefined;
/** A number equals its text, as in the database. */
const isEqual = (a: Test, b: Test): boolean =>
  isNone(a) || isNone(b) ? isNone(a) && isNone(b) : String(a) === String(b);
const holds: { [Rule in keyof Required<Rules>]: (value: Test, given: never) => boolean } = {
  $gt: (value, given: Plain) => !isNone(value) && value > (given ?? 0),
  $gte: (value, given: Plain) => !isNone(value) && value >= (given ?? 0),
  $lt: (value, given: Plain) => !isNone(value) && value < (given ?? 0),
  $lte: (value, given: Plain) => !isNone(value) && value <= (given ?? 0),
  $in: (value, given: readonly Plain[]) => given.some((each) => isEqual(value, each)),
  $nin: (value, given: readonly Plain[]) => !given.some((each) => isEqual(value, each)),
  $or: (value, given: readonly Test[]) => !given.length || given.some((test) => passes(value, test)),
  $and: (value, given: readonly Test[]) => given.every((test) => passes(value, test)),
};
function passes(value: Test, test: Test): boolean {
  if (!isRules(test)) return isEqual(value, test);
  return Object.entries(test).every(([rule, given]) => holds[rule as keyof Rules](value, given as never));
}

/** A database of tables, in which messages are stored. */
export abstract class DbAdapter extends Class {
  static override __className = 'ke.IM.DbAdapter';

  exists(table: string, done?: Answered<boolean>): Promise<boolean> {
    return both(this._exists(table), done);
  }
  /** Creates a table if it doesn't exist; `columns` maps names to types. */
  create(table: string, columns: Columns, done?: Answered<void>): Promise<void> {
    return both(this._create(table, columns), done);
  }
  find(table: string, condition: Condition, options: QueryOptions = {}, done?: Answered<Row[]>): Promise<Row[]> {
    return both(this._find(table, condition, options), done);
  }
  /** Inserts a row, or updates the row with the same id. */
  insert(table: string, row: Row, done?: Answered<void>): Promise<void> {
    return both(this._insert(table, row), done);
  }
  /** Updates the row with the condition's id. */
  update(table: string, condition: { id: SqlValue }, row: Row, done?: Answered<void>): Promise<void> {
    return both(this._update(table, condition, row), done);
  }
  /** Deletes a whole conversation, or the row with that id. */
  del(table: string, condition: { roomId: SqlValue } | { id: SqlValue }, done?: Answered<void>): Promise<void> {
    return both(this._del(table, condition), done);
  }
  /** Deletes all tables whose names begin with this. */
  dropAll(start: string, done?: Answered<void>): Promise<void> {
    return both(this._dropAll(start), done);
  }
  /** Whether a row in memory meets a condition. */
  checkCnd(row: Readonly<Row>, condition: Condition = {}): boolean {
    const { $and = [], ...tests } = condition as { $and?: readonly Condition[] };
    const columns = Object.entries(tests as Record<string, Test>);
    if ((columns.length || $and.length) && !Object.keys(row).length) return false;
    return columns.every(([name, test]) => passes(row[name], test)) && $and.every((more) => this.checkCnd(row, more));
  }

  protected abstract _exists(table: string): Promise<boolean>;
  protected abstract _create(table: string, columns: Columns): Promise<void>;
  protected abstract _findOne(table: string, condition: Condition, options: QueryOptions): Promise<Row | undefined>;
  protected abstract _find(table: string, condition: Condition, options: QueryOptions): Promise<Row[]>;
  protected abstract _insert(table: string, row: Row): Promise<void>;
  protected abstract _update(table: string, condition: { id: SqlValue }, row: Row): Promise<void>;
  protected abstract _del(table: string, condition: { roomId?: SqlValue; id?: SqlValue }): Promise<void>;
  protected abstract _dropAll(start: string): Promise<void>;

  // For code outside this repository

  findOne(table: string, condition: Condition, options: QueryOptions = {}, done?: Answered<Row | undefined>) {
    return both(this._findOne(table, condition, options), done);
  }
}
