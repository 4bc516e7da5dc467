import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { providers } from './providers';

const sent: [path: string, body: Record<string, unknown>][] = [];
const told = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
let granted: { error?: object; result?: object };
let reply: object;

beforeEach(() => {
  vi.useFakeTimers();
  sent.length = 0;
  reply = { status: 0, data: { token: 't' } };
  told.mockClear();
  vi.spyOn(ke.AC.sdk, 'run').mockImplementation((_name, _options, done) => done?.(granted.error, granted.result));
  fillG({
    appInfo: { platform: 'ios', deviceId: 'd', packVersion: 'v1' },
    sdkCfg: { appId: 'app', appConfigData: {} },
    LANG: { authorization_cancellation: 'cancelled', app_is_not_installed: 'not installed' },
    biCommunity: { event: () => {} },
    postSdkAc: (path, body, done) => {
      sent.push([path, body]);
      done?.(undefined, reply as never);
    },
  });
});
afterEach(() => vi.useRealTimers());

it.each([
  ['loginByWeChat', 1104, 'cancelled', 1500],
  ['loginByApple', 1101, 'not installed', 0],
  ['loginByQQ', 5, undefined, 1500],
] as const)('%s that fails with %i shows "%s" after %i ms', (name, code, text, delay) => {
  granted = { error: { code } };
  const done = vi.fn();
  providers[name](done);
  expect(done.mock.lastCall?.[0]).toEqual({ code });
  if (delay) expect(told).not.toHaveBeenCalled();
  vi.advanceTimersByTime(delay);
  expect(told.mock.lastCall?.[0]).toBe(text);
});

it('reports a failure for an answer without credentials', () => {
  const done = vi.fn();
  granted = { result: { status: 0, event: 'wxLogin' } };
  providers.loginByWeChat(done);
  granted = { result: { status: 0, loginType: 'oneClick', data: {} } };
  providers.loginByOneKey(true, true, done);
  expect(done.mock.calls).toEqual([[{ code: 1102 }], [{ code: 1102 }]]);
  expect(sent).toEqual([]);
});

it("sends the provider's ids under the names that the account server expects", () => {
  granted = { result: { status: 1, data: { facebookId: 'A', userId: 'B', accessToken: 'c' } } };
  const done = vi.fn();
  providers.facebookLogin(done);
  const request = { facebookAppId: 'A', facebookUserId: 'B', accessToken: 'c', appId: 'app', deviceId: 'd' };
  expect(sent).toEqual([['/account/login/facebook/v2', expect.objectContaining(request)]]);
  expect(done.mock.lastCall?.[1]).toEqual({ status: 0, data: { token: 't' }, loginType: 'Facebook' });
});

it('shows why the account server has refused the user whom a provider has identified', () => {
  granted = { result: { status: 1, loginType: 'oneClick', data: {} } };
  reply = { status: 4002, msg: 'Not in this region' };
  providers.loginByWeChat(() => {});
  providers.loginByOneKey(false, true, () => {});
  expect(told.mock.calls).toEqual([['Not in this region'], ['Not in this region']]);
});

it("continues with the login method chosen on the carrier's page", () => {
  granted = { result: { status: 1, loginType: 'wx', data: { code: 'c' } } };
  providers.loginByOneKey(false, true, () => {});
  granted = { result: { status: 1, loginType: 'oneClick', data: { accessToken: 'sim' } } };
  providers.loginByOneKey(false, true, () => {});
  expect(sent.map(([path, { code, accessToken }]) => [path, code ?? accessToken])).toEqual([
    ['/account/login/weChat/v2', 'c'],
    ['/account/login/OneClickLogin', 'sim'],
  ]);
});
