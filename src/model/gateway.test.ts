import { afterEach, expect, it, vi } from 'vitest';
import { G, ke } from '../framework';
import { HttpNet } from './gateway';
import { TestLogin } from './testing';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('requests the result of a payment again, but never for the next user', async () => {
  vi.useFakeTimers();
  const asked = vi.fn((_url: string, _request: { body: string }) => Promise.reject(new Error('The line is gone')));
  vi.stubGlobal('fetch', asked);
  const login = new TestLogin();
  login.receive({ dataInfoTot: { commonSwitch: { takes_once: 1 } } });
  login.root.netMgr.net = new HttpNet();
  G.exchangeCtrl.exchange({ itemId: 1 });
  await vi.advanceTimersByTimeAsync(1000);
  const ids = asked.mock.calls.map(([, { body }]) => JSON.parse(body).onceId);
  expect(ids).toEqual([expect.any(String), ids[0]]);

  new TestLogin();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(asked).toHaveBeenCalledTimes(2);
});

it('retries a change of a party after a lost answer, but takes the next press for a new change', async () => {
  vi.useFakeTimers();
  const asked = vi.fn((_url: string, _request: { body: string }) => Promise.reject(new Error('The line is gone')));
  vi.stubGlobal('fetch', asked);
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const login = new TestLogin();
  login.receive({ dataInfoTot: { commonSwitch: { takes_once: 1 } } });
  login.root.netMgr.net = new HttpNet();
  for (const _press of [1, 2]) {
    G.roomBlackListMgr.updateBlackList({ roomId: 3, targetAccountId: 7, type: 1 });
    await vi.advanceTimersByTimeAsync(10_000);
  }
  const ids = asked.mock.calls.map(([, { body }]) => JSON.parse(body).onceId);
  const [first, , , next] = ids;
  expect(next).not.toBe(first);
  expect(ids).toEqual([first, first, first, next, next, next]);
});

it.each([
  { takes_once: 1, times: 3 },
  { takes_once: 0, times: 1 },
])('switches a like only once, also where the server counts each request: $times', async ({ takes_once, times }) => {
  vi.useFakeTimers();
  const asked = vi.fn(() => Promise.reject(new Error('The line is gone')));
  vi.stubGlobal('fetch', asked);
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const login = new TestLogin();
  login.receive({ dataInfoTot: { commonSwitch: { takes_once } } });
  login.root.netMgr.net = new HttpNet();
  G.postListMgr.postLike({ postId: 4 });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(asked).toHaveBeenCalledTimes(times);
});

it('shows errors that lock the user out, even if the page has a message of its own', async () => {
  const shown = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const login = new TestLogin();
  Object.assign(login.root, { sdk: { token: 'mine' } });
  Object.assign(G, { acInfo: { token: 'mine' } });
  login.root.netMgr.net = new HttpNet();
  const refuse = async (code: number) => {
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ msg: { code } })));
    await new Promise((failed) => {
      login.root.netMgr.request('/any/page', {}, undefined, (failure) => failed(ke.quietly(failure)));
    });
  };
  for (const code of [4242, 18_001, 10, 10]) await refuse(code);
  // Another user has logged in since the request.
  G.acInfo.token = 'theirs';
  await refuse(10);
  expect(shown.mock.calls).toEqual([[18_001], [10]]);
});
