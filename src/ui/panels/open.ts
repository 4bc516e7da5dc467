import type { ComponentType } from 'react';
import { G, ke } from '../../framework';
import { Dlg, Drawer, dlgTray, drawerTray, type Panel } from '../../framework/rx';
import { PaleFoot } from '../device/DarkPage';
import { whenLoaded } from '../widget';

type Settings<Kind> = Partial<Omit<Kind, 'Comp' | 'props'>> & {
  /**
   * Ignored if the same component is already open; for panels that open after an answer, when the user may have pressed
   * twice.
   */
  isOnce?: boolean;
};

function open<Kind extends Panel>(panel: Kind, home: typeof dlgTray, isOnce = false): Kind {
  const tray = panel.tray ?? home;
  const shown = () => isOnce && tray.panels.find(({ isOpen, Comp }) => isOpen && Comp === panel.Comp);
  if (!ke.mayOpen('panel')) panel.close();
  whenLoaded(panel.Comp, () => {
    if (!panel.isOver && !shown()) panel.show();
  });
  return (shown() || panel) as Kind;
}

/** Dialogs are above drawers, so a drawer that opens over a dialog joins the dialogs. */
const inFront = (): typeof dlgTray | undefined => (dlgTray.panels.some(({ isOpen }) => isOpen) ? dlgTray : undefined);

/**
 * Opens a component in a drawer; the component gets the drawer and can close it. One from below is taken for white, unless
 * it calls `darkenNavigationBar`.
 */
export const openDrawer = <Props extends object>(
  Comp: ComponentType<Props & { drawer: Drawer }>,
  props: Props,
  { isOnce, tray = inFront(), page = G.moduleMgr?.openScreens().at(-1), ...settings }: Settings<Drawer> = {},
): Drawer =>
  open(Object.assign(new Drawer(), { Comp, props, tray, page, Before: PaleFoot, ...settings }), drawerTray, isOnce);

/**
 * Shows a component over the whole screen; the component gets its panel and can close it. For a card in the middle,
 * `Before: DarkBars` also darkens the bar behind Android's buttons.
 */
export const openDialog = <Props extends object>(
  Comp: ComponentType<Props & { panel: Dlg }>,
  props: Props,
  { isOnce, ...settings }: Settings<Dlg> = {},
): Dlg => open(Object.assign(new Dlg(), { Comp, props, ...settings }), dlgTray, isOnce);
