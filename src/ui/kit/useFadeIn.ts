import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../../framework/rx';

const FADE_MS = 300;

/** The opacity of something that fades in as it first shows. */
export function useFadeIn(visible: boolean): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (visible) Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver }).start();
  }, [visible, opacity]);
  return opacity;
}
