import { ke } from '../framework';
import type { Id } from './ids';

/**
 * Ignores repeated presses on the same thing while the first one is still being handled. An upload that a logout has ended
 * never settles, so it doesn't count for the next login.
 */
export function oneAtATime() {
  const underway = new Map<string, unknown>();
  return async <Answer>(id: Id, run: () => Promise<Answer>): Promise<Answer | undefined> => {
    const key = String(id);
    const login = ke.getGMgr();
    if (underway.has(key) && underway.get(key) === login) return undefined;
    underway.set(key, login);
    return run().finally(() => underway.get(key) === login && underway.delete(key));
  };
}
