import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { warnOfOutage } from './outage';
import { reconnectChat } from './reconnect';

it('connects at once when the user writes during the long pause between two attempts', () => {
  vi.useFakeTimers();
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const connect = vi.fn((_servers: object, done: (error: unknown) => void) => done(ke.IM.IM_ERROR.connectTimeout));
  fillG({
    accCtrl: { token: 'token', data: { uid: 'u1' } },
    bizInfoCtrl: { data: {} },
    imMgr: { ws: { connected: false, connect }, setCfg() {} },
    NetInfoUtil: { state: { isConnected: true }, isConnected: () => true },
    LANG: {},
  } as never);
  reconnectChat();
  vi.advanceTimersByTime(40_000);
  connect.mockClear();
  warnOfOutage();
  expect(connect).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
