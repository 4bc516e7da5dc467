import type { ReactNode } from 'react';
import { type StyleInput, View } from '../../framework/rx';
import { digitsOf } from '../hexColours';

interface Shadow {
  width?: number;
  height?: number;
  color?: string;
  /** The blur of the shadow. */
  border?: number;
  radius?: number;
  opacity?: number;
  x?: number;
  y?: number;
  style?: StyleInput;
}

/** A box with a soft shadow of the same shape. */
export function BoxShadow({ setting, children }: { setting: Shadow; children?: ReactNode }): ReactNode {
  const { width, height, color = '#000', border = 0, radius = 0, opacity = 1, x = 0, y = 0, style } = setting;
  const shade = digitsOf(Math.min(1, Math.max(0, opacity)));
  const full = color.length === 4 ? color.replace(/[^#]/g, (digit) => digit + digit) : color;
  return (
    <View
      style={[{ width, height, borderRadius: radius, boxShadow: `${x}px ${y}px ${border}px ${full}${shade}` }, style]}
    >
      {children}
    </View>
  );
}
