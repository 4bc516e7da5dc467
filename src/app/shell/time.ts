import dayjs from 'dayjs';
import { ke } from '../../framework';

const two = (value: number): string => String(value).padStart(2, '0');

/** Hours are shown only after the 60th full minute, so one hour is "60:00". */
function split(seconds: number): { hours: number; minutes: number; rest: number } {
  const minutes = Math.floor(seconds / 60);
  const rest = seconds % 60;
  return minutes > 60 ? { hours: Math.floor(minutes / 60), minutes: minutes % 60, rest } : { hours: 0, minutes, rest };
}

/** "00:05", "1:15", "1:02:05". */
function shortDuration(value: number | string): string {
  const seconds = Number.parseInt(String(value), 10) || 0;
  if (seconds < 60) return `00:${two(seconds)}`;
  const { hours, minutes, rest } = split(seconds);
  return hours ? `${hours}:${two(minutes)}:${two(rest)}` : `${minutes}:${two(rest)}`;
}
export const UT = { formatSeconds: shortDuration };

/** "00:00:05", "00:01:15", "01:02:05". */
export function formatSecond(value: number): string {
  const { hours, minutes, rest } = split(Math.floor(value) || 0);
  return [hours, minutes, rest].map(two).join(':');
}

/** Full days from a date until now; negative for dates in the future. */
export const diffDay = (date: number | string | Date): number => dayjs(ke.DATE.now()).diff(date, 'day');
export const getCurrentTimestamp = (): number => ke.DATE.now();
/** The day of the month. */
export const getCurrentDate = (): number => ke.DATE.today().getDate();
/** Compares only the day of the month; to store a day for longer than a month, store its full date. */
export const isToday = (day: number | string): boolean => Number(day) === getCurrentDate();
