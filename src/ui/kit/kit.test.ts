import { expect, it } from 'vitest';
import { badgeText } from './badge';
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

it('opens a popover where there is room for it', () => {
  expect(popoverPlace({ x: 125, y: 50 }, 200, 375)).toEqual({
    arrow: { left: 125, top: 60 },
    panel: { left: 115, top: 75 },
  });
  expect(popoverPlace({ x: 225, y: 50 }, 200, 375).panel.left).toBe(35);
});

it.each([
  [-30, 0],
  [21, 0],
  [22, 1],
  [9999, 4],
])('a wheel of five rows at %i points stands on row %i', (offset, row) => {
  expect(wheelRow(offset, 44, 5)).toBe(row);
});
