import { ageOf } from '../../data/locale/birthdays';
import { ke } from '../../framework';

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
  const age = ageOf(birthday, today);
  const isHidden = showAge !== undefined && showAge !== null && Number(showAge) === 0;
  return age !== undefined && age >= GROWN_UP && !isHidden ? age : undefined;
}
