import { G, ke } from '../../../framework';
import { packageFor } from '../../../model/wallet/recharge';
import { modal } from '../../../ui/panels/modal';

/** With too few diamonds: offers the smallest package that covers the price, else the largest. */
export function offerRecharge(price: number): void {
  ke.MSG.show(G.LANG.Insufficient_diamonds);
  modal.show('recharge', { amountId: packageFor(price) });
}
