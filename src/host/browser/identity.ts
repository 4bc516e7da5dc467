import type { Apis } from './device';
import { inPageLanguage } from './inPageLanguage';

const says = (english: string, chinese: string): boolean =>
  globalThis.confirm(inPageLanguage(`${english}\n\nThis is for trying out.`, `${chinese}\n\n这只是试用。`));

/** Simulates the service that compares a face with an identity card: no camera is used, the user's answer counts. */
export const faceCheck: Apis = {
  recognition: () =>
    says('Is this the face on the card?', '这是证件上的本人吗？')
      ? { status: 1, token: 'passed' }
      : { status: 0, code: -1 },
};

/** Simulates the payment platform's app, which asks the user for permission to share their identity. */
export const payAccount: Apis = {
  simpleOAuth() {
    const mMap = says('May this app know your account?', '允许此应用获取你的账号信息吗？')
      ? { result_code: 'SUCCESS', auth_code: 'passed', authStatus: '1' }
      : { result_code: 'CANCELLED' };
    return { data: { ...mMap, mMap } };
  },
};
