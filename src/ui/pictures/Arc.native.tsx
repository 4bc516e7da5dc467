import type { ReactNode } from 'react';
import { Circle, Svg } from 'react-native-svg';
import type { ArcProps } from './Arc';

export function Arc({ size, strokeWidth, strokeColor, fillColor, share }: ArcProps): ReactNode {
  const [centre, radius] = [size / 2, (size - strokeWidth) / 2];
  const length = 2 * Math.PI * radius;
  return (
    // Without a `viewBox` the library cuts off fractions of a point.
    <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`} style={{ transform: [{ rotate: '-90deg' }] }}>
      <Circle
        cx={centre}
        cy={centre}
        r={radius}
        fill={fillColor}
        stroke={strokeColor}
        strokeWidth={strokeWidth}
        strokeDasharray={length}
        strokeDashoffset={length * (1 - share)}
      />
    </Svg>
  );
}
