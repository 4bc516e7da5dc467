export { CGiftPanel } from './CGiftPanel';
