import { useEffect, useRef } from 'react';
import { ke } from '../../framework';

/** Ends what lies over the screen when one of these is heard, and at a logout in any case. */
export function useClosing(close: () => void, events: readonly string[] = []): void {
  const latest = useRef(close);
  latest.current = close;
  const names = events.join(' ');
  useEffect(() => {
    const end = () => latest.current();
    const heard = ['LOGIN_EXPIRE', ...names.split(' ').filter(Boolean)];
    for (const event of heard) ke.emitter.on(event, end);
    return () => {
      for (const event of heard) ke.emitter.off(event, end);
    };
  }, [names]);
}
