import type { RecordOf } from '../../../data/records';

const PLACES = 5;
const GIFTS = 1;

type Gift = Pick<RecordOf<'IGiftWall'>, 'id' | 'giftGroup' | 'count'>;

/** The best of what the person was given, and then rare things that are still to be had. */
export function frontGifts<Each extends Gift>(lit: readonly Each[], rare: readonly Each[]): Each[] {
  const isGift = ({ giftGroup }: Gift) => giftGroup === GIFTS;
  return [...lit.filter(isGift), ...rare.filter((gift) => isGift(gift) && !gift.count)].slice(0, PLACES);
}
