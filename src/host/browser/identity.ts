import type { Apis } from './device';

const says = (question: string): boolean => globalThis.confirm(`${question}\n\nThis is for trying out.`);

/** Simulates the service that compares a face with an identity card: no camera is used, the user's answer counts. */
export const faceCheck: Apis = {
  recognition: () => (says('Is this the face on the card?') ? { status: 1, token: 'passed' } : { status: 0, code: -1 }),
};

/** Simulates the payment platform's app, which asks the user for permission to share their identity. */
export const payAccount: Apis = {
  simpleOAuth() {
    const mMap = says('May this app know your account?')
      ? { result_code: 'SUCCESS', auth_code: 'passed', authStatus: '1' }
      : { result_code: 'CANCELLED' };
    return { data: { ...mMap, mMap } };
  },
};
