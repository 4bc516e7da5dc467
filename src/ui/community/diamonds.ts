import { G, ke } from '../../framework';

interface Price {
  diamonds: number;
  /** Number of the place that asks, for the statistics. */
  place: string;
  /** Also says what is wrong. */
  isTold?: boolean;
}

/** Whether the user can pay that; who can't finds the first offer that covers it. */
export function canPayDiamonds({ diamonds, place, isTold }: Price): boolean {
  if (Number(G.accCtrl.data.dmd ?? 0) >= diamonds) return true;
  if (isTold) ke.MSG.show(G.LANG.Insufficient_diamonds);
  G.modal.show('recharge', { amountId: G.GiftConfigOrBiUtil.handleRechargeData(diamonds) });
  G.GiftConfigOrBiUtil.reportRechargepanel_Pull(place);
  return false;
}
