import { quietly } from './failures';
import { loading } from './loading';
import type { OnError, OnOk } from './NET';

/**
 * Shows the loading indicator until the returned function is called; meanwhile it blocks all input. With `giveUp` the
 * back key hides it as well. If it stays for long, the log says who has shown it.
 */
export function showLoading(look = 'default', giveUp?: () => void): () => void {
  const handle = (loading.getCtrl(look) ?? loading.getCtrl('default'))?.show(giveUp);
  return () => handle?.close();
}

/** For work that doesn't need the user: the back key hides the indicator, and the work goes on. */
export const showOptionalLoading = (): (() => void) => showLoading('default', () => {});

/** Shows the loading indicator until the answer arrives. */
export function waitFor<Value>(
  ask: (onOk: OnOk<Value>, onError: OnError) => void,
  onOk: OnOk<Value>,
  onError?: OnError,
): void {
  const hideLoading = showLoading();
  ask(
    (value) => {
      hideLoading();
      onOk(value);
    },
    (failure) => {
      hideLoading();
      onError?.(failure);
    },
  );
}

/** The same for opening something: the back key cancels the wait, and a late answer opens nothing. */
export function waitToSee<Value>(
  ask: (onOk: OnOk<Value>, onError: OnError) => void,
  open: OnOk<Value>,
  onError?: OnError,
): void {
  let isWanted = true;
  const hideLoading = showLoading('default', () => {
    isWanted = false;
  });
  ask(
    (value) => {
      hideLoading();
      if (isWanted) open(value);
    },
    (failure) => {
      hideLoading();
      if (isWanted) onError?.(failure);
      else quietly(failure);
    },
  );
}

/** The same for a promise: the returned one never settles once the user has cancelled the wait. */
export const whileWanted = <Value>(asked: Promise<Value>): Promise<Value> =>
  new Promise((resolve, reject) => waitToSee<Value>((...answered) => void asked.then(...answered), resolve, reject));
