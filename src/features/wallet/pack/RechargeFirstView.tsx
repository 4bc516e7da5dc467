import { type ReactNode, useEffect, useState } from 'react';
import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, LinearGradient, ScrollView, Text, useHear, View } from '../../../framework/rx';
import { rowOf } from '../../../model/tables';
import type { FirstRechargeItem } from '../../../model/wallet/recharge';
import { BackIcon, ButtonShell, du, getBottomSpace, getStatusBarHeight, LABELS } from '../../../ui';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { DarkPage } from '../../../ui/device/DarkPage';
import { centred, covering, row } from '../../../ui/layout';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import type { ScreenProps } from '../../../ui/screen';
import { text } from '../look';
import { currencyOfPack, formatPrice, priceIn } from '../recharge/currencies';
import { PayTypeSheet } from '../recharge/PayTypeSheet';
import { canChoosePayType, pay } from '../recharge/pay';
import { hasBadge, hasNotedPurchase } from './firstPurchase';
import { GoodPicture, PackItem } from './PackItem';

/** The id of the package that includes the bonus. */
const PACK = 1;
const PLATFORM = { ios: 1, others: 2 };
const PAGE_MS = 3000;
const LEAVE_MS = 100;
const MONEY = 1;

/** The value of items that is missing in the tables: a currency and an amount. */
const WORTH: Readonly<Record<number, readonly [currency: number, count: number]>> = {
  31002: [4, 5],
  31021: [1, 500],
  31039: [1, 100],
};

type Phase = 'offered' | 'choosing' | 'paying' | 'bought';

/** The bonus for a first purchase: diamonds and rare items for a small price. */
export default function RechargeFirstView({ navigation }: ScreenProps): ReactNode {
  const [items] = useState(() => G.rechargeCtrl.getRoomFirstRecharge(ke.SYS.isIOS ? PLATFORM.ios : PLATFORM.others));
  const [phase, setPhase] = useState<Phase>('offered');
  const { LANG } = G;
  const { tag, code: currency } = currencyOfPack();
  const money = priceIn(currency, rowOf('c_rchg', PACK));
  const leave = () => {
    ke.send('ON_REFRESH_BANNER');
    navigation.goBack();
  };
  useHear({
    ON_SEND_GOODS_ITEMS: (goods) => {
      if (!ke.OBJ.isEmpty(goods)) setPhase('bought');
    },
    FIRST_RECHANGE_SUCCESS: () => void ke.setTimeout(leave, LEAVE_MS),
  });

  const buy = (payType?: number) => {
    setPhase('paying');
    // After a payment the package can't be bought again until the goods are delivered. A payment page has only opened.
    const take = (error: unknown) => (ke.isError(error) || canChoosePayType()) && setPhase('offered');
    pay({ id: PACK, money, currency, payType }, take);
  };
  const [wasBought, setBought] = useState(false);
  useEffect(() => {
    G.packageMgr.receiveList({}, undefined, ke.quietly);
    void hasNotedPurchase().then(setBought);
  }, []);
  const begin = () => {
    // If it was already bought, for example on another phone, the same price would buy only the diamonds.
    if (wasBought || hasBadge()) {
      ke.MSG.show(LABELS.packIsOver);
      return leave();
    }
    if (phase !== 'offered' || !G.CheckRealNameAuthentication(SCENE.recharge, '我页充值')) return;
    if (!G.VerCompatibilityUtil.checkPayEnable()) offerUpdate();
    else if (canChoosePayType()) setPhase('choosing');
    else buy();
  };
  const extra = items.reduce((sum, { itemType, money }) => sum + (itemType === MONEY ? 0 : Number(money)), 0);
  const worth = `${extra} ${ke.STR.plural(LANG.diamond_text, extra)}`;
  // Only the price of the presents is an amount, so the sentence names them in its place.
  const presents = { num: ke.STR.placeholder(LANG.presents_worth, { num: worth }), currency: '' };
  return (
    <View style={{ flex: 1, backgroundColor: '#623EFA' }}>
      <DarkPage />
      <Image source="schl_bj" resizeMode="cover" style={covering} />
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={PAGE}>
        <Text style={{ ...text(34, '#FFF', '600'), textAlign: 'center' }}>
          {ke.STR.placeholder(LANG.party_newcomer_value, presents)}
        </Text>
        <Carousel items={items} />
        <LinearGradient colors={['#C698FF', '#5940E0']} angle={180} style={STRIP}>
          <ImageBackground source="schl_ym" resizeMode="stretch" style={PLATE}>
            <Text role="heading" style={text(28, '#FFF', '600')}>
              {LANG.party_newcomer_title}
            </Text>
          </ImageBackground>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={TILES}>
            {items.map((item) => (
              <PackItem key={item.itemId} item={item} size={104} badge={`x ${item.count}`} />
            ))}
          </ScrollView>
        </LinearGradient>
        <Image source="schl_downjt" style={{ width: du(48), height: du(48) }} />
        <Buy
          title={`${LANG.party_newcomer_btn_pay} ${tag} ${formatPrice(money)}`}
          isOff={phase !== 'offered'}
          onPress={begin}
        />
        <View style={{ width: '100%', gap: du(12) }}>
          <Text style={text(28, '#FFFAC1', '600')}>{LANG.party_newcomer_illustrate_title}</Text>
          <Text style={{ ...text(24, '#FFFAC1'), lineHeight: du(38) }}>{LANG.party_newcomer_illustrate_text}</Text>
        </View>
      </ScrollView>
      <BackIcon onPress={leave} style={BACK} />
      <PayTypeSheet
        visible={phase === 'choosing'}
        onClose={() => setPhase((now) => (now === 'choosing' ? 'offered' : now))}
        money={money}
        tag={tag}
        cb={buy}
      />
    </View>
  );
}

interface BuyProps {
  title: string;
  isOff: boolean;
  onPress: () => void;
}
function Buy({ title, isOff, onPress }: BuyProps): ReactNode {
  const [isDown, setDown] = useState(false);
  return (
    <ButtonShell
      aria-label={title}
      disabled={isOff}
      onPressIn={() => setDown(true)}
      onPressOut={() => setDown(false)}
      onPress={onPress}
      style={{ opacity: isOff ? 0.6 : 1 }}
    >
      <ImageBackground source={isDown ? 'schl_anax' : 'schl_anzc'} resizeMode="stretch" style={BUY}>
        <Text style={text(36, '#7A3E00', '600')}>{title}</Text>
      </ImageBackground>
    </ButtonShell>
  );
}

/** The items in full size, one after another. */
function Carousel({ items }: { items: readonly FirstRechargeItem[] }): ReactNode {
  const [at, setAt] = useState(0);
  const { length } = items;
  // biome-ignore lint/correctness/useExhaustiveDependencies: turning a page by hand restarts the timer.
  useEffect(() => {
    const timer = ke.setInterval(() => setAt((now) => (now + 1) % length), PAGE_MS);
    return () => ke.clearInterval(timer);
  }, [at, length]);
  const item = items[at];
  if (!item) return null;
  const [currency, worth] = WORTH[item.itemId] ?? [4, item.itemType === MONEY ? 0 : item.money];
  const arrow = (source: string, label: string, step: number) => (
    <ButtonShell aria-label={label} onPress={() => setAt((at + step + length) % length)} style={{ padding: du(20) }}>
      <Image source={source} style={{ width: du(54), height: du(54) }} />
    </ButtonShell>
  );
  return (
    <View style={row}>
      {arrow('schl_jtl', LABELS.previous, -1)}
      <View style={SHOWN}>
        <GoodPicture good={item} size={285} />
        <Text numberOfLines={1} style={text(30, '#A86C3C', '600')}>
          {item.name} x{item.count}
        </Text>
        <View style={{ ...row, gap: du(8), height: du(36) }}>
          {!!worth && (
            <>
              <CurrencySign id={currency} size={du(30)} />
              <Text style={text(26, '#A86C3C')}>{worth}</Text>
            </>
          )}
        </View>
      </View>
      {arrow('schl_jtr', LABELS.next, 1)}
    </View>
  );
}

const PAGE = {
  alignItems: 'center',
  gap: du(36),
  paddingHorizontal: du(44),
  paddingTop: getStatusBarHeight() + du(120),
  paddingBottom: getBottomSpace() + du(60),
} as const;
const SHOWN = {
  width: du(420),
  height: du(450),
  borderRadius: du(44),
  backgroundColor: '#FFF7E4',
  ...centred,
  gap: du(10),
} as const;
const STRIP = { width: du(594), height: du(190), borderRadius: du(30), alignItems: 'center' } as const;
const PLATE = { width: du(340), height: du(60), marginTop: -du(24), ...centred } as const;
const TILES = { gap: du(20), paddingHorizontal: du(26), alignItems: 'center' } as const;
const BUY = { width: du(380), height: du(113), ...centred } as const;
const BACK = { position: 'absolute', top: getStatusBarHeight(), left: 0 } as const;
