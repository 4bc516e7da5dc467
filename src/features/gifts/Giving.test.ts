/*
 * Checks how `Giving` chooses between sending a gift, refusing it and wearing a frame, with `G`
 * filled afresh before each test. The mocked request reports success at once unless a test
 * replaces it, so a gift is finished when `send` returns. Both request methods share that mock, so
 * its call count covers gifts to people as well as to a post.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { Giving, type Item } from './Giving';

const ME = 1;
const rose = { id: 7, itemId: 10002, itemType: 3, tipPay: { id: 1, type: 1, money: 100 }, data: {} } as unknown as Item;
const frame = { id: 8, itemId: 4, itemType: 4, btype: 2, count: 1, data: {}, syncHeadFrame() {} } as unknown as Item;
const sent = vi.fn((_gift: object, done: () => void) => done());
const worn = vi.fn();

/**
 * The null is a free seat, which `receivers` leaves out.
 */
const people = [{ accountId: ME }, { accountId: 2 }, null, { accountId: 3 }];
const inRoom = () => new Giving().open({ ownerSys: 'voice_room', receiptID: 5, visitors: people });

beforeEach(() => {
  vi.clearAllMocks();
  fillG({
    accCtrl: { id: ME, headFrame: '' },
    walletMgr: { getMb: () => ({ money: 250 }) } as never,
    postTipCtrl: { tipSave3: sent, tipSave2: sent } as never,
    packageCtrl: { use: worn } as never,
    biCommunity: { event() {} },
    sendGiftShowPagPre: () => {},
    LANG: { lack_of_balance: 'short of gold' },
  });
});

it('gives to everybody chosen but oneself, as long as the money lasts for all of them', () => {
  const told = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const giving = inRoom();
  giving.setData({ item: rose });
  giving.toggle(ME);
  expect(giving.isReady).toBe(false);
  giving.chooseAll();
  const done = vi.fn();
  giving.send(done);
  expect(sent.mock.calls[0]?.[0]).toMatchObject({
    tipGiftId: 10002,
    itemId: 1,
    tipNumber: 1,
    target: [2, 3],
    realId: 5,
  });
  expect(done).toHaveBeenCalledOnce();

  // Two roses for each of two people cost 2 * 2 * 100 = 400, more than the balance of 250; one
  // each cost 200. So no second request goes out.
  giving.setData({ count: 2 });
  giving.send(done);
  expect([sent.mock.calls.length, told.mock.calls]).toEqual([1, [['short of gold']]]);
});

it('sends once, however often the button is pressed, and can try again after a refusal', () => {
  // This request doesn't answer by itself, so `isSending` stays true and the later presses end at
  // the check of `isReady`.
  sent.mockImplementationOnce(() => {});
  const giving = new Giving().open({ ownerSys: 'tip_post', receiptID: 9 });
  giving.setData({ item: rose });
  for (const _press of [1, 2, 3]) giving.send(() => {});
  expect(sent).toHaveBeenCalledOnce();
  // The third argument is the failure callback; calling it lifts the lock.
  const [, , refuse] = sent.mock.calls[0] as unknown as [object, unknown, () => void];
  refuse();
  expect(giving.isReady).toBe(true);
});

it('puts a frame from the bag on instead of giving it', () => {
  const giving = inRoom();
  giving.setData({ tab: 'backpack', item: frame });
  giving.send(() => {});
  expect([sent.mock.calls.length, worn.mock.calls[0]?.[0]]).toEqual([0, { bype: 2, itemId: 4, count: 1 }]);
});
