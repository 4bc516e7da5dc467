import type { ConfigRow, RecordOf } from '../../data';
import { BACKGROUND_SHOP } from '../../data/requests/parties';
import { ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { rowOf } from '../tables';

type Background = RecordOf<'IRoomBgInfo'>;

const FREE = 0;
const FROM_SHOP = 1;
const SWEEP_MS = 30_000;

const looks = (id: number | undefined, item: ConfigRow<'c_item'>) => ({
  itemId: id,
  formatType: item.party_Bg_Type,
  partyBgDisplayType: item.party_Bg_Display_Type,
});

export class RoomBgInfoCtrl extends recordCtrl('IRoomBgInfo') {
  static __className = 'G.RoomBgInfoCtrl';

  override complete({ id, type }: Background) {
    if (id === undefined) return undefined;
    const good = type === FROM_SHOP ? rowOf('c_shop', id) : undefined;
    const itemId = good ? good.itemIds_sku[0] : rowOf('c_partyBg', id)?.item_Id;
    const item = rowOf('c_item', itemId);
    if (!item) return null;
    const [moneyType, price] = good?.icon_Price[0] ?? [];
    return { ...looks(itemId, item), ...(good && { specification: good.specification[0], moneyType, price }) };
  }
}

/** The backgrounds for rooms; purchased ones return to the shop when they expire. */
export class RoomBgInfoMgr extends mgrOf(RoomBgInfoCtrl, 'id', BACKGROUND_SHOP) {
  static __className = 'G.RoomBgInfoMgr';
  private sweep?: ke.Timer;

  getSortList(): RoomBgInfoCtrl[] {
    this.bgEndTime();
    return ke.ARR.sort(this.getMbs(), ['order']);
  }

  /** The look of a background, even if it isn't in the list. */
  getBgInfo(id: Id): (Background & { name?: string }) | null {
    const free = rowOf('c_partyBg', id);
    const good = free ? undefined : rowOf('c_shop', id);
    const itemId = free?.item_Id ?? good?.itemIds_sku[0];
    const item = rowOf('c_item', itemId);
    if (!item) return null;
    if (free) return { id, type: FREE, ...looks(itemId, item) };
    const { price, moneyType, specification } = this.mbMap[id] ?? {};
    const offer = price === undefined ? {} : { price, moneyType, specification };
    return { id, type: FROM_SHOP, name: item.name, ...looks(itemId, item), ...offer };
  }

  bgEndTime(): void {
    this.clearBgEndTime();
    this.sweep = ke.setInterval(() => {
      const now = ke.DATE.now();
      for (const background of this.getMbs()) {
        const { endTime } = background;
        if (endTime && Number(endTime) <= now) background.setData({ endTime: undefined, wasBuy: undefined });
      }
    }, SWEEP_MS);
  }
  clearBgEndTime(): void {
    ke.clearInterval(this.sweep);
  }
  override dtor_b(): void {
    super.dtor_b();
    this.clearBgEndTime();
  }
}
