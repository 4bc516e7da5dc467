import type { ReactNode } from 'react';
import type { NavigationState, Route } from 'react-native-tab-view';
import { isShortLang } from '../../data/locale/LangAdapter';
import { ScrollView, Text, TouchableOpacity, View } from '../../framework/rx';
import { BACKGROUND, GREY_800 } from '../colours';
import { du } from '../design';
import { GradientGround } from '../kit/Gradient';

interface SquareTabBarProps {
  /** The props that a tab view passes to its bar. */
  tabProps: { navigationState: NavigationState<Route>; jumpTo: (key: string) => void };
  isParty?: boolean;
}

/** A scrolling tab bar; the selected tab is a coloured pill. */
export function SquareTabBar({ tabProps, isParty }: SquareTabBarProps): ReactNode {
  const { index, routes } = tabProps.navigationState;
  const width = du(isShortLang(['en']) ? 190 : 220);
  return (
    <ScrollView horizontal role="tablist" showsHorizontalScrollIndicator={false} style={BAR}>
      {routes.map(({ key, title }, place) => {
        const isChosen = place === index;
        const text = <Text style={[TITLE, { color: isChosen ? 'white' : GREY_800 }]}>{title}</Text>;
        return (
          <TouchableOpacity
            key={key}
            role="tab"
            aria-selected={isChosen}
            activeOpacity={1}
            style={{ width, marginRight: du(20), justifyContent: 'center' }}
            onPress={() => tabProps.jumpTo(key)}
          >
            {isChosen ? (
              <GradientGround style={PILL}>{text}</GradientGround>
            ) : (
              <View style={[PILL, { backgroundColor: isParty ? BACKGROUND : 'white' }]}>{text}</View>
            )}
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}
const BAR = { flexGrow: 0, marginLeft: du(20), paddingVertical: du(20) };
const PILL = { height: du(60), borderRadius: 100, paddingHorizontal: 7, justifyContent: 'center' } as const;
const TITLE = { fontSize: du(28), paddingHorizontal: du(20), textAlign: 'center' } as const;
