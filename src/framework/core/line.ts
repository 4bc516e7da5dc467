import { send } from './bus';
import { clearTimeout, setTimeout, type Timer } from './time';

/** A silence that ends sooner may have been a slow server instead of a dead line: that counts only once in a while. */
const SHORT_MS = 8000;
const ONCE_IN_MS = 60_000;
let silentSince: number | undefined;
let toldAt = performance.now();
let telling: Timer | undefined;

/**
 * In a tunnel, or on a Wi-Fi that leads nowhere, the phone still says that it is connected. The app learns from its own
 * requests when that is over, and then sends the same event as after a real change of the network.
 */
export const line = {
  get isSilent(): boolean {
    return silentSince !== undefined;
  },
  /** A request got no answer. */
  noteSilence(): void {
    if (silentSince !== undefined) return;
    clearTimeout(telling);
    silentSince = performance.now();
    send('NETWORK_SILENT');
  },
  /** The phone has a new network, which may be better. */
  renew(): void {
    clearTimeout(telling);
    silentSince = undefined;
  },
  /** A server has said anything at all. */
  noteAnswer(): void {
    if (silentSince === undefined) return;
    const now = performance.now();
    const isLong = now - silentSince >= SHORT_MS;
    silentSince = undefined;
    const pause = toldAt + ONCE_IN_MS - now;
    if (isLong || pause <= 0) {
      toldAt = now;
      send('NETWORK_CHANGE', true);
    } else {
      // What has failed meanwhile would otherwise wait for the user.
      telling = setTimeout(() => {
        toldAt = performance.now();
        send('SERVERS_ANSWER');
      }, pause);
    }
  },
};
