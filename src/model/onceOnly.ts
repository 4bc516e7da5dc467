import { ke } from '../framework';

/** The ids of what was sent without an answer, by what it was. */
const unanswered = new Map<string, string>();

/**
 * A server may have taken something new although its answer was lost. Whoever then sends the same again sends it under the
 * same id, and the server takes it once.
 */
export function onceIdOf(what: unknown): { onceId: string; keep: () => void } {
  const key = JSON.stringify(what);
  const onceId = unanswered.get(key) ?? ke.genUk();
  unanswered.delete(key);
  return { onceId, keep: () => void unanswered.set(key, onceId) };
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
