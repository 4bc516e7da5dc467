import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { RedDotMgr } from './RedDotMgr';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test('combines several changes into one event, and updates all sums', () => {
  const dots = new RedDotMgr();
  const total = dots.getAllCountsCtrl(['system', 'chat', 'anonymousChat']);
  const shown: unknown[] = [];
  total.on('count', (count) => shown.push(count));
  dots.setCount('system', 1);
  dots.setCount('chat', 3);
  vi.advanceTimersByTime(499);
  dots.setCount('chat', 5);
  dots.setCount('nothing', 9);
  vi.advanceTimersByTime(500);
  expect(shown).toEqual([1, 6]);
  expect(dots.getCtrl('chat')?.data.count).toBe(5);
  // The last counts of a login must not reach the next one.
  dots.setCount('system', 2);
  dots.clear();
  vi.advanceTimersByTime(500);
  expect([shown.at(-1), dots.getCtrl('system')?.data.count]).toEqual([0, 0]);
});

test('shares a sum whatever the order of its types, with the current values', () => {
  const dots = new RedDotMgr();
  dots.getCtrl('chat')?.setData({ count: 2 });
  dots.getCtrl('system')?.setData({ count: 1 });
  const total = dots.getAllCountsCtrl(['system', 'chat']);
  expect(total.data.count).toBe(3);
  expect(dots.getAllCountsCtrl(['chat', 'system'])).toBe(total);
});
