import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../framework';
import { postSdk, postSdkAc } from './platformServers';
import { FakePhone, fillShell } from './testing';

const shown: string[] = [];
ke.MSG.register(1, (msg) => ({ msg, show: () => shown.push(msg.msg), close() {} }));

let requests: { url: string; headers: Record<string, string>; body: Record<string, unknown> }[];
/** The server's replies in order; undefined means a lost connection. */
let replies: (object | undefined)[];

beforeEach(() => {
  requests = [];
  replies = [];
  shown.length = 0;
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async (url: string, { headers, body }: { headers: Record<string, string>; body: string }) => {
    requests.push({ url, headers, body: JSON.parse(body) });
    const reply = replies.shift();
    if (!reply) throw new TypeError('fetch failed');
    return new Response(JSON.stringify(reply));
  });
  new FakePhone({ platform: 'android' });
  fillShell({ appInfo: { packName: 'cn.vimbo.app', packChannelName: '', clid: '7', deviceId: 'd' } });
  Object.assign(G, {
    httpScheme: 'http',
    sdkCfg: { host: 'sdk', host_ac: 'account', appId: 'app', appConfigData: {} },
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('repeats a request to the platform until it answers, but not longer than users wait', async () => {
  const done = vi.fn();
  replies = [undefined, undefined, { code: 3 }];
  postSdk('/pack/queryAppConfig', {}, done);
  await vi.advanceTimersByTimeAsync(2000);
  expect(done.mock.calls).toEqual([[undefined, { code: 3 }]]);
  expect(requests.map(({ url }) => url)).toEqual(Array(3).fill('http://sdk/pack/queryAppConfig'));

  done.mockClear();
  postSdk('pack/queryAppConfig', {}, done);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(done).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ code: ke.NO_ANSWER }), undefined);
  expect(requests).toHaveLength(3 + 11);
});

it('keeps a returning user logged in although an answer of the account server was lost', async () => {
  const done = vi.fn();
  replies = [undefined, { status: 0 }];
  postSdkAc('/account/v3/token/verify', {}, done);
  await vi.advanceTimersByTimeAsync(3000);
  expect(done.mock.calls).toEqual([[undefined, { status: 0 }]]);
  expect(shown).toEqual([]);
});

it("always sends the app's own identity to the account server", async () => {
  replies = [{ status: 0 }];
  postSdkAc('/account/login/qq', { clid: 'other', $headers: { token: 't' } });
  await vi.advanceTimersByTimeAsync(0);
  const identity = { clid: '7', packageName: 'cn.vimbo.app' };
  expect(requests[0]).toMatchObject({
    body: identity,
    headers: { ...identity, deviceId: 'd', appId: 'app', token: 't' },
  });
  expect(requests[0]?.body).not.toHaveProperty('$headers');
});

it.each([
  [{ status: 3004, msg: 5 }, 'up to 5 accounts on that device'],
  [{ status: 3004, msg: { number: 5 } }, 'up to 5 accounts on that device'],
  [{ status: 3012, msg: 2 }, 'up to 2 accounts from the same IP'],
  [undefined, 'Network exception'],
])('shows an error for %j, and continues', async (reply, text) => {
  const done = vi.fn();
  replies = [reply];
  postSdkAc('/account/register', {}, done);
  await vi.advanceTimersByTimeAsync(1);
  expect(shown).toEqual([expect.stringContaining(text)]);
  expect(done).toHaveBeenCalledTimes(1);
});
