import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { useNativeDriver } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { Carousel, du, ThumbnailImage } from '../../../ui';
import { modal } from '../../../ui/panels/modal';

type Ad = RecordOf<'IAdInfo'>;

const SHOWN = 1;
const TAPPED = 2;
const AWAY = du(330);
const SLIDE_MS = 500;
const PAGE_S = 3;
const WIDTH = du(290);

const report = (type: number, { id = '' }: Ad): void =>
  G.adInfoMgr.giftClick({ type, adId: [id] }, undefined, ke.quietly);

const adsOf = (itemId: Id): Ad[] =>
  G.adInfoMgr.getSortMbs(AD_PLACE.gifts).filter(({ giftId }) => isSame(giftId, itemId));

/** The advertisement of the selected gift, which slides in beside the gifts. */
export function PromotionStrip({ itemId, close }: { itemId?: Id; close: () => void }): ReactNode {
  const ads = useMemo(() => (itemId === undefined ? [] : adsOf(itemId)), [itemId]);
  const [shift] = useState(() => new Animated.Value(AWAY));
  const [first] = ads;
  useEffect(() => {
    if (!first) return shift.setValue(AWAY);
    report(SHOWN, first);
    Animated.timing(shift, { toValue: 0, duration: SLIDE_MS, useNativeDriver }).start();
  }, [first, shift]);
  if (!first) return null;
  const follow = (ad: Ad) => {
    modal.close();
    close();
    report(TAPPED, ad);
    G.biCommunity.event('click_square_banner', { ad_type: '礼物广告位', ad_name: ad.name });
  };
  return (
    <Animated.View style={[STRIP, { transform: [{ translateX: shift }] }]}>
      <Carousel
        dataList={ads}
        height={du(100)}
        autoplayTimeout={PAGE_S}
        showsPagination={ads.length > 1}
        activeDotColor="#FFF"
        activeDotStyle={{ width: 10 }}
        onIndexChanged={(page) => ads[page] && report(SHOWN, ads[page])}
        onItemPress={follow}
        renderItem={(itemInfo) => <Promotion itemInfo={itemInfo} />}
      />
    </Animated.View>
  );
}

export const Promotion = ({ itemInfo }: { itemInfo: Ad }): ReactNode => (
  <ThumbnailImage
    source={G.ImagePathUtil.getRealImagePath(itemInfo.img)}
    resizeMode="contain"
    style={{ width: du(280), height: du(100), borderRadius: du(12) }}
  />
);

const STRIP = {
  alignSelf: 'flex-end',
  width: WIDTH,
  height: du(100),
  marginRight: du(24),
  marginBottom: du(20),
} as const;
