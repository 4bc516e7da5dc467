import { clearTimeout, type Done, hear, setTimeout, type Timer } from '../core';

/** Once its sheet has closed, a store answers within this time. */
const ANSWER_MS = 10_000;

/**
 * Waits for a store as long as the user needs there, but not for an answer that was lost: after `onSilence` the purchase
 * may still have been paid. `onLate` runs at an answer after that.
 */
export function visitStore(
  open: (answer: Done) => void,
  onAnswer: Done,
  onSilence: () => void,
  onLate: () => void,
): void {
  let isOver = false;
  let timer: Timer | undefined;
  const end = (): void => {
    isOver = true;
    clearTimeout(timer);
    stop();
  };
  const stop = hear({
    APP_STATE_FRONT(isFront) {
      clearTimeout(timer);
      if (!isFront) return;
      timer = setTimeout(() => {
        end();
        onSilence();
      }, ANSWER_MS);
    },
  });
  open((error, result) => {
    if (isOver) return onLate();
    end();
    onAnswer(error, result);
  });
}
