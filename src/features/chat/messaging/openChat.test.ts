import { expect, it, onTestFinished, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { openChat } from './openChat';

it('blocks other navigation until the conversation is open, even if its data arrives late', async () => {
  const findMyExpandCard = vi.fn();
  const navigate = vi.fn();
  const room = { data: {}, setData: () => true, enter: () => {} };
  fillG({
    accCtrl: { data: { uid: '11111' } },
    APIClient: { getUsersInfo: (async () => [{ accountId: 7 }]) as never },
    imMgr: { gocCtrl: () => room } as never,
    currentSessionCtrl: { data: {} },
    expandWallMgr1: { findMyExpandCard, getOtherExpandCard: () => undefined },
    moduleMgr: { navigate },
  });
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  openChat('22222');
  await vi.waitFor(() => expect(findMyExpandCard).toHaveBeenCalled());
  expect([isWaiting(), navigate.mock.calls.length]).toEqual([true, 0]);
  const [, take] = findMyExpandCard.mock.calls[0] ?? [];
  take();
  await vi.waitFor(() => expect(isWaiting()).toBe(false));
  expect(navigate.mock.calls[0]?.[0]).toBe('Chat');
});

it.each([
  ['of the list', true],
  ['with somebody new whom the page knows', false],
])('opens a conversation %s without an answer, as in a tunnel', async (_which, isListed) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const navigate = vi.fn();
  const room = { data: {}, setData: () => true, enter: () => {} };
  const accountInfoCtrl = new ke.Emitter<object>();
  accountInfoCtrl.setData({ nickname: 'Mika' });
  fillG({
    accCtrl: { data: { uid: '11111' } },
    APIClient: { getUsersInfo: () => new Promise(() => {}) },
    chatListMgr: { getCtrl: () => (isListed ? { data: { accountInfoCtrl } } : undefined) } as never,
    imMgr: { gocCtrl: () => room } as never,
    currentSessionCtrl: { data: {} },
    moduleMgr: { navigate },
  });
  openChat('22222', isListed ? {} : { user: { nickname: 'Mika' } });
  await vi.advanceTimersByTimeAsync(3000);
  expect(navigate.mock.calls).toMatchObject([['Chat', { param: { nickname: 'Mika' } }]]);
});
