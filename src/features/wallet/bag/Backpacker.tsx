import { type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, LinearGradient, Text, useData, useEvents, View } from '../../../framework/rx';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import {
  BalanceCard,
  ButtonShell,
  Currency,
  du,
  Empty,
  getBottomSpace,
  NavHeader,
  NextStep,
  Page,
  Tabs,
  useAnswer,
} from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { opens } from '../../../ui/pages/opens';
import type { ScreenProps } from '../../../ui/screen';
import { CornerTag } from '../../../ui/texts/CornerTag';
import { GAP, SIDE, THIRD, text } from '../look';
import { BackpackItemDetail } from './BackpackItemDetail';
import { backpackerRoutes, ItemPicture, SOON } from './things';
import { isOver, timeLeft } from './timeLeft';

const MOST = 1600;
const COLUMNS = 3;
/** Free places fill the bag up to two rows. */
const LEAST_CELLS = 2 * COLUMNS;

/** All items of the user: gift vouchers and avatar frames. */
export default function Backpacker({ navigation }: ScreenProps): ReactNode {
  const [opened, open] = useState<PackageCtrl>();
  const { pending } = useAnswer(() => new Promise((take, fail) => G.packageMgr.receiveList({}, take, fail)));
  // Closes the bonus page that has opened the backpack.
  useEffect(() => () => ke.send('FIRST_RECHANGE_SUCCESS'), []);
  const { LANG } = G;
  const look = (item: PackageCtrl) => (isOver(item) ? void ke.MSG.show(LANG.has_maturity) : open(item));
  return (
    <Page>
      <PaleGround />
      <NavHeader navigation={navigation} center={LANG.mine_backpack} />
      <Tabs
        lazy
        routes={backpackerRoutes.map(({ key, title }) => ({ key: String(key), title: LANG[title] }))}
        tabStyle={TAB}
        firstTabItemStyle={{ marginLeft: SIDE - TAB.paddingHorizontal }}
        activeTitle={text(36, GREY_800, '600')}
        inactiveTitle={text(30, GREY_550)}
        renderScene={({ route }) => <Things kind={Number(route.key)} pending={pending} onPress={look} />}
      />
      <View style={{ paddingVertical: du(20), paddingBottom: du(20) + getBottomSpace() }}>
        <BalanceCard
          needOperation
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
  useData(G.accCtrl, ['headFrame']);
  const items = G.packageMgr.getSortMbs({ btype: kind, currentPage: 1, pageSize: MOST });
  const cells = Math.max(LEAST_CELLS, Math.ceil(items.length / COLUMNS) * COLUMNS);
  const free = items.length ? cells - items.length : 0;
  return (
    <FlatList<PackageCtrl | undefined>
      data={[...items, ...Array(free).fill(undefined)]}
      numColumns={COLUMNS}
      keyExtractor={(item, place) => String(item?.id ?? `free ${place}`)}
      columnWrapperStyle={{ gap: GAP }}
      contentContainerStyle={{ padding: SIDE, gap: du(30), flexGrow: 1 }}
      renderItem={({ item }) => (item ? <Cell item={item} onPress={onPress} /> : <View style={FREE} />)}
      ListEmptyComponent={pending ?? <Empty text={G.LANG.gift_default} />}
      ListFooterComponent={pending ? null : <MoreThings />}
    />
  );
}

/** Where further items come from. */
const MoreThings = (): ReactNode => (
  <View style={{ gap: GAP, paddingTop: du(20) }}>
    <NextStep picture="icon_task" text={G.LANG.task_center_tip} onPress={opens('TaskCenter')} />
    <NextStep picture="gift_close" text={G.LANG.grade_center_tip} onPress={opens('GradeCenter')} />
  </View>
);

function Cell({ item, onPress }: { item: PackageCtrl; onPress: (item: PackageCtrl) => void }): ReactNode {
  const { text: line, isSoon } = timeLeft(item);
  return (
    <ButtonShell aria-label={item.name} onPress={() => onPress(item)} style={{ width: THIRD, gap: du(12) }}>
      <LinearGradient colors={['#E7E9F3', '#F6F7FB']} angle={180} style={CELL}>
        <View style={{ flex: 1, justifyContent: 'center' }}>
          <ItemPicture item={item} size={135} />
        </View>
        <Text numberOfLines={2} style={NAME}>
          {item.name}
        </Text>
        <CornerTag text={`x${item.count}`} at="left" />
      </LinearGradient>
      <Text numberOfLines={2} style={{ ...text(21, isSoon ? SOON : GREY_550), textAlign: 'center' }}>
        {line}
      </Text>
    </ButtonShell>
  );
}

const TAB = { height: du(110), paddingHorizontal: du(22) };
const CELL = { height: du(265), borderRadius: du(24), alignItems: 'center', overflow: 'hidden' } as const;
const FREE = {
  width: THIRD,
  height: CELL.height,
  borderRadius: CELL.borderRadius,
  backgroundColor: 'rgba(222,222,240,0.32)',
} as const;
const NAME = {
  ...text(20, GREY_800, '500'),
  width: '92%',
  textAlign: 'center',
  paddingVertical: du(8),
  marginBottom: du(12),
  borderRadius: du(16),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
