import { send } from './bus';

/** Silence that ends sooner was a slow answer of one server, not a dead line. */
const SHORT_MS = 2000;
let silentSince: number | undefined;

/**
 * In a tunnel, or on a Wi-Fi that leads nowhere, the phone still says that it is connected. The app learns from its own
 * requests when that is over, and then sends the same event as after a real change of the network.
 */
export const line = {
  /** A request got no answer. */
  noteSilence(): void {
    if (silentSince !== undefined) return;
    silentSince = performance.now();
    send('NETWORK_SILENT');
  },
  /** A server has said anything at all. */
  noteAnswer(): void {
    if (silentSince === undefined) return;
    const silentMs = performance.now() - silentSince;
    silentSince = undefined;
    if (silentMs >= SHORT_MS) send('NETWORK_CHANGE', true);
  },
};
