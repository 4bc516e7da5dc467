import { useEffect, useReducer, useRef } from 'react';
import { type AnyHandler, type Changes, call, Emitter, EmitterProxy, type Fields, type Handler } from '../core';

type Observable = Pick<Emitter<never>, 'on' | 'off'> | undefined | null;

function useSubscription(
  source: Observable,
  events: readonly string[],
  handler: (event: string, args: unknown[]) => void,
): void {
  const latest = useRef(handler);
  latest.current = handler;
  const names = events.join(' ');
  useEffect(() => {
    if (!source) return;
    const context = {};
    for (const event of names.split(' ')) {
      source.on(event, ((...args: unknown[]) => latest.current(event, args)) as Handler, context);
    }
    return () => {
      for (const event of names.split(' ')) source.off(event, undefined, context);
    };
  }, [source, names]);
}

const useRedraw = (): (() => void) => useReducer((count: number) => count + 1, 0)[1];

/** Redraws when one of the listed fields changes, or any field when none is listed. */
export function useData<Data extends Fields>(
  source: Emitter<Data> | undefined | null,
  keys?: readonly (keyof Data & string)[],
  filter?: (changes: Changes) => boolean,
): void {
  const redraw = useRedraw();
  // A change between drawing and subscribing would be missed.
  const drawn = useRef<unknown[]>([]);
  const watched = keys ?? [];
  drawn.current = watched.map((key) => source?.data[key]);
  useEffect(() => {
    if (watched.some((key, index) => source?.data[key] !== drawn.current[index])) redraw();
  });
  useSubscription(
    source as Observable,
    keys ? [Emitter.ON_DATA, EmitterProxy.ON_TARGET] : [Emitter.ON_DATA],
    (event, [changes]) => {
      if (event === EmitterProxy.ON_TARGET) return redraw();
      const told = (changes ?? {}) as Changes;
      if (keys && !keys.some((key) => key in told)) return;
      if (!filter || filter(told)) redraw();
    },
  );
}

/** Redraws on the listed events. */
export function useEvents(source: Observable, events: readonly string[]): void {
  const redraw = useRedraw();
  useSubscription(source, events, redraw);
}

/** Calls the latest handler on the listed events; redraws only when it answers true. */
export function useListener(source: Observable, events: readonly string[], handler: AnyHandler): void {
  const redraw = useRedraw();
  useSubscription(source, events, (_event, args) => {
    if (call(handler, args) === true) redraw();
  });
}
