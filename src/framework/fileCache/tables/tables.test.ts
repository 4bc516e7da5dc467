/*
 * Exercises the builders together with the functions that run them, on a table created through the
 * installed host. The setup creates the table, adds a column and inserts four rows, one after the
 * other. The first test then reads and changes these rows step by step, so its later expectations
 * depend on its earlier changes. The second checks that mistakes are refused.
 */
import { beforeAll, expect, it } from 'vitest';
import type { SqlRow } from '../../../host/contract';
import { installHost } from '../../im/testing';
import * as CACHE from '..';

type Run<Result> = (done: (error: unknown, result?: Result) => void) => void;
/**
 * Turns the callback style into a promise, so that a test can await a result or expect a
 * rejection.
 */
const outcome = <Result>(run: Run<Result>) =>
  new Promise<Result | undefined>((resolve, reject) =>
    run((error, result) => (error ? reject(error) : resolve(result))),
  );
const query = () => new CACHE.QueryBuilder();

beforeAll(async () => {
  await installHost();
  const columns = [
    { name: 'id', type: 'INTEGER', primaryKey: true, autoIncrement: true },
    { name: 'title', type: 'VARCHAR', length: 40, notNull: true },
  ] as const;
  const songs = new CACHE.TableBuilder().create('songs', columns, [{ columns: 'title', indexType: 'UNIQUE' }]);
  await outcome((done) => CACHE.createTable(songs, done));
  const year = new CACHE.TableBuilder().addColumns('songs', [{ name: 'year', type: 'INTEGER' }]);
  await outcome((done) => CACHE.alterTable(year, done));
  // The second title would end the statement if it were pasted into the SQL text; as a bound value
  // it is plain content. Inserting in sequence gives the rows the ids 1 to 4.
  for (const [title, born] of [
    ['Dawn', 1999],
    ["'); DROP TABLE songs --", 2004],
    ['Dusk', 2011],
    ['Noon', 2020],
  ] as const)
    await outcome((done) => CACHE.insert(query().insert('songs', { title, year: born }), done));
});

it('finds, changes and removes rows with any content', async () => {
  const titles = async (builder: CACHE.QueryBuilder) =>
    (await outcome<SqlRow[]>((done) => CACHE.select(builder, done)))?.map(({ title }) => title);
  const songs = () => query().select('songs', ['title']);
  expect(await titles(songs().where('title', 'like', 'D%').or('year', 'greaterOrEqual', 2020))).toEqual([
    'Dawn',
    'Dusk',
    'Noon',
  ]);
  // Ids 1 to 3 are the years 1999, 2004 and 2011; the second condition excludes 2011, and
  // descending order puts 2004 first.
  expect(await titles(songs().where('id', 'in', 1, 2, 3).and('year', 'less', 2011).orderBy('year', true))).toEqual([
    "'); DROP TABLE songs --",
    'Dawn',
  ]);
  // Page 2 of size 3 skips 1999, 2004 and 2011, which leaves the row of 2020.
  expect(await titles(songs().orderBy('year').page(2, 3))).toEqual(['Noon']);
  // Without a year, this row survives the following deletion, because a comparison with NULL is
  // not true in SQL. The rows of 2004 and 2020 go.
  await outcome((done) => CACHE.update(query().update('songs', { year: null }).where('title', 'match', 'Dusk'), done));
  await outcome((done) => CACHE.del(query().delete('songs').where('year', 'greater', 2000), done));
  expect(await titles(songs())).toEqual(['Dawn', 'Dusk']);
  // The title exists already, so the unique index refuses the row.
  await expect(outcome((done) => CACHE.insert(query().insert('songs', { title: 'Dawn' }), done))).rejects.toThrow();
});

it('refuses invalid statements and names', async () => {
  const mistakes = [
    () => query().select('songs').delete('songs'),
    () => query().select(''),
    () => query().update('songs', {}),
    () => query().select('songs').and('id', 'match', 1),
    () => query().select('songs').limit(1).page(1, 1),
    () => query().select('songs; DROP TABLE songs'),
    () => new CACHE.TableBuilder().create('bare', [{ name: 'id', type: 'INTEGER' }]),
  ];
  // Each of these throws while the statement is being built, before a database function is
  // involved.
  for (const mistake of mistakes) expect(mistake).toThrow();
  // The builder is valid in itself; it is select that refuses it, with an error that names the
  // expected operation.
  await expect(outcome((done) => CACHE.select(query().delete('songs'), done))).rejects.toThrow('select');
});
