import { ke } from '../framework';

type Ask<Value> = (onOk: (value: Value) => void, onError: ke.OnError) => void;

/** The user waits for this answer: nothing can be pressed until it comes. */
export function waitFor<Value>(ask: Ask<Value>, onOk: (value: Value) => void, onError?: () => void): void {
  const loading = ke.JH.getCtrl('default')?.show();
  ask(
    (value) => {
      loading?.close();
      onOk(value);
    },
    () => {
      loading?.close();
      onError?.();
    },
  );
}
