/*
 * Checks the plain arithmetic behind the stage, without gestures or rendering. Positions count
 * from the centre of the screen, and a negative away leads towards the next page.
 */
import { describe, expect, it } from 'vitest';
import { initialPlace, nearestPlace, nextPage, type PicturePlace, share, zoomed } from './geometry';

const SCREEN = { width: 400, height: 800 };
const WIDE = { width: 400, height: 300 };
const TALL = { width: 400, height: 2000 };

it('keeps the same point of the picture under the fingers', () => {
  const before: PicturePlace = { scale: 1.5, x: 20, y: -40 };
  const [from, to] = [
    { x: 90, y: 60 },
    { x: 50, y: 75 },
  ];
  const after = zoomed(before, 3, from, to);
  // Converts a screen point into unscaled picture coordinates. Horizontally that is (90 - 20) /
  // 1.5 = 46.67 before; the zoom doubles the scale and moves x to 50 - 70 * 2 = -90, and (50 + 90)
  // / 3 is 46.67 again.
  const underFinger = ({ scale, x, y }: PicturePlace, at: { x: number; y: number }) => [
    (at.x - x) / scale,
    (at.y - y) / scale,
  ];
  const [was, is] = [underFinger(before, from), underFinger(after, to)];
  expect(is[0]).toBeCloseTo(was[0] ?? 0);
  expect(is[1]).toBeCloseTo(was[1] ?? 0);
});

// At scale 2 WIDE measures 800 by 600, so x may reach 200 while y stays 0. TALL may move by (2000
// - 800) / 2 = 600.
it.each([
  ['too small', { scale: 0.7, x: 30, y: 30 }, WIDE, { scale: 1, x: 0, y: 0 }],
  ['beyond its left edge', { scale: 2, x: 500, y: 0 }, WIDE, { scale: 2, x: 200, y: 0 }],
  ['lower than the screen even when zoomed', { scale: 2, x: 0, y: 90 }, WIDE, { scale: 2, x: 0, y: 0 }],
  ['long and below its end', { scale: 1, x: 0, y: -900 }, TALL, { scale: 1, x: 0, y: -600 }],
])('a picture that is %s moves back', (_, place, picture, rest) =>
  expect(nearestPlace(place, picture, SCREEN)).toEqual(rest),
);

it('shows the top of a long picture first', () => expect(initialPlace(TALL, SCREEN).y).toBe(600));

describe('a horizontal swipe', () => {
  // The numbers are distance, x, most and away. In the second case 90 + 30 exceeds 100, so 20 goes
  // to the pages. The last one needs closeTo because clamping gives -0, which toEqual
  // distinguishes from 0.
  it.each([
    ['moves the picture', 30, 0, 100, 0, { x: 30, away: 0 }],
    ['turns the page with what the picture leaves', 30, 90, 100, 0, { x: 100, away: 20 }],
    ['brings the page back before the picture moves', -30, 100, 100, 20, { x: 90, away: 0 }],
    ['has only the page to move when all of the picture shows', -30, 0, 0, 0, { x: expect.closeTo(0), away: -30 }],
  ])('%s', (_, distance, x, most, away, result) => expect(share(distance, x, most, away)).toEqual(result));
});

// A turn needs more than 200 points, or more than 500 points per second in the direction of away.
it.each([
  ['a short fling', -30, -900, 2],
  ['a long slow way', -220, 0, 2],
  ['a short slow way', -100, -100, 1],
  ['a way that was taken back', -220 + 150, 900, 1],
  ['a fling to the other side', 30, 900, 0],
])('%s ends on the right page', (_, away, speed, page) => expect(nextPage(1, 3, away, speed, 400)).toBe(page));
it('stops at the last page', () => expect(nextPage(2, 3, -300, -900, 400)).toBe(2));
