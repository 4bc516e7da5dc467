/** Names by which code outside this repository reads this folder from `G`. */
export { Combo as _CGiftPanel_Batter_Inner, ComboLayer as CGiftPanel_Batter } from './combo/Combo';
export { ComboButton as CBtn_Batter } from './combo/ComboButton';
export { giftTools as GiftConfigOrBiUtil } from './giftTools';
export { GiftTags as CGiftTags, WornPreview as CGiftPanel_preview } from './panel/extras';
export { GiftPanel as CGiftPanel } from './panel/GiftPanel';
export { Promotion as CGiftAds_Item, PromotionStrip as CGiftAds } from './panel/PromotionStrip';
export { showSentGift as sendGiftShowPagPre, TIPPAY_TYPE } from './places';
export { GiftAnimation as PagPreview } from './show/GiftAnimation';
export { GiftShow as PagPlayOrTopBar } from './show/GiftShow';
