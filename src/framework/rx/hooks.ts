import { useLayoutEffect, useReducer, useRef } from 'react';
import {
  type AnyHandler,
  type Change,
  type Changes,
  call,
  Emitter,
  EmitterProxy,
  type EventHandlers,
  type Fields,
  type Handler,
} from '../core';
import { bus } from '../core/bus';

interface Source {
  /** Counts the events of the source. */
  eventCount?: number;
  on(event: string, handler: Handler, context?: unknown): void;
  off(event: string, handler?: Handler, context?: unknown): void;
}
type Observable = Source | undefined | null;

/**
 * Subscribes before the screen shows, so that changes made by children while mounting are noticed. A screen rendered in
 * advance gets no events until it shows; then it learns that it has missed some.
 */
function useSubscription(
  source: Observable,
  events: readonly string[],
  handler: (event: string, args: unknown[]) => void,
  catchUp?: () => void,
): void {
  const latest = useRef({ handler, catchUp, eventCount: source?.eventCount });
  latest.current = { handler, catchUp, eventCount: source?.eventCount };
  const names = events.join(' ');
  useLayoutEffect(() => {
    if (!source) return;
    if (source.eventCount !== latest.current.eventCount) latest.current.catchUp?.();
    const context = {};
    for (const event of names.split(' ')) {
      source.on(event, ((...args: unknown[]) => latest.current.handler(event, args)) as Handler, context);
    }
    return () => {
      for (const event of names.split(' ')) source.off(event, undefined, context);
    };
  }, [source, names]);
}

const useRedraw = (): (() => void) => useReducer((count: number) => count + 1, 0)[1];

const isPlain = (value: unknown): value is Record<string, unknown> =>
  Array.isArray(value) || (!!value && Object.getPrototypeOf(value) === Object.prototype);
/**
 * Servers often send whole lists and records again unchanged; those need no redraw. The same object may have been changed
 * in place, so it always does.
 */
const isSame = ([now, before]: Change): boolean => {
  if (!isPlain(now) || !isPlain(before)) return now === before && (typeof now !== 'object' || !now);
  const names = Object.keys(now);
  return (
    now !== before &&
    names.length === Object.keys(before).length &&
    names.every((name) => name in before && isSame([now[name], before[name]]))
  );
};

/** Redraws when one of the listed fields changes, or any field when none is listed. */
export function useData<Data extends Fields>(
  source: Emitter<Data> | undefined | null,
  keys?: readonly (keyof Data & string)[],
  filter?: (changes: Changes) => boolean,
): void {
  const redraw = useRedraw();
  // Children subscribe and run effects before their parents, so a changed value reveals what was missed.
  const drawn = keys?.map((key) => source?.data[key]);
  useLayoutEffect(() => {
    if (keys?.some((key, index) => !Object.is(source?.data[key], drawn?.[index]))) redraw();
  });
  const hear = (event: string, [changes]: unknown[]): void => {
    if (event === EmitterProxy.ON_TARGET) return redraw();
    const changed = (changes ?? {}) as Changes;
    if (keys && !keys.some((key) => changed[key] && !isSame(changed[key]))) return;
    if (!filter || filter(changed)) redraw();
  };
  useSubscription(source, [Emitter.ON_DATA, EmitterProxy.ON_TARGET], hear, () => {
    // Records are also changed in place.
    if (drawn?.some((value) => typeof value === 'object') ?? true) redraw();
  });
}

/** Redraws on the listed events. */
export function useEvents(source: Observable, events: readonly string[]): void {
  const redraw = useRedraw();
  useSubscription(source, events, redraw, redraw);
}

/** Always calls the latest handler; redraws only when it returns true. */
export function useListener(source: Observable, events: readonly string[], handler: AnyHandler): void {
  const redraw = useRedraw();
  useSubscription(source, events, (_event, args) => {
    if (call(handler, args) === true) redraw();
  });
}

/** Listens to events of the whole app, always with the latest handlers; redraws only when one returns true. */
export function useHear(handlers: EventHandlers): void {
  const redraw = useRedraw();
  useSubscription(bus, Object.keys(handlers), (event, args) => {
    const handler = handlers[event as keyof EventHandlers] as AnyHandler | undefined;
    if (handler && call(handler, args) === true) redraw();
  });
}
