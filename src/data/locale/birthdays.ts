import dayjs from 'dayjs';
import { ke } from '../../framework';

export interface Day {
  year: number;
  month: number;
  day: number;
}

/** Birthdays arrive as "2004/02/29" or "2004-02-29". */
export function readDay(text = ''): Day | undefined {
  const parts = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})/.exec(text);
  if (!parts) return undefined;
  const [year = 0, month = 0, day = 0] = parts.slice(1).map(Number);
  return month >= 1 && month <= 12 && day >= 1 && day <= 31 ? { year, month, day } : undefined;
}
/**
 * At noon: phones reckon old dates with today's time zone, but show them with that of the time, and midnight could then fall on
 * the day before.
 */
export const dateOf = ({ year, month, day }: Day): Date => new Date(year, month - 1, day, 12);

/** The server's format. */
export const writeDay = (date: Date): string => dayjs(date).format('YYYY-MM-DD');

/** In full years; undefined without a birthday. */
export function ageOf(birthday: string | undefined, today = ke.DATE.today()): number | undefined {
  const born = readDay(birthday);
  if (!born) return undefined;
  const { year, month, day } = born;
  const isBefore = today.getMonth() + 1 < month || (today.getMonth() + 1 === month && today.getDate() < day);
  return today.getFullYear() - year - Number(isBefore);
}
