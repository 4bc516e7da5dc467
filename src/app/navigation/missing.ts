import { G, ke } from '../../framework';

/** What did not come or could not be drawn when it was last asked for. */
const missed = new WeakSet<object>();

/** A browser never asks again for code that did not come, until the app starts anew: at the second try it does. */
export function startAnewFor(asked: object): boolean {
  const isLost = missed.has(asked) && G.NetInfoUtil.isConnected();
  missed.add(asked);
  if (isLost) G.NativeUtil.callNative('restartApp');
  return isLost;
}

/** Says why nothing opens. */
export function tellMissing(asked: object): void {
  if (!startAnewFor(asked)) ke.MSG.show(G.LANG.net_weak_retry);
}
