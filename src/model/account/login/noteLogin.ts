import { G } from '../../../framework';
import { rememberLogin } from '../history';
import { phone } from '../server';
import { type LoginRecord, send } from './send';
import { loginTypeParam } from './tables';

/**
 * Tells the account server which phone was used; a login by name is also told to the host, and remembered on this phone.
 * `kind` is a key of `loginTypeParam`.
 */
export function noteLogin(login: LoginRecord, kind = ''): Promise<void> {
  const { deviceId, platform } = phone();
  const { unionId, userId } = login;
  const record = { deviceId, loginType: loginTypeParam[kind] ?? '', platform, unionId, userId };
  return new Promise((done) =>
    send('ADD_DEVICE_RECORD', record, () => {
      if (kind === 'account') {
        G.NativeUtil.callNative('kesuLogin', { ...login, loginType: kind });
        void rememberLogin(login);
      }
      done();
    }),
  );
}
