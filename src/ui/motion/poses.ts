import type { ReactNode } from 'react';
import type { StyleInput } from '../../framework/rx';

/** The state of a view at one moment of its animation. */
export interface Pose {
  /** The moment, from 0 to 1; by default the poses are evenly spaced. */
  at?: number;
  opacity?: number;
  translateX?: number;
  translateY?: number;
  /** Degrees. */
  rotate?: number;
  scale?: number;
  scaleY?: number;
}

export interface LoopProps {
  /** All poses must set the same properties. */
  poses: readonly Pose[];
  /** The length of one round. */
  ms: number;
  /** Eases in and out at every pose. */
  isEased?: boolean;
  /** Delay before the first round. */
  delayMs?: number;
  /** How many rounds; by default it repeats forever. */
  rounds?: number;
  /** False stops the animation where it is. */
  isOn?: boolean;
  style?: StyleInput;
  children?: ReactNode;
}

/** The moment of each pose. */
export const momentsOf = (poses: readonly Pose[]): number[] =>
  poses.map(({ at }, index) => at ?? index / (poses.length - 1));

/** The poses of a rotation. */
export const turn = (degrees = 360): readonly Pose[] => [{ rotate: 0 }, { rotate: degrees }];
