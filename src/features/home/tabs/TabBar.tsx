import { memo, type ReactNode } from 'react';
import { Pressable } from 'react-native';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { redDotMgr, UNREAD_MESSAGES } from '../../../model/shared/RedDotMgr';
import { lastHome } from '../../../model/storage/lastHome';
import { du } from '../../../ui/design';
import { getBottomSpace } from '../../../ui/device/insets';
import { Badge } from '../../../ui/kit/Badge';
import { IMMEDIATE_PRESS } from './immediatePress';
import { pressTab } from './rules';
import { TabBarItem } from './TabBarItem';
import { shownTabs, type Tab } from './table';

/** The sum of everything that the message tab counts as unread. */
export const unread = () => redDotMgr.getAllCountsCtrl(UNREAD_MESSAGES);

interface TabButtonProps {
  tab: Tab;
  title: string;
  isFocused: boolean;
  open: (route: string) => void;
  touch: (route: string) => void;
}
/** Changing the tab renders only two buttons again. */
const TabButton = memo(({ tab, title, isFocused, open, touch }: TabButtonProps): ReactNode => {
  const total = tab.route === 'message' ? unread() : undefined;
  useData(total, ['count']);
  return (
    <Pressable
      role="tab"
      aria-label={title}
      aria-valuetext={total?.data.count ? String(total.data.count) : undefined}
      aria-selected={isFocused}
      onTouchStart={() => touch(tab.route)}
      {...IMMEDIATE_PRESS}
      onPress={() => lastHome.follow(() => pressTab(tab.route, tab.click, isFocused) && !isFocused && open(tab.route))}
      style={BUTTON}
    >
      <TabBarItem title={title} focused={isFocused} source={isFocused ? tab.animation : tab.icon} />
      {total && <Badge type="text" text={total.data.count} boxStyle={BADGE} badgeStyle={PILL} />}
    </Pressable>
  );
});

interface TabBarProps {
  /** The selected tab. */
  front?: string;
  open: (route: string) => void;
  /** Called when a finger touches a tab. */
  touch: (route: string) => void;
}

/** The bar with the main tabs. */
export function TabBar({ front, open, touch }: TabBarProps): ReactNode {
  const buttons = shownTabs().map((tab) => (
    <TabButton
      key={tab.route}
      tab={tab}
      title={G.LANG[tab.title]}
      isFocused={tab.route === front}
      open={open}
      touch={touch}
    />
  ));
  // Overseas the button for a new post is in the middle, where China has the parties.
  if (G.isZirvol) {
    const publish = G.PublishButton ? (
      <G.PublishButton key="publish" isTabBtn isBottomTab />
    ) : (
      <View key="publish" style={BUTTON} />
    );
    buttons.splice(2, 0, publish);
  }
  return (
    <View role="tablist" style={BAR}>
      {buttons}
    </View>
  );
}

const HEIGHT = du(140);
/** The space for the line of gestures overlaps the bar; Android's three buttons need all of theirs. */
const THREE_BUTTONS = 48;
const space = getBottomSpace();
const BELOW =
  space < THREE_BUTTONS
    ? { minHeight: space ? du(160) : HEIGHT, paddingBottom: space && du(25) }
    : { minHeight: HEIGHT + space, paddingBottom: space };
/** The space between the tabs and the edge of the screen. */
export const BELOW_TABS = BELOW.paddingBottom;
const BAR = {
  ...BELOW,
  flexDirection: 'row',
  backgroundColor: '#FFF',
  borderTopWidth: 1,
  borderTopColor: '#F6F6F6',
} as const;
const BUTTON = { flex: 1 } as const;
const BADGE = { position: 'absolute', top: du(14), left: '50%', marginLeft: du(12) } as const;
const PILL = {
  top: 0,
  left: 0,
  right: 'auto',
  borderWidth: 1.5,
  borderColor: '#FFF',
  height: 18,
  minWidth: 18,
} as const;
