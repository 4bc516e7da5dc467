import { quietly } from './failures';
import { loading } from './loading';
import type { OnError, OnOk } from './NET';

/**
 * Shows the loading indicator until the returned function is called; meanwhile it blocks all input. With `giveUp` the
 * back key hides it as well.
 */
export function showLoading(look = 'default', giveUp?: () => void): () => void {
  const handle = (loading.getCtrl(look) ?? loading.getCtrl('default'))?.show(giveUp);
  return () => handle?.close();
}

/** For what also ends well without the user: the back key hides the indicator, and the work goes on. */
export const showOptionalLoading = (): (() => void) => showLoading('default', () => {});

/** Shows the loading indicator until the answer comes. */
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

/** The same for what the user only wants to see: the back key gives the wait up, and a late answer opens nothing. */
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

/** The same for a promise: the one that it returns stays open once the user has given up. */
export const whileWanted = <Value>(asked: Promise<Value>): Promise<Value> =>
  new Promise((resolve, reject) => waitToSee<Value>((...answered) => void asked.then(...answered), resolve, reject));
