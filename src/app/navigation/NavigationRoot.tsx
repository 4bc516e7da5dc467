import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../framework';
import { Drawer, dlgTray, drawerTray, guardPage, onBackPress, useHear } from '../../framework/rx';
import { Nav, navigationRef } from './driver';
import type { ScreenRecord } from './ModuleMgr';
import { ScreenStack, UNBUILT } from './screens';

const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: '#FFF' } };

interface NavigationRootProps {
  records: readonly ScreenRecord[];
  first: string;
  firstParams?: object;
}

/** The app's navigation container. It reports the visible screen to the registry, whoever has changed it. */
export function NavigationRoot(props: NavigationRootProps): ReactNode {
  useEffect(() => onBackPress(leaveScreen), []);
  useHear({ UNCOVER_PAGE: () => void G.modal.close() });
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={THEME}
      documentTitle={{ enabled: false }}
      // Allows opening a tab by its own name from any screen above the tabs.
      navigationInChildEnabled
      onStateChange={rememberFront}
      onUnhandledAction={openUnbuilt}
    >
      <ScreenStack {...props} />
    </NavigationContainer>
  );
}

/** Handles the back key when no screen or panel does: closes the visible screen, unless it is the last one. */
function leaveScreen(): boolean {
  const isAbove = (navigationRef.getRootState()?.index ?? 0) > 0;
  if (isAbove) G.moduleMgr.goBack();
  return isAbove;
}

let frontKey: string | undefined;
function rememberFront(state: NavigationState | undefined): void {
  const front = state?.routes[state.index];
  if (!front) return;
  if (front.key !== frontKey) {
    // Before the first page there was nothing to tap.
    if (frontKey) guardPage();
    // Panels of the previous page would cover the new one, for example after a notice has opened it.
    for (const panel of [...drawerTray.panels, ...dlgTray.panels]) {
      if ((panel.page || panel instanceof Drawer) && panel.page !== front.key) panel.close();
    }
  }
  frontKey = front.key;
  G.moduleMgr.activeScreenName = front.name;
  G.moduleMgr.bottom = state.routes[0];
  G.moduleMgr.emit('FRONT_CHANGED');
  // Also when a finger has closed a page, as on iPhones.
  ke.send('PAGE_CHANGED');
}

/** Repeats the action with the placeholder page for a missing screen. */
function openUnbuilt({ payload }: { payload?: object }): void {
  const { name, routes } = (payload ?? {}) as { name?: string; routes?: { name: string }[] };
  if (routes?.[0]) Nav.reset(UNBUILT, { name: routes[0].name });
  else if (name) Nav.push(UNBUILT, { name });
}
