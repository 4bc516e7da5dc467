import { G, ke } from '../../framework';

/** Components that failed to load or to render the last time. */
const missed = new WeakSet<object>();

/** Browsers never retry a failed import within the same page, so at the second failure the app reloads. */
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
