import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { awaitGoods } from './awaitGoods';

ke.loading.register('paying');
it.each([
  ['until the goods arrive', () => ke.send('ON_SEND_GOODS_ITEMS', {}), []],
  ['not forever if they never do', () => vi.advanceTimersByTime(60_000), [[3017]]],
])('covers the app after a payment, %s', (_until, end, said) => {
  vi.useFakeTimers();
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} } as never);
  const done = vi.fn();
  awaitGoods(done);
  const waiting = [...(ke.loading.state.data.shown ?? [])];
  end();
  expect([waiting, ke.loading.state.data.shown, done.mock.calls.length, show.mock.calls]).toEqual([
    ['paying'],
    [],
    1,
    said,
  ]);
  show.mockRestore();
  vi.useRealTimers();
});
