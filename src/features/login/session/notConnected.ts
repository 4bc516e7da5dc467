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
function ask(): void {
  G.NativeUtil.closePage();
  ke.allowAnywhere();
  // One failure may ask twice, for which the user sees a single question.
  stopWaiting();
  noteFailedStart();
  stopWaiting = restartWhenWell();
  ke.MSG.show(TOKEN_RECONNECTION_FAILED, restartApp, () => {
    stopWaiting();
    G.endFailedLogin();
  });
}

async function restartOrAsk(): Promise<void> {
  if (await hasJustRestarted()) return ask();
  await restartByItself();
}

/** Some failures restart the app, for the others the user decides. */
export function askToReconnect(error?: unknown): void {
  if (error === RESTART_NEEDED && G.sdk?.has('restartApp')) void restartOrAsk();
  else ask();
}
