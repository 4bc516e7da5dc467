import { useLayoutEffect, useRef } from 'react';
import { ke } from '../framework';

/** Calls the latest handler on events of the screens' bus, which `ke.emit` feeds; `useListener(ke.emitter, …)` hears the other one. */
export function useBus<Told = undefined>(events: readonly string[], handler: (told: Told) => void): void {
  const latest = useRef(handler);
  latest.current = handler;
  const names = events.join(' ');
  useLayoutEffect(() => {
    const hearing = names.split(' ').map((event) => ke.listener(event, (told: Told) => latest.current(told)));
    return () => {
      for (const each of hearing) each.remove();
    };
  }, [names]);
}
