import type { ConfigRow, RecordOf } from '../../data';
import { CURRENCY } from '../../data/config/currency';
import type { SyncData } from '../../data/records';
import { BACKPACK, BACKPACK_ITEM } from '../../data/requests/wallet';
import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { countOf, onlyCount, priceOf, rewardsOf, rowOf } from '../tables';

type Item = ConfigRow<'c_item'>;

const GIFT_ROLL = 6;
/** Items of this type stay in the backpack after they have expired. */
const KEPT_KIND = 6;

/** A voucher has the price and the rewards of its gift. */
function giftBehind({ itemType, items }: Item): { gift?: Item; times: number } {
  const [inner, times = 1] = (itemType === GIFT_ROLL && items?.[0]) || [];
  return { gift: rowOf('c_item', inner), times };
}

export class PackageCtrl extends recordCtrl('IPackage', BACKPACK_ITEM) {
  static __className = 'G.PackageCtrl';

  override complete({ itemId }: RecordOf<'IPackage'>) {
    if (itemId === undefined) return undefined;
    const row = rowOf('c_item', itemId);
    if (!row) return null;
    const { name, desc, icon, itemType, iconType, imageSequences, iconScaleS, appliedRange, iconDisplayMode } = row;
    const { gift, times } = giftBehind(row);
    const given = {
      iconType,
      imageSequences,
      iconScaleS,
      appliedRange,
      guardNumber: row.roleProtect && onlyCount(row.roleProtect),
      giftCall: row.gift_Call && onlyCount(row.gift_Call),
      myRewards: row.giftObtain && rewardsOf(row.giftObtain),
      myRewardsShow: row.GiftObshow && rewardsOf(row.GiftObshow),
      rewards: row.receiveGiftObtain && rewardsOf(row.receiveGiftObtain),
      receiveGiftObshow: gift && rewardsOf(gift.receiveGiftObshow, times),
    };
    return {
      name,
      desc,
      icon,
      itemType,
      iconDisplayMode,
      vostaness: countOf(row.receiveGiftObshow, CURRENCY.charm),
      tipPay: priceOf(itemType === GIFT_ROLL ? gift?.consume : row.consume),
      ...Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)),
    };
  }

  // For code outside this repository

  /** Puts on an avatar frame, or takes it off. */
  syncHeadFrame({ itemId }: RecordOf<'IPackage'>, isWorn: boolean): void {
    G.accCtrl.setData({ headFrame: isWorn ? String(itemId) : undefined });
  }
}

interface Filter {
  btype?: Id;
  /** The place where the items can be used. */
  module?: number;
  currentPage: number;
  pageSize: number;
}

/** What the user owns: gifts, vouchers, wearable items. */
export class PackageMgr extends mgrOf(PackageCtrl, 'id', BACKPACK) {
  static __className = 'G.PackageMgr';

  /** Whether the whole backpack has been loaded; other answers contain only some items. */
  private isWhole?: boolean;

  receiveList(params?: object, onOk?: ke.OnOk<SyncData>, onError?: ke.OnError): void {
    const take = (reply: SyncData): void => {
      this.isWhole = true;
      onOk?.(reply);
    };
    this.askAll(params, take, onError);
  }
  /** Loads what is missing: new items, if there are any; after a failure the known ones stay. */
  pullItems(done: () => void): void {
    if (!this.isWhole) this.receiveList({}, done, done);
    else if (G.dataInfoCtrl.data.packageNew) this.pullNewItems(done, done);
    else done();
  }

  getSortMbs({ btype, module, currentPage, pageSize }: Filter): PackageCtrl[] {
    const now = ke.DATE.now();
    const shown = this.getMbs().filter((item) => {
      const isOver = !!item.endTime && Number(item.endTime) < now && Number(btype) !== KEPT_KIND;
      const isElsewhere = module !== undefined && item.appliedRange && !item.appliedRange.includes(module);
      return !isOver && item.count !== 0 && (!Number(btype) || Number(btype) === Number(item.btype)) && !isElsewhere;
    });
    return ke.ARR.sort(shown, ['createTime']).slice((currentPage - 1) * pageSize, currentPage * pageSize);
  }
}
