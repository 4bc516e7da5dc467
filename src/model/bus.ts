import { ke } from '../framework';

/** Hears events of the app's bus until the answer is called. */
export function hear(heard: Readonly<Record<string, ke.Handler>>): () => void {
  for (const [event, handler] of Object.entries(heard)) ke.emitter.on(event, handler);
  return () => {
    for (const [event, handler] of Object.entries(heard)) ke.emitter.off(event, handler);
  };
}
