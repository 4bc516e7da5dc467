import type { ComponentType } from 'react';
import { Dlg, Drawer, dlgTray, drawerTray, type Panel } from '../../framework/rx';

type Settings<Kind> = Partial<Omit<Kind, 'Comp' | 'props'>> & {
  /** For what opens only when something has answered: whoever has pressed again meanwhile gets it once. */
  isOnce?: boolean;
};

function open<Kind extends Panel>(panel: Kind, home: typeof dlgTray, isOnce = false): Kind {
  const { panels } = panel.tray ?? home;
  const shown = isOnce && panels.find(({ isOpen, Comp }) => isOpen && Comp === panel.Comp);
  return shown ? (shown as Kind) : panel.show();
}

/** Dialogs lie above drawers: one that opens over a dialog joins it. */
const inFront = (): typeof dlgTray | undefined => (dlgTray.panels.some(({ isOpen }) => isOpen) ? dlgTray : undefined);

/** Slides a component in; it gets its drawer, which closes it. */
export const openDrawer = <Props extends object>(
  Comp: ComponentType<Props & { drawer: Drawer }>,
  props: Props,
  { isOnce, tray = inFront(), ...settings }: Settings<Drawer> = {},
): Drawer => open(Object.assign(new Drawer(), { Comp, props, tray, ...settings }), drawerTray, isOnce);

/** Shows a component over the whole screen; it gets its panel, which closes it. */
export const openDialog = <Props extends object>(
  Comp: ComponentType<Props & { panel: Dlg }>,
  props: Props,
  { isOnce, ...settings }: Settings<Dlg> = {},
): Dlg => open(Object.assign(new Dlg(), { Comp, props, ...settings }), dlgTray, isOnce);
