import type { Id } from './ids';

/** For presses that mean one thing: while it is being done to something, doing it again is dropped. */
export function oneAtATime() {
  const underway = new Set<string>();
  return async <Answer>(id: Id, run: () => Promise<Answer>): Promise<Answer | undefined> => {
    const key = String(id);
    if (underway.has(key)) return undefined;
    underway.add(key);
    return run().finally(() => underway.delete(key));
  };
}
