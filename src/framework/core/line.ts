import { send } from './bus';

/** A silence that ends sooner may have been a slow server instead of a dead line: that counts only once in a while. */
const SHORT_MS = 8000;
const ONCE_IN_MS = 60_000;
let silentSince: number | undefined;
let toldAt = performance.now();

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
    silentSince = performance.now();
    send('NETWORK_SILENT');
  },
  /** The phone has a new network, which may be better. */
  renew(): void {
    silentSince = undefined;
  },
  /** A server has said anything at all. */
  noteAnswer(): void {
    if (silentSince === undefined) return;
    const now = performance.now();
    const isLong = now - silentSince >= SHORT_MS;
    silentSince = undefined;
    if (!isLong && now - toldAt < ONCE_IN_MS) return;
    toldAt = now;
    send('NETWORK_CHANGE', true);
  },
};
