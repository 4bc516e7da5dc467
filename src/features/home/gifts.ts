import type { PostTipCtrl } from '../../model/gifts/catalogue';

/** What each place offers to give, and what there is to wear. */
export const GIFT_TOTAL_LIST: Record<string, PostTipCtrl[]> = {};
