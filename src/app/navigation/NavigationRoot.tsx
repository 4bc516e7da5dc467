import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { G } from '../../framework';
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

/** The one navigation container on screen. Whatever moves it, the registry knows which screen is in front. */
export function NavigationRoot(props: NavigationRootProps): ReactNode {
  useEffect(() => onBackPress(leaveScreen), []);
  useHear({ UNCOVER_PAGE: uncoverPage });
  return (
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
}

/** Pictures and dialogs would hide the page to which a notice leads. */
function uncoverPage(): void {
  for (const panel of dlgTray.panels) panel.close();
  G.modal.close();
}

/** What no screen or panel wants of the back key closes the screen in front, unless it is the only one. */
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
    guardPage();
    // They belong to the page that was left, by a notice for example, and would lie over the new one.
    for (const panel of [...drawerTray.panels, ...dlgTray.panels]) if (panel instanceof Drawer) panel.close();
  }
  frontKey = front.key;
  G.moduleMgr.activeScreenName = front.name;
  G.moduleMgr.emit('FRONT_CHANGED');
}

/** The same move to the page that stands in for the missing one. */
function openUnbuilt({ payload }: { payload?: object }): void {
  const { name, routes } = (payload ?? {}) as { name?: string; routes?: { name: string }[] };
  if (routes?.[0]) Nav.reset(UNBUILT, { name: routes[0].name });
  else if (name) Nav.push(UNBUILT, { name });
}
