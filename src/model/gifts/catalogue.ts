import { CURRENCY } from '../../data/config/currency';
import type { RecordOf } from '../../data/records';
import { GIFT_SHELF, GIFTS, POST_GIFTS, POST_GIVERS } from '../../data/requests/gifts';
import { ke } from '../../framework';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { type Amount, countOf, onlyCount, priceOf, rewardsOf, rowOf } from '../tables';

/** Price and rewards for a number of gifts. */
const WORTH = {
  getTipPayInfo: priceOf,
  getVostaness: (gain: readonly Amount[] | undefined, times = 1): number => countOf(gain, CURRENCY.charm) * times,
  getGuardNumber: onlyCount,
  getRewards: rewardsOf,
};

/** A gift or wearable item on offer; the instance without a record sends gifts. */
export class PostTipCtrl extends recordCtrl('IPostTip', GIFTS, WORTH) {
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
  /** Where gifts are given: 1 posts, 2 chats, 3 rooms, 5 guarded roles. */
  moduleType: number;
  /** 1 gifts, 2 wearable items. */
  moduleChildType: number;
  /** 0 in China, 1 elsewhere. */
  env: number;
}

export class PostTipMgr extends mgrOf(PostTipCtrl, 'id', GIFT_SHELF) {
  static __className = 'G.PostTipMgr';

  /** The gifts for one place, in the order of that place. */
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
/** The top givers for the post that was requested last. */
export class TopTipMgr extends mgrOf(TopTipCtrl, 'accountId', POST_GIVERS) {
  static __className = 'G.TopTipMgr';
  getSortMbs(): TopTipCtrl[] {
    return ke.ARR.sort(this.getMbs(), ['sort']);
  }

  // For code outside this repository

  rmMbMapChild(): void {
    if (this.getMbs().length) this.rmMbMap();
  }
}

/** Everybody who has sent gifts to a post. */
export class PostTipListCtrl extends recordCtrl('IPostTipListInfo', POST_GIFTS) {
  static __className = 'G.PostTipListCtrl';
  updateTot(record?: RecordOf<'IPostTipListInfo'>): void {
    this.setData(record);
  }
}
