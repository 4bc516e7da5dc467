import type { ReactNode } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { G } from '../../../framework';
import { Image, ImageBackground } from '../../../framework/rx';
import type { FirstRechargeItem } from '../../../model/wallet/recharge';
import { du, giftPicture, itemPicture } from '../../../ui';
import { centred } from '../../../ui/layout';
import { CornerTag } from '../../../ui/texts/CornerTag';

/** The picture of a heap of diamonds. */
const HEAP = 30021;

/** The number of an item's picture: currencies use their own id, other items their icon. */
export function pictureOf({ itemId, icon, itemType }: Pick<FirstRechargeItem, 'itemId' | 'icon' | 'itemType'>): string {
  if (itemId === CURRENCY.diamond) return giftPicture(HEAP);
  if (itemType === 1) return itemPicture(itemId);
  return giftPicture(icon, itemType === G.GIFT_TYPE.AVATAR);
}

/** An avatar frame is a thin ring with room around it. */
const shareOf = ({ itemType }: FirstRechargeItem): number => (itemType === G.GIFT_TYPE.AVATAR ? 0.85 : 0.7);

/** An item of the first purchase bonus, with its quantity. */
export const PackItem = ({
  item,
  size,
  badge,
}: {
  item: FirstRechargeItem;
  size: number;
  badge: string;
}): ReactNode => (
  <ImageBackground source="schl_lwslk" resizeMode="stretch" style={[TILE, square(size)]}>
    <Image source={pictureOf(item)} resizeMode="contain" style={square(size * shareOf(item))} />
    <CornerTag text={badge} ground="#FFA63D" />
  </ImageBackground>
);

const square = (size: number) => ({ width: du(size), height: du(size) });
const TILE = {
  borderWidth: du(2),
  borderColor: '#A9B9FF',
  borderRadius: du(20),
  ...centred,
  overflow: 'hidden',
} as const;
