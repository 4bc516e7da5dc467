import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { RedDotCounter, redDotMgr } from '../../../model/shared/RedDotMgr';
import { followUnread } from './badges';

vi.mock('../../../model/debounce', () => ({ debounce: (run: () => void) => Object.assign(run, { cancel() {} }) }));

it('tells the number for the icon again after an interruption, in which a push notification may have changed it', () => {
  const callNative = vi.fn();
  const updatePushUnread = vi.fn(async () => {});
  fillG({
    NativeUtil: { callNative } as never,
    APIClient: { updatePushUnread } as never,
  });
  const stop = followUnread();
  const count = () => redDotMgr.getCtrl('chat')?.emit(RedDotCounter.ON_UPDATE, {});
  count();
  count();
  expect(callNative).toHaveBeenCalledTimes(1);
  ke.send('WS_RECOONTED');
  expect(callNative.mock.calls).toEqual(Array(2).fill(['messageBadge', { unread: 0 }]));
  expect(updatePushUnread).toHaveBeenCalledTimes(2);
  stop();
});
