import { afterEach, expect, it, vi } from 'vitest';
import { G } from '../framework';
import { HttpNet } from './gateway';
import { TestLogin } from './testing';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('asks again what has become of a payment, and never in the name of the next user', async () => {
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
