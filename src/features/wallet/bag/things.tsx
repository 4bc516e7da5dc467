import type { ReactNode } from 'react';
import { Image, ImageBackground } from '../../../framework/rx';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import { du, FrameOnFace, giftPicture } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { text } from '../look';

export const FRAMES = 2;
const VOUCHERS = 4;
/** The colour of items that expire soon. */
export const SOON = '#F74747';

/** Behind the picture of an item. */
export const SHELF = ['#D6D0FA', '#EBE7FF'] as const;

/** The tabs by type of item. */
export const backpackerRoutes = [
  { key: 0, title: 'all' },
  { key: FRAMES, title: 'party_dressup' },
  { key: VOUCHERS, title: 'giftvoucher' },
] as const;

/** The picture of an item: an avatar frame around the user's avatar, or a voucher's gift. */
export function ItemPicture({ item, size }: { item: PackageCtrl; size: number }): ReactNode {
  const kind = Number(item.btype);
  if (kind === FRAMES) return <FrameOnFace frame={item.icon} size={size * 1.24} />;
  const picture = (
    <Image
      source={giftPicture(item.icon)}
      resizeMode="contain"
      style={{ width: du(size * 0.9), height: du(size * 0.9) }}
    />
  );
  if (kind !== VOUCHERS) return picture;
  return (
    <ImageBackground
      source="backpack_gift_certificate"
      resizeMode="contain"
      style={{ width: du(size * 1.44), height: du(size * 0.86), ...centred }}
    >
      {picture}
    </ImageBackground>
  );
}

/** A fact in the upper corner of an item's card. */
export const TAG = {
  ...text(20, VIOLET_TEXT, '600'),
  position: 'absolute',
  top: du(14),
  paddingHorizontal: du(12),
  lineHeight: du(32),
  borderRadius: du(16),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
