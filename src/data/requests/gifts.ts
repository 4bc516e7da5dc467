import type { RecordOf } from '../records';
import { type Id, type Page, paid, to, whole } from './request';

/** One gift: `itemId` is what it is paid with, `tipGiftId` the gift itself. */
export interface Tip {
  itemId?: Id;
  tipNumber?: number;
  tipGiftId?: Id;
  /** One account id or several, as a list or joined by commas. */
  target?: Id | readonly Id[];
  /** The party. */
  realId?: Id;
  postId?: Id;
  roleId?: Id;
  /** The app's name for the place where it is given. */
  type?: string;
  /** 1 for an anonymous chat. */
  chatType?: number;
  /** Set for gifts in conversations, which are sent as a message. */
  giftStatus?: number;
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
/** Somebody who has given gifts for a post, and what these are worth. */
interface Giver extends RecordOf<'IAccountInfo'> {
  candyNumber?: number;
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
  openGiftBag: to<{ letterGiftId?: Id }, unknown>('/mall/sendGift/openGiftBag'),
  // For code outside this repository
  getRewardInfo: to<object, { gold?: number; bean?: number; dmd?: number }>('/mall/tip/panelInfo'),
  rewardPostList: to<Page & { postId?: Id }, readonly Giver[]>('/mall/tip/postList/v2'),
};
