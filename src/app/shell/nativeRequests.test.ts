import { beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../framework';
import { registerNativeRequests } from './nativeRequests';
import { FakePhone, fillShell } from './testing';

let phone: FakePhone;
const reset = vi.fn();
const noteLogin = vi.fn();

beforeEach(() => {
  phone = new FakePhone();
  reset.mockClear();
  noteLogin.mockClear();
  fillShell({ noteLogin, moduleMgr: { reset } });
  registerNativeRequests();
});
const request = (name: ke.NativeRequest, data = {}) =>
  new Promise<unknown>((done) => ke.SYS.native.request(name, data, (error, result) => done(error ?? result)));

it('answers the SDK synchronously', () => {
  const answer = vi.fn();
  G.sdkCfg.urlByQueryAppConfig = 'http://game';
  ke.SYS.native.request('init', {}, answer);
  expect(answer).toHaveBeenCalledWith(undefined, { status: 1, url: 'http://game' });
});

const host = { functionParameters: ['login'], equipmentInfo: { os: 'ios' } };
it.each([
  ['ios', 1_000_003, host, [], []],
  ['ios', 1_000_004, host, ['login'], ['login']],
  ['android', 1_000_000, host, [], []],
  ['android', 1_000_001, host, ['login'], ['login']],
  ['ios', 1_002_008, [], ['login', 'push'], []],
  ['ios', 1_002_008, {}, ['login', 'push'], []],
] as const)('%s %i: what the phone can do', async (platform, appVersionNum, answer, told, known) => {
  const { answers } = new FakePhone({ platform });
  answers.doJsReady = answer;
  Object.assign(G.appInfo, { appVersionNum, packVersion: 'v9' });
  G.sdkCfg.functionParameters = [];
  const ready = await new Promise<{ functionParameters: string[]; appVersion: string }>((done) =>
    ke.SYS.api.run('doJsReady', {}, (_error, result) => done(result as never)),
  );
  expect([ready.functionParameters, ready.appVersion, G.sdkCfg.functionParameters]).toEqual([told, 'v9', known]);
  expect(ke.SYS.appInfo.functionParameters).toEqual(told);
});

it("removes the user's data at a logout, even if one key can't be removed", async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  for (const key of ['user_login_token', 'USERINFO', 'LOGIN_DATA', 'other']) phone.stored.set(key, 'x');
  const { storage } = ke.host();
  const { removeItem } = storage;
  storage.removeItem = (key) => (key === 'user_login_token' ? Promise.reject('full') : removeItem(key));
  G.acInfo.token = 'x';
  expect(await request('kesuLogout')).toEqual({ status: 1 });
  expect([...phone.stored.keys()]).toEqual(['user_login_token', 'other']);
  expect(G.acInfo.token).toBeUndefined();
});

it('leaves the data of somebody who has logged in in another tab', async () => {
  for (const key of ['user_login_token', 'USERINFO']) phone.stored.set(key, 'theirs');
  G.acInfo.token = 'own';
  await request('kesuLogout');
  expect([phone.stored.size, G.acInfo.token]).toEqual([2, undefined]);
});

it('opens the login and answers with its result', async () => {
  vi.useFakeTimers();
  const login = { content: 'c', timestamp: 1, signature: 's', platform: 'ios', loginType: 'phone', userId: 4 };
  for (const [event, answer] of [
    [{ data: login }, { content: 'c', timestamp: 1, signature: 's', os: 'ios', loginType: 'phone' }],
    [{ err: 0, data: login }, { status: 0 }],
    [{}, { status: 0 }],
  ] as const) {
    const result = request('pullUpLogin');
    vi.advanceTimersByTime(10);
    ke.send('AFTER_PULL_UP_LOGIN', event);
    expect(await result).toEqual(answer);
  }
  vi.useRealTimers();
  expect(reset.mock.calls).toEqual([['LoginPhone'], ['LoginPhone'], ['LoginPhone']]);
  expect(noteLogin.mock.calls[0]).toEqual([login, 'phone']);
});
