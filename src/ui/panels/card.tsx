import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Dlg, StyleInput } from '../../framework/rx';
import { du } from '../design';
import { DarkBars } from '../device/DarkPage';
import { openDialog } from './open';

export interface CardProps {
  panel: Dlg;
}

/** Blocks touches outside the card, which needs an answer. */
const Shade = (): ReactNode => <View style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(0,0,0,0.46)' }]} />;

/** Opens a component in the middle of the screen, mostly a `CARD`. With its own backdrop, a touch outside closes it. */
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

export const CARD = {
  width: du(590),
  borderRadius: du(32),
  backgroundColor: '#FFF',
  alignItems: 'center',
} as const;
/** The same, positioned by its distance from the top as in the design. */
export const cardAt = (height: number, top: number) =>
  ({ ...CARD, height: du(height), position: 'absolute', top: du(top), left: du(80) }) as const;
