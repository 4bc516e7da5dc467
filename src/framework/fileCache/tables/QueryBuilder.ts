/*
 * Assembles one SQL statement through chained calls, keeping its text and its bound values apart.
 * A call such as select or update starts the statement, and the conditions, the order and the
 * limit are appended as they are called, so the calls must follow the order of SQL clauses. Values
 * appear in the text as question marks and are collected in the same sequence, while table and
 * column names pass through sqlName.
 */
import type { SqlValue } from '../../../host/contract';
import { sqlName } from '../../core';
import type { Builder, Statement } from './statement';

type Row = Readonly<Record<string, SqlValue>>;
type Operation = 'select' | 'insert' | 'update' | 'delete' | 'runSql';

const TESTS = { match: '=', like: 'LIKE', greater: '>', greaterOrEqual: '>=', less: '<', lessOrEqual: '<=', in: 'IN' };
type Test = keyof typeof TESTS;

const marks = (values: readonly SqlValue[]): string => `(${values.map(() => '?').join(', ')})`;
/**
 * Puts the ending after each name, so two columns with " = ?" give two assignments separated by a
 * comma. An empty list throws, which also stops an insert or update with an empty row.
 */
function listOf(columns: readonly string[], end = ''): string {
  if (!columns.length) throw new Error('No column is named');
  return columns.map((column) => sqlName(column) + end).join(', ');
}

/** One query of a table, or one change of its rows. */
export class QueryBuilder implements Builder {
  operation?: Operation;
  private sql = '';
  private readonly values: SqlValue[] = [];
  private isConditional = false;
  private isLimited = false;

  private begin(operation: Operation, sql: string, values: readonly SqlValue[] = []): this {
    // A set operation means that the text has already begun; a second beginning would join two
    // statements into one.
    if (this.operation) throw new Error(`This is already a statement of its own: ${this.sql}`);
    this.operation = operation;
    return this.add(sql, values);
  }
  private add(sql: string, values: readonly SqlValue[] = []): this {
    this.sql += sql;
    this.values.push(...values);
    return this;
  }

  /** Selects all columns unless some are named. */
  select(table: string, columns?: readonly string[]): this {
    return this.begin('select', `SELECT ${columns ? listOf(columns) : '*'} FROM ${sqlName(table)}`);
  }
  insert(table: string, row: Row): this {
    const values = Object.values(row);
    return this.begin(
      'insert',
      `INSERT INTO ${sqlName(table)} (${listOf(Object.keys(row))}) VALUES ${marks(values)}`,
      values,
    );
  }
  update(table: string, row: Row): this {
    // Keys and values of one object come in the same order, so each value meets its own question
    // mark. The values of a later condition follow them, as its text does.
    return this.begin('update', `UPDATE ${sqlName(table)} SET ${listOf(Object.keys(row), ' = ?')}`, Object.values(row));
  }
  delete(table: string): this {
    return this.begin('delete', `DELETE FROM ${sqlName(table)}`);
  }
  native(sql: string, values?: readonly SqlValue[]): this {
    return this.begin('runSql', sql, values);
  }

  /** Only "in" accepts more than one value. */
  where(column: string, test: Test, ...values: readonly SqlValue[]): this {
    if (this.isConditional) throw new Error('Further conditions begin with "and" or "or"');
    this.isConditional = true;
    return this.condition('WHERE', column, test, values);
  }
  and(column: string, test: Test, ...values: readonly SqlValue[]): this {
    return this.condition('AND', column, test, values);
  }
  /**
   * No parentheses are written and AND binds more tightly than OR in SQL: a where, an or and then
   * an and read as "first, or both second and third".
   */
  or(column: string, test: Test, ...values: readonly SqlValue[]): this {
    return this.condition('OR', column, test, values);
  }
  private condition(word: string, column: string, test: Test, values: readonly SqlValue[]): this {
    if (!this.isConditional) throw new Error(`"${word}" needs a "where" before it`);
    // Three values for "in" give "(?, ?, ?)"; the other tests get a single question mark.
    const compared = test === 'in' ? marks(values) : '?';
    return this.add(` ${word} ${sqlName(column)} ${TESTS[test]} ${compared}`, values);
  }

  orderBy(column: string, isDescending = false): this {
    return this.add(` ORDER BY ${sqlName(column)}${isDescending ? ' DESC' : ''}`);
  }
  limit(count: number, offset = 0): this {
    if (this.isLimited) throw new Error('There is a limit already');
    this.isLimited = true;
    return this.add(' LIMIT ? OFFSET ?', [count, offset]);
  }
  /** Page numbers start at 1. */
  page(page: number, size: number): this {
    // Page 2 with size 3 becomes limit 3 and offset 3, which skips the first three rows. As this
    // goes through limit, a statement takes either a page or a limit.
    return this.limit(size, (page - 1) * size);
  }

  build(): Statement[] {
    return [{ sql: this.sql, values: this.values }];
  }
}
