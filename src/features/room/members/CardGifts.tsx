import { type ReactNode, useEffect, useState } from 'react';
import { ITEM_TYPE } from '../../../data/config/items';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import type { GiftWallCtrl } from '../../../model/gifts/walls';
import { du, giftPicture, Icon } from '../../../ui';
import { BACKGROUND, GREY_550 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { text } from '../screen/look';

const SHOWN_GIFTS = 10;

/** The most valuable gifts that the member has received, followed by empty places. */
export function CardGifts({ accountId }: { accountId?: number | string }): ReactNode {
  const [gifts, setGifts] = useState<readonly GiftWallCtrl['data'][]>();
  useEffect(() => {
    let isOpen = true;
    const take = () => isOpen && setGifts(G.giftWallMgr.getSortMbs().map(({ data }) => data));
    G.giftWallMgr.receiveList({ userId: accountId, count: SHOWN_GIFTS }, take, ke.quietly);
    return () => {
      isOpen = false;
    };
  }, [accountId]);
  const free = Array.from({ length: Math.max(0, 3 - (gifts?.length ?? 0)) }, (_none, place) => place);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={STRIP} contentContainerStyle={GIFTS}>
      {gifts?.map(({ id, itemType, name = '', count = 0 }) => (
        <View key={id} style={CELL}>
          <Image source={giftPicture(id, itemType !== ITEM_TYPE.gift)} resizeMode="contain" style={PICTURE} />
          <View style={{ flexDirection: 'row', gap: du(4), maxWidth: '100%' }}>
            <Text numberOfLines={1} style={{ ...text(20, GREY_550), flexShrink: 1 }}>
              {name}
            </Text>
            <Text style={text(20, GREY_550)}>x{count}</Text>
          </View>
        </View>
      ))}
      {free.map((place) => (
        <View key={place} style={CELL}>
          {gifts && (
            <>
              <Icon source="party_gift_wall" size={du(72)} />
              <Text style={text(20, GREY_550)}>{G.LANG.leave_a_seat_vacant}</Text>
            </>
          )}
        </View>
      ))}
    </ScrollView>
  );
}

const STRIP = { marginTop: du(20), alignSelf: 'stretch', flexGrow: 0 } as const;
/** A few gifts share the whole width, more of them scroll. */
const GIFTS = { minWidth: '100%', paddingHorizontal: du(32), gap: du(12) } as const;
const CELL = {
  flexGrow: 1,
  width: du(156),
  maxWidth: du(240),
  height: du(140),
  borderRadius: du(24),
  backgroundColor: BACKGROUND,
  ...centred,
  gap: du(8),
  paddingHorizontal: du(6),
} as const;
const PICTURE = { width: du(78), height: du(78) };
