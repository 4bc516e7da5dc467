import { G, ke } from '../../../framework';

/** Too few diamonds: offers the first top-up that covers the price, else the largest. */
export function offerRecharge(price: number): void {
  ke.MSG.show(G.LANG.Insufficient_diamonds);
  G.modal.show('recharge', { amountId: G.GiftConfigOrBiUtil.handleRechargeData(price) });
}
