/*
 * Runs the outage warning and the reconnection together, with fake timers and a socket whose
 * attempts each fail after 100 ms.
 */
import { expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { warnOfOutage } from './outage';
import { reconnectChat } from './reconnect';

it('tells of an outage only after the first attempt has failed, and then connects at once', () => {
  vi.useFakeTimers();
  const told = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const connect = vi.fn((_servers: object, done: (error: unknown) => void) =>
    setTimeout(() => done(ke.IM.IM_ERROR.connectTimeout), 100),
  );
  fillG({
    accCtrl: { token: 'token', data: { uid: 'u1' } },
    bizInfoCtrl: { data: {} },
    imMgr: { ws: { connected: false, connect }, setCfg() {} },
    NetInfoUtil: { state: { isConnected: true }, isConnected: () => true },
    LANG: {},
  } as never);
  // This attempt is still pending at the next line, which keeps the warning silent.
  reconnectChat();
  warnOfOutage();
  expect(told).not.toHaveBeenCalled();

  // During the long pause between two later attempts.
  vi.advanceTimersByTime(40_000);
  // Attempts began at about 0, 1.1, 3.2, 7.3, 15.4 and 31.5 s; the next is due at 61.6 s, so a
  // call counted from here comes from the warning.
  connect.mockClear();
  warnOfOutage();
  expect([told.mock.calls.length, connect.mock.calls.length]).toEqual([1, 1]);
  vi.useRealTimers();
});
