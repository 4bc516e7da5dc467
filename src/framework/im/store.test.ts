import { beforeAll, expect, it } from 'vitest';
import type { Condition, Row } from './DbAdapter';
import { DbOper } from './DbOper';
import { SqliteAdapter } from './SqliteAdapter';
import { installHost } from './testing';

const TABLE = 'notes';
const ROWS: Row[] = [
  { id: 'a', roomId: 'x', idx: 1, cms: 50 },
  { id: 'b', roomId: 'x', idx: null, cms: 40 },
  { id: 'c', roomId: 'y', idx: 0, cms: 30 },
  { id: 'd', roomId: 'y', idx: 7, cms: 20 },
  { id: "e'; DROP TABLE notes", roomId: 'x', idx: 9, cms: 10 },
];
const store = new SqliteAdapter();

beforeAll(async () => {
  await installHost();
  await store.create(TABLE, { id: 'VARCHAR PRIMARY KEY', roomId: 'VARCHAR', idx: 'INTEGER', cms: 'INTEGER' });
  for (const row of ROWS) await store.insert(TABLE, row);
});

it.each<[Condition, string]>([
  [{}, 'abcde'],
  [{ idx: null }, 'b'],
  [{ roomId: 'x', idx: '9' }, 'e'],
  [{ idx: { $gte: 0, $lt: 9 } }, 'acd'],
  [{ idx: { $or: [null, 0, { $gt: 8 }] } }, 'bce'],
  [{ idx: { $or: [] }, roomId: 'y' }, 'cd'],
  [{ idx: { $in: [1, '7'] } }, 'ad'],
  [{ idx: { $in: [] } }, ''],
  [{ idx: { $nin: [1, 7] } }, 'bce'],
  [{ idx: { $and: [{ $gt: 0 }, { $lte: 7 }] } }, 'ad'],
  [{ $and: [{ roomId: 'x' }, { cms: { $gt: 10 } }] }, 'ab'],
  [{ id: "e'; DROP TABLE notes" }, 'e'],
])('finds the same in the file as in memory: %j', async (condition, ids) => {
  const rows = await store.find(TABLE, condition);
  const initials = (found: readonly Row[]) =>
    found
      .map(({ id }) => String(id)[0])
      .sort()
      .join('');
  expect([initials(rows), initials(ROWS.filter((row) => store.checkCnd(row, condition)))]).toEqual([ids, ids]);
});

it('sorts and limits the results, and refuses invalid names', async () => {
  const newest = { orderBy: [{ name: 'cms', type: 'desc' }], limit: 2 } as const;
  expect((await store.find(TABLE, { idx: { $gte: 0 } }, newest)).map(({ id }) => id)).toEqual(['a', 'c']);
  expect(await store.find(TABLE, {}, { limit: 0 })).toEqual([]);
  await expect(store.find(TABLE, { 'idx" OR 1 --': 1 })).rejects.toThrow('no name');
});

it('finds the latest message, also when the clock of the phone that wrote an earlier one is ahead', async () => {
  const own = new DbOper();
  own.mgr = { userId: 'a' };
  await own.saveMsg({ id: '1:b,a:early', roomId: '1:a,b', idx: 1, cms: 90 }, true);
  await own.saveMsg({ id: '1:a,b:late', roomId: '1:a,b', idx: 2, cms: 50 }, true);
  expect((await own.findLastMsg('1:a,b'))?.idx).toBe(2);
});

it("deletes one user's messages only", async () => {
  for (const table of ['im_a_msg_1', 'im_a_msg_7', 'im_ab_msg_1']) await store.create(table, { id: 'VARCHAR' });
  await store.dropAll('im_a_msg_');
  expect(await Promise.all(['im_a_msg_1', 'im_a_msg_7', 'im_ab_msg_1'].map((table) => store.exists(table)))).toEqual([
    false,
    false,
    true,
  ]);
});

it('deletes all messages when another community has begun', async () => {
  const own = new DbOper();
  own.mgr = { userId: 'a' };
  const table = 'im_c_msg_1';
  await store.create(table, { id: 'VARCHAR' });
  expect([await own.moveTo('first'), await store.exists(table)]).toEqual([false, true]);
  expect([await own.moveTo('second'), await store.exists(table), await own.moveTo('second')]).toEqual([
    true,
    false,
    false,
  ]);
});
