import { MINUTE_MS } from '../data/durations';
import { ke } from '../framework';

/** The same request later than this is a new one, not a retry. */
const SAME_MS = 3 * MINUTE_MS;
/** The ids and times of requests without an answer, by content: those on their way and those that failed. */
const unanswered = new Map<string, { onceId: string; since: number }>();

/**
 * A server may have accepted a request although its answer was lost, or is still on its way. When the user repeats the
 * same request, it gets the same id, so that the server carries it out only once. Callers say how each attempt ended.
 */
export function onceIdOf(what: unknown): { onceId: string; answered: () => void; failed: () => void } {
  const key = JSON.stringify(what);
  for (const [known, { since }] of unanswered) if (ke.DATE.now() - since > SAME_MS) unanswered.delete(known);
  const request = unanswered.get(key) ?? { onceId: ke.genUk(), since: 0 };
  unanswered.set(key, request);
  const waitOn = (): void => {
    request.since = ke.DATE.now();
  };
  waitOn();
  return {
    onceId: request.onceId,
    answered: () => void (unanswered.get(key) === request && unanswered.delete(key)),
    // Brings nothing back: an earlier attempt may fail after a later one was answered, and the next request is a new one.
    failed: waitOn,
  };
}

export async function onceOnly<Answer>(what: unknown, send: (onceId: string) => Promise<Answer>): Promise<Answer> {
  const { onceId, answered, failed } = onceIdOf(what);
  try {
    const answer = await send(onceId);
    answered();
    return answer;
  } catch (error) {
    failed();
    throw error;
  }
}
