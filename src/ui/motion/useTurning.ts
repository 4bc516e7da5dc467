import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '../../framework/rx';

/** The style of something that turns, over and over, while it is on. */
export function useTurning(roundMs: number, isOn = true, round = '360deg') {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isOn) return;
    // A loop repeats from where it began, and the last one may have ended anywhere.
    turn.setValue(0);
    const way = { toValue: 1, duration: roundMs, easing: Easing.linear, useNativeDriver };
    const turning = Animated.loop(Animated.timing(turn, way));
    turning.start();
    return () => turning.stop();
  }, [turn, roundMs, isOn]);
  return { transform: [{ rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', round] }) }] };
}
