import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Dlg } from '../../framework/rx';
import { openDialog } from '../../ui/panels';

export interface CardProps {
  panel: Dlg;
}

/** A touch beside the card does nothing: the card asks for an answer. */
const Shade = (): ReactNode => <View style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(0,0,0,0.46)' }]} />;

/** With a shade of its own, a touch beside the card closes it. */
export function openCard<Props extends object>(
  Comp: ComponentType<Props & CardProps>,
  props: Props,
  shadeStyle?: string,
): Dlg {
  return openDialog(Comp, props, { ...(shadeStyle ? { shadeStyle } : { ShadeComp: Shade }), isOnce: true });
}
