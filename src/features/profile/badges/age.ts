import dayjs from 'dayjs';
import { ke } from '../../../framework';

export interface Day {
  year: number;
  month: number;
  day: number;
}

/** Birthdays arrive as "2004/02/29" or "2004-02-29". */
export function readDay(text: unknown): Day | undefined {
  const parts = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})/.exec(String(text ?? ''));
  if (!parts) return undefined;
  const [year = 0, month = 0, day = 0] = parts.slice(1).map(Number);
  return month >= 1 && month <= 12 && day >= 1 && day <= 31 ? { year, month, day } : undefined;
}
export const dateOf = ({ year, month, day }: Day): Date => new Date(year, month - 1, day);

/** The server's format. */
export const writeDay = (date: Date): string => dayjs(date).format('YYYY-MM-DD');

function ageOn(today: Date, { year, month, day }: Day): number {
  const isBefore = today.getMonth() + 1 < month || (today.getMonth() + 1 === month && today.getDate() < day);
  return today.getFullYear() - year - Number(isBefore);
}

const GROWN_UP = 18;
/** Where the choice of a birthday starts. */
export function grownUpToday(today = ke.DATE.today()): Date {
  const [year, month] = [today.getFullYear() - GROWN_UP, today.getMonth()];
  // 29 February may not have existed then, and 1 March would be a day too young.
  const lastOfMonth = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(today.getDate(), lastOfMonth));
}

/** The age that others may see: not that of minors, and not if the user hides it. */
export function shownAge(
  { birthday, showAge }: { birthday?: string; showAge?: number | string },
  today = ke.DATE.today(),
): number | undefined {
  const born = readDay(birthday);
  const age = born && ageOn(today, born);
  const isHidden = showAge !== undefined && showAge !== null && Number(showAge) === 0;
  return age !== undefined && age >= GROWN_UP && !isHidden ? age : undefined;
}
