import { widget } from '../../ui';
import { openGiftBackpack } from './panel/openGiftBackpack';

export { GiftUtil } from './GiftUtil';
export { giftTools as GiftConfigOrBiUtil } from './giftTools';
export { canPay } from './money';
export { GiftTags as CGiftTags, WornPreview as CGiftPanel_preview } from './panel/extras';
export { GiftPanel as CGiftPanel } from './panel/GiftPanel';
export { Promotion as CGiftAds_Item, PromotionStrip as CGiftAds } from './panel/PromotionStrip';
export {
  GIFT_OWNER_SYS,
  GIFT_TYPE,
  showSentGift as sendGiftShowPagPre,
  TIPPAY_TYPE,
} from './places';
export { GiftAnimation as PagPreview } from './show/GiftAnimation';
export { GiftShow as PagPlayOrTopBar } from './show/GiftShow';
export { giftOf } from './summary';
export { wearFrame } from './wear';

export const modals = {
  pagPre: { Comp: widget(() => import('./show/GiftPreview'), 'GiftPreview') },
  giftBackpack: { open: openGiftBackpack },
  reward: { Comp: widget(() => import('./tips/TipSheet'), 'TipSheet') },
  rewardSpecial: { Comp: widget(() => import('./tips/TipBanner'), 'TipBanner') },
};
