import { afterEach, expect, it, vi } from 'vitest';
import { HOUR_MS } from '../../src/data/durations';
import { dateOf, dayInChina, dayOf, PERIODS, timesOf } from './calendar';

afterEach(() => vi.unstubAllEnvs());
const at = (time: string): number => Date.parse(time);

it('begins days at midnight of its zone, also when clocks change', () => {
  vi.stubEnv('TZ', 'Asia/Shanghai');
  expect(dateOf(dayOf(at('2026-12-31T15:59:59Z')))).toBe('2026-12-31');
  expect(dateOf(dayOf(at('2026-12-31T16:00:00Z')))).toBe('2027-01-01');
  vi.stubEnv('TZ', 'Europe/Berlin');
  expect(dateOf(dayInChina(at('2026-12-31T16:00:00Z')))).toBe('2027-01-01');
  const day = dayOf(at('2027-03-28T12:00:00Z'));
  const [from, until] = timesOf([day, day]);
  expect([from, (until - from) / HOUR_MS]).toEqual([at('2027-03-27T23:00:00Z'), 23]);
});

it('begins weeks on Monday', () => {
  const days = (period: 'week' | 'lastWeek', today: string) => PERIODS[period](dayOf(at(today))).map(dateOf);
  expect(days('week', '2027-01-03T12:00:00')).toEqual(['2026-12-28', '2027-01-03']);
  expect(days('week', '2027-01-04T12:00:00')).toEqual(['2027-01-04', '2027-01-04']);
  expect(days('lastWeek', '2027-01-04T12:00:00')).toEqual(['2026-12-28', '2027-01-03']);
});
