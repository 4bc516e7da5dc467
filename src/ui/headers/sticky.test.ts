/*
 * Drives `StickyScroll` with recording callbacks in place of real lists and a header. `scroll`
 * plays a list's report, `align` then moves the others, and later steps build on the positions
 * that earlier ones left.
 */
import { expect, it } from 'vitest';
import { StickyScroll } from './sticky';

it('scrolls all pages with their common header, and keeps the position of each', () => {
  const shown: number[] = [];
  const sticky = new StickyScroll(100, 150, (gone) => void shown.push(gone));
  const moved: [number, number][] = [];
  for (const page of [0, 1, 2]) sticky.join(page, (offset) => void moved.push([page, offset]));
  sticky.scroll(0, 60);
  sticky.align(0);
  expect(moved.splice(0)).toEqual([
    [1, 60],
    [2, 60],
  ]);
  // The header collapses by 100 at most, so the others go to 100, not 900.
  sticky.scroll(0, 900);
  sticky.align(0);
  expect(moved.splice(0)).toEqual([
    [1, 100],
    [2, 100],
  ]);
  // List 0 is still at 900 and list 2 at 100, both past the collapsed header, so neither moves.
  sticky.front = 1;
  sticky.scroll(1, 300);
  sticky.align(1);
  expect(moved.splice(0)).toEqual([]);
  // The header is partly open again, so even list 0 has to come back from 900.
  sticky.scroll(1, 30);
  sticky.align(1);
  expect(moved).toEqual([
    [0, 30],
    [2, 30],
  ]);
  expect(shown).toEqual([60, 100, 100, 30]);
});

it('comes to rest on iPhones, which report late, and like a scroll of the user, where a list was aligned', () => {
  const reports: (() => void)[] = [];
  const sticky = new StickyScroll(500, 600, () => {});
  const pages = [0, 1, 2];
  for (const page of pages)
    sticky.join(page, (offset) => {
      reports.push(() => {
        sticky.scroll(page, offset);
        sticky.align(page);
      });
    });
  for (const offset of [300, 400, 450]) sticky.moveTo(0, offset);
  // Nine reports arrive: three of page 0, each causing one from both other pages. The cap ends the
  // loop should reports keep causing new ones.
  for (let count = 0; count < 100; count++) reports.shift()?.();
  expect(reports).toHaveLength(0);
  expect([sticky.gone, ...pages.map((page) => sticky.placeOf(page))]).toEqual([450, 450, 450, 450]);
});

it('takes only reports of where it was aligned for its own, not the steps of a slow finger or the end of a fling', () => {
  const sticky = new StickyScroll(100, 150, () => {});
  for (const page of [0, 1]) sticky.join(page, () => {});
  expect([200, 200.5, 201, 201].map((offset) => sticky.scroll(0, offset))).toEqual([false, false, false, false]);
  sticky.align(0);
  sticky.front = 1;
  // 100.3 is less than a pixel from the aligned 100; 102 isn't, and clears the mark for what
  // follows.
  expect([100, 100.3, 102, 102.5].map((offset) => sticky.scroll(1, offset))).toEqual([true, true, false, false]);
});

it('reloads the visible list when its header is pulled far enough from the top', () => {
  const sticky = new StickyScroll(100, 150, () => {});
  let reloads = 0;
  sticky.join(
    0,
    () => {},
    () => void reloads++,
  );
  // The first three fail: the list isn't at its top, 30 is no more than `PULL`, and the pull goes
  // upwards.
  for (const [start, by] of [
    [40, 200],
    [0, 30],
    [0, -200],
    [0, 200],
  ] as const)
    sticky.endPull(0, start, by);
  expect(reloads).toBe(1);
});
