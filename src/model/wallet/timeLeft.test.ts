import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HOUR_MS } from '../../data/durations';
import { fillG } from '../../framework/testing';
import { timeLeft } from './timeLeft';

beforeEach(() => {
  vi.useFakeTimers({ now: 1e12 });
  fillG({
    LANG: {
      forever: 'always',
      gift_maturity_comingsoon: 'soon',
      gift_maturity_comingsoon_inhour: '${num} hours',
      gift_maturity_part_comingsoon_inday: 'some in ${num} days',
    },
  });
});
afterEach(() => void vi.useRealTimers());

it.each([
  [undefined, 1, false, 'always', false],
  [0.5, 1, false, 'soon', true],
  [0.5, 1, true, '1 hours', true],
  [5.5 * 24, 3, true, 'some in 5 days', false],
])('describes an item that expires in %s hours (%i pieces): %s', (hours, count, inHours, text, isSoon) => {
  const item = { endTime: hours && Date.now() + hours * HOUR_MS, count };
  expect(timeLeft(item, inHours)).toEqual({ text, isSoon });
});
