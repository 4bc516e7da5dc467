import { expect, it } from 'vitest';
import { frontGifts } from '../page/frontGifts';
import { shareLit } from './pictures';

it.each([
  [37, 120, 30.83],
  ['37', '120', 30.83],
  [0, 0, 0],
  [5, undefined, 0],
])('%s of %s lit fills %s percent', (lit, total, percent) => expect(shareLit(lit, total)).toBe(percent));

it('shows received gifts first, then rare ones, five in all', () => {
  const gift = (id: number, count: number, giftGroup: number | string = 1) => ({ id, count, giftGroup });
  const lit = [gift(1, 2), gift(2, 1, '1'), gift(3, 4, 2)];
  const rare = [gift(1, 2), gift(4, 0), gift(5, 0, 2), gift(6, 0), gift(7, 0), gift(8, 0)];
  expect(frontGifts(lit, rare).map(({ id }) => id)).toEqual([1, 2, 4, 6, 7]);
});
