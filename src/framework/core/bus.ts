import type { Events } from '../../app/events';
import { Emitter } from './Emitter';
import type { Handler } from './events';

/** What to do on which events. */
export type Heard = { readonly [Name in keyof Events]?: (told: Events[Name]) => unknown };
type Told<Name extends keyof Events> = undefined extends Events[Name] ? [told?: Events[Name]] : [told: Events[Name]];

/** The one bus of the whole app, behind `send`, `hear` and `useHear`. */
export const bus = new Emitter();

/** When this returns, everybody who hears the event has acted, in the order in which they began to listen. */
export function send<Name extends keyof Events>(event: Name, ...told: Told<Name>): void {
  bus.emit(event, ...told);
}

/** Listens until the answer is called. */
export function hear(heard: Heard): () => void {
  const own = {};
  for (const [event, handler] of Object.entries(heard)) bus.on(event, handler as Handler, own);
  return () => {
    for (const event of Object.keys(heard)) bus.off(event, undefined, own);
  };
}
