import type { Animated } from 'react-native';
import { screen } from '../../framework/rx';

/** The style of buttons that fade out. Invisible ones would still take presses, so they move below the screen. */
export const fading = (opacity: Animated.Value) => ({
  opacity,
  transform: [
    {
      translateY: opacity.interpolate({
        inputRange: [0, 0.01],
        outputRange: [screen.height, 0],
        extrapolate: 'clamp',
      }),
    },
  ],
});
