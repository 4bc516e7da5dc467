import { MINUTE_MS } from '../data/durations';
import { ke } from '../framework';

/** Whoever gives the same to the same people later means another one. */
const SAME_MS = 3 * MINUTE_MS;
/** The ids of what was sent without an answer, by what it was, and when that was. */
const unanswered = new Map<string, { onceId: string; since: number }>();

/**
 * A server may have taken something new although its answer was lost. Whoever then sends the same again sends it under the
 * same id, and the server takes it once.
 */
export function onceIdOf(what: unknown): { onceId: string; keep: () => void } {
  const key = JSON.stringify(what);
  for (const [known, { since }] of unanswered) if (Date.now() - since > SAME_MS) unanswered.delete(known);
  const { onceId = ke.genUk() } = unanswered.get(key) ?? {};
  unanswered.delete(key);
  return { onceId, keep: () => void unanswered.set(key, { onceId, since: Date.now() }) };
}

export async function onceOnly<Answer>(what: unknown, send: (onceId: string) => Promise<Answer>): Promise<Answer> {
  const { onceId, keep } = onceIdOf(what);
  try {
    return await send(onceId);
  } catch (error) {
    keep();
    throw error;
  }
}
