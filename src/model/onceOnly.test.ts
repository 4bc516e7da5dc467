import { afterEach, expect, it, vi } from 'vitest';
import { MINUTE_MS } from '../data/durations';
import { onceIdOf } from './onceOnly';

afterEach(() => vi.useRealTimers());

it('repeats an unanswered request with the same id, but uses a new id after a longer time', () => {
  vi.useFakeTimers();
  const rose = { itemId: 7, target: [2] };
  const { onceId, failed } = onceIdOf(rose);
  failed();
  vi.advanceTimersByTime(MINUTE_MS);
  const again = onceIdOf(rose);
  again.failed();
  vi.advanceTimersByTime(10 * MINUTE_MS);
  const later = onceIdOf(rose);
  expect([again.onceId === onceId, later.onceId === onceId]).toEqual([true, false]);
});

it('whoever repeats a request on its way means the same one, and a new one after the answer, though the first fails late', () => {
  const kiss = { itemId: 8, target: [2] };
  const first = onceIdOf(kiss);
  const again = onceIdOf(kiss);
  again.answered();
  first.failed();
  const next = onceIdOf(kiss);
  next.answered();
  const ids = [first, again, next, onceIdOf(kiss)].map(({ onceId }) => onceId);
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 2, 3]);
});
