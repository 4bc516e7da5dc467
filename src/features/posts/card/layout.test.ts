import { expect, it } from 'vitest';
import { gridOf, singleSize } from './layout';

const pictures = (count: number) => Array.from({ length: count }, (_, index) => `${index}.jpg`);

it.each([
  [0, false, 0, 3],
  [1, false, 1, 1],
  [4, false, 4, 2],
  [5, false, 5, 3],
  [10, false, 0, 0],
  [3, true, 3, 3],
  [10, true, 3, 3],
])('lays %i pictures out (long post: %s)', (count, isLong, shown, columns) => {
  const grid = gridOf(pictures(count), isLong);
  expect([grid.cells.length, grid.columns]).toEqual([shown, columns]);
});

it('says on the third picture of a long post how many follow', () => {
  expect(gridOf(pictures(10), true).cells[2]).toEqual({ path: '2.jpg', index: 2, more: 7 });
});

it.each([
  [1080, 720, 360, 270],
  [720, 1080, 270, 360],
  [500, 500, 360, 360],
])('gives a picture of %i x %i its direction', (width, height, ...size) => {
  expect(Object.values(singleSize({ width, height }))).toEqual(size);
});
