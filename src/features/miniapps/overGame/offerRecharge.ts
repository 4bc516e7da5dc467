import { G } from '../../../framework';

/** Too few diamonds: offers the first top-up that covers the price, else the largest. */
export function offerRecharge(price: number): void {
  G.Tools.KeMsg(G.LANG.Insufficient_diamonds);
  G.modal.show('recharge', { amountId: G.GiftConfigOrBiUtil.handleRechargeData(price) });
}
