import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { CURRENCY } from '../../../data/config/currency';
import { G } from '../../../framework';
import { FlatList, Image, Text, View } from '../../../framework/rx';
import { ButtonShell, du, Empty, itemPicture, LABELS } from '../../../ui';
import { GREY_200, GREY_550, GREY_600, GREY_800, LILAC_BACKGROUND } from '../../../ui/colours';
import { CardHead } from '../../../ui/kit/CardHead';
import { centred, fill, row } from '../../../ui/layout';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { artworkOf } from '../artwork';
import { GIFT_OWNER_SYS } from '../places';
import { type GiftSummary, isFrame } from '../summary';
import { expiryOf } from './expiry';
import { type Giving, type Item, isBlindBox } from './Giving';
import { words } from './look';
import { earnedOf, isAnonymous, type RewardText, receivedOf } from './rewards';

/** Lists all items of the tab with the rewards for giver and receiver. */
export function Details({ giving }: { giving: Giving }): ReactNode {
  const { tab = 'gift' } = giving.data;
  const { ownerSys } = giving.place;
  const { LANG } = G;
  const isBag = tab === 'backpack';
  const items = isBag
    ? giving.itemsOf(tab)
    : giving.tabs.flatMap((each) => (each === tab || giving.isToPeople ? shop(giving, each) : []));
  const hasLegend = ownerSys !== GIFT_OWNER_SYS.role_guardian && !isAnonymous(giving.place);
  const legend: RewardText[] =
    ownerSys === GIFT_OWNER_SYS.tip_post
      ? [{ icon: 'give_call', text: LANG.post_call }]
      : [
          { icon: itemPicture(CURRENCY.charm), text: LANG.vosta_num },
          { icon: itemPicture(CURRENCY.points), text: LANG.grade_integral },
        ];
  const close = () => giving.setData({ overlay: undefined });
  const title = isBag ? LANG.backpack_details : LANG.gift_details;
  return (
    <View style={[fill, SHADE]}>
      <Pressable aria-hidden tabIndex={-1} style={[fill, { cursor: 'auto' }]} onPress={close} />
      <View role="dialog" aria-label={title} style={CARD}>
        <CardHead style={HEAD}>
          <Text role="heading" style={words(34, GREY_800, '600')}>
            {title}
          </Text>
          <ButtonShell aria-label={LABELS.close} onPress={close} style={CLOSE}>
            <Image source="icon_close" tintColor={GREY_200} style={{ width: du(30), height: du(30) }} />
          </ButtonShell>
        </CardHead>
        {hasLegend && (
          <RewardList
            title={LANG.Icon_description}
            yields={legend}
            style={{ paddingHorizontal: du(34), paddingTop: du(16) }}
          />
        )}
        <FlatList
          data={items.filter((item) => !isBlindBox(item))}
          keyExtractor={(item) => String(item.id)}
          contentContainerStyle={{ padding: du(28), gap: du(18), flexGrow: 1 }}
          renderItem={({ item }) => <Row item={item} isBag={isBag} place={giving.place} />}
          ListEmptyComponent={<Empty text={G.LANG.gift_default} />}
        />
        {giving.isToPeople && hasLegend && <Text style={NOTE}>{LANG.gift_instructions}</Text>}
      </View>
    </View>
  );
}
const shop = (giving: Giving, tab: Giving['tabs'][number]): readonly Item[] =>
  tab === 'backpack' ? [] : giving.itemsOf(tab);

function Row({ item, isBag, place }: { item: Item; isBag: boolean; place: Giving['place'] }): ReactNode {
  const gift = item.data as GiftSummary & { count?: number };
  const isWearable = isFrame(item);
  const side = du(isWearable ? 165 : 130);
  const received = receivedOf(item, place);
  const expiry = expiryOf(item);
  return (
    <View style={ITEM}>
      <View style={{ width: du(165), alignItems: 'center' }}>
        <Image source={artworkOf(gift, 'png')} resizeMode="contain" style={{ width: side, height: side }} />
        {isBag && !isWearable && <Text style={words(22, GREY_550)}>x{gift.count}</Text>}
      </View>
      <View style={{ flex: 1, gap: du(8) }}>
        <Text numberOfLines={1} style={words(28, GREY_800, '600')}>
          {gift.name}
        </Text>
        {isBag ? (
          <Text style={words(22, expiry.isSoon ? '#FF6E97' : GREY_600)}>{expiry.text}</Text>
        ) : (
          <View style={[row, { gap: du(8) }]}>
            <CurrencySign id={gift.tipPay?.id} size={du(26)} />
            <Text style={words(24, GREY_600)}>{G.convertNum(gift.tipPay?.money ?? 0)}</Text>
          </View>
        )}
        {!(isBag && isWearable) && (
          <>
            <RewardList {...received} />
            <RewardList title={G.LANG.i_will_get} yields={earnedOf(item, place)} />
          </>
        )}
      </View>
    </View>
  );
}

interface YieldsProps {
  title: string;
  yields: readonly RewardText[];
  color?: string;
  style?: object;
}
/** Rewards after a label; nothing if there are none. */
export const RewardList = ({ title, yields, color = GREY_550, style }: YieldsProps): ReactNode =>
  yields.length > 0 && (
    <View style={[row, { gap: du(10), flexWrap: 'wrap' }, style]}>
      <Text style={words(22, color)}>{title}</Text>
      {yields.map(({ icon, text }) => (
        <View key={text} style={[row, { gap: du(6) }]}>
          {!!icon && <Image source={icon} resizeMode="contain" style={{ width: du(26), height: du(26) }} />}
          <Text style={words(22, color, '500')}>{text}</Text>
        </View>
      ))}
    </View>
  );

const SHADE = { backgroundColor: 'rgba(0,0,0,0.5)', ...centred } as const;
const CARD = {
  width: du(626),
  height: du(1200),
  maxHeight: '86%',
  borderRadius: du(40),
  backgroundColor: 'white',
  overflow: 'hidden',
} as const;
const HEAD = { height: du(140), ...centred } as const;
const CLOSE = { position: 'absolute', right: du(16), top: du(16), padding: du(20) } as const;
const ITEM = {
  ...row,
  minHeight: du(200),
  gap: du(20),
  padding: du(18),
  borderRadius: du(28),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const NOTE = { ...words(21, GREY_550), textAlign: 'center', padding: du(24) } as const;
