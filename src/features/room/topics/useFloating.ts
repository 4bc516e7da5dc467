import { useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';

export interface Place {
  X: number;
  Y: number;
}
interface Floating extends GestureResponderHandlers {
  style: { position: 'absolute'; left: number; top: number };
}
const SLACK = 4;

/** Lets a card be moved about the room. `kept` remembers where it was left, for the next time that it shows. */
export function useFloating(kept: Place, start: Place, within: (place: Place) => Place): Floating {
  const [place, move] = useState(kept.Y < 0 ? start : { ...kept });
  const [handlers] = useState(() => {
    let from = place;
    let now = place;
    const rest = () => void Object.assign(kept, { X: Math.ceil(now.X), Y: Math.ceil(now.Y) });
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > SLACK,
      onPanResponderGrant: () => {
        from = now;
      },
      onPanResponderMove: (_event, { dx, dy }) => {
        now = within({ X: from.X + dx, Y: from.Y + dy });
        move(now);
      },
      onPanResponderRelease: rest,
      onPanResponderTerminate: rest,
    }).panHandlers;
  });
  return { ...handlers, style: { position: 'absolute', left: place.X, top: place.Y } };
}

export const clamp = (value: number, least: number, most: number): number => Math.min(Math.max(value, least), most);
