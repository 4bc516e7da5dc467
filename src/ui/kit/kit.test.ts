import { expect, it } from 'vitest';
import { bubblePlace } from '../panels/bubblePlace';
import { badgeText } from './badgeText';
import { popoverPlace } from './popoverPlace';
import { wheelRow } from './wheelRow';

it.each([
  [100, '99+'],
  [99, '99'],
  [0, undefined],
  [-3, undefined],
  [Number.NaN, undefined],
  ['new', 'new'],
  ['', ''],
  [undefined, undefined],
])('a badge for %o says %o', (text, said) => {
  expect(badgeText(text)).toBe(said);
});

it('opens a popover where there is enough space', () => {
  const place = (x: number, y: number) =>
    popoverPlace({ x, y }, { width: 200, height: 90 }, { width: 375, height: 667 });
  expect(place(125, 50)).toEqual({ opensUp: false, arrow: { left: 125, top: 60 }, panel: { left: 115, top: 75 } });
  expect(place(225, 50).panel.left).toBe(35);
  expect(place(125, 600)).toMatchObject({ opensUp: true, panel: { top: 485 } });
});

it.each([
  [-30, 0],
  [21, 0],
  [22, 1],
  [9999, 4],
])('a wheel of five rows at %i points stands on row %i', (offset, row) => {
  expect(wheelRow(offset, 44, 5)).toBe(row);
});

it.each([
  ['straight above the touch', 200, 200, { left: 100, pointerLeft: 192 }],
  ['from the edge, where the touch is near it', 60, 200, { left: 2, pointerLeft: 94 }],
  ['ending at the touch, where the room ends', 330, 200, { left: 130, pointerLeft: 298 }],
  ['from the edge, where it is too wide for either side', 180, 240, { left: 2, pointerLeft: 148 }],
])('draws a bubble %s', (_case, x, width, place) => {
  const bubble = { width, height: 35, corner: 0.5, top: 30 };
  expect(bubblePlace({ x, y: 300 }, bubble, 410, (units) => units / 2)).toMatchObject({ ...place, pointerTop: 270 });
});
