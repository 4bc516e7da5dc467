import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Drawer, Image, ScrollView, Text, useData, useEvents, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import { CAccountHead_002, CBtnShell, transformSize as du, getBottomSpace, KePage, NavHeader } from '../../../ui';
import { CARD, Chips, GRID, MAIN, SHEET, text } from '../look';

const FRAMES = 2;
const VOUCHERS = 4;
const DAY_MS = 86_400_000;
const MOST = 500;

const padded = (id: unknown): string => String(id ?? 0).padStart(5, '0');

/** How long something lasts, in words. */
function lasts({ endTime, count = 1 }: PackageCtrl): string {
  if (!endTime) return G.LANG.forever;
  const days = Math.floor((Number(endTime) - ke.DATE.now()) / DAY_MS);
  const isPart = Number(count) > 1;
  const { LANG } = G;
  if (days < 1) return isPart ? LANG.gift_maturity_part_comingsoon : LANG.gift_maturity_comingsoon;
  const text = isPart ? LANG.gift_maturity_part_comingsoon_inday : LANG.gift_maturity_comingsoon_inday;
  return ke.STR.placeholder(text, { num: days });
}

function Picture({ item, size }: { item: PackageCtrl; size: number }): ReactNode {
  if (item.btype !== FRAMES) {
    return (
      <Image
        source={`dy/animation/gift/${padded(item.icon)}.png`}
        resizeMode="contain"
        style={{ width: du(size), height: du(size) }}
      />
    );
  }
  const { accountId, headImage } = G.accCtrl.data;
  return (
    <CAccountHead_002
      data={{ accountId, headImage, headFrame: item.icon }}
      size={size * 0.75}
      disableOnPress
      disShowVoiceRoomState
    />
  );
}

/** Everything that the user owns: vouchers for gifts, frames to wear. */
export default function Backpacker({ navigation }: ScreenProps): ReactNode {
  const [kind, setKind] = useState<number | undefined>();
  useEvents(G.packageMgr, ['ON_ADD_OR_DEL_MB']);
  useData(G.accCtrl, ['headFrame']);
  useEffect(() => G.packageMgr.receiveList(), []);
  const { LANG } = G;
  const tabs = [
    [undefined, LANG.all],
    [VOUCHERS, LANG.give_gift],
    [FRAMES, LANG.party_dressup],
  ] as const;
  const items = G.packageMgr.getSortMbs({ btype: kind, currentPage: 1, pageSize: MOST });
  const open = (item: PackageCtrl) => {
    const drawer = new Drawer();
    Object.assign(drawer, { Comp: Detail, props: { item } });
    drawer.show();
  };
  return (
    <KePage>
      <NavHeader navigation={navigation} center={LANG.backpack} titleStyle={{ fontWeight: 'bold' }} />
      <View
        style={{ flexDirection: 'row', gap: du(44), paddingHorizontal: du(34), height: du(84), alignItems: 'center' }}
      >
        {tabs.map(([type, title]) => (
          <CBtnShell
            key={title}
            role="tab"
            aria-selected={type === kind}
            aria-label={title}
            onPress={() => setKind(type)}
          >
            <Text style={text(30, type === kind ? '#333333' : '#999999', type === kind ? '600' : '400')}>{title}</Text>
          </CBtnShell>
        ))}
      </View>
      <ScrollView contentContainerStyle={GRID}>
        {items.map((item) => (
          <CBtnShell
            key={item.id}
            aria-label={item.name}
            onPress={() => open(item)}
            style={[CARD, { height: du(280) }]}
          >
            <Picture item={item} size={124} />
            <Text numberOfLines={1} style={text(24)}>
              {item.name}
            </Text>
            <Text style={text(20, '#9A9AAD')}>{lasts(item)}</Text>
            <Text style={COUNT}>×{item.count}</Text>
          </CBtnShell>
        ))}
        {!items.length && (
          <View style={{ width: '100%', alignItems: 'center', marginTop: du(160), gap: du(26) }}>
            <Image source="list_no_data" resizeMode="contain" style={{ width: du(300), height: du(260) }} />
            <Text style={text(27, '#B4B4C4')}>{LANG.list_empty}</Text>
          </View>
        )}
      </ScrollView>
      <View style={{ paddingVertical: du(20), paddingBottom: du(20) + getBottomSpace() }}>
        <Chips needOperation />
      </View>
    </KePage>
  );
}

function Detail({ item, drawer }: { item: PackageCtrl; drawer: Drawer }): ReactNode {
  const isWorn = isSame(Number(G.accCtrl.headFrame), Number(item.itemId));
  const { itemId, btype: bype, count } = item;
  const { LANG } = G;
  const change = () => {
    if (item.endTime && Number(item.endTime) < ke.DATE.now()) return void ke.MSG.show(LANG.has_maturity);
    const done = () => {
      item.syncHeadFrame({ itemId }, !isWorn);
      ke.MSG.show(isWorn ? LANG.has_been_taken_off : LANG.have_been_worn);
      drawer.close();
    };
    if (isWorn) G.packageCtrl.disUse({ bype, itemId }, done);
    else G.packageCtrl.use({ bype, itemId, count }, done);
  };
  const title = isWorn ? LANG.take_off : LANG.party_btn_wear;
  return (
    <View style={SHEET}>
      <Picture item={item} size={220} />
      <Text style={{ ...text(34, '#333333', '600'), marginTop: du(24) }}>{item.name}</Text>
      {!!item.desc && (
        <Text style={{ ...text(26, '#9A9AAD'), textAlign: 'center', marginTop: du(12) }}>{item.desc}</Text>
      )}
      <Text style={{ ...text(24, '#9A9AAD'), marginTop: du(12) }}>{lasts(item)}</Text>
      {bype === FRAMES && (
        <CBtnShell aria-label={title} onPress={change} style={WEAR}>
          <Text style={text(30, '#FFFFFF', '600')}>{title}</Text>
        </CBtnShell>
      )}
    </View>
  );
}

const COUNT = {
  ...text(22, '#FFFFFF', '500'),
  position: 'absolute',
  top: 0,
  left: 0,
  paddingHorizontal: du(14),
  paddingVertical: du(4),
  backgroundColor: '#B9A5F5',
  borderBottomRightRadius: du(18),
} as const;
const WEAR = {
  width: '82%',
  height: du(88),
  borderRadius: du(44),
  marginTop: du(34),
  backgroundColor: MAIN,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
