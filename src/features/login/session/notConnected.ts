import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';

const { TOKEN_RECONNECTION_FAILED } = CFG_ID.c_msgCode;

/** The error code of a login that requires a restart. */
const RESTART_NEEDED = '999999';

const restart = (): void => {
  if (G.sdk?.has('restartApp')) G.NativeUtil.callNative('restartApp');
};

/** Lets the user choose between restarting the app and logging in again. */
export function askToReconnect(error?: unknown): void {
  if (error === RESTART_NEEDED && G.sdk?.has('restartApp')) return restart();
  G.NativeUtil.closePage();
  ke.MSG.show(TOKEN_RECONNECTION_FAILED, restart, () => G._goLogout());
}
