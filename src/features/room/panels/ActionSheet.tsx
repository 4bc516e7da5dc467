import type { ReactNode } from 'react';
import { type Drawer, type Panel, type Tray, useHear } from '../../../framework/rx';
import { ActionSheet, type SheetAction } from '../../../ui';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { openDrawer } from '../../../ui/panels';

/** Keeps other popups away while a party's panel is open, and closes the panel when the login ends. */
export function usePartyPanel(close: () => void): void {
  usePartyPause();
  useHear({ ON_BEFORE_LOGOUT: () => close(), LOGIN_EXPIRE: () => close() });
}

function Actions({ drawer, actions }: { drawer: Drawer; actions: readonly SheetAction[] }): ReactNode {
  usePartyPanel(() => drawer.close());
  return <ActionSheet drawer={drawer} actions={actions} />;
}

/** A list of actions at the bottom of the screen. */
export function showActions(actions: readonly SheetAction[], tray?: Tray<Panel>): Drawer {
  return openDrawer(Actions, { actions }, { tray, isOnce: true });
}
