import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Drawer, Image, ScrollView, Text, useEvents, View } from '../../framework/rx';
import type { ExchangeCtrl } from '../../model/wallet/wallet';
import { CBtn_Gray, CBtn_LG, CBtnShell, transformSize as du } from '../../ui';
import { CARD, GRID, MAIN, SHEET, text } from './look';

const ON_THIS_PAGE = 1;

interface Reward {
  id?: number;
  name?: string;
  count?: number;
}
const firstOf = (rewards: unknown): Reward => (rewards as Reward[] | undefined)?.[0] ?? {};
const pictureOf = ({ id = 0 }: Reward): string => `dy/item/${String(id).padStart(5, '0')}.png`;

/** What diamonds can be changed into, by currency. */
export function Exchanges(): ReactNode {
  useEvents(G.exchangeMgr, ['ON_ADD_OR_DEL_MB']);
  const groups = new Map<string, ExchangeCtrl[]>();
  for (const offer of G.exchangeMgr.getModMbs({ appliedRange: ON_THIS_PAGE })) {
    const { name = '' } = firstOf(offer.data.exchanges);
    groups.set(name, [...(groups.get(name) ?? []), offer]);
  }
  return (
    <ScrollView>
      {[...groups].map(([name, offers]) => (
        <View key={name}>
          <Text style={{ ...text(32, '#333333', '600'), marginLeft: du(30), marginTop: du(26) }}>{name}</Text>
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

function Offer({ offer }: { offer: ExchangeCtrl }): ReactNode {
  const got = firstOf(offer.data.exchanges);
  const price = firstOf(offer.data.consume);
  const ask = () => {
    const drawer = new Drawer();
    Object.assign(drawer, { Comp: Question, props: { offer } });
    drawer.show();
  };
  return (
    <CBtnShell aria-label={`${got.count} ${got.name}`} onPress={ask} style={[CARD, { height: du(230) }]}>
      <Image source={pictureOf(got)} style={{ width: du(64), height: du(64) }} />
      <Text style={text(30, '#514881', '600')}>{got.count}</Text>
      <View style={PRICE}>
        <Image source={pictureOf(price)} style={{ width: du(26), height: du(26) }} />
        <Text style={text(24, '#FFFFFF', '500')}>{price.count}</Text>
      </View>
    </CBtnShell>
  );
}

function Question({ offer, drawer }: { offer: ExchangeCtrl; drawer: Drawer }): ReactNode {
  const got = firstOf(offer.data.exchanges);
  const price = firstOf(offer.data.consume);
  const exchange = () => {
    drawer.close();
    offer.exchange({ itemId: offer.id }, () => ke.MSG.show(G.LANG.recharge_exchange_popup_title));
  };
  return (
    <View style={SHEET}>
      <Image source={pictureOf(got)} style={{ width: du(120), height: du(120) }} />
      <Text style={{ ...text(34, '#333333', '600'), marginVertical: du(30) }}>
        {price.count} {price.name} → {got.count} {got.name}
      </Text>
      <View style={{ flexDirection: 'row', gap: du(30) }}>
        <CBtn_Gray title={G.LANG.cancel} style={ANSWER} onPress={() => drawer.close()} />
        <CBtn_LG title={G.LANG.confirm} titleStyle={{ color: '#FFFFFF' }} style={ANSWER} onPress={exchange} />
      </View>
    </View>
  );
}

const ANSWER = { width: du(270), height: du(86) } as const;
const PRICE = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(6),
  height: du(48),
  paddingHorizontal: du(22),
  borderRadius: du(24),
  backgroundColor: MAIN,
} as const;
