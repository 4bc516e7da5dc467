import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { G, ke } from '../../framework';
import { fillG } from '../../framework/testing';
import type { Host } from '../../host/contract';
import { rememberLogin } from '../../model/account/history';
import { accountHistory, LoginRequest } from '../../model/account/login';
import { bindByPhone } from '../../ui/binding/bind';
import { handOverLogin, loginSuccess, startLogin } from './login';
import { answerNativeLogin } from './session/sdk';
import { fetchUserInfo } from './session/userInfo';

interface Asked {
  path: string;
  body: Record<string, unknown>;
}
let asked: Asked[];
/** The account server's replies, in order. */
let replies: object[];
const store = new Map<string, string>();
/** The device's secure storage. */
const secrets = new Map<string, string>();
const told = vi.spyOn(ke.MSG, 'show');

beforeEach(() => {
  asked = [];
  replies = [];
  store.clear();
  secrets.clear();
  ke.setHost({
    secrets: {
      get: async (name) => secrets.get(name) ?? null,
      set: async (name, secret) => void secrets.set(name, secret),
      remove: async (name) => void secrets.delete(name),
    },
  } as Partial<Host> as Host);
  told.mockReset();
  ke.loading.reset();
  fillG({
    appInfo: { deviceId: 'C', packName: 'cn.app', platform: 'ios', packVersion: 'v1.2.8' },
    sdkCfg: { appConfigData: {} },
    acInfo: {},
    LANG: { bind_failed: 'failed', party_bind_success: 'bound', api_error_code_10: 'expired' },
    LocalStorage: {
      getItem: async (key) => store.get(key) ?? null,
      setItem: async (key, text) => void store.set(key, text),
      removeItem: async (key) => void store.delete(key),
    },
    accCtrl: { token: 'own', syscUserInfo: (done) => done?.({}) },
    biCommunity: { event: () => {} },
    NativeUtil: { callNative: () => {} },
    postSdkAc: (path, body, done) => {
      asked.push({ path, body });
      done?.(undefined, (replies.shift() ?? { status: 0, data: {} }) as never);
    },
    postSdk: (_path, _body, done) =>
      done(undefined, { status: 'success', url: 'a%3Fb', data: { appId: 'game' } } as never),
  });
});
afterEach(() => vi.useRealTimers());

it('signs requests for codes, and adds the Chinese country code if none is given', () => {
  LoginRequest.sendCodeGraph('aB', undefined, undefined, () => {});
  const signed = { phone: 'aB', countryCode: '86', sign: 'EC0405C5AEF93E771CD80E0DB180B88B' };
  expect(asked[0]?.body).toMatchObject(signed);
});

it('offers to restore a deleted account whenever the server says so', () => {
  const waiting = { status: 4012, data: { accountId: 7, logoutTime: 90_061_000 } };
  replies = [waiting, { status: 0 }, waiting, { status: 0 }, { status: 0, data: { token: 't' } }];
  told.mockImplementation((_code, _param, onOk) => {
    (onOk as () => void)();
    return { close() {} };
  });
  const done = vi.fn();
  LoginRequest.loginByPhone('86', '1', '139', done);
  expect(told.mock.calls.map(([code, param]) => [code, param])).toEqual([
    [4061, { num1: 1, num2: 1, num3: 1 }],
    [4061, { num1: 1, num2: 1, num3: 1 }],
  ]);
  expect(done.mock.calls).toEqual([[undefined, { status: 0, data: { token: 't' } }]]);
});

it('accepts the first of two simultaneous logins that succeeds', () => {
  const answers: (() => void)[] = [];
  G.openFeatures = () => new Promise(() => {});
  G.postSdkAc = ((_path, _body, done) =>
    answers.push(() => done?.(undefined, { status: 0, data: {} as never }))) as typeof G.postSdkAc;
  const entered: string[] = [];
  for (const name of ['ann', 'bob']) {
    LoginRequest.loginByAccount(name, '', () => {
      entered.push(name);
      handOverLogin({}, 'account');
    });
  }
  for (const answer of answers.toReversed()) answer();
  expect(entered).toEqual(['bob']);
});

it('answers the SDK with the login that has begun, and with no earlier one', async () => {
  answerNativeLogin();
  const answers: unknown[] = [];
  const ask = () =>
    ke.SYS.native.request('kesuLogin', {}, (_error, login) => answers.push((login as { token?: string }).token));
  G.sdk = { once() {}, run: ask } as unknown as typeof G.sdk;
  for (const token of ['first', 'second']) {
    void loginSuccess({ token }, 'phone');
    await expect.poll(() => answers.at(-1)).toBe(token);
  }
  // The SDK may also ask late.
  ask();
  void startLogin(() => {});
  expect(answers).toEqual(['first', 'second', 'second', undefined]);
});

it('restarts by itself as soon as logins work again, whatever else was answered meanwhile', async () => {
  vi.useFakeTimers();
  store.set('RESTARTED_AT', String(Date.now()));
  const restart = vi.spyOn(G.NativeUtil, 'callNative');
  Object.assign(G.NativeUtil, { closePage() {} });
  const run = (_name: string, _options: object, done: (error: string) => void) => done('999999');
  const loginRequest = { isBetterNow: async () => true };
  G.sdk = { once() {}, has: () => true, run, loginRequest } as unknown as typeof G.sdk;
  await startLogin(() => {});
  await vi.advanceTimersByTimeAsync(30_000);
  expect(restart).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(restart.mock.lastCall).toEqual(['restartApp']);
});

it.each([
  [{ status: 10 }, 'expired', undefined],
  [{ status: 99 }, undefined, 105],
])('hides the loading indicator when the app login is refused with %j', async (reply, text, startError) => {
  const errors: unknown[] = [];
  const stop = ke.hear({ APP_START_ERROR: ({ code }) => errors.push(code) });
  replies = [reply];
  const onFail = vi.fn();
  await loginSuccess({ token: 't' }, 'phone', onFail);
  stop();
  expect([onFail.mock.calls.length, told.mock.lastCall?.[0], errors[0]]).toEqual([1, text, startError]);
  expect(ke.loading.state.data.shown).toEqual([]);
});

describe.each(['postSdk', 'postSdkAc'] as const)('when %s has accepted nobody yet', (server) => {
  it.each([
    ['keeps a login for the next start if the server fails', { httpStatus: 503 }, undefined, 't'],
    ['keeps it if the server is busy', { httpStatus: 429 }, undefined, 't'],
    ['forgets a login that is refused, or every start would meet the refusal', undefined, { status: 99 }, undefined],
    ['forgets one that is refused by the HTTP status alone', { httpStatus: 403 }, undefined, undefined],
  ])('%s', async (_what, failure, reply, kept) => {
    G.openFeatures = async () => {};
    const fail = (_path: string, _body: object, done?: (error: unknown, reply: never) => void) =>
      done?.(failure && { code: ke.BAD_ANSWER, ...failure }, reply as never);
    Object.assign(G, { [server]: fail });
    await handOverLogin({ token: 't' }, 'phone');
    expect(store.get('user_login_token')).toBe(kept);
  });
});

it('moves passwords from the account list to the secret store', async () => {
  store.set('login_account_list', JSON.stringify([{ username: 'ann', account: 'account', password: 'c2VjcmV0' }]));
  expect(await accountHistory.getList()).toEqual([{ username: 'ann', account: 'account' }]);
  expect(secrets.get('ann')).toBe('c2VjcmV0');
  expect([store.get('login_account_list')?.includes('c2VjcmV0'), accountHistory.passwordOf('ann')]).toEqual([
    false,
    'c2VjcmV0',
  ]);
});

it('no longer offers the old password after the user has set a new one by a code', async () => {
  store.set('login_account_list', JSON.stringify([{ username: 'ann', account: 'account' }]));
  await rememberLogin({ username: 'ann', password: 'b2xk' });
  expect(accountHistory.passwordOf('ann')).toBe('b2xk');
  await rememberLogin({ username: 'ann' });
  expect([accountHistory.passwordOf('ann'), secrets.has('ann')]).toEqual([undefined, false]);
});

it("asks before it moves a phone number from another account, and reports the server's errors", () => {
  replies = [
    { status: 712, data: { username: 'bob' } },
    { status: 500, msg: 'no' },
  ];
  const done = vi.fn();
  bindByPhone(null, '139', '1', '86', false, done);
  expect(done).not.toHaveBeenCalled();
  const [, param] = told.mock.lastCall ?? [];
  (param as { onChangeBind: () => void }).onChangeBind();
  expect(asked.map(({ body }) => body.isChange)).toEqual([0, 1]);
  expect([done.mock.calls, told.mock.lastCall?.[0]]).toEqual([[[{ status: 500 }]], 'no']);

  replies = [{ status: 712, data: { username: 'bob' } }];
  bindByPhone(null, '139', '1', '86', true, done);
  const [, , , leave] = told.mock.lastCall ?? [];
  (leave as () => void)();
  expect(done).toHaveBeenLastCalledWith({ status: 712 });
});

it('confirms a binding also if the connection is lost right after it', () => {
  G.accCtrl.syscUserInfo = (_done, onError) => onError?.({ code: ke.NO_ANSWER });
  const done = vi.fn();
  bindByPhone(null, '139', '1', '86', false, done);
  expect([done.mock.lastCall, told.mock.lastCall]).toEqual([[], ['bound']]);
});

it.each([
  ['two refusals', [500, 500, 0], 3, undefined],
  ['refusals without end', Array(20).fill(500), 11, 500],
  ['a ban', [4185], 1, 4185],
  ['an expired login', [10], 1, 10],
])('requests the user again after %s', async (_name, answers: number[], requests, failure) => {
  vi.useFakeTimers();
  let count = 0;
  G.giveUserInfo = (() => {
    const status = answers[count++];
    return status ? Promise.reject({ status }) : Promise.resolve({ headImage: 'a.png' });
  }) as typeof G.giveUserInfo;
  const outcome = fetchUserInfo({}).then(
    () => undefined,
    ({ status }) => status,
  );
  await vi.advanceTimersByTimeAsync(10 * 800);
  expect([await outcome, count]).toEqual([failure, requests]);
});
