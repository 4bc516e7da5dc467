import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import type { Dlg, Drawer } from '../../framework/rx';

/** A press beside a panel is often meant to hide the keyboard, and must not discard the input. */
export function useKeptInput(panel: Dlg | Drawer, hasChanged: boolean): void {
  useEffect(() => {
    panel.leave = () => (hasChanged ? Keyboard.dismiss() : panel.close());
  }, [panel, hasChanged]);
}
