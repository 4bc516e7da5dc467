import { useEffect, useState } from 'react';
import { Animated, type GestureResponderHandlers, PanResponder } from 'react-native';
import { screen, useNativeDriver } from '../../framework/rx';
import { getBottomSpace, getStatusBarHeight } from '../device/insets';
import { SLOP } from './slop';

type Heights = readonly [up: number, down: number];
const ANYWHERE: Heights = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
/** How far a view can move from its `top` and still be touched: the system's bars take the touches on them. */
export const betweenBars = (top: number, height: number): Heights => [
  top - getStatusBarHeight(),
  screen.height - getBottomSpace() - height - top,
];

/** Once an animation has ended, buttons can be pressed where they are now. */
const spring = (value: Animated.Value, toValue: number): void =>
  Animated.spring(value, { toValue, useNativeDriver }).start();

interface Dragged extends GestureResponderHandlers {
  style: { transform: ReturnType<Animated.ValueXY['getTranslateTransform']> };
}

/**
 * Makes a view draggable: pass the returned properties to an `Animated.View`. On release it springs back sideways, by
 * `restAt` from its original position; `heights` limits the vertical movement, also afterwards when they change. `onStart`
 * is called when a finger takes it.
 */
export function useDrag(restAt?: (x: number) => number, [up, down]: Heights = ANYWHERE, onStart?: () => void): Dragged {
  const [{ limit, ...dragged }] = useState(() => {
    const moved = new Animated.ValueXY();
    let heights: Heights = [up, down];
    let left = 0;
    let top = 0;
    let startTop = 0;
    const within = (y: number): number => Math.min(Math.max(y, -heights[0]), heights[1]);
    const drop = (_event: unknown, { dx }: { dx: number }): void => {
      left += dx;
      if (!restAt) return;
      left = restAt(left);
      spring(moved.x, left);
    };
    const pan = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLOP,
      onPanResponderGrant() {
        startTop = top;
        onStart?.();
      },
      onPanResponderMove(_event, { dx, dy }) {
        top = within(startTop + dy);
        moved.setValue({ x: left + dx, y: top });
      },
      onPanResponderRelease: drop,
      // Phones end a touch themselves, as for a call.
      onPanResponderTerminate: drop,
    });
    const limit = (next: Heights): void => {
      heights = next;
      if (top === within(top)) return;
      top = within(top);
      spring(moved.y, top);
    };
    return { ...pan.panHandlers, style: { transform: moved.getTranslateTransform() }, limit };
  });
  useEffect(() => limit([up, down]), [up, down, limit]);
  return dragged;
}
