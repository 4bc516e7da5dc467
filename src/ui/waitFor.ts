import { ke } from '../framework';

type Ask<Value> = (onOk: (value: Value) => void, onError: ke.OnError) => void;

/** The user waits for what a press began, and presses nothing else meanwhile; the answer ends that. */
export function underWay(): () => void {
  const loading = ke.JH.getCtrl('default')?.show();
  return () => loading?.close();
}

/** The user waits for this answer: nothing can be pressed until it comes. */
export function waitFor<Value>(ask: Ask<Value>, onOk: (value: Value) => void, onError?: () => void): void {
  const arrived = underWay();
  ask(
    (value) => {
      arrived();
      onOk(value);
    },
    () => {
      arrived();
      onError?.();
    },
  );
}
