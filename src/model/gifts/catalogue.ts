import type { RecordOf } from '../../data/records';
import { ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { paid, recordCtrl, to, whole } from '../recordClass';
import { type Amount, countOf, onlyCount, priceOf, rewardsOf, rowOf } from '../tables';

const CHARM = 10;

/** One gift; what it is paid with stands in `itemId`, the gift itself in `tipGiftId`. */
interface Tip {
  itemId?: Id;
  tipNumber?: number;
  tipGiftId?: Id;
  [detail: string]: unknown;
}

const REQUESTS = {
  tipSave: paid<Tip>('/mall/tip/save'),
  tipDefaultSave: paid<Tip>('/mall/tip/save', { itemId: 1, tipNumber: 1 }),
  /** To posts and to the guarded roles. */
  tipSave2: paid<Tip>('/mall/tip/save/v2'),
  /** In rooms and chats. */
  tipSave3: paid<Tip>('/mall/sendGift/send'),
};
/** What a number of gifts costs and brings. */
const WORTH = {
  getTipPayInfo: priceOf,
  getVostaness: (gain: readonly Amount[] | undefined, times = 1): number => countOf(gain, CHARM) * times,
  getGuardNumber: onlyCount,
  getRewards: rewardsOf,
};

/** A gift or a thing to wear on offer; the lone instance sends them. */
export class PostTipCtrl extends recordCtrl('IPostTip', REQUESTS, WORTH) {
  static __className = 'G.PostTipCtrl';

  override complete({ itemId, tipNumber = 1 }: RecordOf<'IPostTip'>) {
    if (itemId === undefined) return undefined;
    const row = rowOf('c_item', itemId);
    if (!row) return null;
    const { name, itemType, iconDisplayMode, iconType, expire, imageSequences, iconScaleS } = row;
    const given = {
      iconType,
      expire,
      imageSequences,
      iconScaleS,
      guardNumber: row.roleProtect && onlyCount(row.roleProtect, tipNumber),
      giftCall: row.gift_Call && onlyCount(row.gift_Call, tipNumber),
      rewards: row.receiveGiftObshow && rewardsOf(row.receiveGiftObshow),
      myRewardsShow: row.GiftObshow && rewardsOf(row.GiftObshow),
      myRewards: row.giftObtain && rewardsOf(row.giftObtain),
    };
    return {
      name,
      itemType,
      iconDisplayMode,
      vostaness: this.getVostaness(row.receiveGiftObshow, tipNumber),
      tipPay: priceOf(row.consume, tipNumber),
      ...Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)),
    };
  }
}

interface Shelf {
  /** The place where gifts are given: a post 1, a chat 2, a room 3, a guarded role 5. */
  moduleType: number;
  /** 1 gifts, 2 things to wear. */
  moduleChildType: number;
  /** 0 in China, 1 elsewhere. */
  env: number;
}

export class PostTipMgr extends mgrOf(PostTipCtrl, 'id', { receiveList: to('/mall/tip/tipList/v2') }) {
  static __className = 'G.PostTipMgr';

  /** What one place offers, in its own order. */
  giftList({ moduleType, moduleChildType, env }: Shelf): PostTipCtrl[] {
    const offered = this.getMbs().flatMap((gift) => {
      const { appliedRange, sort, sortglobal } = rowOf('c_item', gift.itemId) ?? {};
      const entries = appliedRange?.includes(moduleType) ? ((env === 1 ? sortglobal : sort) ?? []) : [];
      return entries
        .filter(([place, child]) => place === moduleType && child === moduleChildType)
        .map(([, , position]) => ({ gift, position }));
    });
    return offered.sort((a, b) => a.position - b.position).map(({ gift }) => gift);
  }
}

export class TopTipCtrl extends recordCtrl('ITopTip') {
  static __className = 'G.TopTipCtrl';
}
/** Who has given most to the post that was asked for last. */
export class TopTipMgr extends mgrOf(TopTipCtrl, 'accountId', {
  receiveList: whole<{ postId?: Id }>('/mall/tip/postTip/top/v2'),
}) {
  static __className = 'G.TopTipMgr';
  getSortMbs(): TopTipCtrl[] {
    return ke.ARR.sort(this.getMbs(), ['sort']);
  }
  rmMbMapChild(): void {
    if (this.getMbs().length) this.rmMbMap();
  }
}

/** Everybody who has given to a post. */
export class PostTipListCtrl extends recordCtrl('IPostTipListInfo', { initInfo: to('/mall/tip/postList/common') }) {
  static __className = 'G.PostTipListCtrl';
  updateTot(record?: RecordOf<'IPostTipListInfo'>): void {
    this.setData(record);
  }
}
