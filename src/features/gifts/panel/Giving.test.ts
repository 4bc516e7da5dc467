import { beforeEach, expect, it, vi } from 'vitest';
import { DAY_MS, HOUR_MS } from '../../../data/durations';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { fillTables } from '../../../model/testing';
import { modal } from '../../../ui/panels/modal';
import { type GiftPanelProps, Giving, type Item } from './Giving';

const ME = 1;
const item = (fields: { itemType: number; [field: string]: unknown }) =>
  ({ ...fields, data: fields, syncHeadFrame() {} }) as unknown as Item;
const rose = item({ id: 7, itemId: 10002, itemType: 3, tipPay: { id: 1, type: 1, money: 100 }, vostaness: 10 });
const frame = item({ id: 8, itemId: 4, itemType: 4, btype: 2, count: 1 });

const sent = vi.fn((_gift: object, done: () => void) => done());
const worn = vi.fn();
const opened = vi.fn();
const told = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });

const people = [{ accountId: ME }, { accountId: 2 }, null, { accountId: 3 }];
const open = (place: Partial<GiftPanelProps>) => new Giving().open({ ownerSys: 'chat', ...place });
const several = { isAppointAcc: false, receiptID: 5, visitors: people };

beforeEach(() => {
  vi.clearAllMocks();
  Object.assign(modal, { show: opened });
  fillG({
    accCtrl: { id: ME, headFrame: '', data: { accountId: ME, gold: 250, dmd: 90 } },
    walletMgr: { receiveList: (_all: object, done?: () => void) => done?.() } as never,
    postTipCtrl: { tipSave3: sent, tipSave2: sent } as never,
    packageCtrl: { use: worn } as never,
    dataInfoCtrl: { data: { callNumber: 12 } } as never,
    exchangeMgr: {
      getModMbs: () => [
        { data: { id: 1, type: 1, exchanges: [{ count: 300 }], consume: [{ count: 30 }] } },
        { data: { id: 2, type: 1, exchanges: [{ count: 900 }], consume: [{ count: 90 }] } },
        { data: { id: 3, type: 1, exchanges: [{ count: 5000 }], consume: [{ count: 500 }] } },
      ],
    } as never,
    rechargeMgr: {
      ownOffers: () => [60, 300, 680].map((name, id) => ({ data: { id, type: 1, name: `${name}` } })),
    } as never,
    appInfo: {} as never,
    biCommunity: { event() {} },
    getIntimacyRelationInfoFromCache: () => ({}),
    getIntimacyRelationInfoWith: async () => ({}),
    LANG: { lack_of_balance: 'short of gold', net_weak_retry_1: 'try again' },
  });
});

it.each([
  ['the first of the others', {}, [2]],
  ['who was chosen last time and is still here', { selectedAccountIdList: [9, 3] }, [3]],
  ['nobody where all of them have left', { selectedAccountIdList: [9] }, []],
  ['the one who was meant', { isAppointAcc: true, visitors: [{ accountId: 3 }] }, [3]],
  ['the author of a post', { ownerSys: 'tip_post', postData: { createAccountId: 8 } }, [8]],
])('chooses %s', (_who, place, chosen) => expect(open({ ...several, ...place }).data.chosen).toEqual(chosen));

it('gives to all selected users except the giver, and closes before the answer', () => {
  const giving = open(several);
  giving.setData({ item: rose, chosen: [ME] });
  expect(giving.isReady).toBe(false);
  giving.chooseAll();
  const close = vi.fn(() => expect(sent).not.toHaveBeenCalled());
  giving.send(close);
  const order = { tipGiftId: 10002, itemId: 1, tipNumber: 1, target: [2, 3], realId: 5 };
  expect([sent.mock.calls[0]?.[0], close.mock.calls.length]).toEqual([expect.objectContaining(order), 1]);
});

it.each([
  ['chat', true],
  ['voice_room', false],
])('shows that a gift is on its way only where nothing else happens: %s', (ownerSys, isShown) => {
  sent.mockImplementationOnce(() => {});
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  const giving = open({ ...several, ownerSys });
  giving.setData({ item: rose });
  giving.send(() => {});
  expect(isWaiting()).toBe(isShown);
  sent.mock.calls[0]?.[1]();
  expect(isWaiting()).toBe(false);
});

it.each([
  [2, 'exchange', { exchangeData: expect.objectContaining({ id: 2 }) }],
  [10, 'recharge', { amountId: 2 }],
])('offers gold to a user who needs %i: %s', (count, name, props) => {
  const giving = open(several);
  giving.chooseAll();
  giving.setData({ item: rose, count });
  giving.send(() => {});
  expect(sent).not.toHaveBeenCalled();
  expect(opened).toHaveBeenCalledExactlyOnceWith(name, expect.objectContaining({ ...props, reason: 'short of gold' }));
});

it.each([
  ['the diamonds have been spent elsewhere', { code: 1209 }, 'recharge'],
  ['only the answer may have been lost', { code: ke.NO_ANSWER, mayPass: true }, undefined],
])('after a failed exchange, sells diamonds only to those who lack them: %s', (_why, error, next) => {
  vi.useFakeTimers();
  const giving = open(several);
  giving.chooseAll();
  giving.setData({ item: rose, count: 2 });
  giving.send(() => {});
  const [, { cb }] = opened.mock.calls[0] as [string, { cb: (error: ke.NetError) => void }];
  opened.mockClear();
  cb(error);
  vi.runAllTimers();
  vi.useRealTimers();
  expect(opened.mock.calls[0]?.[0]).toBe(next);
});

it.each([['chat'], ['tip_post']])(
  'leads to more money where only the server knew that there is too little: %s',
  (ownerSys) => {
    sent.mockImplementationOnce(() => {});
    const giving = open({ ...several, ownerSys, postData: { createAccountId: 8 } });
    giving.setData({ item: rose, count: 2 });
    const close = vi.fn();
    giving.send(close);
    const [, , refuse] = sent.mock.calls[0] as unknown as [object, unknown, (error: object) => void];
    refuse({ code: 1209 });
    expect(close).toHaveBeenCalledOnce();
    expect(opened).toHaveBeenCalledExactlyOnceWith('exchange', expect.objectContaining({ reason: 'short of gold' }));
  },
);

it('tips once, however often the button is pressed, and can be repeated after a refusal', () => {
  sent.mockImplementationOnce(() => {});
  const giving = open({ ownerSys: 'tip_post', receiptID: 9, postData: { createAccountId: 8 } });
  giving.setData({ item: rose });
  const close = vi.fn();
  for (const _press of [1, 2, 3]) giving.send(close);
  expect(sent).toHaveBeenCalledOnce();
  const [, , refuse] = sent.mock.calls[0] as unknown as [object, unknown, (error: object) => void];
  refuse({ code: 7 });
  expect([giving.isReady, close.mock.calls.length]).toEqual([true, 0]);
});

it.each([
  ['a gift', rose],
  ['a voucher, which has no charm of its own', item({ itemType: 6, count: 3, vostaness: 0, giftCall: 10 })],
])('adds the worth of %s to a post, not the total that some servers answer with', (_what, given) => {
  const onTipped = vi.fn();
  const giving = open({ ownerSys: 'tip_post', receiptID: 9, postData: { createAccountId: 8 }, onTipped });
  giving.setData({ item: given, count: 2 });
  giving.send(() => {});
  expect(onTipped).toHaveBeenCalledExactlyOnceWith(20);
});

it('explains refusals that have no message of their own', () => {
  fillTables({ c_msgCode: { 90006: { text: 'too fast' } } });
  const giving = open(several);
  giving.setData({ item: rose });
  giving.send(() => {});
  const [, , refuse] = sent.mock.calls[0] as unknown as [object, unknown, (error: object) => void];
  refuse({ code: 90006 });
  expect(told.mock.calls).toEqual([['too fast']]);
});

it('wears an avatar frame from the backpack instead of giving it, also if the clock of the phone is ahead', () => {
  ke.DATE.setServerTime(Date.now() - DAY_MS);
  const giving = open(several);
  giving.setData({ tab: 'backpack', item: item({ ...frame.data, itemType: 4, endTime: ke.DATE.now() + HOUR_MS }) });
  giving.send(() => {});
  ke.DATE.setServerTime(Date.now());
  expect([sent.mock.calls.length, worn.mock.calls[0]?.[0]]).toEqual([0, { bype: 2, itemId: 4, count: 1 }]);
});

it.each([
  ['all who sit in the party', several, 'voice_room', [4]],
  ['one guest of the party', { visitors: [{ accountId: 3 }], isAppointAcc: true }, 'voice_room', [3]],
  ['a friend in a chat, above the own party', { visitors: [{ accountId: 3 }] }, 'chat', [3]],
])('keeps the selection of %s when somebody takes a seat', (_who, place, ownerSys, left) => {
  const giving = open({ ...place, ownerSys });
  giving.seat([{ accountId: 4 }]);
  expect(giving.receivers.map(({ accountId }) => accountId)).toEqual(left);
});

it('no longer gives to somebody who has left the seats, also when they are back', () => {
  const giving = open({ ...several, ownerSys: 'voice_room', selectedAccountIdList: [2, 3] });
  for (const seats of [[{ accountId: 2 }], several.visitors]) giving.seat(seats);
  expect(giving.targets).toEqual([{ accountId: 2 }]);
});

it('moves no face under the finger when others leave or take a seat', () => {
  const giving = open({ ...several, ownerSys: 'voice_room', selectedAccountIdList: [3] });
  expect(giving.order).toEqual([3, 2]);
  // A host who has taken another seat is listed on both.
  giving.seat([{ accountId: 4 }, { accountId: 2 }, { accountId: 4 }]);
  expect(giving.order).toEqual([3, 2, 4]);
});
