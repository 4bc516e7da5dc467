import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../../framework/rx';

const FADE_MS = 300;

/** An opacity that rises to 1 when the component first becomes visible. */
export function useFadeIn(visible: boolean): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (visible) Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver }).start();
  }, [visible, opacity]);
  return opacity;
}
