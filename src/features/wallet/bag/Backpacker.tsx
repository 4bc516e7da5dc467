import { type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { isShortLang } from '../../../data/locale/LangAdapter';
import { G, ke } from '../../../framework';
import { FlatList, LinearGradient, screen, Text, useData, useEvents, View } from '../../../framework/rx';
import { isWorn } from '../../../model/account/own';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import { isOver } from '../../../model/wallet/expiry';
import { timeLeft } from '../../../model/wallet/timeLeft';
import {
  BalanceCard,
  ButtonShell,
  Currency,
  du,
  Empty,
  getBottomSpace,
  NavHeader,
  Page,
  Tabs,
  useAnswer,
} from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { PaleGround, paleBelowHeader } from '../../../ui/kit/PaleGround';
import { centred } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { GAP, MAIN, SIDE, THIRD, text } from '../look';
import { BackpackItemDetail } from './BackpackItemDetail';
import { backpackerRoutes, ItemPicture, SHELF, SOON, TAG } from './things';

const MOST = 1600;
const COLUMNS = 3;
const TABS_HEIGHT = du(110);

/** All items of the user: gift vouchers and avatar frames. */
export default function Backpacker({ navigation }: ScreenProps): ReactNode {
  const [opened, open] = useState<PackageCtrl>();
  const { pending } = useAnswer(() => new Promise((take, fail) => G.packageMgr.receiveList({}, take, fail)));
  // Closes the bonus page that has opened the backpack.
  useEffect(() => () => ke.send('FIRST_RECHANGE_SUCCESS'), []);
  const { LANG } = G;
  const look = (item: PackageCtrl) => (isOver(item.endTime) ? void ke.MSG.show(LANG.has_maturity) : open(item));
  return (
    <Page>
      <PaleGround />
      <NavHeader navigation={navigation} bgColor="transparent" center={LANG.mine_backpack} />
      <Tabs
        lazy
        routes={backpackerRoutes.map(({ key, title }) => ({ key: String(key), title: LANG[title] }))}
        tabBarStyle={{}}
        isTight
        ground={paleBelowHeader(TABS_HEIGHT)}
        // Short titles stand together on the left.
        tabStyle={{ height: TABS_HEIGHT, width: screen.width / (isShortLang() ? 6 : 3) }}
        activeTitle={text(36, GREY_800, '600')}
        inactiveTitle={text(30, GREY_550)}
        renderScene={({ route }) => <Things kind={Number(route.key)} pending={pending} onPress={look} />}
      />
      <View style={{ paddingVertical: du(20), paddingBottom: du(20) + getBottomSpace() }}>
        <BalanceCard
          needOperation
          style={{ backgroundColor: '#FFF' }}
          onPress={(type) =>
            type === Currency.eDmd && G.biCommunity.event('recharge_click', { recharge_position: '我页背包+号' })
          }
        />
      </View>
      {opened && (
        <BackpackItemDetail
          visible
          item={opened}
          onClose={() => open((shown) => (shown === opened ? undefined : shown))}
        />
      )}
    </Page>
  );
}

interface ThingsProps {
  kind: number;
  /** Shown until the items have been loaded. */
  pending?: ReactElement;
  onPress: (item: PackageCtrl) => void;
}
function Things({ kind, pending, onPress }: ThingsProps): ReactNode {
  useEvents(G.packageMgr, ['ON_UPDATE_MB_MAP']);
  const items = G.packageMgr.getSortMbs({ btype: kind, currentPage: 1, pageSize: MOST });
  return (
    <FlatList<PackageCtrl>
      data={items}
      numColumns={COLUMNS}
      keyExtractor={({ id }) => String(id)}
      columnWrapperStyle={{ gap: GAP }}
      contentContainerStyle={{ padding: SIDE, gap: du(32), flexGrow: 1 }}
      renderItem={({ item }) => <Cell item={item} onPress={onPress} />}
      ListEmptyComponent={pending ?? <Empty text={G.LANG.gift_default} />}
    />
  );
}

function Cell({ item, onPress }: { item: PackageCtrl; onPress: (item: PackageCtrl) => void }): ReactNode {
  useData(G.accCtrl, ['headFrame']);
  const { text: line, isSoon } = timeLeft(item);
  const count = `x${item.count}`;
  return (
    <ButtonShell
      aria-label={item.name}
      aria-valuetext={[count, line].filter(Boolean).join(', ')}
      onPress={() => onPress(item)}
      style={{ width: THIRD }}
    >
      <LinearGradient colors={SHELF} angle={180} style={CELL}>
        <View style={BELOW_TAGS}>
          <ItemPicture item={item} size={130} />
        </View>
        <View style={PLATE}>
          <Text numberOfLines={2} style={NAME}>
            {item.name}
          </Text>
        </View>
        <Text style={[TAG, { left: TAG.top }]}>{count}</Text>
        {isWorn(item.itemId) && <Text style={[TAG, WORN]}>{G.LANG.have_been_worn}</Text>}
      </LinearGradient>
      <Text numberOfLines={2} style={[EXPIRY, { color: isSoon ? SOON : GREY_550 }]}>
        {line}
      </Text>
    </ButtonShell>
  );
}

const CELL = {
  height: du(280),
  borderRadius: du(28),
  padding: du(10),
  boxShadow: '0 4px 16px rgba(110,95,200,0.12)',
} as const;
const BELOW_TAGS = { flex: 1, ...centred, paddingTop: du(36) } as const;
/** Has room for two lines, so that the pictures line up. Letters stand high in their lines, hence the space above. */
const PLATE = {
  ...centred,
  height: du(72),
  borderRadius: du(20),
  paddingTop: du(6),
  paddingHorizontal: du(8),
  backgroundColor: '#FFF',
} as const;
const NAME = { ...text(22, GREY_800, '600'), lineHeight: du(28), textAlign: 'center' } as const;
const EXPIRY = { ...text(20), lineHeight: du(28), textAlign: 'center', marginTop: du(12) } as const;
const WORN = { right: TAG.top, textTransform: 'capitalize', color: '#FFF', backgroundColor: MAIN } as const;
