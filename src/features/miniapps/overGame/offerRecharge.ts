import { G } from '../../../framework';

const DIAMONDS = 1;

/** Too few diamonds: offers the first top-up that covers the price, else the largest. */
export function offerRecharge(price: number): void {
  G.Tools.KeMsg(G.LANG.Insufficient_diamonds);
  const offers = G.rechargeMgr.getMbs().filter(({ data }) => data.type === DIAMONDS);
  const offer = offers.find(({ data }) => Number.parseInt(data.name ?? '', 10) >= price) ?? offers.at(-1);
  G.modal.show('recharge', { amountId: offer?.data.id ?? 1 });
}
