import { useState } from 'react';
import { Animated, type GestureResponderHandlers, PanResponder } from 'react-native';
import { useNativeDriver } from '../../framework/rx';
import { SLOP } from './slop';

const ANYWHERE = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY] as const;

interface Dragged extends GestureResponderHandlers {
  style: { transform: ReturnType<Animated.ValueXY['getTranslateTransform']> };
}

/**
 * Makes a view draggable: pass the returned properties to an `Animated.View`. On release it springs back sideways, by
 * `restAt` from its original position; `heights` limits the vertical movement. `onStart` is called when a finger takes it.
 */
export function useDrag(
  restAt?: (x: number) => number,
  heights: readonly [up: number, down: number] = ANYWHERE,
  onStart?: () => void,
): Dragged {
  const [dragged] = useState(() => {
    const moved = new Animated.ValueXY();
    let left = 0;
    let top = 0;
    const within = (y: number): number => Math.min(Math.max(y, -heights[0]), heights[1]);
    const drop = (_event: unknown, { dx, dy }: { dx: number; dy: number }): void => {
      left += dx;
      top = within(top + dy);
      if (!restAt) return;
      left = restAt(left);
      Animated.spring(moved.x, { toValue: left, useNativeDriver }).start();
    };
    const pan = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLOP,
      onPanResponderGrant: onStart,
      onPanResponderMove: (_event, { dx, dy }) => moved.setValue({ x: left + dx, y: within(top + dy) }),
      onPanResponderRelease: drop,
      // Phones end a touch themselves, as for a call.
      onPanResponderTerminate: drop,
    });
    return { ...pan.panHandlers, style: { transform: moved.getTranslateTransform() } };
  });
  return dragged;
}
