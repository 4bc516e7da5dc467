import { useState } from 'react';
import { Animated, type GestureResponderHandlers, PanResponder } from 'react-native';
import { useNativeDriver } from '../../framework/rx';

const SLACK = 4;
const ANYWHERE = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY] as const;

interface Dragged extends GestureResponderHandlers {
  style: { transform: ReturnType<Animated.ValueXY['getTranslateTransform']> };
}

/**
 * Lets a view be moved by the finger: its properties go to an `Animated.View`. `restAt` names the distance from its own
 * place to which it springs sideways when it is let go; `heights` how far up and down it may go.
 */
export function useDrag(
  restAt?: (x: number) => number,
  heights: readonly [up: number, down: number] = ANYWHERE,
): Dragged {
  const [dragged] = useState(() => {
    const moved = new Animated.ValueXY();
    let left = 0;
    let top = 0;
    const within = (y: number): number => Math.min(Math.max(y, -heights[0]), heights[1]);
    const pan = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLACK,
      onPanResponderGrant: () => moved.extractOffset(),
      onPanResponderMove: (_event, { dx, dy }) => moved.setValue({ x: dx, y: within(top + dy) - top }),
      onPanResponderRelease: (_event, { dx, dy }) => {
        top = within(top + dy);
        if (!restAt) return;
        const rest = restAt(left + dx);
        Animated.spring(moved.x, { toValue: rest - left, useNativeDriver }).start();
        left = rest;
      },
    });
    return { ...pan.panHandlers, style: { transform: moved.getTranslateTransform() } };
  });
  return dragged;
}
