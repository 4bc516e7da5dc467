import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl, to } from '../recordClass';
import { rewardsOf, rowOf } from '../tables';

/** The own account shows these balances too. */
const ACCOUNT_FIELDS: Readonly<Record<number, 'gold' | 'bean' | 'dmd'>> = { 1: 'gold', 3: 'bean', 4: 'dmd' };

/** What the user has of one currency. */
export class WalletCtrl extends recordCtrl('IWallet') {
  static __className = 'G.WalletCtrl';
  override complete({ type, money }: RecordOf<'IWallet'>) {
    if (type === undefined) return undefined;
    const row = rowOf('c_item', type);
    if (!row) return null;
    const field = ACCOUNT_FIELDS[type];
    if (field && money !== undefined) G.accCtrl?.setData({ [field]: money });
    return { name: row.name };
  }
}
export class WalletMgr extends mgrOf(WalletCtrl, 'type', { receiveList: to('/mall/wallet/walletCfg') }) {
  static __className = 'G.WalletMgr';
}

/** An offer to change diamonds into another currency. */
export class ExchangeCtrl extends recordCtrl('IExchange', {
  exchange: to<{ itemId?: Id }>('/mall/recharge/exchange'),
}) {
  static __className = 'G.ExchangeCtrl';
  override complete({ id }: RecordOf<'IExchange'>) {
    if (id === undefined) return undefined;
    const row = rowOf('c_exch', id);
    if (!row) return null;
    const { sort, appliedRange, type, items, diamond } = row;
    return { sort, appliedRange, type, exchanges: rewardsOf(items), consume: rewardsOf(diamond) };
  }
}
export class ExchangeMgr extends mgrOf(ExchangeCtrl, 'id', { receiveList: to('/mall/recharge/exchangeList') }) {
  static __className = 'G.ExchangeMgr';
  getModMbs({ appliedRange }: { appliedRange: number }): ExchangeCtrl[] {
    const offers = this.getMbs().filter((offer) => offer.appliedRange === appliedRange);
    return ke.ARR.sort(offers, ['sort']);
  }
}
