import { G, ke } from '../../../framework';
import { tellNotConnected } from '../session/notConnected';
import { loginSuccess } from './loginSuccess';
import type { LoginRecord } from './send';

/** How often somebody has got in. */
let entries = 0;
/** Tells later whether nobody has got in since: of two logins that were asked for together, the first counts. */
export function watchForEntry(): () => boolean {
  const before = entries;
  return () => entries === before;
}

/** The account server knows the user: whoever waits for the login pages takes it from here. */
export function handOverLogin(login: LoginRecord, kind: string, onFail?: () => void): void {
  entries++;
  ke.AC.sdk.login.end();
  const loginType = kind.toLowerCase();
  const data = { ...login, loginType };
  const enter = (): void => {
    if (G.CUseNewLogin) ke.send('AFTER_PULL_UP_LOGIN', { data });
    else loginSuccess(data, loginType, onFail);
  };
  G.openFeatures().then(enter, () => {
    tellNotConnected();
    onFail?.();
  });
}
