import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import type { RechargeCtrl } from '../../../model/wallet/recharge';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { currencyOfDiamonds, priceIn } from './currencies';
import { canChoosePayType, pay } from './pay';

/** A shop that never answers holds nobody for longer; its answer counts whenever it comes. */
const HOLD_MS = 120_000;
/** What was paid for comes a moment later; another press before would pay again. */
const GOODS_MS = 6000;

interface State {
  phase: 'idle' | 'choosing' | 'paying';
  chosen?: RechargeCtrl;
}

const firstCount = (rewards: unknown): number => Number((rewards as { count?: number }[] | undefined)?.[0]?.count ?? 0);

/** Diamonds for money: which offer, how it is paid, and the payment while it runs. */
export class Paying extends ke.Emitter<State> {
  static override __className = 'G.Paying';

  /** `wanted` is the offer that covers what the user is short of. */
  open(wanted?: Id): this {
    this.setData({ phase: 'idle', chosen: this.offers.find(({ id }) => isSame(id, wanted)) });
    return this;
  }

  get offers(): readonly RechargeCtrl[] {
    return G.rechargeMgr.ownOffers();
  }
  get chosen(): RechargeCtrl | undefined {
    return this.data.chosen ?? this.offers[0];
  }
  get isPaying(): boolean {
    return this.data.phase === 'paying';
  }
  costOf(offer: RechargeCtrl | undefined): number {
    return priceIn(currencyOfDiamonds().code, offer?.data);
  }
  priceOf(offer: RechargeCtrl | undefined): string {
    return `${currencyOfDiamonds().tag} ${this.costOf(offer)}`;
  }
  /** Outside China the bonus is part of the count. */
  diamondsOf({ data }: RechargeCtrl): { count: number; bonus: number } {
    const [count, bonus] = [firstCount(data.rewards), firstCount(data.giveRewards)];
    return G.appInfo.isCN ? { count, bonus } : { count: count + bonus, bonus: 0 };
  }

  choose(chosen: RechargeCtrl): void {
    if (!this.isPaying) this.setData({ chosen });
  }

  /** The button: whoever may pay goes on to choose how, or pays at once. `leave` runs when the user turns away. */
  begin(leave?: () => void): void {
    if (!this.chosen || this.data.phase !== 'idle') return;
    if (!G.CheckRealNameAuthentication(SCENE.recharge, '快捷充值', leave)) return;
    if (!G.VerCompatibilityUtil.checkPayEnable()) {
      offerUpdate('recharge');
    } else if (canChoosePayType()) this.setData({ phase: 'choosing' });
    else this.pay();
  }
  pay(payType?: number): void {
    const { chosen } = this;
    if (!chosen || this.isPaying) return;
    this.setData({ phase: 'paying' });
    const release = () => {
      ke.clearTimeout(hold);
      stop?.();
      if (!this.destroyed) this.setData({ phase: 'idle' });
    };
    let stop: (() => void) | undefined;
    let hold = ke.setTimeout(release, HOLD_MS);
    const order = { id: chosen.id ?? 0, money: this.costOf(chosen), currency: currencyOfDiamonds().code, payType };
    pay(order, (error) => {
      ke.clearTimeout(hold);
      if (ke.isError(error)) {
        // Whoever goes on without diamonds shall see what they were doing; the SDK has told why.
        if (!this.destroyed) G.modal.close();
        return release();
      }
      hold = ke.setTimeout(release, GOODS_MS);
      stop = ke.hear({ ON_SEND_GOODS_ITEMS: release });
    });
  }
}
