import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clearTimeout, runDue, setInterval, setTimeout } from './clock';

beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] }));
afterEach(() => void vi.useRealTimers());

it('runs what is due when an event comes, each time once', () => {
  const now = vi.spyOn(performance, 'now').mockReturnValue(0);
  const ran: string[] = [];
  const later = setTimeout(() => ran.push('cancelled'), 30);
  setTimeout(() => ran.push('second'), 20);
  setTimeout(() => {
    ran.push('first');
    clearTimeout(later);
  }, 10);
  setTimeout(() => ran.push('early'), 500);
  setInterval(() => ran.push('beat'), 100);

  now.mockReturnValue(150);
  runDue();
  runDue();
  expect(ran.splice(0)).toEqual(['first', 'second', 'beat']);

  // The phone's own timers go on where they stopped: what an event has run isn't run again.
  vi.advanceTimersByTime(100);
  expect(ran).toEqual([]);
  vi.advanceTimersByTime(100);
  expect(ran).toEqual(['beat']);
});
