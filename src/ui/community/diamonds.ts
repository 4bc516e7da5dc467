import { G, ke } from '../../framework';
import { modal } from '../panels/modal';

interface Price {
  diamonds: number;
  /** The number of the calling page, for the statistics. */
  place: string;
  /** Also tells the user that their balance is too low. */
  isTold?: boolean;
}

/** Whether the user can pay the price; if not, offers the smallest package that covers it. */
export function canPayDiamonds({ diamonds, place, isTold }: Price): boolean {
  if (Number(G.accCtrl.data.dmd ?? 0) >= diamonds) return true;
  if (isTold) ke.MSG.show(G.LANG.Insufficient_diamonds);
  modal.show('recharge', { amountId: G.giftTools.handleRechargeData(diamonds) });
  G.giftTools.reportRechargepanel_Pull(place);
  return false;
}
