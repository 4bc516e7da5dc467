import { useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';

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
const SLACK = 4;

/** Makes a view draggable. `kept` stores its position until it is shown again. */
export function useFloating(kept: Place, start: Place, within: (place: Place) => Place): Floating {
  const [place, move] = useState(kept.Y < 0 ? start : { ...kept });
  const [{ drag, moveTo }] = useState(() => {
    let from = place;
    let now = place;
    const go = (next: Place): void => {
      now = within(next);
      move(now);
    };
    const rest = () => void Object.assign(kept, { X: Math.ceil(now.X), Y: Math.ceil(now.Y) });
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLACK,
      onPanResponderGrant: () => {
        from = now;
      },
      onPanResponderMove: (_event, { dx, dy }) => go({ X: from.X + dx, Y: from.Y + dy }),
      onPanResponderRelease: rest,
      onPanResponderTerminate: rest,
    });
    return { drag: panHandlers, moveTo: go };
  });
  return { drag, moveTo, style: { position: 'absolute', left: place.X, top: place.Y } };
}
