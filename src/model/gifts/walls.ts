import { CURRENCY } from '../../data/config/currency';
import type { RecordOf } from '../../data/records';
import {
  GIFT_WALL,
  GIFT_WALL_DETAIL,
  GIFT_WALL_DETAILS,
  GIFT_WALLS,
  GUARD,
  GUARD_GIFT_WALL,
  GUARD_GIFT_WALLS,
  GUARDS,
} from '../../data/requests/gifts';
import { ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { countOf, rowOf } from '../tables';

/** A gift that is missing in the tables is shown with the server's data. */
function described({ id }: { id?: Id }) {
  const row = rowOf('c_item', id);
  if (!row) return undefined;
  const { name, itemType, iconType = 1, gift_quality: quality, receiveGiftObtain } = row;
  return { name, itemType, iconType, quality, price: countOf(receiveGiftObtain, CURRENCY.charm) };
}
const brightestFirst = <Gift extends object>(gifts: readonly Gift[]): Gift[] =>
  ke.ARR.sort(gifts, ['isLit:desc', 'price:desc']);

/** A gift on a user's wall; it lights up once the user has received it. */
export class GiftWallCtrl extends recordCtrl('IGiftWall', GIFT_WALL) {
  static __className = 'G.GiftWallCtrl';
  override complete(gift: RecordOf<'IGiftWall'>) {
    return described(gift);
  }
}
export class GiftWallMgr extends mgrOf(GiftWallCtrl, 'id', GIFT_WALLS) {
  static __className = 'G.GiftWallMgr';
  /** All gifts of one quality; without a quality, the lit ones of all. */
  getSortMbs({ type }: { type?: number } = {}): GiftWallCtrl[] {
    return brightestFirst(this.getMbs().filter((gift) => (type ? gift.quality === type : gift.isLit === 1)));
  }
}

export class GuardGiftWallCtrl extends recordCtrl('IGuardGiftWall', GUARD_GIFT_WALL) {
  static __className = 'G.GuardGiftWallCtrl';
  override complete(gift: RecordOf<'IGuardGiftWall'>) {
    return described(gift);
  }
}
/** The gifts for a guarded role. */
export class GuardGiftWallMgr extends mgrOf(GuardGiftWallCtrl, 'id', GUARD_GIFT_WALLS) {
  static __className = 'G.GuardGiftWallMgr';
  getSortMbs({ type }: { type?: number } = {}): GuardGiftWallCtrl[] {
    return type ? brightestFirst(this.getMbs().filter(({ quality }) => quality === type)) : [];
  }
}

/** Who has given which gifts. */
export class GiftWallDetailCtrl extends recordCtrl('IGiftWallDetail', GIFT_WALL_DETAIL) {
  static __className = 'G.GiftWallDetailCtrl';
  override complete({ id, itemId, receiveItemMap }: RecordOf<'IGiftWallDetail'>) {
    const row = id === undefined ? undefined : rowOf('c_item', itemId);
    if (!row) return undefined;
    const { name, iconType = 1, itemType } = row;
    const receiveItems = Object.entries(receiveItemMap ?? {}).flatMap(([item, price]) => {
      const received = rowOf('c_item', item);
      return received ? [{ itemId: received.id, name: received.name, price: price ?? 0 }] : [];
    });
    return { name, iconType, itemType, receiveItems: ke.ARR.sort(receiveItems, ['itemId']) };
  }
}
export class GiftWallDetailMgr extends mgrOf(GiftWallDetailCtrl, 'id', GIFT_WALL_DETAILS) {
  static __className = 'G.GiftWallDetailMgr';
  /** Latest first. Members stand in the order of their numbers, whatever the server's order is. */
  getSortMbs(): GiftWallDetailCtrl[] {
    return ke.ARR.sort(this.getMbs(), ['createTime:desc', 'id:desc']);
  }
}

export class GuardListCtrl extends recordCtrl('IGuardListItem') {
  static __className = 'G.GuardListCtrl';
}
/** The guardians of each role. */
export class GuardListMgr extends mgrOf(GuardListCtrl, 'roleInfo.roleId', GUARDS) {
  static __className = 'G.GuardListMgr';
}
export class GuardDetailCtrl extends recordCtrl('IGuardCountInfo', GUARD) {
  static __className = 'G.GuardDetailCtrl';
  updateTot(record?: RecordOf<'IGuardCountInfo'>): void {
    this.setData(record);
  }
}
