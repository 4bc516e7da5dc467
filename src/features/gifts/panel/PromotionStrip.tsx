import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { useHear, useNativeDriver } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { Carousel, transformSize as du, ThumbnailImage } from '../../../ui';

type Ad = RecordOf<'IAdInfo'>;

const SHOWN = 1;
const TAPPED = 2;
const AWAY = du(330);
const SLIDE_MS = 500;
const PAGE_S = 3;
const WIDTH = du(290);

const report = (type: number, { id = '' }: Ad): void =>
  G.adInfoMgr.giftClick({ type, adId: [id] }, undefined, ke.quietly);

/** What the chosen gift is advertised with; it slides in beside the gifts. */
export function PromotionStrip(): ReactNode {
  const [ads, setAds] = useState<Ad[]>([]);
  const [shift] = useState(() => new Animated.Value(AWAY));
  useHear({
    CGiftAds_SHOW: ({ itemId }) => {
      setAds(G.adInfoMgr.getSortMbs(AD_PLACE.gifts).filter(({ giftId }) => isSame(giftId, itemId)));
    },
  });
  useHear({ CGiftAds_HIDE: () => setAds([]) });
  const [first] = ads;
  useEffect(() => {
    if (!first) return shift.setValue(AWAY);
    report(SHOWN, first);
    Animated.timing(shift, { toValue: 0, duration: SLIDE_MS, useNativeDriver }).start();
  }, [first, shift]);
  if (!first) return null;
  const follow = (ad: Ad) => {
    G.modal.close();
    ke.send('GIFTPANEL_CLOSE');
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
