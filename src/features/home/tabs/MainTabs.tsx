import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { CTray } from '../../../framework/rx';
import { MainSession } from '../session/MainSession';
import { RULES } from './rules';
import { createTabNavigator } from './TabNavigator';
import { TabPage } from './TabPage';
import { firstTab, shownTabs } from './table';

const Tabs = createTabNavigator();

/** The logged-in user's main screen; it stays for as long as the login. */
export default function MainTabs(): ReactNode {
  const [session] = useState(() => new MainSession());
  useLayoutEffect(() => {
    session.listen();
    return () => session.end();
  }, [session]);
  useEffect(() => session.start(), [session]);
  return (
    <>
      <Tabs.Navigator initialRouteName={firstTab()} backBehavior="none">
        {shownTabs().map((tab) => (
          <Tabs.Screen
            key={tab.route}
            name={tab.route}
            listeners={{
              focus() {
                RULES[tab.route].focus?.();
                if (tab.route === 'home') void session.prompts.guideFromHome();
              },
              blur: RULES[tab.route].blur,
            }}
          >
            {(props) => <TabPage tab={tab} {...(props as unknown as ScreenProps)} />}
          </Tabs.Screen>
        ))}
      </Tabs.Navigator>
      <CTray tray={session.tray} />
    </>
  );
}
