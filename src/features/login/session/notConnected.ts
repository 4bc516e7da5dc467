import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';

const { TOKEN_RECONNECTION_FAILED } = CFG_ID.c_msgCode;

/** The error code of a login that requires a restart. */
const RESTART_NEEDED = '999999';

const restart = (): void => {
  if (G.sdk?.has('restartApp')) G.NativeUtil.callNative('restartApp');
};

const RESTARTED_AT = 'RESTARTED_AT';
/** A restart that hasn't helped within this time isn't repeated without asking. */
const RECENT_MS = 300_000;

/** Lets the user choose between restarting the app and logging in again; a line that is back decides it. */
function ask(): void {
  G.NativeUtil.closePage();
  ke.allowAnywhere();
  const stopWaiting = ke.hear({ NETWORK_CHANGE: (isConnected) => isConnected && restart() });
  ke.MSG.show(TOKEN_RECONNECTION_FAILED, restart, () => {
    stopWaiting();
    G.endFailedLogin();
  });
}

async function restartOrAsk(): Promise<void> {
  const last = Number(await G.LocalStorage.getItem(RESTARTED_AT));
  if (Math.abs(ke.DATE.now() - last) < RECENT_MS) return ask();
  await G.LocalStorage.setItem(RESTARTED_AT, String(ke.DATE.now()));
  restart();
}

/** Some failures restart the app, for the others the user decides. */
export function askToReconnect(error?: unknown): void {
  if (error === RESTART_NEEDED && G.sdk?.has('restartApp')) void restartOrAsk();
  else ask();
}
