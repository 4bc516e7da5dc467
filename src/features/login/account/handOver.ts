import { G, ke } from '../../../framework';
import { tellNotConnected } from '../session/notConnected';
import { loginSuccess } from './loginSuccess';
import type { LoginRecord } from './send';

/** The account server knows the user: whoever waits for the login pages takes it from here. */
export function handOverLogin(login: LoginRecord, kind: string, onFail?: () => void): void {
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
