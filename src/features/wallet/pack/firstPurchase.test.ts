import { expect, it } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { hasNotedPurchase, noteFirstPurchase } from './firstPurchase';

it('knows after a restart that this user has had the pack', async () => {
  const stored = new Map<string, string>();
  const as = (id: number) =>
    fillG({
      accCtrl: { data: { id } },
      LocalStorage: {
        getItem: async (key: string) => stored.get(key) ?? null,
        setItem: async (key: string, text: string) => void stored.set(key, text),
      },
    } as unknown as Parameters<typeof fillG>[0]);
  as(7);
  noteFirstPurchase();
  const deliver = async (order: string) => {
    ke.send('ON_SEND_GOODS_ITEMS', { [order]: [{ itemId: 4, count: 60 }] });
    return hasNotedPurchase();
  };
  expect([await deliver('7-order1-0'), await deliver('7-order2-1')]).toEqual([false, true]);
  as(8);
  expect(await hasNotedPurchase()).toBe(false);
});
