import type { ReactNode } from 'react';

export interface ArcProps {
  size: number;
  strokeWidth: number;
  strokeColor: string;
  fillColor: string;
  /** From 0 to 1. */
  share: number;
}

/** An arc, clockwise from the top. */
export function Arc({ size, strokeWidth, strokeColor, fillColor, share }: ArcProps): ReactNode {
  const [centre, radius] = [size / 2, (size - strokeWidth) / 2];
  const length = 2 * Math.PI * radius;
  return (
    <svg aria-hidden width={size} height={size} style={{ transform: 'rotate(-90deg)' }}>
      <circle
        cx={centre}
        cy={centre}
        r={radius}
        fill={fillColor}
        stroke={strokeColor}
        strokeWidth={strokeWidth}
        strokeDasharray={length}
        strokeDashoffset={length * (1 - share)}
      />
    </svg>
  );
}
