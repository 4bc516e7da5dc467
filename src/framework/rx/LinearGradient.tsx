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

export function LinearGradient({ colors, angle = 90, style, children }: GradientProps): ReactNode {
  const backgroundImage = `linear-gradient(${angle}deg, ${colors.join(', ')})`;
  // The phone's toolkit still calls the property experimental.
  return (
    <View style={[{ backgroundImage, experimental_backgroundImage: backgroundImage } as object, style]}>
      {children}
    </View>
  );
}
