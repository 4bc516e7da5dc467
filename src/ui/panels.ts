import type { ComponentType } from 'react';
import { Dlg, Drawer, dlgTray, drawerTray } from '../framework/rx';

type Settings<Kind> = Partial<Omit<Kind, 'Comp' | 'props'>>;

/** Slides a component in; it gets its drawer, which closes it. */
export const openDrawer = <Props extends object>(
  Comp: ComponentType<Props & { drawer: Drawer }>,
  props: Props,
  settings: Settings<Drawer> = {},
): Drawer => Object.assign(new Drawer(), { Comp, props, ...settings }).show();

/** Shows a component over the whole screen; it gets its panel, which closes it. */
export const openDlg = <Props extends object>(
  Comp: ComponentType<Props & { panel: Dlg }>,
  props: Props,
  settings: Settings<Dlg> = {},
): Dlg => Object.assign(new Dlg(), { Comp, props, ...settings }).show();

/** For what opens only once the server has answered: whoever has pressed again meanwhile gets it once. */
export function openOnce<Shown extends Dlg | Drawer>(Comp: ComponentType<never>, open: () => Shown): Shown {
  const shown = [...drawerTray.panels, ...dlgTray.panels].find((panel) => panel.isOpen && panel.Comp === Comp);
  return (shown as Shown | undefined) ?? open();
}
