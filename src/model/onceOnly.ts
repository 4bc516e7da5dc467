import { MINUTE_MS } from '../data/durations';
import { ke } from '../framework';

/** The same request later than this is a new one, not a retry. */
const SAME_MS = 3 * MINUTE_MS;
/** The ids and times of requests that got no answer, by content. */
const unanswered = new Map<string, { onceId: string; since: number }>();

/**
 * A server may have accepted a request although its answer was lost. When the user repeats the same request, it gets
 * the same id, so that the server carries it out only once.
 */
export function onceIdOf(what: unknown): { onceId: string; keep: () => void } {
  const key = JSON.stringify(what);
  for (const [known, { since }] of unanswered) if (ke.DATE.now() - since > SAME_MS) unanswered.delete(known);
  const { onceId = ke.genUk() } = unanswered.get(key) ?? {};
  unanswered.delete(key);
  return { onceId, keep: () => void unanswered.set(key, { onceId, since: ke.DATE.now() }) };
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
