import { expect, it } from 'vitest';
import { moved, placeUnder } from './order';

it('moves an entry and keeps the order of the others', () => {
  const list = ['a', 'b', 'c', 'd'];
  expect([moved(list, 0, 2), moved(list, 3, 0), moved(list, 1, 1)].map((order) => order.join(''))).toEqual([
    'bcad',
    'dabc',
    'abcd',
  ]);
});

it.each([
  ['to the right neighbour', 0, 60, 0, 1],
  ['a row down', 1, 0, 110, 5],
  ['beyond the edges', 0, -500, -500, 0],
  ['beyond the last', 4, 900, 900, 6],
  ['hardly at all', 2, 30, -30, 2],
])('finds the place under a cell that was dragged %s', (_how, from, dx, dy, place) =>
  expect(placeUnder(from, dx, dy, { columns: 4, width: 100, height: 100, count: 7 })).toBe(place),
);
