import type { StackNavigationOptions } from '@react-navigation/stack';
import { Easing } from 'react-native';

const SLIDE_MS = 220;

const transition = { animation: 'timing', config: { duration: SLIDE_MS, easing: Easing.out(Easing.cubic) } } as const;

/**
 * In a browser the same thread animates and renders pages. The spring animation of phones would be delayed by late
 * pictures, and everything that waits for its end with it; this one ends on time.
 */
export const slide: Pick<StackNavigationOptions, 'transitionSpec'> = {
  transitionSpec: { open: transition, close: transition },
};
