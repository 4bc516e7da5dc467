import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, TouchableOpacity, useData, useHear, View } from '../../../framework/rx';
import { CSTYLE, du, Icon } from '../../../ui';
import { DIVIDER, GREY_400, RED } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import type { CentreState } from './CentreState';
import { EARNINGS, ENTRIES, type Entry, menu } from './entryTable';

const ONE_PRESS_MS = 500;
const IS_NEW = 1;

function press({ click, events = [], open }: Entry): void {
  for (const [name, fields] of events) G.biCommunity.event(name, { ...fields });
  G.biCommunity.event('mypage_click', { click_type: click });
  open();
}

const Dot = (): ReactNode => <View testID="red-dot" style={DOT} />;

/** A badge on the earnings: the feature is new, or there are new earnings. */
export function EarningsMark({ item }: { item: Entry }): ReactNode {
  const counter = item.dot && G.CRedDotMgr.getCtrl(item.dot);
  useData(counter, ['count']);
  const count = counter?.data.count ?? 0;
  if (count !== IS_NEW) return count > 0 && <Dot />;
  return (
    <View style={{ position: 'absolute', top: 0, right: du(24) }}>
      <Icon source="mine_new" size={du(36)} />
    </View>
  );
}

/** One cell of the grid. */
export function EntryCell({ item, state }: { item: Entry; state: CentreState }): ReactNode {
  const [open] = useState(() => G.debounce(() => press(item), ONE_PRESS_MS, true));
  const counter = item.dot && G.CRedDotMgr.getCtrl(item.dot);
  useData(counter, ['count']);
  const count = item.dot === 'isNewLit' ? (state.data.isNewLit ?? 0) : (counter?.data.count ?? 0);
  return (
    <TouchableOpacity accessibilityRole="button" style={CELL} onPress={open}>
      <Icon source={item.icon} size={ICON} />
      <Text numberOfLines={2} style={[CSTYLE.FS_24, CSTYLE.C_222, { maxWidth: '94%', textAlign: 'center' }]}>
        {G.LANG[item.title]}
      </Text>
      {item === EARNINGS ? <EarningsMark item={item} /> : count > 0 && <Dot />}
    </TouchableOpacity>
  );
}

/** The grid that leads to the wallet, the walls and other pages. */
export function EntryGrid({ ctrl }: { ctrl: CentreState }): ReactNode {
  useData(ctrl, ['mineMarkers', 'isNewLit', 'withdrawSwitch']);
  useEffect(() => {
    const check = () => ctrl.checkWithdrawals();
    return ke.hear({ ON_CHECK_SWICH: check });
  }, [ctrl]);
  const { withdrawSwitch } = ctrl.data;
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (isConnected) ctrl.checkWithdrawals();
    },
  });
  const entries = withdrawSwitch ? [...ENTRIES, EARNINGS] : ENTRIES;
  return (
    <View style={[CARD, { flexDirection: 'row', flexWrap: 'wrap', rowGap: du(32) }]}>
      {entries.map((item) => (
        <EntryCell key={item.icon} item={item} state={ctrl} />
      ))}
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
        <Icon source={icon} size={26} />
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
  paddingVertical: du(36),
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const ROW = { ...row, gap: du(20), height: 58, marginHorizontal: du(32), borderTopColor: DIVIDER } as const;
const CELL = { width: '25%', alignItems: 'center', gap: du(10) } as const;
const ICON = du(84);
const DOT = {
  position: 'absolute',
  top: 0,
  right: du(40),
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: RED,
} as const;
