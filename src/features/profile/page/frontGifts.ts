import type { RecordOf } from '../../../data/records';
import { isSame } from '../../../model/ids';

const PLACES = 5;
const GIFTS = 1;

type Gift = Pick<RecordOf<'IGiftWall'>, 'id' | 'giftGroup' | 'count'>;

/** The most valuable received gifts, followed by rare ones that are still missing. */
export function frontGifts<Each extends Gift>(lit: readonly Each[], rare: readonly Each[]): Each[] {
  const isGift = ({ giftGroup }: Gift) => isSame(giftGroup, GIFTS);
  return [...lit.filter(isGift), ...rare.filter((gift) => isGift(gift) && !gift.count)].slice(0, PLACES);
}
