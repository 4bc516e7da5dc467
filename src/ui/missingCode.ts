import { SECOND_MS } from '../data/durations';
import { G, ke } from '../framework';
import { ReplacedCode } from '../host/ReplacedCode';
import { restartByItself } from './device/restart';

/** Screens and widgets whose code failed to load the last time. */
const missed = new WeakSet<object>();
/** A page that has just been loaded would only find the same again. */
const FRESH_MS = 10 * SECOND_MS;
/** Lets the user read why the page goes away. */
const READ_MS = 2 * SECOND_MS;

/** Whether a newer version of the app has replaced the code. Older servers and proxies don't say so, but it never comes. */
const isReplaced = (asked: object, error: unknown): boolean =>
  error instanceof ReplacedCode ? performance.now() > FRESH_MS : missed.has(asked);

/** Loads the app anew if there is a newer version. */
export function startAnewFor(asked: object, error: unknown): boolean {
  const isLost = isReplaced(asked, error) && G.NetInfoUtil.state.isConnected;
  missed.add(asked);
  if (isLost) {
    ke.MSG.show(G.LANG.app_renewed);
    ke.setTimeout(restartByItself, READ_MS);
  }
  return isLost;
}

/** Tells the user why nothing opens. */
export function explainMissingCode(asked: object, error: unknown): void {
  if (!startAnewFor(asked, error)) ke.MSG.show(G.LANG.net_weak_retry);
}
