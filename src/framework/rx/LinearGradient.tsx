import type { ReactNode } from 'react';
import { View } from './elements';
import type { StyleInput } from './styles';

export interface GradientProps {
  colors: readonly string[];
  /** In degrees, clockwise from bottom to top. */
  angle?: number;
  style?: StyleInput;
  children?: ReactNode;
}

/** The same gradient as a background style; a single colour stays plain. */
export function gradient(colors: readonly string[], angle = 90): object {
  if (colors.length === 1) return { backgroundColor: colors[0] };
  const backgroundImage = `linear-gradient(${angle}deg, ${colors.join(', ')})`;
  // The phone's toolkit still marks the property as experimental.
  return { backgroundImage, experimental_backgroundImage: backgroundImage };
}

export const LinearGradient = ({ colors, angle, style, children }: GradientProps): ReactNode => (
  <View style={[gradient(colors, angle), style]}>{children}</View>
);
