import type { ReactNode } from 'react';
import type { StyleInput } from '../../framework/rx';

/** How a view stands at one moment of its round. */
export interface Pose {
  /** The moment, from 0 to 1; poses without it lie at equal steps. */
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
  /** All of them name the same properties. */
  poses: readonly Pose[];
  /** Length of a round. */
  ms: number;
  /** Eased movement comes to rest at every pose. */
  isEased?: boolean;
  /** Before the first round. */
  delayMs?: number;
  /** Without it there is no end. */
  rounds?: number;
  /** One that is off stands where it was. */
  isOn?: boolean;
  style?: StyleInput;
  children?: ReactNode;
}

/** The moment of each pose. */
export const momentsOf = (poses: readonly Pose[]): number[] =>
  poses.map(({ at }, index) => at ?? index / (poses.length - 1));

/** The poses of something that turns. */
export const turn = (degrees = 360): readonly Pose[] => [{ rotate: 0 }, { rotate: degrees }];
