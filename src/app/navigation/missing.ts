import { G, ke } from '../../framework';

/** Screens whose code failed to load the last time. */
const missed = new WeakSet<object>();

/** Code that doesn't come twice may have been replaced by a newer version of the app, so the app reloads. */
export function startAnewFor(asked: object): boolean {
  const isLost = missed.has(asked) && G.NetInfoUtil.state.isConnected;
  missed.add(asked);
  if (isLost) G.NativeUtil.callNative('restartApp');
  return isLost;
}

/** Tells the user why nothing opens. */
export function explainMissingScreen(asked: object): void {
  if (!startAnewFor(asked)) ke.MSG.show(G.LANG.net_weak_retry);
}
