import { quietly } from './failures';
import { JH } from './JH';
import type { OnError, OnOk } from './NET';

/** The user waits for what a press began, and presses nothing else meanwhile; the answer ends that. */
export function underWay(look = 'default', giveUp?: () => void): () => void {
  const loading = (JH.getCtrl(look) ?? JH.getCtrl('default'))?.show(giveUp);
  return () => loading?.close();
}

/** The user waits for this answer: nothing can be pressed until it comes. */
export function waitFor<Value>(
  ask: (onOk: OnOk<Value>, onError: OnError) => void,
  onOk: OnOk<Value>,
  onError?: OnError,
): void {
  const arrived = underWay();
  ask(
    (value) => {
      arrived();
      onOk(value);
    },
    (failure) => {
      arrived();
      onError?.(failure);
    },
  );
}

/** The same for what the user only wants to see: the back key gives the wait up, and a late answer opens nothing. */
export function waitToSee<Value>(ask: (onOk: OnOk<Value>, onError: OnError) => void, open: OnOk<Value>): void {
  let isWanted = true;
  const arrived = underWay('default', () => {
    isWanted = false;
  });
  ask(
    (value) => {
      arrived();
      if (isWanted) open(value);
    },
    (failure) => {
      arrived();
      if (!isWanted) quietly(failure);
    },
  );
}
