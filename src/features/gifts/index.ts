export { CGiftPanel } from './CGiftPanel';
export { CGiftPanel_preview, CGiftTags } from './extras';
