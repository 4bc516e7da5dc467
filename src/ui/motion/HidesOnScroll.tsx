import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../framework/rx';
import { du } from '../design';
import { useIsScrollingDown } from '../lists/scrollDirection';

const MS = 220;
const AWAY = du(220);

interface HidesOnScrollProps {
  /** The position of the floating view, unless its parent floats. */
  style?: ViewStyle;
  /** The current page; a change brings the view back. */
  page?: unknown;
  children: ReactNode;
}

/** Floats at the bottom of a page, and slides away while the user scrolls down. */
export function HidesOnScroll({ style, page, children }: HidesOnScrollProps): ReactNode {
  const isAway = useIsScrollingDown(page);
  const [gone] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(gone, { toValue: isAway ? 1 : 0, duration: MS, useNativeDriver }).start();
  }, [gone, isAway]);
  const translateY = gone.interpolate({ inputRange: [0, 1], outputRange: [0, AWAY] });
  return (
    <Animated.View
      aria-hidden={isAway}
      style={[
        style,
        {
          opacity: Animated.subtract(1, gone),
          transform: [{ translateY }],
          pointerEvents: isAway ? 'none' : 'box-none',
        },
      ]}
    >
      {children}
    </Animated.View>
  );
}
