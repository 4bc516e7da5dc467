import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, TouchableOpacity, useData, useHear, View } from '../../../framework/rx';
import { redDotMgr } from '../../../model/shared/RedDotMgr';
import { CSTYLE, du, Icon, SinkingShell } from '../../../ui';
import { DIVIDER, GREY_400, GREY_700, LILAC_BACKGROUND, RED } from '../../../ui/colours';
import { useBackOnline } from '../../../ui/device/useBackOnline';
import { row } from '../../../ui/layout';
import type { CentreState } from './CentreState';
import { EARNINGS, ENTRIES, type Entry, menu } from './entryTable';

const ONE_PRESS_MS = 500;
const IN_A_ROW = 4;
const IS_NEW = 1;

function press({ click, events = [], open }: Entry): void {
  for (const [name, fields] of events) G.biCommunity.event(name, { ...fields });
  G.biCommunity.event('mypage_click', { click_type: click });
  open();
}

const Dot = (): ReactNode => <View testID="red-dot" style={DOT} />;

/** A badge on the earnings: the feature is new, or there are new earnings. */
export function EarningsMark({ item }: { item: Entry }): ReactNode {
  const counter = item.dot && redDotMgr.getCtrl(item.dot);
  useData(counter, ['count']);
  const count = counter?.data.count ?? 0;
  if (count !== IS_NEW) return count > 0 && <Dot />;
  return (
    <View style={{ position: 'absolute', top: -du(10), right: -du(6) }}>
      <Icon source="mine_new" size={du(36)} />
    </View>
  );
}

interface CellProps {
  item: Entry;
  state: CentreState;
}
/** Tells that an entry has something new. */
function NewsMark({ item, state }: CellProps): ReactNode {
  const counter = item.dot && redDotMgr.getCtrl(item.dot);
  useData(counter, ['count']);
  const count = item.dot === 'isNewLit' ? (state.data.isNewLit ?? 0) : (counter?.data.count ?? 0);
  return item === EARNINGS ? <EarningsMark item={item} /> : count > 0 && <Dot />;
}

/** A picture above its title. */
const SmallEntry = (props: CellProps): ReactNode => (
  <SinkingShell place={{ width: '25%' }} duration={ONE_PRESS_MS} style={CELL} onPress={() => press(props.item)}>
    <View>
      <Image source={props.item.icon} resizeMode="contain" style={PICTURE} />
      <NewsMark {...props} />
    </View>
    <Text numberOfLines={2} style={[CSTYLE.FS_24, CSTYLE.C_222, BELOW]}>
      {G.LANG[props.item.title]}
    </Text>
  </SinkingShell>
);

/** A coloured tile that contains both. */
const WideEntry = ({ colours, ...props }: CellProps & { colours: readonly string[] }): ReactNode => (
  <SinkingShell place={{ flex: 1 }} duration={ONE_PRESS_MS} onPress={() => press(props.item)}>
    <LinearGradient colors={colours} angle={135} style={WIDE_TILE}>
      <Image source={props.item.icon} resizeMode="contain" style={CORNER_PICTURE} />
      <Text numberOfLines={2} style={[CSTYLE.FS_24, CSTYLE.C_222, { fontWeight: '600' }]}>
        {G.LANG[props.item.title]}
      </Text>
    </LinearGradient>
    <NewsMark {...props} />
  </SinkingShell>
);

export const EntryCell = (props: CellProps): ReactNode =>
  props.item.colours ? <WideEntry {...props} colours={props.item.colours} /> : <SmallEntry {...props} />;

/** The grid that leads to the wallet, the walls and other pages. */
export function EntryGrid({ ctrl }: { ctrl: CentreState }): ReactNode {
  useData(ctrl, ['mineMarkers', 'isNewLit', 'withdrawSwitch']);
  useHear({ ON_CHECK_SWICH: () => ctrl.checkWithdrawals() });
  useBackOnline(() => ctrl.checkWithdrawals());
  const { withdrawSwitch } = ctrl.data;
  const entries = withdrawSwitch ? [...ENTRIES, EARNINGS] : ENTRIES;
  return (
    <View style={[CARD, { gap: du(28) }]}>
      <View style={{ flexDirection: 'row' }}>
        {entries.slice(0, IN_A_ROW).map((item) => (
          <EntryCell key={item.icon} item={item} state={ctrl} />
        ))}
      </View>
      {/* The others share the whole width, so that no place stays empty. */}
      <View style={{ flexDirection: 'row', gap: du(16), paddingHorizontal: du(24) }}>
        {entries.slice(IN_A_ROW).map((item) => (
          <EntryCell key={item.icon} item={item} state={ctrl} />
        ))}
        {/* Most users have earnings: the other tiles must not move when theirs arrives. */}
        {withdrawSwitch === undefined && <View style={[WIDE_TILE, { flex: 1, backgroundColor: LILAC_BACKGROUND }]} />}
      </View>
    </View>
  );
}

export const CentreMenu = (): ReactNode => (
  <View style={[CARD, { paddingVertical: du(8) }]}>
    {menu().map(({ icon, title, event, open }, place) => (
      <TouchableOpacity
        key={icon}
        accessibilityRole="button"
        style={[ROW, place > 0 && { borderTopWidth: 1 }]}
        onPress={() => {
          G.biCommunity.event(event);
          open();
        }}
      >
        <Icon source={icon} size={du(46)} color={GREY_700} />
        <Text numberOfLines={1} style={[CSTYLE.FS_30, CSTYLE.C_222, { flex: 1 }]}>
          {G.LANG[title]}
        </Text>
        <Icon source="common_next" size={du(28)} color={GREY_400} />
      </TouchableOpacity>
    ))}
  </View>
);

const CARD = {
  width: du(686),
  alignSelf: 'center',
  marginTop: du(24),
  paddingVertical: du(32),
  borderRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const ROW = { ...row, gap: du(24), height: 56, marginHorizontal: du(32), borderTopColor: DIVIDER } as const;
const CELL = { alignItems: 'center', gap: du(8) } as const;
const BELOW = { maxWidth: '94%', textAlign: 'center' } as const;
const PICTURE = { width: du(88), height: du(88) };
const WIDE_TILE = { height: du(144), padding: du(20), borderRadius: du(32), overflow: 'hidden' } as const;
const CORNER_PICTURE = { position: 'absolute', right: du(6), bottom: du(4), width: du(88), height: du(88) } as const;
const DOT = {
  position: 'absolute',
  top: -1,
  right: -1,
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: RED,
} as const;
