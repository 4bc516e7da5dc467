import { CURRENCY } from '../../data/config/currency';
import type { RecordOf } from '../../data/records';
import { FIRST_RECHARGE, ORDER, RECHARGES } from '../../data/requests/wallet';
import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { type Amount, countOf, rewardsOf, rowOf, valuesOf } from '../tables';

const IOS = 1;
const FIRST_TIER = 1;
const KIND = { currency: 1, avatarFrame: 4, giftRoll: 6 };

/** One item of the first top-up bonus, with its value in diamonds. */
export interface FirstRechargeItem {
  itemId: number;
  icon: string;
  itemType?: number;
  name: string;
  count: number;
  money: number | '';
}

function worth(item: number, count: number): number {
  const row = rowOf('c_item', item);
  if (row?.itemType === KIND.giftRoll) return countOf(row.consumeShow, CURRENCY.diamond);
  if (row?.itemType === KIND.avatarFrame) return countOf(row.consume, CURRENCY.diamond);
  return row?.itemType === KIND.currency ? count : 0;
}
function shown([item, count]: Amount, money = worth(item, count)): FirstRechargeItem[] {
  const row = rowOf('c_item', item);
  if (!row) return [];
  const { icon, itemType, name } = row;
  return [{ itemId: item, icon, itemType, name, count, money: money || '' }];
}

/** A package of diamonds for money. */
export class RechargeCtrl extends recordCtrl('IRecharge') {
  static __className = 'G.RechargeCtrl';

  override complete({ id }: RecordOf<'IRecharge'>) {
    if (id === undefined) return undefined;
    const row = rowOf('c_rchg', id);
    if (!row) return null;
    const { items: _items, items_Ios: _onIos, items_Ios_Extention: _extra, rewards, ...offer } = row;
    return { ...offer, id, rewards: rewardsOf(rewards) };
  }

  /** The first top-up bonus; the diamonds come last. */
  getRoomFirstRecharge(platform: number): FirstRechargeItem[] {
    const { $firstrchgRwd = [], $items_Ios_Extention_Button } = valuesOf('c_rchg');
    const tier = rowOf('c_rchg', FIRST_TIER);
    const first = (amounts?: readonly Amount[]): number => amounts?.[0]?.[1] ?? 0;
    const extra = $items_Ios_Extention_Button?.includes(FIRST_TIER) ? first(tier?.items_Ios_Extention) : 0;
    const diamonds = platform === IOS ? first(tier?.items_Ios) + extra : first(tier?.items);
    return [...$firstrchgRwd.flatMap((amount) => shown(amount)), ...shown([CURRENCY.diamond, diamonds])];
  }
}

export class RechargeMgr extends mgrOf(RechargeCtrl, 'id', RECHARGES) {
  static __className = 'G.RechargeMgr';

  /**
   * The packages of one payment channel: channel 1 iOS, 2 Android in China, 3 Android elsewhere; type 1 iOS, 2 Android.
   */
  channelList({ channel, type }: { channel: number; type: number }): RechargeCtrl[] {
    const { $items_Ios_Extention_Button, $items_Ios_Extention_Button2 } = valuesOf('c_rchg');
    const extended = G.appInfo.isCN ? $items_Ios_Extention_Button : $items_Ios_Extention_Button2;
    const offers = this.getMbs().filter((offer) => offer.channelButton?.includes(channel));
    for (const offer of offers) {
      const { items, items_Ios, items_Ios_Extention } = rowOf('c_rchg', offer.id) ?? {};
      const hasExtra = type === IOS && items_Ios_Extention && extended?.includes(Number(offer.id));
      Object.assign(offer.data, {
        rewards: rewardsOf(type === IOS ? items_Ios : items),
        ...(hasExtra && { giveRewards: rewardsOf(items_Ios_Extention) }),
      });
    }
    return ke.ARR.sort(offers, ['sort']);
  }
  /** The packages in this phone's shop. */
  ownOffers(): RechargeCtrl[] {
    if (ke.SYS.isIOS) return this.channelList({ channel: 1, type: 1 });
    return this.channelList({ channel: G.appInfo.isCN ? 2 : 3, type: 2 });
  }
}

const DIAMONDS = 1;
/** The smallest package that covers an amount of diamonds, else the largest. */
export function packageFor(diamonds = 0): Id {
  const offers = G.rechargeMgr.ownOffers().filter(({ data }) => data.type === DIAMONDS);
  const enough = offers.find(({ data }) => Number.parseInt(data.name ?? '', 10) >= (diamonds || 1));
  return (enough ?? offers.at(-1))?.data.id ?? FIRST_TIER;
}

export class FirstRechargeCtrl extends recordCtrl('IFirstRechargeTot', FIRST_RECHARGE) {
  static __className = 'G.FirstRechargeCtrl';
  updateTot(record?: RecordOf<'IFirstRechargeTot'>): void {
    this.setData(record);
  }
}

/** The key of a delivered order marks the user's first purchase, which includes a bonus. */
export const isFirstPurchase = (orderKey: string): boolean => orderKey.split('-')[2] === '1';

/** The latest order. Goods that were paid for but not delivered are requested again. */
export class OrderInfoCtrl extends recordCtrl('IOrderInfo', ORDER) {
  static __className = 'G.OrderInfoCtrl';
}
