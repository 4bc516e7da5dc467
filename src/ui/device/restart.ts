import { MINUTE_MS, SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';

const RESTARTED_AT = 'RESTARTED_AT';
const [FIRST_PAUSE_MS, LONGEST_PAUSE_MS] = [4 * SECOND_MS, 20 * SECOND_MS];
/** A restart that hasn't helped within this time isn't repeated at once. */
const RECENT_MS = 5 * MINUTE_MS;

/** Restarts the app if the host supports it; returns whether it does. */
export function restartApp(): boolean {
  if (!G.sdk?.has('restartApp')) return false;
  G.NativeUtil?.callNative('restartApp');
  return true;
}

export const hasJustRestarted = async (): Promise<boolean> =>
  Math.abs(ke.DATE.now() - Number(await G.LocalStorage.getItem(RESTARTED_AT))) < RECENT_MS;
export async function restartByItself(): Promise<void> {
  await G.LocalStorage.setItem(RESTARTED_AT, String(ke.DATE.now()));
  restartApp();
}

/** The request that has ended the start; others may be answered before the user reads of it. */
let failed: typeof ke.NET.latest;
/** Call it as soon as a start fails; without a request, the one whose answer is being handled was the reason. */
export const noteFailedStart = (request = ke.NET.latest): void => {
  failed = request;
};

/**
 * After a failed start: restarts the app when the line is back, or the server whose answer was the reason gives another one.
 * The returned function stops that.
 */
export function restartWhenWell(): () => void {
  const reason = failed;
  let isOver = false;
  const watch = async () => {
    let pause = (await hasJustRestarted()) ? MINUTE_MS : FIRST_PAUSE_MS;
    for (;;) {
      await new Promise<void>((resolve) => void ke.setTimeout(() => resolve(), pause));
      if (isOver) return;
      if (await reason?.isBetterNow()) return isOver ? undefined : restartByItself();
      pause = Math.min(2 * pause, LONGEST_PAUSE_MS);
    }
  };
  void watch();
  const stopHearing = ke.hear({ NETWORK_CHANGE: (isConnected) => isConnected && restartApp() });
  return () => {
    isOver = true;
    stopHearing();
  };
}
