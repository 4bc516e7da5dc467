import { hear } from './bus';
import { clearTimeout, setTimeout, type Timer } from './time';

/** Once the user is back, a shop, a provider or the system answers within this time. */
const ANSWER_MS = 10_000;

/**
 * Waits as long as the user needs in another app or in a question of the system, but not for an answer that was lost: `run`
 * is called when they have been back for a while. With `longestMs` also if the app stays in front for so long. The
 * returned function ends the wait.
 */
export function onSilence(run: () => void, longestMs?: number): () => void {
  let timer: Timer | undefined;
  const wait = (ms: number): void => {
    timer = setTimeout(() => {
      end();
      run();
    }, ms);
  };
  const stop = hear({
    APP_STATE_FRONT(isFront) {
      clearTimeout(timer);
      if (isFront) wait(ANSWER_MS);
    },
  });
  const end = (): void => {
    clearTimeout(timer);
    stop();
  };
  if (longestMs !== undefined) wait(longestMs);
  return end;
}

/** The same for an answer, which then counts as refused. */
export const inTime = <Answer>(answer: Promise<Answer>, longestMs: number): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const end = onSilence(() => reject(new Error('No answer')), longestMs);
    answer.then(resolve, reject).finally(end);
  });
