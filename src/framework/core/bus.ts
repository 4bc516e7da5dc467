import type { Events } from '../../app/events';
import { Emitter } from './Emitter';
import type { Handler } from './events';

/** A handler for each event. */
export type Heard = { readonly [Name in keyof Events]?: (told: Events[Name]) => unknown };
type Told<Name extends keyof Events> = undefined extends Events[Name] ? [told?: Events[Name]] : [told: Events[Name]];

/** The app's only event bus, behind `send`, `hear` and `useHear`. */
export const bus = new Emitter();

/** All listeners have run when this returns, in the order in which they subscribed. */
export function send<Name extends keyof Events>(event: Name, ...told: Told<Name>): void {
  bus.emit(event, ...told);
}

/** Subscribes the handlers; the returned function unsubscribes them. */
export function hear(heard: Heard): () => void {
  const own = {};
  for (const [event, handler] of Object.entries(heard)) bus.on(event, handler as Handler, own);
  return () => {
    for (const event of Object.keys(heard)) bus.off(event, undefined, own);
  };
}
