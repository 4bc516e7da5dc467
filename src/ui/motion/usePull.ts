import { useEffect, useRef, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';
import { SLOP } from './slop';

const FAR = 20;

/** For the handle of a panel, which closes it, or opens more, when the user pulls it that way. */
export function usePull(way: 'down' | 'up', act: () => void): GestureResponderHandlers {
  const latest = useRef(act);
  useEffect(() => {
    latest.current = act;
  });
  const [handlers] = useState(() => {
    const along = (dy: number): number => (way === 'down' ? dy : -dy);
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dy }) => along(dy) > SLOP,
      onPanResponderRelease: (_event, { dy }) => {
        if (along(dy) > FAR) latest.current();
      },
    }).panHandlers;
  });
  return handlers;
}
