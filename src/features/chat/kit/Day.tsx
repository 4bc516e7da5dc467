import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { isShortLang } from '../../../data/locale/LangAdapter';
import { G, ke } from '../../../framework';
import { Text } from '../../../framework/rx';

/** The date of a message in the formats that lists outside this app expect. */
export function dateOf(at: number, now = ke.DATE.now()): string {
  const [date, today] = [dayjs(at), dayjs(now)];
  const time = date.format(G.LangAdapter.isChina() ? 'A h:mm' : 'h:mm A');
  if (date.isSame(today, 'day')) return time;
  if (date.isSame(today.subtract(1, 'day'), 'day')) return `${G.LANG.gift_star_yesterday}${time}`;
  if (!date.isSame(today, 'year')) return date.format('YYYY/MM/DD A h:mm');
  return date.format(isShortLang() ? ' MM/DD A h:mm' : 'DD/MM A h:mm');
}
export const DayLine = ({ time }: { time: number }): ReactNode => <Text style="CBubble_Time_Text">{dateOf(time)}</Text>;
