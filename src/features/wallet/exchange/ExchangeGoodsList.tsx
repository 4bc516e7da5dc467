import type { ReactNode } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { G } from '../../../framework';
import { Image, ScrollView, screen, Text, useEvents, View } from '../../../framework/rx';
import type { ExchangeCtrl } from '../../../model/wallet/wallet';
import { AnimationAdapter, ButtonShell, du, getBottomSpace, useAnswer } from '../../../ui';
import { GREY_800 } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { modal } from '../../../ui/panels/modal';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { tileWidth } from '../../../ui/tiles';
import { MAIN, text } from '../look';
import { firstOf, pictureOfOffer } from './offer';

const ON_THIS_PAGE = 1;
const GLITTER = 'dy/animation/recharge/20001.pag';

/** The offers for exchanging diamonds, by currency. */
export function ExchangeGoodsList(): ReactNode {
  const { pending } = useAnswer(() => new Promise((take, fail) => G.exchangeMgr.receiveList({}, take, fail)));
  useEvents(G.exchangeMgr, ['ON_ADD_OR_DEL_MB']);
  const groups = new Map<string, ExchangeCtrl[]>();
  for (const offer of G.exchangeMgr.getModMbs({ appliedRange: ON_THIS_PAGE })) {
    const { name = '' } = firstOf(offer.data.exchanges);
    groups.set(name, [...(groups.get(name) ?? []), offer]);
  }
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ gap: du(26), paddingBottom: du(60) + getBottomSpace() }}
    >
      {!groups.size && pending}
      {[...groups].map(([name, offers]) => (
        <View key={name}>
          <Text role="heading" style={{ ...text(34, GREY_800, '600'), marginLeft: SIDE, marginTop: du(26) }}>
            {name}
          </Text>
          <View style={GRID}>
            {offers.map((offer) => (
              <Offer key={offer.id} offer={offer} />
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

function Offer({ offer: { data: offer } }: { offer: ExchangeCtrl }): ReactNode {
  const [got, price] = [firstOf(offer.exchanges), firstOf(offer.consume)];
  const exchangesImg = pictureOfOffer(offer);
  return (
    <ButtonShell
      aria-label={`${got.count} ${got.name}, ${price.count} ${price.name}`}
      onPress={() => modal.show('exchange', { exchangesImg, exchangeData: offer })}
      style={CELL}
    >
      <AnimationAdapter source={GLITTER} repeatCount={-1} imageSequences={10} style={SHINE} />
      <Text style={text(36, '#514881', '600')}>{got.count}</Text>
      <Image source={exchangesImg} resizeMode="contain" style={{ width: du(120), height: du(120) }} />
      <View style={PRICE}>
        <CurrencySign id={CURRENCY.diamond} size={du(28)} />
        <Text style={text(26, '#FFF', '600')}>{price.count}</Text>
      </View>
    </ButtonShell>
  );
}

const SIDE = du(32);
const GAP = du(22);
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: SIDE, paddingTop: du(22) } as const;
const CELL = {
  width: tileWidth(2, screen.width - 2 * SIDE, GAP),
  height: du(320),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  boxShadow: '0 4px 16px rgba(110,95,200,0.1)',
  alignItems: 'center',
  justifyContent: 'space-evenly',
} as const;
const SHINE = { position: 'absolute', width: du(200), height: du(200), opacity: 0.6 } as const;
const PRICE = {
  ...row,
  justifyContent: 'center',
  gap: du(8),
  width: du(190),
  height: du(55),
  borderRadius: du(28),
  backgroundColor: MAIN,
} as const;
