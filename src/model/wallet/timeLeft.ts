import { HOUR_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { daysLeft, msLeft } from './expiry';

interface Lasting {
  endTime?: number | string | null;
  count?: number;
}

/** The remaining time of an item as text; with `inHours` the last day is shown in hours. */
export function timeLeft({ endTime, count = 1 }: Lasting, inHours = false): { text: string; isSoon: boolean } {
  const { LANG } = G;
  if (!endTime) return { text: LANG.forever, isSoon: false };
  const isPart = Number(count) > 1;
  const days = daysLeft(endTime);
  if (days >= 1) {
    const text = isPart ? LANG.gift_maturity_part_comingsoon_inday : LANG.gift_maturity_comingsoon_inday;
    return { text: ke.STR.placeholder(text, { num: days }), isSoon: false };
  }
  if (!inHours) {
    return { text: isPart ? LANG.gift_maturity_part_comingsoon : LANG.gift_maturity_comingsoon, isSoon: true };
  }
  const text = isPart ? LANG.gift_maturity_part_comingsoon_inhour : LANG.gift_maturity_comingsoon_inhour;
  return { text: ke.STR.placeholder(text, { num: Math.floor(msLeft(endTime) / HOUR_MS) + 1 }), isSoon: true };
}
