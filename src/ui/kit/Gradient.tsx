import type { ReactNode } from 'react';
import { LinearGradient, type StyleInput } from '../../framework/rx';
import { SOFT_GRADIENT } from '../colours';

const PILL = { borderRadius: 100, paddingHorizontal: 4, justifyContent: 'center' } as const;

export interface GradientGroundProps {
  angle?: number;
  colors?: readonly string[];
  style?: StyleInput;
  children?: ReactNode;
}
export const GradientGround = ({
  angle = 105,
  colors = SOFT_GRADIENT,
  style,
  children,
}: GradientGroundProps): ReactNode => (
  <LinearGradient angle={angle} colors={colors} style={[PILL, style]}>
    {children}
  </LinearGradient>
);
