import { G } from '../../../framework';
import { daysLeft, isOver } from '../../../model/wallet/expiry';
import { timeLeft } from '../../../model/wallet/timeLeft';
import { isFrame } from '../summary';
import type { Item, Tab } from './Giving';

const endOf = (item: Item): unknown => Reflect.get(item.data, 'endTime');
/** Things in the bag can expire while the panel is open. */
export const hasExpired = (item: Item): boolean => isOver(endOf(item));

const days = (count: number): string => G.LangAdapter.pluralAdapter(count, 'from_day');

/** The remaining time of a wearable item, for its tile. */
export function endTimeHandle(tab: Tab, item: Item): string {
  const { LANG } = G;
  if (!isFrame(item) || tab === 'gift') return '';
  const { expire } = item.data as { expire?: number };
  if (tab === 'dressup') return expire ? days(expire / 24) : '';
  const endTime = endOf(item);
  if (!endTime) return LANG.forever;
  const num = daysLeft(endTime);
  return num < 1 ? LANG.gift_maturity_comingsoon : days(num);
}

/** The same as a sentence; `isSoon` is set on the last day. */
export const expiryOf = ({ data }: Item) => timeLeft('endTime' in data ? data : {});
