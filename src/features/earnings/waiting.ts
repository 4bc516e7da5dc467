import { ke } from '../../framework';

type Ask = (onOk: () => void, onError: ke.OnError) => void;

/** The user waits for this answer: nothing can be pressed until it comes, and every refusal is told. */
export function waitFor(ask: Ask, onOk: () => void, onError?: () => void): void {
  const loading = ke.JH.getCtrl('default')?.show();
  ask(
    () => {
      loading?.close();
      onOk();
    },
    ({ code, param }) => {
      loading?.close();
      ke.MSG.show(code, param);
      onError?.();
    },
  );
}
