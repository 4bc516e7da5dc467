import { ke } from '../../../framework';
import type { SqlRow, SqlValue } from '../../../host/contract';

const PAGE = 20;
/** Databases of older versions lack the column; in newer ones this statement fails. */
const HEAD_FRAME = "ALTER TABLE user_msg ADD COLUMN headFrame VARCHAR DEFAULT '' NOT NULL";

export type OnDone = (ok: boolean, result?: unknown) => void;
/** Supports both styles: calls the callback and returns the promise. */
export function told<Result>(work: Promise<Result>, done?: OnDone): Promise<Result> {
  work.then(
    (result) => done?.(true, result),
    (error: unknown) => done?.(false, error),
  );
  return work;
}

const settings = (columns: object): string =>
  Object.keys(columns)
    .map((column) => `${ke.sqlName(column)} = ?`)
    .join(', ');

const file = new ke.DatabaseFile('kesu.db', (database) => database.execute(HEAD_FRAME).catch(() => {}));
export const run = <Row = SqlRow>(sql: string, values?: readonly SqlValue[]): Promise<Row[]> => file.run(sql, values);

type Pair = [one: string, value: SqlValue, other?: string, otherValue?: SqlValue];
/** A condition on one column, or on two. */
function where(...[one, value, other, otherValue = null]: Pair): [sql: string, values: SqlValue[]] {
  if (!other) return [`WHERE ${ke.sqlName(one)} = ?`, [value]];
  return [`WHERE ${ke.sqlName(one)} = ? AND ${ke.sqlName(other)} = ?`, [value, otherValue]];
}
const between = (one: string, other: string): string =>
  `WHERE (${ke.sqlName(one)} = ?1 AND ${ke.sqlName(other)} = ?2) OR (${ke.sqlName(one)} = ?2 AND ${ke.sqlName(other)} = ?1)`;

/** SQL statements for the old message database. */
export const statements = {
  initDB: (): void => void file.open().catch(() => {}),
  closeDB: (): Promise<void> => file.close(),
  createTable: (statement: string, done?: OnDone) => told(run(statement), done),
  dropTable: (table: string, done?: OnDone) => told(run(`DROP TABLE ${ke.sqlName(table)}`), done),
  runCustomSQL: (statement: string, values: readonly SqlValue[], done?: OnDone) => told(run(statement, values), done),

  insertDataToTable(table: string, record: Readonly<Record<string, SqlValue>>, done?: OnDone) {
    const columns = Object.keys(record);
    const places = columns.map(() => '?');
    const sql = `INSERT OR REPLACE INTO ${ke.sqlName(table)} (${columns.map(ke.sqlName)}) VALUES (${places})`;
    return told(run(sql, Object.values(record)), done);
  },
  deleteDataFromTable(table: string, ...[one, value, other, otherValue, done]: [...Pair, OnDone?]) {
    const [rows, values] = where(one, value, other, otherValue);
    return told(run(`DELETE FROM ${ke.sqlName(table)} ${rows}`, values), done);
  },
  update: (table: string, column: string, value: SqlValue, peer: string, done?: OnDone) =>
    told(run(`UPDATE ${ke.sqlName(table)} SET ${ke.sqlName(column)} = ? WHERE messageSender = ?`, [value, peer]), done),
  updateMap(table: string, columns: Readonly<Record<string, SqlValue>>, sender: string, own: string, done?: OnDone) {
    const sql = `UPDATE ${ke.sqlName(table)} SET ${settings(columns)} WHERE messageSender = ? AND messageRecipient = ?`;
    return told(run(sql, [...Object.values(columns), sender, own]), done);
  },

  selectDataFromTable: (table: string, done?: OnDone) => told(run(`SELECT * FROM ${ke.sqlName(table)}`), done),
  getMsgInfoFromTable(table: string, ...[one, value, other, otherValue, done, all]: [...Pair, OnDone?, boolean?]) {
    const [rows, values] = where(one, value, other, otherValue);
    const found = run(`SELECT * FROM ${ke.sqlName(table)} ${rows}`, values);
    return told<unknown>(all ? found : found.then(([first]) => first), done);
  },
  getAllMsgInfoFromTable(table: string, column: string, value: SqlValue, done?: OnDone) {
    return told(run(`SELECT * FROM ${ke.sqlName(table)} WHERE ${ke.sqlName(column)} = ?`, [value]), done);
  },
  getAllMyMsgInfoFromTable(table: string, one: string, other: string, value: SqlValue, done?: OnDone) {
    return told(
      run(`SELECT * FROM ${ke.sqlName(table)} WHERE ${ke.sqlName(one)} = ?1 OR ${ke.sqlName(other)} = ?1`, [value]),
      done,
    );
  },
  getAllMsgInfoFromTableByPaging(
    ...[table, one, other, a, b, offset, done]: [string, string, string, string, string, number, OnDone?]
  ) {
    const order = `ORDER BY timestamp DESC LIMIT ${PAGE} OFFSET ?3`;
    return told(run(`SELECT * FROM ${ke.sqlName(table)} ${between(one, other)} ${order}`, [a, b, offset]), done);
  },
  getAllMsgInfoFromTableCount(...[table, one, other, a, b, done]: [string, string, string, string, string, OnDone?]) {
    return told(run(`SELECT * FROM ${ke.sqlName(table)} ${between(one, other)}`, [a, b]), done);
  },
};
