import type { Id } from './ids';

/** Ignores repeated presses on the same thing while the first one is still being handled. */
export function oneAtATime() {
  const underway = new Set<string>();
  return async <Answer>(id: Id, run: () => Promise<Answer>): Promise<Answer | undefined> => {
    const key = String(id);
    if (underway.has(key)) return undefined;
    underway.add(key);
    return run().finally(() => underway.delete(key));
  };
}
