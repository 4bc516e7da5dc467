import { G, ke } from '../../../framework';
import { report } from './report';

/** The result of the login pages, for which the SDK asks the phone during its login. */
let result: object = {};

/** Answers the SDK's request "kesuLogin", which on other apps' phones the native side does. */
export function answerNativeLogin(): void {
  ke.SYS.native.registerSender('request', 'kesuLogin', (_type, _name, { uk }) =>
    ke.SYS.native.receive({ uk, data: result }),
  );
}

/** Logs in to the publishing platform and then, with its answer, to the community. Rejects with the SDK's error. */
export function logInBySdk(loginResult: object = {}): Promise<void> {
  // Never that of an earlier login, which may belong to another user.
  result = loginResult;
  G.sdk?.once('ON_CLIENT_LOGIN_FAIL', (event) => report('sdk.login', event));
  G.sdk?.once('ON_AFTER_SDK_LOGIN', ({ params }: { params?: { reportDataGeted?: Record<string, object> } }) => {
    if (params?.reportDataGeted) G.attribution = params.reportDataGeted;
  });
  return new Promise((resolve, reject) =>
    G.sdk?.run('login', {}, (error) => {
      if (!ke.isError(error)) return resolve();
      report('sdk.login', error);
      reject(error);
    }),
  );
}
