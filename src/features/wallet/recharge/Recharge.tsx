import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { onBackPress, Text, useListener, View } from '../../../framework/rx';
import { CBtnShell, CCacheImage, CSwiper, transformSize as du, KePage, NavHeader } from '../../../ui';
import { GREY, TEXT } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { ExchangeGoodsList } from '../exchange/ExchangeGoodsList';
import { Chips, MAIN, text } from '../look';
import { RechargeAmountGrid } from './RechargeAmountGrid';

const BANNERS = 5;
/** How presses on the banners of this page are counted. */
const ON_THIS_PAGE = 2;

/** Money becomes diamonds here, and diamonds gold or beans. */
export default function Recharge({ route, navigation }: ScreenProps): ReactNode {
  const [isExchange, setExchange] = useState(route.params?.tab === 'exchange');
  const isPaying = useRef(false);
  useEffect(() => {
    G.rechargeMgr.receiveList();
    G.exchangeMgr.receiveList();
    G.walletMgr.receiveList();
    // Nobody leaves in the middle of a payment.
    return onBackPress(() => isPaying.current);
  }, []);
  const tabs = [
    [false, G.LANG.recharge_options_diamond],
    [true, G.LANG.recharge_options_exchange],
  ] as const;
  return (
    <KePage>
      <NavHeader
        navigation={navigation}
        center={G.LANG.mine_recharge}
        titleStyle={{ fontWeight: 'bold' }}
        leftOnPress={() => isPaying.current || navigation.goBack()}
      />
      <Banners />
      <Chips />
      <View style={{ flexDirection: 'row', marginTop: du(10), borderBottomWidth: 1, borderBottomColor: '#F1F1F1' }}>
        {tabs.map(([is, title]) => (
          <CBtnShell
            key={title}
            role="tab"
            aria-selected={is === isExchange}
            aria-label={title}
            onPress={() => isPaying.current || setExchange(is)}
            style={{ flex: 1, height: du(84), ...centred }}
          >
            <Text style={text(29, is === isExchange ? TEXT : GREY, is === isExchange ? '600' : '400')}>{title}</Text>
            <View style={[BAR, is === isExchange && { backgroundColor: MAIN }]} />
          </CBtnShell>
        ))}
      </View>
      {isExchange ? (
        <ExchangeGoodsList />
      ) : (
        <RechargeAmountGrid
          rechargeing={(is) => {
            isPaying.current = is;
          }}
        />
      )}
    </KePage>
  );
}

/** Advertisements for this page; a purchase may change them. */
function Banners(): ReactNode {
  const [banners, setBanners] = useState<RecordOf<'IAdInfo'>[]>(() => G.adInfoMgr.getSortMbs(BANNERS));
  const load = () =>
    G.adInfoMgr.getList(
      { type: BANNERS },
      () => setBanners(G.adInfoMgr.getSortMbs(BANNERS)),
      () => {},
    );
  useListener(ke.emitter, ['ON_SEND_GOODS_ITEMS'], load);
  if (!banners.length) return null;
  return (
    <CSwiper
      dataList={banners}
      biType={ON_THIS_PAGE}
      height={du(140)}
      containerStyle={{ marginHorizontal: du(30) }}
      renderItem={({ img }) => (
        <CCacheImage
          source={G.ImagePathUtil.getRealImagePath(img)}
          resizeMode="cover"
          style={{ width: '100%', height: du(120), borderRadius: 10 }}
        />
      )}
    />
  );
}

const BAR = { position: 'absolute', bottom: du(6), width: du(36), height: du(6), borderRadius: du(3) } as const;
