import { G, ke } from '../../framework';
import type { RechargeCtrl } from '../../model/wallet/recharge';

const IOS = { channel: 1, type: 1, source: 1 };
const ANDROID = { type: 2, source: 2 };
const CHINA = 2;
const ELSEWHERE = 3;
const ORDER_TYPE = 2;
const TOP_UP = 3;

interface State {
  chosen?: RechargeCtrl;
  isPaying: boolean;
}

/** Diamonds for money: which offer, and the payment while it runs. */
export class Paying extends ke.Emitter<State> {
  static override __className = 'G.Paying';

  /** Where the app is sold decides what it is paid in. */
  private get currency(): readonly [sign: string, code: string] {
    return G.appInfo.isCN ? ['¥', 'cny'] : ['$', 'usd'];
  }
  get offers(): readonly RechargeCtrl[] {
    const { channel = G.appInfo.isCN ? CHINA : ELSEWHERE, type } = ke.SYS.isIOS
      ? IOS
      : { ...ANDROID, channel: undefined };
    return G.rechargeMgr.channelList({ channel, type });
  }
  get chosen(): RechargeCtrl | undefined {
    return this.data.chosen ?? this.offers[0];
  }
  private costOf(offer: RechargeCtrl | undefined): number {
    return Number(Reflect.get(offer?.data ?? {}, `cost_${this.currency[1]}`) ?? 0);
  }
  priceOf(offer: RechargeCtrl | undefined): string {
    return `${this.currency[0]} ${this.costOf(offer)}`;
  }
  /** Outside China the bonus is part of the count. */
  diamondsOf({ data }: RechargeCtrl): { count: number; bonus: number } {
    const first = (rewards: unknown): number => Number((rewards as { count?: number }[] | undefined)?.[0]?.count ?? 0);
    const count = first(data.rewards);
    const bonus = first(Reflect.get(data, 'giveRewards'));
    return G.appInfo.isCN ? { count, bonus } : { count: count + bonus, bonus: 0 };
  }

  pay(): void {
    const { chosen } = this;
    if (!chosen || this.data.isPaying) return;
    if (!G.CheckRealNameAuthentication(TOP_UP, '快捷充值')) return;
    this.setData({ isPaying: true });
    const { id = 0 } = chosen;
    const { source } = ke.SYS.isIOS ? IOS : ANDROID;
    const currency = this.currency[1].toUpperCase();
    const ext = { currency, orderType: ORDER_TYPE, itemId: id, money: this.costOf(chosen), paySouce: source };
    // The SDK tells what went wrong.
    G.sdk?.pay({ rchgId: id, ext }, () => this.setData({ isPaying: false }));
  }
}
