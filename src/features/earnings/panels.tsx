import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Dlg, StyleInput } from '../../framework/rx';
import { DarkBars } from '../../ui/device/DarkPage';
import { openDialog } from '../../ui/panels';

export interface CardProps {
  panel: Dlg;
}

/** Blocks touches outside the card, which needs an answer. */
const Shade = (): ReactNode => <View style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(0,0,0,0.46)' }]} />;

/** With its own backdrop, a touch outside closes the card. */
export function openCard<Props extends object>(
  Comp: ComponentType<Props & CardProps>,
  props: Props,
  shadeStyle?: StyleInput,
): Dlg {
  return openDialog(Comp, props, {
    ...(shadeStyle ? { shadeStyle } : { ShadeComp: Shade }),
    Before: DarkBars,
    isOnce: true,
  });
}
