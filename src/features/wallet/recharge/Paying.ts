import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import type { RechargeCtrl } from '../../../model/wallet/recharge';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { modal } from '../../../ui/panels/modal';
import { currencyOfDiamonds, formatPrice, priceIn } from './currencies';
import { canChoosePayType, pay } from './pay';

/** Without an answer of the store the page is unblocked after this time; a late answer still counts. */
const HOLD_MS = 60_000;

interface State {
  phase: 'idle' | 'choosing' | 'paying';
  chosen?: RechargeCtrl;
}

const firstCount = (rewards: unknown): number => Number((rewards as { count?: number }[] | undefined)?.[0]?.count ?? 0);

/** The state of buying diamonds: the selected package, the payment method and the running payment. */
export class Paying extends ke.Emitter<State> {
  static override __className = 'G.Paying';

  /** `wanted` is the package that covers the missing amount. */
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
    return `${currencyOfDiamonds().tag} ${formatPrice(this.costOf(offer))}`;
  }
  /** Outside China the bonus is included in the count. */
  diamondsOf({ data }: RechargeCtrl): { count: number; bonus: number } {
    const [count, bonus] = [firstCount(data.rewards), firstCount(data.giveRewards)];
    return G.appInfo.isCN ? { count, bonus } : { count: count + bonus, bonus: 0 };
  }

  choose(chosen: RechargeCtrl): void {
    if (!this.isPaying) this.setData({ chosen });
  }

  /**
   * Handles the buy button: selects a payment method if there are several, then pays. `leave` runs if the user cancels.
   */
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
      if (!this.destroyed) this.setData({ phase: 'idle' });
    };
    const hold = ke.setTimeout(release, HOLD_MS);
    const order = { id: chosen.id ?? 0, money: this.costOf(chosen), currency: currencyOfDiamonds().code, payType };
    pay(order, (error) => {
      // Returns to the page below after a failure, which the SDK has already reported.
      if (ke.isError(error) && !this.destroyed) modal.close();
      release();
    });
  }
}
