import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G, ke } from '../../framework';
import { Image, LinearGradient, onBackPress, ScrollView, Text, useData, useEvents, View } from '../../framework/rx';
import { CBtnShell, transformSize as du, getBottomSpace, KePage, NavHeader } from '../../ui';
import { Exchanges } from './Exchanges';
import { CARD, Chips, FILL, GRID, MAIN, text } from './look';
import { Paying } from './Paying';

const DIAMOND = 'dy/item/00004.png';

/** Money becomes diamonds here, and diamonds gold or beans. */
export default function Recharge({ route, navigation }: ScreenProps): ReactNode {
  const [isExchange, setExchange] = useState(route.params?.tab === 'exchange');
  const [paying] = useState(() => new Paying());
  useData(paying);
  const { isPaying = false } = paying.data;
  useEffect(() => {
    G.rechargeMgr.receiveList();
    G.exchangeMgr.receiveList();
    G.walletMgr.receiveList();
    return () => paying.destroy();
  }, [paying]);
  // Nobody leaves in the middle of a payment.
  useEffect(() => (isPaying ? onBackPress(() => true) : undefined), [isPaying]);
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
        leftOnPress={() => isPaying || navigation.goBack()}
      />
      <Chips />
      <View style={{ flexDirection: 'row', marginTop: du(10) }}>
        {tabs.map(([is, title]) => (
          <CBtnShell
            key={title}
            role="tab"
            aria-selected={is === isExchange}
            aria-label={title}
            onPress={() => isPaying || setExchange(is)}
            style={{ flex: 1, height: du(84), alignItems: 'center', justifyContent: 'center' }}
          >
            <Text style={text(29, is === isExchange ? '#333333' : '#999999', is === isExchange ? '600' : '400')}>
              {title}
            </Text>
            <View style={[BAR, is === isExchange && { backgroundColor: MAIN }]} />
          </CBtnShell>
        ))}
      </View>
      {isExchange ? <Exchanges /> : <Offers paying={paying} />}
    </KePage>
  );
}

function Offers({ paying }: { paying: Paying }): ReactNode {
  useEvents(G.rechargeMgr, ['ON_ADD_OR_DEL_MB']);
  const { offers, chosen } = paying;
  const { isPaying = false } = paying.data;
  const title = isPaying ? G.LANG.payment_ongoing : `${G.LANG.recharge_btn} ${paying.priceOf(chosen)}`;
  const read = () => G.moduleMgr.push('RechargeAgreement');
  return (
    <>
      <ScrollView contentContainerStyle={GRID}>
        {offers.map((offer) => {
          const { count, bonus } = paying.diamondsOf(offer);
          const isChosen = offer === chosen;
          return (
            <CBtnShell
              key={offer.id}
              role="radio"
              aria-checked={isChosen}
              aria-label={`${count} ${G.LANG.diamond_text}, ${paying.priceOf(offer)}`}
              onPress={() => isPaying || paying.setData({ chosen: offer })}
              style={[CARD, isChosen && { borderColor: '#B77EFF', backgroundColor: '#F7ECFF' }]}
            >
              {bonus > 0 && (
                <Text style={BONUS}>{ke.STR.placeholder(G.LANG.items_Ios_Extention, { extentionNumber: bonus })}</Text>
              )}
              <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(8) }}>
                <Image source={DIAMOND} style={{ width: du(36), height: du(36) }} />
                <Text style={text(34, '#333333', '600')}>{count}</Text>
              </View>
              <Text style={text(25, '#8A8A9E')}>{paying.priceOf(offer)}</Text>
            </CBtnShell>
          );
        })}
      </ScrollView>
      <View style={{ padding: du(30), paddingBottom: du(30) + getBottomSpace() }}>
        <CBtnShell
          aria-label={title}
          disabled={isPaying || !chosen}
          onPress={() => paying.pay()}
          style={[PAY, isPaying && { opacity: 0.5 }]}
        >
          <LinearGradient colors={['#9D6DFE', '#CB6CFE']} angle={90} style={FILL} />
          <Text style={text(32, '#FFFFFF', '600')}>{title}</Text>
        </CBtnShell>
        <Text style={{ ...text(23, '#9A9AAD'), textAlign: 'center', marginTop: du(22) }}>
          {G.LANG.recharge_protocol}
          <Text onPress={read} style={text(23, '#5687E0')}>
            《{G.LANG.recharge_protocol_live}》
          </Text>
        </Text>
      </View>
    </>
  );
}

const BAR = { position: 'absolute', bottom: du(6), width: du(36), height: du(6), borderRadius: du(3) } as const;
const PAY = {
  height: du(96),
  borderRadius: du(48),
  overflow: 'hidden',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const BONUS = {
  ...text(18, '#FFFFFF', '500'),
  position: 'absolute',
  top: 0,
  right: 0,
  paddingHorizontal: du(10),
  paddingVertical: du(4),
  backgroundColor: '#FF524A',
  borderBottomLeftRadius: du(14),
} as const;
