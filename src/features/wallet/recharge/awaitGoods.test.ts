import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { awaitGoods, watchPayPage } from './awaitGoods';

ke.loading.register('paying');
const fetchGoods = vi.fn();
const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} } as never);
const isCovered = () => !!ke.loading.state.data.shown?.length;
beforeEach(() => {
  vi.useFakeTimers();
  fillG({
    sdk: { fetchGoods } as never,
    walletMgr: { receiveList: () => {} } as never,
    accCtrl: { data: { dmd: 60 } },
  });
  fetchGoods.mockClear();
  show.mockClear();
});
afterEach(() => void vi.useRealTimers());

it.each([
  ['until the goods arrive', () => ke.send('ON_SEND_GOODS_ITEMS', {}), []],
  ['not forever if they never do', () => vi.advanceTimersByTime(60_000), [[3017]]],
])('covers the app after a payment, %s', (_until, end, said) => {
  const done = vi.fn();
  awaitGoods(done);
  const wasCovered = isCovered();
  end();
  expect([wasCovered, isCovered(), done.mock.calls.length, show.mock.calls]).toEqual([true, false, 1, said]);
});

it.each([
  ['closes the page', ['SDK_PAGE_CLOSED', 'GO_BACK'], false, []],
  ['comes back from another app, and has perhaps not paid', ['GO_BACK', 'SDK_PAGE_CLOSED'], true, [[4306]]],
] as const)('asks for the goods of a payment page when the user %s', (_how, events, isWaiting, said) => {
  watchPayPage();
  for (const event of events) ke.send(event);
  const wasCovered = isCovered();
  vi.advanceTimersByTime(60_000);
  expect([fetchGoods.mock.calls.length, wasCovered, isCovered(), show.mock.calls]).toEqual([1, isWaiting, false, said]);
});

it('says that a payment has succeeded if another phone has received its goods', () => {
  watchPayPage();
  G.accCtrl.data.dmd = 120;
  ke.send('GO_BACK');
  vi.advanceTimersByTime(60_000);
  expect(show.mock.calls).toEqual([[3014]]);
});
