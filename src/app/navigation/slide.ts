import type { StackCardStyleInterpolator, StackNavigationOptions } from '@react-navigation/stack';
import { Animated, Easing } from 'react-native';

export const SLIDE_MS = 220;
/** A page slides only a part of its width, so that it can be read from its first frame on. */
export const WAY = 0.25;

const transition = { animation: 'timing', config: { duration: SLIDE_MS, easing: Easing.out(Easing.cubic) } } as const;
/**
 * In a browser the same thread animates and renders pages. The spring animation of phones would be delayed by late
 * pictures, and everything that waits for its end with it; this one ends on time.
 */
export const timing: StackNavigationOptions = { transitionSpec: { open: transition, close: transition } };

/** Moves only pages that close: `SlideIn` moves those that open. */
const slideOut: StackCardStyleInterpolator = ({ current: { progress }, closing, layouts }) => {
  const isGone = Animated.multiply(closing, progress.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }));
  const translateX = Animated.multiply(isGone, WAY * layouts.screen.width);
  return { cardStyle: { opacity: Animated.subtract(1, isGone), transform: [{ translateX }] } };
};

export const slide: StackNavigationOptions = {
  animation: 'slide_from_right',
  cardStyleInterpolator: slideOut,
  cardOverlayEnabled: false,
  // Otherwise the page would cover the one below it before it has slid in.
  cardStyle: { flex: 1, backgroundColor: 'transparent' },
};
