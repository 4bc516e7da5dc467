import { expect, it } from 'vitest';
import { createScrollTracker } from './scrollTracker';

it.each([
  ['down the list', [0, 30, 80, 200], true],
  ['a little back on the way down', [0, 80, 200, 190, 186], true],
  ['back up', [0, 80, 200, 190, 180], false],
  ['down again', [0, 80, 200, 100, 95, 125], true],
  ['at the top', [0, 80, 200, 30], false],
  ['pulled over the top, for newer posts', [0, -60, -20, 0], false],
])('detects the scrolling direction: %s', (_way, offsets, readsOn) => {
  const follow = createScrollTracker();
  expect(offsets.map((offset) => follow(offset)).at(-1)).toBe(readsOn);
});

it('does not take a list for scrolled that the app has moved', () => {
  const follow = createScrollTracker();
  expect([follow(280, true), follow(275), follow(300)]).toEqual([false, false, true]);
});
