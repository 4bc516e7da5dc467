import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import {
  hasJustRestarted,
  noteFailedStart,
  restartApp,
  restartByItself,
  restartWhenWell,
} from '../../../ui/device/restart';

const { TOKEN_RECONNECTION_FAILED } = CFG_ID.c_msgCode;

/** The error code of a login that requires a restart. */
const RESTART_NEEDED = '999999';

let stopWaiting = (): void => {};
/** Lets the user choose between restarting the app and logging in again; a line or server that is back decides it. */
export function askToReconnect(request?: typeof ke.NET.latest): void {
  G.NativeUtil.closePage();
  ke.allowAnywhere();
  // One failure may ask twice, for which the user sees a single question.
  stopWaiting();
  noteFailedStart(request);
  stopWaiting = restartWhenWell();
  ke.MSG.show(TOKEN_RECONNECTION_FAILED, restartApp, () => {
    stopWaiting();
    G.endFailedLogin();
  });
}

/** The SDK couldn't log in: some failures restart the app, for the others the user decides. */
export async function recoverLogin(error: unknown): Promise<void> {
  const canRestart = error === RESTART_NEEDED && G.sdk?.has('restartApp');
  if (canRestart && !(await hasJustRestarted())) return restartByItself();
  // The login's own request: without an answer, the latest is by now the one that tests the line.
  askToReconnect(G.sdk?.loginRequest);
}
