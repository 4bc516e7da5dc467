import type { Events } from '../../app/events';
import { Emitter } from './Emitter';
import type { Handler } from './events';

/** A handler for each event. */
export type EventHandlers = { readonly [Name in keyof Events]?: (data: Events[Name]) => unknown };
/** Some events carry no data. */
type Data<Name extends keyof Events> = undefined extends Events[Name] ? [data?: Events[Name]] : [data: Events[Name]];

/** The app's only event bus, behind `send`, `hear` and `useHear`. */
export const bus = new Emitter();

/** All listeners have run when this returns, in the order in which they subscribed. */
export function send<Name extends keyof Events>(event: Name, ...data: Data<Name>): void {
  bus.emit(event, ...data);
}

/** Subscribes the handlers; the returned function unsubscribes them. */
export function hear(handlers: EventHandlers): () => void {
  const own = {};
  for (const [event, handler] of Object.entries(handlers)) bus.on(event, handler as Handler, own);
  return () => {
    for (const event of Object.keys(handlers)) bus.off(event, undefined, own);
  };
}
