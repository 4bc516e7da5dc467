import { G, ke } from '../../../framework';
import { askToReconnect } from '../session/notConnected';
import { loginSuccess } from './loginSuccess';
import type { LoginRecord } from './send';

/** Counts successful logins. */
let entries = 0;
/**
 * Returns a function that tells whether nobody has logged in since: if two logins run at the same time, the first one
 * counts.
 */
export function watchForEntry(): () => boolean {
  const before = entries;
  return () => entries === before;
}

/** The account server has accepted the login: passes it to the SDK if that is waiting, otherwise continues directly. */
export function handOverLogin(login: LoginRecord, kind: string, onFail?: (error?: unknown) => void): void {
  entries++;
  ke.AC.sdk.login.end();
  const loginType = kind.toLowerCase();
  const data = { ...login, loginType };
  const enter = (): void => {
    if (G.hasNativeLogin) ke.send('AFTER_PULL_UP_LOGIN', { data });
    else loginSuccess(data, loginType, onFail);
  };
  G.openFeatures().then(enter, () => {
    askToReconnect();
    onFail?.();
  });
}
