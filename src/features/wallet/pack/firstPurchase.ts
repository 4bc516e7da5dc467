import { FIRST_TOP_UP } from '../../../data/config/items';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { CommCacheKey } from '../../../model/storage/keys';
import { isFirstPurchase } from '../../../model/wallet/recharge';

const noteKey = (): string => CommCacheKey.FIRST_PACK_BOUGHT + G.accCtrl.data.id;

/** Not every server marks accounts that have had the pack, so the phone notes its delivery. */
export function noteFirstPurchase(): void {
  ke.hear({
    ON_SEND_GOODS_ITEMS(goods) {
      if (Object.keys(goods).some(isFirstPurchase)) void G.LocalStorage.setItem(noteKey(), '1');
    },
  });
}
export const hasNotedPurchase = async (): Promise<boolean> => !!(await G.LocalStorage.getItem(noteKey()));
/** The badge that some servers give for the first purchase, on any phone. */
export const hasBadge = (): boolean => G.packageMgr.getMbs().some(({ itemId }) => isSame(itemId, FIRST_TOP_UP));
