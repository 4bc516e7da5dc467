import type { ReactNode } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { ITEM_TYPE } from '../../../data/config/items';
import { Image, ImageBackground, View } from '../../../framework/rx';
import type { FirstRechargeItem } from '../../../model/wallet/recharge';
import { du, FrameOnFace, giftPicture, itemPicture } from '../../../ui';
import { centred } from '../../../ui/layout';
import { CornerTag } from '../../../ui/texts/CornerTag';

/** The picture of a heap of diamonds. */
const HEAP = 30021;

type Good = Pick<FirstRechargeItem, 'itemId' | 'icon' | 'itemType'>;

/** Currencies are drawn by their own id, other items by their icon. */
function pictureOf({ itemId, icon, itemType }: Good): string {
  if (itemId === CURRENCY.diamond) return giftPicture(HEAP);
  return itemType === 1 ? itemPicture(itemId) : giftPicture(icon);
}

/** Frames have room around their ring, which may lie outside. */
const ROOM = 1.6;

/** The picture of an item in a purchase. */
export const GoodPicture = ({ good, size }: { good: Good; size: number }): ReactNode => (
  <View style={[square(size), centred]}>
    {good.itemType === ITEM_TYPE.avatarFrame ? (
      <FrameOnFace frame={good.icon} size={size * ROOM} />
    ) : (
      <Image source={pictureOf(good)} resizeMode="contain" style={square(size)} />
    )}
  </View>
);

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
  <ImageBackground
    source="schl_lwslk"
    resizeMode="stretch"
    style={[TILE, square(size), { paddingBottom: du(size * 0.14) }]}
  >
    <GoodPicture good={item} size={size * 0.7} />
    <CornerTag at="bottom" text={badge} ground="#FFA63D" />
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
