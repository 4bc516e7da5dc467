import type { ReactNode } from 'react';
import { View } from '../../framework/rx';
import { GREY_550, GREY_800, LILAC } from '../colours';
import { du } from '../design';
import { Tabs } from './Tabs';

interface HalfTabsProps<Key extends string> {
  routes: { key: Key; title: string; hasNews?: boolean }[];
  first?: number;
  renderPage: (key: Key, title: string) => ReactNode;
}

/** Two pages side by side below titles of equal width. */
export const HalfTabs = <Key extends string>({ routes, first = 0, renderPage }: HalfTabsProps<Key>): ReactNode => (
  <Tabs
    lazy
    isTight
    isSoft
    routes={routes}
    customizeIndex={first}
    tabBarStyle={{ backgroundColor: 'transparent' }}
    tabItemStyle={{ width: du(375) }}
    activeTitle={{ fontSize: du(32), fontWeight: '600', color: GREY_800 }}
    inactiveTitle={{ fontSize: du(32), color: GREY_550 }}
    renderIndicator={(isActive) => isActive && <View style={MARK} />}
    renderScene={({ route: { key, title } }) => renderPage(key, title)}
  />
);
const MARK = {
  position: 'absolute',
  bottom: du(8),
  width: du(56),
  height: du(6),
  borderRadius: du(3),
  backgroundColor: LILAC,
} as const;
