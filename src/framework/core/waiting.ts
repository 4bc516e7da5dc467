import { quietly } from './failures';
import { LOG } from './LOG';
import { loading } from './loading';
import type { OnError, OnOk } from './NET';
import { endWaits, isPageLeft, rememberPage } from './origin';
import { onSilence } from './silence';

const log = LOG.create('waiting');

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

/** The longest that the indicator stays while the app is in front. */
const LONGEST_MS = 60_000;
/**
 * For what the user does in another app or in a question of the phone, which may never answer: the indicator ends with the
 * back key, or once they have been back for a while. A late answer still counts.
 */
export function showLoadingOutside(): () => void {
  const hideLoading = showOptionalLoading();
  const end = onSilence(hideLoading, LONGEST_MS);
  return () => {
    end();
    hideLoading();
  };
}

/**
 * Whatever opens a page, a panel or a question asks this first: an answer opens nothing once the user has left the page
 * that asked for it.
 */
export function mayOpen(what: string): boolean {
  const isLate = isPageLeft();
  if (isLate) log.info(`"${what}" comes too late: the user has left the page that asked for it`);
  endWaits();
  return !isLate;
}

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

/** The same for opening something: the back key cancels the wait, and a late answer does nothing. */
export function waitToSee<Value>(
  ask: (onOk: OnOk<Value>, onError: OnError) => void,
  open: OnOk<Value>,
  onError?: OnError,
): void {
  let isCancelled = false;
  const hideLoading = showLoading('default', () => {
    isCancelled = true;
  });
  const returnToPage = rememberPage();
  const isWanted = () => {
    hideLoading();
    returnToPage();
    return !isCancelled && mayOpen('the answer');
  };
  ask(
    (value) => {
      if (isWanted()) open(value);
    },
    (failure) => {
      if (isWanted()) onError?.(failure);
      else quietly(failure);
    },
  );
}

/** The same for a promise: the returned one never settles once the user has cancelled the wait. */
export const whileWanted = <Value>(asked: Promise<Value>): Promise<Value> =>
  new Promise((resolve, reject) => waitToSee<Value>((...answered) => void asked.then(...answered), resolve, reject));

/** For a request that calls back, as a promise for buttons: resolves with whether it has succeeded. */
export const succeeds = (ask: (onOk: () => void, onError: () => void) => void): Promise<boolean> =>
  new Promise((answer) =>
    ask(
      () => answer(true),
      () => answer(false),
    ),
  );
