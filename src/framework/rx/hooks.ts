import { useLayoutEffect, useReducer, useRef } from 'react';
import {
  type AnyHandler,
  type Change,
  type Changes,
  call,
  Emitter,
  EmitterProxy,
  type Fields,
  type Handler,
  type Heard,
} from '../core';
import { bus } from '../core/bus';

interface Source {
  /** Grows with all that is told. */
  told?: number;
  on(event: string, handler: Handler, context?: unknown): void;
  off(event: string, handler?: Handler, context?: unknown): void;
}
type Observable = Source | undefined | null;

/**
 * Subscribes before the screen shows, so that what children change as they appear is heard. What was drawn ahead hears
 * nothing until it shows: then it learns that it has missed something.
 */
function useSubscription(
  source: Observable,
  events: readonly string[],
  handler: (event: string, args: unknown[]) => void,
  catchUp?: () => void,
): void {
  const latest = useRef({ handler, catchUp, told: source?.told });
  latest.current = { handler, catchUp, told: source?.told };
  const names = events.join(' ');
  useLayoutEffect(() => {
    if (!source) return;
    if (source.told !== latest.current.told) latest.current.catchUp?.();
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

/** Servers send whole lists again of which nothing has changed. One that was changed in place may look like itself. */
const isSameList = ([now, before]: Change): boolean =>
  Array.isArray(now) &&
  Array.isArray(before) &&
  now !== before &&
  now.length === before.length &&
  now.every((item, at) => item === before[at] && typeof item !== 'object');

/** Redraws when one of the listed fields changes, or any field when none is listed. */
export function useData<Data extends Fields>(
  source: Emitter<Data> | undefined | null,
  keys?: readonly (keyof Data & string)[],
  filter?: (changes: Changes) => boolean,
): void {
  const redraw = useRedraw();
  // Children subscribe and act before their parents do: what they changed by then shows in the values.
  const drawn = keys?.map((key) => source?.data[key]);
  useLayoutEffect(() => {
    if (keys?.some((key, index) => !Object.is(source?.data[key], drawn?.[index]))) redraw();
  });
  const hear = (event: string, [changes]: unknown[]): void => {
    if (event === EmitterProxy.ON_TARGET) return redraw();
    const told = (changes ?? {}) as Changes;
    if (keys && !keys.some((key) => told[key] && !isSameList(told[key]))) return;
    if (!filter || filter(told)) redraw();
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

/** Calls the latest handler on the listed events; redraws only when it answers true. */
export function useListener(source: Observable, events: readonly string[], handler: AnyHandler): void {
  const redraw = useRedraw();
  useSubscription(source, events, (_event, args) => {
    if (call(handler, args) === true) redraw();
  });
}

/** Hears events of the whole app, each with its latest handler; redraws only when one answers true. */
export function useHear(heard: Heard): void {
  const redraw = useRedraw();
  useSubscription(bus, Object.keys(heard), (event, args) => {
    const handler = heard[event as keyof Heard] as AnyHandler | undefined;
    if (handler && call(handler, args) === true) redraw();
  });
}
