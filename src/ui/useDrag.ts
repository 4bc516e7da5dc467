import { useState } from 'react';
import { Animated, type GestureResponderHandlers, PanResponder, Platform } from 'react-native';

const SLACK = 4;

interface Dragged extends GestureResponderHandlers {
  style: { transform: ReturnType<Animated.ValueXY['getTranslateTransform']> };
}

/**
 * Lets a view be moved by the finger: its properties go to an `Animated.View`. `restAt` names the distance from its own
 * place to which it springs sideways when it is let go.
 */
export function useDrag(restAt?: (x: number) => number): Dragged {
  const [dragged] = useState(() => {
    const moved = new Animated.ValueXY();
    let left = 0;
    const pan = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLACK,
      onPanResponderGrant: () => moved.extractOffset(),
      onPanResponderMove: (_event, { dx, dy }) => moved.setValue({ x: dx, y: dy }),
      onPanResponderRelease: (_event, { dx }) => {
        if (!restAt) return;
        const rest = restAt(left + dx);
        const useNativeDriver = Platform.OS !== 'web';
        Animated.spring(moved.x, { toValue: rest - left, useNativeDriver }).start();
        left = rest;
      },
    });
    return { ...pan.panHandlers, style: { transform: moved.getTranslateTransform() } };
  });
  return dragged;
}
