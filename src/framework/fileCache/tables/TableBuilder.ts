/*
 * Turns descriptions of tables, columns and indexes into a list of SQL statements, which build
 * hands out in the order in which they must run. One builder serves one operation, since begin
 * refuses a second. The texts contain names and types but no bound values.
 */
import { sqlName } from '../../core';
import type { Builder, Statement } from './statement';

export interface Column {
  name: string;
  type: 'INTEGER' | 'REAL' | 'TEXT' | 'BLOB' | 'VARCHAR';
  length?: number;
  notNull?: boolean;
  primaryKey?: boolean;
  autoIncrement?: boolean;
}
export interface Index {
  /** Column names, separated by commas. */
  columns: string;
  indexType?: 'UNIQUE';
}

function describe({ name, type, length, notNull, autoIncrement }: Column): string {
  // Only a single-column primary key can auto-increment.
  const key = autoIncrement && ' PRIMARY KEY AUTOINCREMENT';
  // A required VARCHAR of length 40 becomes its name followed by "VARCHAR(40) NOT NULL". The flag
  // primaryKey has no effect here, because create writes that key as a clause of its own.
  return `${sqlName(name)} ${type}${length ? `(${length})` : ''}${key || ''}${notNull ? ' NOT NULL' : ''}`;
}

/** Creates, changes or drops a table and its indexes. */
export class TableBuilder implements Builder {
  operation?: 'createTable' | 'alterTable' | 'dropTable' | 'runSql';
  private readonly statements: Statement[] = [];

  private begin(operation: NonNullable<TableBuilder['operation']>, ...sql: readonly string[]): this {
    if (this.operation) throw new Error(`"${this.operation}" is what this builder does`);
    this.operation = operation;
    this.statements.push(...sql.map((text) => ({ sql: text })));
    return this;
  }

  /**
   * The table comes first and its indexes follow, as an index needs an existing table. All of them
   * carry IF NOT EXISTS, so repeating the same creation leaves an existing table and its rows in
   * place.
   */
  create(table: string, columns: readonly Column[], indexes: readonly Index[] = []): this {
    const keys = columns.filter(({ primaryKey }) => primaryKey);
    if (!keys.length) throw new Error(`"${table}" needs a primary key`);
    const counts = keys.some(({ autoIncrement }) => autoIncrement);
    const parts = columns.map(describe);
    // An auto-incrementing key is already declared within its column, and SQLite rejects a second
    // primary key in the same table.
    if (!counts) parts.push(`PRIMARY KEY (${keys.map(({ name }) => sqlName(name)).join(', ')})`);
    return this.begin(
      'createTable',
      `CREATE TABLE IF NOT EXISTS ${sqlName(table)} (${parts.join(', ')})`,
      ...indexes.map((index) => indexOn(table, index)),
    );
  }
  addColumns(table: string, columns: readonly Column[]): this {
    // SQLite adds one column per ALTER TABLE, hence a statement for each.
    const additions = columns.map((column) => `ALTER TABLE ${sqlName(table)} ADD COLUMN ${describe(column)}`);
    return this.begin('alterTable', ...additions);
  }
  drop(table: string): this {
    return this.begin('dropTable', `DROP TABLE IF EXISTS ${sqlName(table)}`);
  }
  native(sql: string): this {
    return this.begin('runSql', sql);
  }

  build(): Statement[] {
    return this.statements;
  }
}

function indexOn(table: string, { columns, indexType }: Index): string {
  const names = columns.split(',').map((column) => column.trim());
  // UNIQUE applies to a single column only; for "title, year" it is left out and an ordinary index
  // is created, named title_year_index.
  const unique = indexType === 'UNIQUE' && names.length === 1 ? 'UNIQUE ' : '';
  const index = sqlName(`${names.join('_')}_index`);
  return `CREATE ${unique}INDEX IF NOT EXISTS ${index} ON ${sqlName(table)} (${names.map(sqlName).join(', ')})`;
}
