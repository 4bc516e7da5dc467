import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { CommonActions } from '@react-navigation/native';
import { createElement, type ReactNode } from 'react';
import { Pressable } from 'react-native';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui/design';
import { getBottomSpace } from '../../../ui/insets';
import { Badge } from '../../../ui/kit/Badge';
import { pressTab } from './rules';
import { TabBarItem } from './TabBarItem';
import { shownTabs, type Tab } from './table';

/** Unread things that the message tab counts. */
export const unread = () => G.CRedDotMgr.getAllCountsCtrl(['chat', 'system', 'anonymousChat']);

function UnreadBadge(): ReactNode {
  const total = unread();
  useData(total, ['count']);
  return <Badge type="text" text={total.data.count} boxStyle={BADGE} badgeStyle={PILL} />;
}

interface TabButtonProps {
  tab: Tab;
  isFocused: boolean;
  onPress: () => void;
}
const TabButton = ({ tab, isFocused, onPress }: TabButtonProps): ReactNode => (
  <Pressable role="tab" aria-label={G.LANG[tab.title]} aria-selected={isFocused} onPress={onPress} style={BUTTON}>
    <TabBarItem title={G.LANG[tab.title]} focused={isFocused} source={isFocused ? tab.animation : tab.icon} />
    {tab.route === 'message' && <UnreadBadge />}
  </Pressable>
);

/** The five ways through the app. */
export function TabBar({ state, navigation }: BottomTabBarProps): ReactNode {
  const front = state.routes[state.index]?.name;
  const buttons = shownTabs().map((tab) => {
    const press = (): void => {
      const isAgain = tab.route === front;
      if (pressTab(tab.route, tab.click, isAgain) && !isAgain) {
        navigation.dispatch({ ...CommonActions.navigate(tab.route), target: state.key });
      }
    };
    return <TabButton key={tab.route} tab={tab} isFocused={tab.route === front} onPress={press} />;
  });
  // Overseas the way to a new post stands in the middle, where China has its parties.
  if (G.isZirvol && G.PublishEntryBtn) {
    const publish = createElement(G.PublishEntryBtn, { key: 'publish', isTabBtn: true, isBottomTab: true });
    buttons.splice(2, 0, publish);
  }
  return (
    <View role="tablist" style={[BAR, { paddingBottom: getBottomSpace() && du(25) }]}>
      {buttons}
    </View>
  );
}

const BAR = {
  flexDirection: 'row',
  minHeight: du(getBottomSpace() ? 160 : 140),
  backgroundColor: '#FFF',
  borderTopWidth: 1,
  borderTopColor: '#F6F6F6',
} as const;
const BUTTON = { flex: 1 } as const;
const BADGE = { position: 'absolute', top: du(14), left: '50%', marginLeft: du(12) } as const;
const PILL = {
  position: 'relative',
  top: 0,
  right: 0,
  borderWidth: 1.5,
  borderColor: '#FFF',
  height: 18,
  minWidth: 18,
} as const;
