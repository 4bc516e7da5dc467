import { expect, it } from 'vitest';
import { DAY_MS, HOUR_MS } from '../../../data/durations';
import { fillG } from '../../../framework/testing';
import { expiryOf } from './expiry';
import type { Item } from './Giving';

it.each([
  [0.5 * HOUR_MS, 'soon'],
  [20 * HOUR_MS, 'soon'],
  // The bag on its own page says the same.
  [23.5 * HOUR_MS, 'in 1'],
  [2.5 * DAY_MS, 'in 2'],
])('says when a thing in the bag expires that has %i ms left: %s', (left, text) => {
  fillG({ LANG: { gift_maturity_comingsoon: 'soon', gift_maturity_comingsoon_inday: 'in ${num}' } });
  expect(expiryOf({ data: { endTime: Date.now() + left } } as unknown as Item).text).toBe(text);
});
