import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { screen, useBackPress, useHear, useListener } from '../../../framework/rx';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { BalanceCard, Carousel, du, NavHeader, Page, Tabs, ThumbnailImage } from '../../../ui';
import { useAds } from '../../../ui/banners/useAds';
import { TabMark, UNDERLINED } from '../../../ui/headers/TabMark';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { useFresh } from '../../../ui/pages/useFresh';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { ExchangeGoodsList } from '../exchange/ExchangeGoodsList';
import { MAIN } from '../look';
import { RechargeAmountGrid } from './RechargeAmountGrid';

/** This page's number in the statistics about banners. */
const ON_THIS_PAGE = 2;

/** Buys diamonds, and exchanges them for gold or beans. */
export default function Recharge({ route, navigation }: ScreenProps<{ tab?: 'exchange' }>): ReactNode {
  const [isPaying, setPaying] = useState(false);
  useFresh(() => G.walletMgr.receiveList({}, undefined, ke.quietly));
  // The page can't be closed during a payment.
  useBackPress(undefined, isPaying);
  return (
    <Page>
      <PaleGround />
      <NavHeader
        navigation={navigation}
        bgColor="transparent"
        center={G.LANG.mine_recharge}
        leftOnPress={() => isPaying || navigation.goBack()}
      />
      <Banners isPaying={isPaying} />
      <BalanceCard style={{ backgroundColor: '#FFF' }} />
      <Tabs
        lazy
        isLocked={isPaying}
        routes={[
          { key: 'diamonds', title: G.LANG.recharge_options_diamond },
          { key: 'exchange', title: G.LANG.recharge_options_exchange },
        ]}
        customizeIndex={Number(route.params.tab === 'exchange')}
        tabBarStyle={BAR}
        tabStyle={HALF}
        {...UNDERLINED}
        renderIndicator={(isActive) => isActive && <TabMark colors={[MAIN, MAIN]} />}
        renderScene={({ route: { key } }) =>
          key === 'exchange' ? <ExchangeGoodsList /> : <RechargeAmountGrid isPage rechargeing={setPaying} />
        }
      />
    </Page>
  );
}

/** Advertisements for this page, which may change after a purchase. */
function Banners({ isPaying }: { isPaying: boolean }): ReactNode {
  const [latest, loadBanners] = useAds(AD_PLACE.recharge);
  useHear({ ON_SEND_GOODS_ITEMS: loadBanners, ON_REFRESH_BANNER: loadBanners });
  // The user may have bought something on another phone.
  useListener(G.packageMgr, ['ON_ADD_OR_DEL_MB'], () => void loadBanners());
  const [banners, show] = useState(latest);
  // A banner that disappears moves the page, so it stays until the dialog with the goods is closed, which loads them again.
  if (banners !== latest && !isPaying && !modal.isOpen()) show(latest);
  if (!banners.length) return null;
  return (
    <Carousel
      dataList={banners}
      biType={ON_THIS_PAGE}
      height={du(140)}
      containerStyle={{ marginHorizontal: du(30) }}
      renderItem={({ img }) => (
        <ThumbnailImage
          source={G.ImagePathUtil.getRealImagePath(img)}
          resizeMode="cover"
          style={{ width: '100%', height: du(120), borderRadius: 10 }}
        />
      )}
    />
  );
}

const BAR = { marginTop: du(10) };
const HALF = { width: screen.width / 2, height: du(80) };
