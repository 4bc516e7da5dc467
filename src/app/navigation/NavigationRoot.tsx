import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Nav, navigationRef } from './driver';
import type { ScreenRecord } from './ModuleMgr';
import { ScreenStack, UNBUILT } from './screens';

const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: '#ffffff' } };

interface NavigationRootProps {
  records: readonly ScreenRecord[];
  first: string;
  firstParams?: object;
}

/** The one navigation container on screen. Whatever moves it, the registry knows which screen is in front. */
export const NavigationRoot = (props: NavigationRootProps): ReactNode => (
  <NavigationContainer
    ref={navigationRef}
    theme={THEME}
    documentTitle={{ enabled: false }}
    // A tab is opened by its own name, from whichever screen lies above the tabs.
    navigationInChildEnabled
    onStateChange={rememberFront}
    onUnhandledAction={openUnbuilt}
  >
    <ScreenStack {...props} />
  </NavigationContainer>
);

function rememberFront(state: NavigationState | undefined): void {
  const front = state?.routes[state.index]?.name;
  if (front) G.moduleMgr.activeScreenName = front;
}

/** The same move to the page that stands in for the missing one. */
function openUnbuilt({ payload }: { payload?: object }): void {
  const { name, routes } = (payload ?? {}) as { name?: string; routes?: { name: string }[] };
  if (routes?.[0]) Nav.reset(UNBUILT, { name: routes[0].name });
  else if (name) Nav.push(UNBUILT, { name });
}
