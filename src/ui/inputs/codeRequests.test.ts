import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { LoginRequest } from '../../model/account/login';
import { requestEmailCode, requestPhoneCode } from './codeRequests';

vi.mock('react-native', () => ({ Keyboard: { dismiss() {} } }));

const PHONE = '13800138000';
let told: unknown[];
let asked: string[];
const settled = () => new Promise((done) => setTimeout(done));

/** An account server that answers whether a number or address belongs to an account. */
function serve(bound: () => Promise<{ status: number }>, mailed = 0): void {
  told = [];
  asked = [];
  ke.MSG.register(1, (msg) => ({ msg, show: () => void told.push(msg.msg), close() {} }));
  ke.MSG.register('CodeGraph', (msg) => ({ msg, show: () => void told.push(msg.param), close() {} }));
  fillG({
    LANG: new Proxy({}, { get: (_texts, key) => key }),
    appInfo: { deviceId: 'd' },
    biCommunity: { event() {} },
    APIClient: {
      getCheckBindStatu: (record: object) => {
        asked.push(JSON.stringify(record));
        return bound() as never;
      },
    },
  });
  Object.assign(LoginRequest, {
    sendCodeGraph: (_phone, _template, _areaCode, done) =>
      done(undefined, { status: 0, data: { data: { imageBase64: 'letters', sign: 's' } } }),
    sendEmailCode: (_email, _template, done) => done(undefined, { status: mailed }),
  } satisfies Partial<typeof LoginRequest>);
}
beforeEach(() => serve(async () => ({ status: 0 })));

it.each([
  ['86', '', 'enter_phone_number'],
  ['86', PHONE.slice(1), 'input_phone_number'],
])('refuses the number +%s %s', async (areaCode, phone, notice) => {
  requestPhoneCode(areaCode, phone, () => {});
  await settled();
  expect([told, asked]).toEqual([[notice], []]);
});

it('shows the captcha, and requires an existing number where needed', async () => {
  requestPhoneCode('1', '555', () => {});
  await settled();
  requestPhoneCode('86', PHONE, () => {}, true);
  expect(told).toMatchObject([
    { graphImg: 'letters', isBindValid: 1 },
    { phone: PHONE, isBindValid: 0 },
  ]);
  expect(asked).toHaveLength(1);
});

it.each([
  ['a number that nobody has', async () => ({ status: 700 }), 'mobile_number_not_bound'],
  ['a server that fails', () => Promise.reject(new Error('502')), 'network_error_please_try_again'],
])('shows a message for %s', async (_case, bound, notice) => {
  serve(bound);
  requestPhoneCode('86', PHONE, () => {});
  await settled();
  expect(told).toEqual([notice]);
});

it('sends a code to a known address, or to a new one that is being linked', async () => {
  const sent: string[] = [];
  serve(async () => ({ status: 12_000 }));
  requestEmailCode('a@b.c', () => sent.push('reset'), 'PASSWORD_SET');
  requestEmailCode('a@b.c', () => sent.push('bind'), 'USER_BIND');
  await settled();
  expect([sent, told]).toEqual([['bind'], ['email_not_bound']]);
});
