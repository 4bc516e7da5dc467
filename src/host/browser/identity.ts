import type { Apis } from './device';

const says = (question: string): boolean => globalThis.confirm(`${question}\n\nThis is for trying out.`);

/** The service that holds a face against an identity card. Here it takes the user's word: no camera looks at anybody. */
export const faceCheck: Apis = {
  recognition: () => (says('Is this the face on the card?') ? { status: 1, token: 'passed' } : { status: 0, code: -1 }),
};

/** The payment platform's own app, which asks its user whether this one may know them. */
export const payAccount: Apis = {
  simpleOAuth() {
    const mMap = says('May this app know your account?')
      ? { result_code: 'SUCCESS', auth_code: 'passed', authStatus: '1' }
      : { result_code: 'CANCELLED' };
    return { data: { ...mMap, mMap } };
  },
};
