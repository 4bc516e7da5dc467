import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import {
  Drawer,
  Image,
  LinearGradient,
  ScrollView,
  screen,
  Text,
  TextInput,
  useData,
  useListener,
  View,
} from '../../framework/rx';
import { isSame } from '../../model/ids';
import { CAccountHead_001, CBtnShell, transformSize as du, getBottomSpace } from '../../ui';
import { CGiftPanel_preview, CGiftTags } from './extras';
import { type GiftPanelProps, Giving, type Item, type Tab } from './Giving';

const COUNTS = [1, 10, 66] as const;
const MOST_DIGITS = 4;
const AVATAR = 4;
const GIVE = '#8B7CF6';

const number = (id: unknown): string => String(id ?? 0).padStart(5, '0');
const pictureOf = ({ itemType, itemId }: Item): string =>
  `dy/animation/${itemType === AVATAR ? 'avatar' : 'gift'}/${number(itemId)}.png`;

/** Gifts, things to wear and the own bag, for whoever is there. */
function Panel({ drawer, ...place }: GiftPanelProps & { drawer: Drawer }): ReactNode {
  const [giving] = useState(() => new Giving().open(place));
  useData(giving);
  useData(G.accCtrl, ['gold', 'bean', 'dmd', 'headFrame']);
  const close = () => drawer.close();
  useListener(ke.emitter, ['GIFTPANEL_CLOSE'], close);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice is handed back when the panel goes.
  useEffect(() => {
    G.PartyModalShow = true;
    return () => {
      G.PartyModalShow = false;
      place.onSelectGiftUsers?.(giving.data.chosen ?? []);
      giving.destroy();
    };
  }, []);
  const { tab = 'gift', item, count = 1 } = giving.data;
  const tabs: [Tab, string][] = [
    ['gift', G.LANG.give_gift],
    ...(giving.isToPeople ? ([['dressup', G.LANG.party_dressup]] as [Tab, string][]) : []),
    ['backpack', G.LANG.backpack],
  ];
  const wearing = giving.isWorn ? G.LANG.take_off : G.LANG.party_btn_wear;
  return (
    <View style={SHEET}>
      <CGiftPanel_preview ctrl={giving} />
      {giving.isToPeople && <Receivers giving={giving} />}
      <View
        style={{ flexDirection: 'row', paddingHorizontal: du(30), gap: du(40), height: du(76), alignItems: 'center' }}
      >
        {tabs.map(([name, title]) => (
          <CBtnShell
            key={name}
            role="tab"
            aria-selected={name === tab}
            aria-label={title}
            onPress={() => giving.choose(name)}
          >
            <Text
              style={{
                fontSize: du(28),
                color: name === tab ? '#FFFFFF' : '#8F8BA8',
                fontWeight: name === tab ? '600' : '400',
              }}
            >
              {title}
            </Text>
          </CBtnShell>
        ))}
      </View>
      <ScrollView style={{ height: du(440) }} contentContainerStyle={GRID} showsVerticalScrollIndicator={false}>
        {giving.items.map((each) => (
          <Cell
            key={each.id}
            item={each}
            isChosen={each === item}
            onPress={() => giving.setData({ item: each, count: 1 })}
          />
        ))}
        {!giving.items.length && <Text style={EMPTY}>{G.LANG.list_empty}</Text>}
      </ScrollView>
      <View style={FOOT}>
        <Balance />
        {!!item && !giving.isToWear && (
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={{ gap: du(10), alignItems: 'center' }}
          >
            {COUNTS.map((each) => (
              <CBtnShell
                key={each}
                role="radio"
                aria-checked={each === count}
                aria-label={`× ${each}`}
                onPress={() => giving.setData({ count: each })}
                style={[COUNT, each === count && { backgroundColor: GIVE }]}
              >
                <Text style={{ color: '#FFFFFF', fontSize: du(23) }}>{each}</Text>
              </CBtnShell>
            ))}
            <TextInput
              inputMode="numeric"
              maxLength={MOST_DIGITS}
              placeholder={G.LANG.gift_quantity}
              placeholderTextColor="#8F8BA8"
              onChangeText={(digits: string) =>
                giving.setData({ count: Math.max(1, Number.parseInt(digits, 10) || 1) })
              }
              style={[COUNT, OTHER]}
            />
          </ScrollView>
        )}
        <View style={{ flex: item && !giving.isToWear ? 0 : 1 }} />
        <CBtnShell
          aria-label={giving.isToWear ? wearing : G.LANG.go_give_gift}
          disabled={!giving.isReady}
          onPress={() => giving.send(close)}
          style={[SEND, !giving.isReady && { opacity: 0.35 }]}
        >
          <LinearGradient colors={['#7F9BFF', '#D58BFF']} angle={90} style={FILL} />
          <Text style={{ color: '#FFFFFF', fontSize: du(28), fontWeight: '600' }}>
            {giving.isToWear ? wearing : G.LANG.go_give_gift}
          </Text>
        </CBtnShell>
      </View>
    </View>
  );
}

function Receivers({ giving }: { giving: Giving }): ReactNode {
  const { chosen = [] } = giving.data;
  const { receivers } = giving;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={PEOPLE}>
      {receivers.length > 1 && (
        <CBtnShell aria-label={G.LANG.all} onPress={() => giving.chooseAll()} style={ALL}>
          <Text style={{ color: '#FFFFFF', fontSize: du(23) }}>{G.LANG.all}</Text>
        </CBtnShell>
      )}
      {receivers.map((user) => {
        const isChosen = chosen.some((id) => isSame(id, user.accountId));
        return (
          <CBtnShell
            key={user.accountId}
            role="checkbox"
            aria-checked={isChosen}
            aria-label={user.remarkName || user.nickname}
            onPress={() => !giving.place.isAppointAcc && giving.toggle(user.accountId ?? '')}
            style={[FACE, isChosen && { borderColor: GIVE }]}
          >
            <CAccountHead_001 data={user} size={70} disableOnPress disShowVoiceRoomState />
          </CBtnShell>
        );
      })}
    </ScrollView>
  );
}

function Cell({ item, isChosen, onPress }: { item: Item; isChosen: boolean; onPress: () => void }): ReactNode {
  const { name, tipPay, count } = item as Item & { count?: number };
  return (
    <CBtnShell
      role="radio"
      aria-checked={isChosen}
      aria-label={name}
      onPress={onPress}
      style={[CELL, isChosen && CHOSEN]}
    >
      <CGiftTags giftType={(item.data as { giftType?: number }).giftType} />
      <Image source={pictureOf(item)} resizeMode="contain" style={{ width: du(104), height: du(104) }} />
      <Text numberOfLines={1} style={{ color: '#FFFFFF', fontSize: du(21), marginTop: du(6) }}>
        {name}
      </Text>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(5), marginTop: du(4) }}>
        {count ? (
          <Text style={PRICE}>× {count}</Text>
        ) : (
          <>
            <Image source={`dy/item/${number(tipPay?.id)}.png`} style={{ width: du(22), height: du(22) }} />
            <Text style={PRICE}>{tipPay?.money}</Text>
          </>
        )}
      </View>
    </CBtnShell>
  );
}

/** Gold and diamonds, the two that most gifts cost. */
const Balance = (): ReactNode => (
  <View style={{ gap: du(4) }}>
    {(
      [
        [1, 'gold'],
        [4, 'dmd'],
      ] as const
    ).map(([id, field]) => (
      <View key={id} style={{ flexDirection: 'row', alignItems: 'center', gap: du(6) }}>
        <Image source={`dy/item/${number(id)}.png`} style={{ width: du(26), height: du(26) }} />
        <Text style={{ color: '#FFFFFF', fontSize: du(22) }}>{G.accCtrl.data[field] ?? 0}</Text>
      </View>
    ))}
  </View>
);

export const CGiftPanel = {
  show(props: GiftPanelProps): Drawer {
    const drawer = new Drawer();
    Object.assign(drawer, { Comp: Panel, props });
    return drawer.show();
  },
};

const FILL = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
const SHEET = {
  backgroundColor: '#1B1733',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  paddingTop: du(20),
  paddingBottom: du(16) + getBottomSpace(),
} as const;
const PEOPLE = { paddingHorizontal: du(26), gap: du(14), alignItems: 'center', height: du(96) } as const;
const ALL = {
  height: du(56),
  borderRadius: du(28),
  paddingHorizontal: du(22),
  backgroundColor: '#38325C',
  justifyContent: 'center',
} as const;
const FACE = { borderRadius: du(42), borderWidth: du(4), borderColor: 'transparent', padding: du(2) } as const;
const GRID = { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: du(18) } as const;
const CELL = {
  width: (screen.width - du(36)) / 4,
  height: du(208),
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: du(24),
  borderWidth: du(3),
  borderColor: 'transparent',
} as const;
const CHOSEN = { borderColor: GIVE, backgroundColor: 'rgba(139,124,246,0.16)' };
const PRICE = { color: '#B9B4D6', fontSize: du(20) };
const EMPTY = { color: '#8F8BA8', fontSize: du(25), textAlign: 'center', width: '100%', marginTop: du(150) } as const;
const FOOT = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(18),
  paddingHorizontal: du(28),
  height: du(100),
} as const;
const COUNT = {
  minWidth: du(58),
  height: du(50),
  borderRadius: du(25),
  paddingHorizontal: du(14),
  backgroundColor: '#38325C',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const OTHER = { width: du(216), color: '#FFFFFF', fontSize: du(22) };
const SEND = {
  width: du(160),
  height: du(72),
  borderRadius: du(36),
  overflow: 'hidden',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
