import { JH } from './JH';
import type { OnError, OnOk } from './NET';

/** The user waits for what a press began, and presses nothing else meanwhile; the answer ends that. */
export function underWay(look = 'default'): () => void {
  const loading = (JH.getCtrl(look) ?? JH.getCtrl('default'))?.show();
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
