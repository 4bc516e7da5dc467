import type { Day } from '../../../data/locale/birthdays';

/** The first and last selectable date. */
export type Span = readonly [first: Day, last: Day];

export const dayOf = (date: Date): Day => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
});
const daysIn = (year: number, month: number): number => new Date(year, month, 0).getDate();

const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, index) => from + index);
const within = (value: number, values: readonly number[]): number =>
  Math.min(Math.max(value, values[0] ?? value), values.at(-1) ?? value);

/**
 * The options of the wheels for a date, and the nearest existing date: from 31 January, changing the month to February
 * selects the 28th.
 */
export function offer([first, last]: Span, wanted: Day): { lists: Record<keyof Day, number[]>; chosen: Day } {
  const years = range(first.year, last.year);
  const year = within(wanted.year, years);
  const [isFirstYear, isLastYear] = [year === first.year, year === last.year];
  const months = range(isFirstYear ? first.month : 1, isLastYear ? last.month : 12);
  const month = within(wanted.month, months);
  const days = range(
    isFirstYear && month === first.month ? first.day : 1,
    isLastYear && month === last.month ? last.day : daysIn(year, month),
  );
  return { lists: { year: years, month: months, day: days }, chosen: { year, month, day: within(wanted.day, days) } };
}
