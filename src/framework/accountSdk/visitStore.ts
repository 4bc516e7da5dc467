import { type Done, onSilence } from '../core';

/**
 * Waits for a store as long as the user needs there, but not for an answer that was lost: after `onLost` the purchase may
 * still have been paid. `onLate` runs at an answer after that.
 */
export function visitStore(open: (answer: Done) => void, onAnswer: Done, onLost: () => void, onLate: () => void): void {
  let isOver = false;
  const end = onSilence(() => {
    isOver = true;
    onLost();
  });
  open((error, result) => {
    if (isOver) return onLate();
    isOver = true;
    end();
    onAnswer(error, result);
  });
}
