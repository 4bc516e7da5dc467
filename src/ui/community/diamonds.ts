import { G, ke } from '../../framework';
import type { Id } from '../../model/ids';
import { packageFor } from '../../model/wallet/recharge';
import { modal } from '../panels/modal';

/** The pages from which users top up, by their numbers in the statistics. */
const RECHARGES = [
  '',
  '动态送礼面板',
  '动态送礼面板',
  '打赏榜面板',
  '角色守护送礼面板',
  '视频播放页面板',
  '私聊送礼面板',
  '语音房送礼面板',
  '礼物榜面板',
  '派对背景图面板',
  '摘取星光',
  '发射星光',
];
export const reportRechargeOpened = (place: Id): void =>
  G.biCommunity.event('rechargepanel_pull', { position: RECHARGES[Number(place)] ?? '' });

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
  modal.show('recharge', { amountId: packageFor(diamonds) });
  reportRechargeOpened(place);
  return false;
}
