import { monthName } from '../../../data/locale/times';
import { G, ke } from '../../../framework';

/** "This month", "Last month" or the month's name, with the year for older ones. */
export function monthTitle(month = '', today = ke.DATE.today()): string {
  const [year = 0, number = 0] = month.split('-').map(Number);
  if (!year || !number) return '';
  const monthsAgo = (today.getFullYear() - year) * 12 + today.getMonth() + 1 - number;
  if (monthsAgo === 0) return G.LANG.gift_star_this_month;
  if (monthsAgo === 1) return G.LANG.gift_star_last_month;
  const name = monthName(number);
  return year === today.getFullYear() ? name : `${name} ${year}`;
}
