import { useEffect, useRef, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';
import { SLOP } from '../../ui/motion/slop';

export interface Place {
  X: number;
  Y: number;
}
interface Floating {
  /** For the view that is dragged. */
  drag: GestureResponderHandlers;
  style: { position: 'absolute'; left: number; top: number };
  moveTo: (place: Place) => void;
}
type Begins = (dx: number, dy: number) => boolean;
export const anyWay: Begins = (dx, dy) => Math.hypot(dx, dy) > SLOP;
/** For views with a text that scrolls up and down: they follow a finger only if it also moves sideways. */
export const sideways: Begins = (dx, dy) => Math.abs(dx) > Math.max(SLOP, Math.abs(dy) / 3);

/**
 * Makes a view draggable. Until then it stays at `start`, which may still change. `kept` stores its position until it is
 * shown again.
 */
export function useFloating(
  kept: Place,
  start: Place,
  within: (place: Place) => Place,
  begins: Begins = anyWay,
): Floating {
  const [moved, move] = useState(kept.Y < 0 ? undefined : { ...kept });
  const place = moved ?? start;
  const latest = useRef(place);
  useEffect(() => {
    latest.current = place;
  });
  const [{ drag, moveTo }] = useState(() => {
    let from = place;
    const go = (next: Place): void => {
      latest.current = within(next);
      move(latest.current);
    };
    const rest = () => {
      const { X, Y } = latest.current;
      Object.assign(kept, { X: Math.ceil(X), Y: Math.ceil(Y) });
    };
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => begins(dx, dy),
      onPanResponderGrant: () => {
        from = latest.current;
      },
      onPanResponderMove: (_event, { dx, dy }) => go({ X: from.X + dx, Y: from.Y + dy }),
      onPanResponderRelease: rest,
      onPanResponderTerminate: rest,
    });
    return { drag: panHandlers, moveTo: go };
  });
  return { drag, moveTo, style: { position: 'absolute', left: place.X, top: place.Y } };
}
