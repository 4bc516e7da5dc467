import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { ke } from '../../../framework';
import { CTray, Ground, View } from '../../../framework/rx';
import { lastHome } from '../../../model/storage/lastHome';
import type { ScreenProps } from '../../../ui/screen';
import { useIsLoggingIn } from '../early/useIsLoggingIn';
import { Waiting } from '../early/Waiting';
import { MainSession } from '../session/MainSession';
import { RULES } from './rules';
import { createTabNavigator } from './TabNavigator';
import { TabPage } from './TabPage';
import { firstTab, shownTabs, type TabRoute } from './table';

const Tabs = createTabNavigator();

function comeToFront(route: TabRoute, session: MainSession): void {
  RULES[route].focus?.();
  if (route === 'home') void session.prompts.guideFromHome();
}

/** The main screen. It exists during a login, and may be shown slightly earlier from the cache. */
export default function MainTabs(): ReactNode {
  const [session] = useState(() => new MainSession());
  const isEarly = useIsLoggingIn();
  const [wasEarly] = useState(isEarly);
  useLayoutEffect(() => {
    if (isEarly) return;
    session.listen();
    return () => session.end();
  }, [session, isEarly]);
  useEffect(() => {
    if (isEarly) return;
    if (wasEarly) comeToFront('home', session);
    session.start();
    lastHome.followNow();
  }, [session, isEarly, wasEarly]);
  useEffect(() => {
    lastHome.reportDrawn();
    return lastHome.leave;
  }, []);
  return (
    // Until the login has finished, the page can only be looked at.
    <View style={{ flex: 1 }} aria-hidden={isEarly}>
      <Ground style={{ flex: 1 }}>
        <Tabs.Navigator initialRouteName={firstTab()} backBehavior="none">
          {shownTabs().map((tab) => (
            <Tabs.Screen
              key={tab.route}
              name={tab.route}
              listeners={{
                // The page is drawn first.
                focus: () => !isEarly && ke.whenPainted(() => comeToFront(tab.route, session)),
                blur: () => ke.whenPainted(() => RULES[tab.route].blur?.()),
              }}
            >
              {(props) => <TabPage tab={tab} {...(props as unknown as ScreenProps)} />}
            </Tabs.Screen>
          ))}
        </Tabs.Navigator>
      </Ground>
      <CTray tray={session.tray} />
      <Waiting />
    </View>
  );
}
