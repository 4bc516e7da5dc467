import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, TouchableOpacity, useData, useHear, View } from '../../../framework/rx';
import { CSTYLE, du, Icon } from '../../../ui';
import { DIVIDER, GREY_400, RED } from '../../../ui/colours';
import { useBackOnline } from '../../../ui/device/useBackOnline';
import { centred, row } from '../../../ui/layout';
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
  const counter = item.dot && G.redDotMgr.getCtrl(item.dot);
  useData(counter, ['count']);
  const count = counter?.data.count ?? 0;
  if (count !== IS_NEW) return count > 0 && <Dot />;
  return (
    <View style={{ position: 'absolute', top: -du(10), right: -du(6) }}>
      <Icon source="mine_new" size={du(36)} />
    </View>
  );
}

/** An entry of the grid: a picture above its title, or a wide tile that contains both. */
export function EntryCell({ item, state, isWide }: { item: Entry; state: CentreState; isWide?: boolean }): ReactNode {
  const [open] = useState(() => G.debounce(() => press(item), ONE_PRESS_MS, true));
  const counter = item.dot && G.redDotMgr.getCtrl(item.dot);
  useData(counter, ['count']);
  const count = item.dot === 'isNewLit' ? (state.data.isNewLit ?? 0) : (counter?.data.count ?? 0);
  const title = (
    <Text numberOfLines={2} style={[CSTYLE.FS_24, CSTYLE.C_222, isWide ? { fontWeight: '600' } : BELOW]}>
      {G.LANG[item.title]}
    </Text>
  );
  return (
    <TouchableOpacity accessibilityRole="button" style={isWide ? { flex: 1 } : CELL} onPress={open}>
      <View>
        <LinearGradient colors={item.colours} angle={135} style={isWide ? WIDE_TILE : TILE}>
          <Image source={item.icon} resizeMode="contain" style={isWide ? CORNER_PICTURE : PICTURE} />
          {isWide && title}
        </LinearGradient>
        {item === EARNINGS ? <EarningsMark item={item} /> : count > 0 && <Dot />}
      </View>
      {!isWide && title}
    </TouchableOpacity>
  );
}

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
          <EntryCell key={item.icon} item={item} state={ctrl} isWide />
        ))}
      </View>
    </View>
  );
}

export const CentreMenu = (): ReactNode => (
  <View style={[CARD, { paddingVertical: du(8) }]}>
    {menu().map(({ icon, colours, title, event, open }, place) => (
      <TouchableOpacity
        key={icon}
        accessibilityRole="button"
        style={[ROW, place > 0 && { borderTopWidth: 1 }]}
        onPress={() => {
          G.biCommunity.event(event);
          open();
        }}
      >
        <LinearGradient colors={colours} angle={135} style={SMALL_TILE}>
          <Image source={icon} resizeMode="contain" style={{ width: du(44), height: du(44) }} />
        </LinearGradient>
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
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const ROW = { ...row, gap: du(20), height: 58, marginHorizontal: du(32), borderTopColor: DIVIDER } as const;
const CELL = { width: '25%', alignItems: 'center', gap: du(10) } as const;
const BELOW = { maxWidth: '94%', textAlign: 'center' } as const;
const TILE = { ...centred, width: du(96), height: du(96), borderRadius: du(32) } as const;
const SMALL_TILE = { ...centred, width: du(68), height: du(68), borderRadius: du(22) } as const;
const PICTURE = { width: du(64), height: du(64) };
const WIDE_TILE = { height: du(128), padding: du(18), borderRadius: du(28), overflow: 'hidden' } as const;
const CORNER_PICTURE = { position: 'absolute', right: du(10), bottom: du(8), width: du(68), height: du(68) } as const;
const DOT = {
  position: 'absolute',
  top: -1,
  right: -1,
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: RED,
} as const;
