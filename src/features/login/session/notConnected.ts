import { G, ke } from '../../../framework';

const NOT_CONNECTED = 4126;

const restart = (): void => {
  if (G.sdk?.has('restartApp')) G.NativeUtil.callNative('restartApp');
};

/** The user decides: a new start of the app, or another try to log in. */
export function tellNotConnected(): void {
  G.NativeUtil.closePage();
  ke.MSG.show(NOT_CONNECTED, restart, () => G._goLogout());
}
