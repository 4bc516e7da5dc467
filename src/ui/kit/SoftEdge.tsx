import type { ReactNode } from 'react';
import type { DimensionValue } from 'react-native';
import { LinearGradient, type StyleInput } from '../../framework/rx';
import { du } from '../design';

/** The height of the edge above a page's main buttons. */
export const FOOT_FADE = du(56);

interface SoftEdgeProps {
  /** The page's colour there, with six digits. */
  ground?: string;
  at?: 'top' | 'bottom';
  height?: DimensionValue;
  style?: StyleInput;
}
/** Lies on the edge of a list: what scrolls past it fades into the page instead of being cut off. */
export const SoftEdge = ({ ground = '#FFFFFF', at = 'top', height = du(12), style }: SoftEdgeProps): ReactNode => (
  <LinearGradient
    colors={[ground, `${ground}00`]}
    angle={at === 'top' ? 180 : 0}
    style={[EDGE, { [at]: 0, height }, style]}
  />
);
const EDGE = { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' } as const;
