import { type Id, older, paid, to, whole } from './request';

/** One gift: `itemId` is what it is paid with, `tipGiftId` the gift itself. */
interface Tip {
  itemId?: Id;
  tipNumber?: number;
  tipGiftId?: Id;
  [detail: string]: unknown;
}
const TIP = '/mall/tip/save';
export const GIFTS = {
  /** A tip for a post in its first form; only code outside this repository still sends these two. */
  tipSave: paid<Tip>(TIP),
  tipDefaultSave: paid<Tip>(TIP, { itemId: 1, tipNumber: 1 }),
  /** A gift to the author of a post or to a guarded role. */
  tipSave2: paid<Tip>('/mall/tip/save/v2'),
  /** A gift to people in a room or a chat. */
  tipSave3: paid<Tip>('/mall/sendGift/send'),
};
export const GIFT_SHELF = { receiveList: to('/mall/tip/tipList/v2') };
export const POST_GIVERS = { receiveList: whole<{ postId?: Id }>('/mall/tip/postTip/top/v2') };
export const POST_GIFTS = { initInfo: to('/mall/tip/postList/common') };

interface Wall {
  userId?: Id;
  /** For previews, which don't mark new gifts as seen. */
  count?: number;
}
interface Page {
  currentPage: number;
  pageSize: number;
}
const WALL = '/mall/gift/wall/list';
const GUARD_WALL = '/mall/gift/guard/wall/list';
const DETAILS = '/mall/gift/wall/detail';
/** One gift of a wall, or the whole wall. */
export const GIFT_WALL = { receive: to<Wall>(WALL) };
export const GIFT_WALLS = { receiveList: whole<Wall>(WALL) };
export const GUARD_GIFT_WALL = { receive: to<{ roleId?: Id }>(GUARD_WALL) };
export const GUARD_GIFT_WALLS = { receiveList: whole<{ roleId?: Id }>(GUARD_WALL) };
export const GIFT_WALL_DETAIL = { receive: to<Page>(DETAILS) };
export const GIFT_WALL_DETAILS = { receiveList: whole<Page>(DETAILS) };

export const GUARDS = { guardList: to('/post/guard/list/common') };
export const GUARD = { initInfo: to<{ roleId?: Id }>('/post/guard/detail/common') };

export const GIFT_PAGES = {
  getRewardInfo: older('/mall/tip/panelInfo'),
  rewardPostList: older('/mall/tip/postList/v2'),
  openGiftBag: older('/mall/sendGift/openGiftBag'),
};
