/*
 * Checks that overdue timers run once, ordered by due time, without the system's timers repeating
 * them.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { takeOverTimers } from './clock';

beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] }));
afterEach(() => void vi.useRealTimers());

it('runs what is due when an event comes, each time once', () => {
  // Mocked apart from the timers, the clock can jump while they stand still.
  const now = vi.spyOn(performance, 'now').mockReturnValue(0);
  const runDue = takeOverTimers();
  const ran: string[] = [];
  const note = (what: string) => void ran.push(what);
  const later = setTimeout(note, 30, 'cancelled');
  setTimeout(note, 20, 'second');
  setTimeout(() => {
    note('first');
    clearTimeout(later);
  }, 10);
  setTimeout(note, 500, 'early');
  setInterval(note, 100, 'beat');

  // At 150, those for 10, 20 and 100 are due; "first" cancels the one for 30.
  now.mockReturnValue(150);
  runDue();
  runDue();
  expect(ran.splice(0)).toEqual(['first', 'second', 'beat']);

  // The system's timers go on where they stopped: what an event has run isn't run again.
  vi.advanceTimersByTime(100);
  expect(ran).toEqual([]);
  vi.advanceTimersByTime(100);
  expect(ran).toEqual(['beat']);
});
