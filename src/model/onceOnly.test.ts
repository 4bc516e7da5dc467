import { afterEach, expect, it, vi } from 'vitest';
import { MINUTE_MS } from '../data/durations';
import { onceIdOf } from './onceOnly';

afterEach(() => vi.useRealTimers());

it('repeats an unanswered request with the same id, but uses a new id after a longer time', () => {
  vi.useFakeTimers();
  const rose = { itemId: 7, target: [2] };
  const { onceId, keep } = onceIdOf(rose);
  keep();
  vi.advanceTimersByTime(MINUTE_MS);
  const again = onceIdOf(rose);
  again.keep();
  vi.advanceTimersByTime(10 * MINUTE_MS);
  const later = onceIdOf(rose);
  expect([again.onceId === onceId, later.onceId === onceId]).toEqual([true, false]);
});
