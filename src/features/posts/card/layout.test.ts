import { expect, it } from 'vitest';
import { gridOf, singleSize } from './layout';

const pictures = (count: number) => Array.from({ length: count }, (_, index) => `${index}.jpg`);

it.each([
  [0, false, 0, 3],
  [1, false, 1, 1],
  [2, false, 2, 2],
  [4, false, 4, 2],
  [5, false, 5, 3],
  [12, false, 9, 3],
  [3, true, 3, 3],
  [10, true, 3, 3],
])('arranges %i pictures (long post: %s)', (count, isLong, shown, columns) => {
  const grid = gridOf(pictures(count), isLong);
  expect([grid.cells.length, grid.columns]).toEqual([shown, columns]);
});

it('shows the number of hidden pictures on the last visible one', () => {
  expect(gridOf(pictures(10), true).cells[2]).toEqual({ path: '2.jpg', index: 2, more: 7 });
  expect(gridOf(pictures(12), false).cells.map(({ more }) => more)).toEqual([...Array(8).fill(undefined), 3]);
});

it.each([
  ['wide', 1080, 720, 1],
  ['tall', 720, 1080, -1],
  ['even', 500, 500, 0],
])('shows a %s picture as such', (_shape, width, height, direction) => {
  const shown = singleSize({ width, height });
  expect(Math.sign(shown.width - shown.height)).toBe(direction);
});
