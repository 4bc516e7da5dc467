import { useEffect, useRef, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';

const SLACK = 4;
const FAR = 20;

/** For the handle of a panel: closes it when the user pulls it down, or up for panels at the top of the screen. */
export function usePull(way: 'down' | 'up', close: () => void): GestureResponderHandlers {
  const latest = useRef(close);
  useEffect(() => {
    latest.current = close;
  });
  const [handlers] = useState(() => {
    const along = (dy: number): number => (way === 'down' ? dy : -dy);
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dy }) => along(dy) > SLACK,
      onPanResponderRelease: (_event, { dy }) => {
        if (along(dy) > FAR) latest.current();
      },
    }).panHandlers;
  });
  return handlers;
}
