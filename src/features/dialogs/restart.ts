import { G } from '../../framework';

/** Restarts the app if the host supports it; returns whether it does. */
export function restartApp(): boolean {
  if (!G.sdk?.has('restartApp')) return false;
  G.NativeUtil?.callNative('restartApp');
  return true;
}
