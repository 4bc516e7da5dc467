import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../src/data/durations';

/**
 * Days are counted from 1 January 1970. They begin at midnight in the time zone of this machine, which the setting TZ
 * changes, and so do weeks and months: whatever turns with them asks here.
 */
export type Day = number;

/** What exists only in China turns with its time, wherever this runs. */
const CHINA_MS = 8 * HOUR_MS;
const ownShift = (time: number): number => -new Date(time).getTimezoneOffset() * MINUTE_MS;

export const dayOf = (time: number, shift = ownShift(time)): Day => Math.floor((time + shift) / DAY_MS);
export const dayInChina = (time: number): Day => dayOf(time, CHINA_MS);
export const hourInChina = (time: number): number => new Date(time + CHINA_MS).getUTCHours();
/** "2027-01-04" */
export const dateOf = (day: Day): string => new Date(day * DAY_MS).toISOString().slice(0, 10);
export const monthOf = (day: Day): string => dateOf(day).slice(0, 'YYYY-MM'.length);

/** The clock may have been changed since, so a day can't be counted back in hours. */
export function beginOf(day: Day): number {
  const [year = 0, month = 0, date] = dateOf(day).split('-').map(Number);
  return new Date(year, month - 1, date).getTime();
}
/** Weeks begin on Monday; the first day of all was a Thursday. */
export const mondayOf = (day: Day): Day => day - ((day + 3) % 7);
export const isMonday = (day: Day): boolean => mondayOf(day) === day;

/** Both are included. */
export type Days = readonly [first: Day, last: Day];
export const timesOf = ([first, last]: Days): readonly [from: number, until: number] => [
  beginOf(first),
  beginOf(last + 1),
];
/** Selects what happened on these days. */
export function isWithin(days: Days): (time: number) => boolean {
  const [from, until] = timesOf(days);
  return (time) => time >= from && time < until;
}

/** The days that a list counts, seen from today. */
export const PERIODS = {
  today: (today) => [today, today],
  yesterday: (today) => [today - 1, today - 1],
  week: (today) => [mondayOf(today), today],
  lastWeek: (today) => [mondayOf(today) - 7, mondayOf(today) - 1],
} satisfies Record<string, (today: Day) => Days>;
export type Period = keyof typeof PERIODS;
