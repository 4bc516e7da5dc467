import { CURRENCY } from '../../../data/config/currency';
import { pluralAdapter } from '../../../data/locale/LangAdapter';
import { G, ke } from '../../../framework';
import type { RoomBgInfoCtrl } from '../../../model/rooms/backgrounds';

const HOUR_S = 3600;
const HOURS_A_DAY = 24;

/** Free and purchased backgrounds can be used at once. */
export const isUsable = ({ type, wasBuy }: RoomBgInfoCtrl): boolean => !type || !!wasBuy;
export const currencyOf = ({ moneyType }: RoomBgInfoCtrl, usual: number): number => Number(moneyType || usual);
export const daysOf = ({ specification = 0 }: RoomBgInfoCtrl): number => specification / HOURS_A_DAY;

/** The price as text, for the confirmation. */
export function offerOf(background: RoomBgInfoCtrl): { num: number; money: string; item: string; time: string } {
  const { LANG, roomBgInfoMgr } = G;
  const names: Partial<Record<number, string>> = { [CURRENCY.gold]: LANG.gold_text, [CURRENCY.bean]: LANG.bean_text };
  const { price = 0 } = background;
  return {
    num: price,
    money: names[currencyOf(background, CURRENCY.diamond)] ?? ke.STR.plural(LANG.diamond_text, price),
    item: roomBgInfoMgr.getBgInfo(background.id ?? 0)?.name ?? '',
    time: pluralAdapter(daysOf(background), 'from_day'),
  };
}

/** When a purchased background expires, to the nearest day or hour; things in the bag count only whole days. */
export function expiryOf(endTime: unknown): string {
  const { maturity_day, maturity_hour, gift_maturity_comingsoon } = G.LANG;
  const hours = Math.floor((Number(endTime) - ke.DATE.now()) / 1000) / HOUR_S;
  if (Math.round(hours) > HOURS_A_DAY) {
    return ke.STR.placeholder(maturity_day, { num: Math.round(hours / HOURS_A_DAY) });
  }
  if (Math.round(hours) > 0) return ke.STR.placeholder(maturity_hour, { num: Math.round(hours) });
  return gift_maturity_comingsoon;
}
