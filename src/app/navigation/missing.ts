import { G, ke } from '../../framework';

/** What did not come or could not be drawn when it was last asked for. */
const missed = new WeakSet<object>();

/** Says why nothing opens. A browser never asks again for code that did not come, until the app starts anew. */
export function tellMissing(asked: object): void {
  if (missed.has(asked) && G.NetInfoUtil.isConnected()) G.NativeUtil.callNative('restartApp');
  else ke.MSG.show(G.LANG.net_weak_retry);
  missed.add(asked);
}
