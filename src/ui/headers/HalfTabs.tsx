import type { ReactNode } from 'react';
import { LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { TabMark, UNDERLINED } from './TabMark';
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
    ground={LILAC_BACKGROUND}
    routes={routes}
    customizeIndex={first}
    tabBarStyle={{ backgroundColor: 'transparent' }}
    tabItemStyle={{ width: du(375) }}
    {...UNDERLINED}
    renderIndicator={(isActive) => isActive && <TabMark width={82} />}
    renderScene={({ route: { key, title } }) => renderPage(key, title)}
  />
);
