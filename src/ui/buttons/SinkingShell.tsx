import { type ReactNode, useState } from 'react';
import { Animated, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../framework/rx';
import { ButtonShell, type ButtonShellProps } from './press';

const DOWN = { toValue: 0.965, speed: 60, bounciness: 0, useNativeDriver };
/** Comes back with a hint of a bounce. */
const UP = { toValue: 1, speed: 24, bounciness: 9, useNativeDriver };

/** A tile that gives way under the finger instead of growing pale. */
export function SinkingShell({ place, ...props }: ButtonShellProps & { place?: ViewStyle }): ReactNode {
  const [scale] = useState(() => new Animated.Value(1));
  return (
    <Animated.View style={[place, { transform: [{ scale }] }]}>
      <ButtonShell
        activeOpacity={1}
        {...props}
        onPressIn={() => Animated.spring(scale, DOWN).start()}
        onPressOut={() => Animated.spring(scale, UP).start()}
      />
    </Animated.View>
  );
}
