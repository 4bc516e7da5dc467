import type { ReactNode } from 'react';
import type { ke } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { type Banner, CacheImage, Carousel, du } from '../../../ui';
import { full, spread } from '../../../ui/layout';
import { YesterdaysStar } from './Banner';

const STARS = 6;

/** Advertisements in a carousel; some show the top givers and receivers. */
export function HomeBanners({ ctrl }: { ctrl: ke.Emitter<{ bannerList: readonly Banner[] }> }): ReactNode {
  useData(ctrl, ['bannerList']);
  const { bannerList = [] } = ctrl.data;
  if (!bannerList.length) return null;
  return (
    <Carousel
      dataList={bannerList}
      height={du(176)}
      biType={4}
      showsPagination
      renderItem={(banner) => (
        <View style={ITEM}>
          <CacheImage source={{ uri: banner.img }} resizeMode="cover" style={{ ...full }} />
          {banner.showType === STARS && !!banner.accountId && (
            <View style={HEADS}>
              <YesterdaysStar data={banner} type="star" />
              <YesterdaysStar data={banner} type="wealth" />
            </View>
          )}
        </View>
      )}
    />
  );
}
const ITEM = { height: du(160), marginHorizontal: du(32), borderRadius: du(24), overflow: 'hidden' } as const;
const HEADS = {
  position: 'absolute',
  top: 0,
  bottom: 0,
  left: du(80),
  right: du(80),
  ...spread,
} as const;
