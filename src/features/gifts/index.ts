import { widget } from '../../ui';
import { openGiftBackpack } from './panel/openGiftBackpack';

export { GiftUtil } from './GiftUtil';
export { giftTools } from './giftTools';
export { canPay } from './money';
export { GiftPanel } from './panel/GiftPanel';
export { GIFT_OWNER_SYS, GIFT_TYPE, showSentGift } from './places';
export * from './published';
export { GiftShow } from './show/GiftShow';
export { giftOf } from './summary';
export { wearFrame } from './wear';

export const modals = {
  pagPre: { Comp: widget(() => import('./show/GiftPreview'), 'GiftPreview') },
  giftBackpack: { open: openGiftBackpack },
  reward: { Comp: widget(() => import('./tips/TipSheet'), 'TipSheet') },
  rewardSpecial: { Comp: widget(() => import('./tips/TipBanner'), 'TipBanner') },
};
