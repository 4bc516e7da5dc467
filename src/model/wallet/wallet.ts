import { BALANCES } from '../../data/config/currency';
import type { RecordOf, SyncData } from '../../data/records';
import { EXCHANGE, EXCHANGE_LIST, WALLET } from '../../data/requests/wallet';
import { G, ke } from '../../framework';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { rewardsOf, rowOf } from '../tables';

/** The balances in an answer, from the wallet or the account's own record. */
function balancesIn({ walletTot, accTot }: SyncData): [field: string, money: unknown][] {
  const { gold, bean, dmd } = accTot?.data ?? {};
  const wallets = [...(walletTot?.list ?? []), ...Object.values(walletTot?.map ?? {})];
  const inWallet = wallets.map((wallet) => [BALANCES[wallet?.type ?? 0], wallet?.money]);
  const told = { gold, bean, dmd, ...Object.fromEntries(inWallet) };
  return Object.entries(told).filter(([, money]) => money !== undefined);
}

/** The user's balance in one currency. */
export class WalletCtrl extends recordCtrl('IWallet') {
  static __className = 'G.WalletCtrl';
  override complete({ type }: RecordOf<'IWallet'>) {
    if (type === undefined) return undefined;
    const row = rowOf('c_item', type);
    return row ? { name: row.name } : null;
  }
  /** Copies the balance to the user's own account record too. */
  override setData(record?: RecordOf<'IWallet'> | null): boolean {
    const { type, money } = record ?? {};
    const field = type === undefined ? undefined : BALANCES[type];
    if (field && money !== undefined) G.accCtrl?.setData({ [field]: money });
    return super.setData(record);
  }
}
export class WalletMgr extends mgrOf(WalletCtrl, 'type', WALLET) {
  static __className = 'G.WalletMgr';
  /** How many requests had been sent when balances last arrived. */
  private sentBefore!: number;

  override ctor_b(): void {
    super.ctor_b();
    this.sentBefore = 0;
  }

  /**
   * Answers can arrive out of order. A balance from a request that was sent before the current one was known may be
   * outdated: if it differs, it is dropped and requested again.
   */
  withoutOldBalances(sync: SyncData, request = Number.POSITIVE_INFINITY): SyncData {
    const balances = balancesIn(sync);
    if (!balances.length) return sync;
    if (request > this.sentBefore) {
      this.sentBefore = this.netMgr?.sent ?? 0;
      return sync;
    }
    if (balances.every(([field, money]) => Reflect.get(G.accCtrl.data, field) === money)) return sync;
    this.receiveList({}, undefined, ke.quietly);
    const { gold, bean, dmd, ...data } = sync.accTot?.data ?? {};
    return { ...sync, walletTot: undefined, accTot: sync.accTot && { ...sync.accTot, data } };
  }
}

/** An offer to exchange diamonds for another currency. */
export class ExchangeCtrl extends recordCtrl('IExchange', EXCHANGE) {
  static __className = 'G.ExchangeCtrl';
  override complete({ id }: RecordOf<'IExchange'>) {
    if (id === undefined) return undefined;
    const row = rowOf('c_exch', id);
    if (!row) return null;
    const { sort, appliedRange, type, items, diamond } = row;
    return { sort, appliedRange, type, exchanges: rewardsOf(items), consume: rewardsOf(diamond) };
  }
}
export class ExchangeMgr extends mgrOf(ExchangeCtrl, 'id', EXCHANGE_LIST) {
  static __className = 'G.ExchangeMgr';
  getModMbs({ appliedRange }: { appliedRange: number }): ExchangeCtrl[] {
    const offers = this.getMbs().filter((offer) => offer.appliedRange === appliedRange);
    return ke.ARR.sort(offers, ['sort']);
  }
}
