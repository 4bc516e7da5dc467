import type { Animated } from 'react-native';
import { screen } from '../../framework/rx';

/**
 * The style of what fades out. Invisible buttons would still take presses, so they move away: below the screen, unless
 * another distance is given.
 */
export const fading = (opacity: Animated.Value | Animated.AnimatedInterpolation<number>, away = screen.height) => ({
  opacity,
  transform: [
    { translateY: opacity.interpolate({ inputRange: [0, 0.01], outputRange: [away, 0], extrapolate: 'clamp' }) },
  ],
});
