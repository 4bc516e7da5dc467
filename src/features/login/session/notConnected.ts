import { G, ke } from '../../../framework';

const NOT_CONNECTED = 4126;

/** What the login answers when only a new start of the app can help. */
const RESTART_NEEDED = '999999';

const restart = (): void => {
  if (G.sdk?.has('restartApp')) G.NativeUtil.callNative('restartApp');
};

/** The user decides: a new start of the app, or another try to log in. */
export function tellNotConnected(error?: unknown): void {
  if (error === RESTART_NEEDED && G.sdk?.has('restartApp')) return restart();
  G.NativeUtil.closePage();
  ke.MSG.show(NOT_CONNECTED, restart, () => G._goLogout());
}
