import { beforeEach, expect, it, vi } from 'vitest';
import { LANG } from '../../data';
import { G, ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { AccountInfoCtrl } from '../../model';
import { currentSessionCtrl } from '../../model/social/currentSession';
import { TestLogin } from '../../model/testing';
import { modal } from '../../ui/panels/modal';
import { ballOf } from './ball/ball';
import { Closeness } from './ball/Closeness';
import { sendInvitation } from './invite/send';
import { milestoneText } from './space/milestones';
import { currentScene, levelText, statusText } from './space/progress';
import { loadProgress } from './space/state';
import { taskRows } from './space/tasks';

beforeEach(() => fillG({ LANG, accCtrl: { id: 7, data: { id: 7 } } }));

it.each([
  ['1_3', {}, "We became each other's Bro on this day."],
  ['2_5', {}, 'Our Bestie relationship reached Lv.5'],
  ['4_2', {}, 'Style upgraded to [Exquisite Sailboat].'],
  ['6_3_100', {}, 'Day 100 of being their Bro'],
  ['7_10003', { sponsorAccountId: '7', count: 2 }, 'I gave A(n)na a gift:  × 2.'],
  ['7_10003', { sponsorAccountId: 8, count: 1 }, 'A(n)na gave me a gift:  × 1.'],
  ['9_1', {}, ''],
])('describes the milestone %s', (eventId, more, text) =>
  expect(milestoneText({ eventId, ...more }, { intimacyType: 4, name: 'A(n)na' })).toBe(text),
);

it.each([
  [{ intimacy: 519, intimacyLvl: 0 }, /^1 more/],
  [{ intimacy: 520, intimacyLvl: 7 }, /^Lv\.7 You can bind/],
  [{ isConfirm: true, intimacyType: 3, intimacyLvl: 2, establishDayCount: 9 }, /^Lv\.2 Bro for 9D$/],
])('describes the closeness of two people: %o', (state, text) =>
  expect(levelText(state) + statusText(state)).toMatch(text),
);

it("shows the scene for the pair's level, never the placeholder at the end", () => {
  const at = (intimacyLvl: number, isConfirm = true) => currentScene({ intimacyLvl, isConfirm });
  expect([at(0), at(6), at(18), at(40), at(40, false)]).toEqual([0, 0, 2, 3, 0]);
});

it('distinguishes open, started and completed tasks', () => {
  const rows = taskRows([
    { id: 10006, sort: 3, rewards: 1, actNumber: 70 },
    { id: 10002, sort: 2, rewards: 2, maxNumber: 5, actNumber: 2 },
    { id: 10001, sort: 1, rewards: 5, maxNumber: 1, actNumber: 1 },
    { id: 999, sort: 0 },
  ]);
  expect(rows.map(({ state, gained, progress }) => [state, gained, progress])).toEqual([
    ['done', 5, 100],
    ['running', 4, 40],
    ['open', 70, 0],
  ]);
});

it.each([
  [{ curLvExp: 65, curLvNeedExp: 100 }, 'intimacy_65', '#9475D8'],
  [{ curLvExp: 66, curLvNeedExp: 100, intimacyType: 1 }, 'love_90', '#FFF'],
  [{ curLvExp: 9, curLvNeedExp: 0, intimacyType: 3 }, 'hexagon_99', '#FFF'],
])('fills the closeness ball: %o', (pair, picture, color) =>
  expect(ballOf(pair)).toMatchObject({ source: `dy/animation/intimacy/${picture}.pag`, color }),
);

it("buys a missing slot once, even if the invitation can't be paid afterwards", () => {
  fillG({ LANG });
  const login = new TestLogin();
  const offered: unknown[] = [];
  Object.assign(modal, { show: (_name: string, offer: object) => offered.push(offer) });
  Object.assign(G, { biCommunity: { event: () => {} } });
  login.receive({ accTot: { data: { id: 7, dmd: 150 } } });
  const offers = [60, 159].map((id) => ({ data: { id, type: 1, name: String(id) } }));
  Object.assign(G.rechargeMgr, { ownOffers: () => offers });
  login.answer = () => ({ accTot: { data: { id: 7, dmd: 51 } } });
  const letter = { type: '2', canInviteForFree: false, position: 3 } as const;
  const ends: boolean[] = [];
  let mySeatsFull = true;
  const onSeat = () => {
    mySeatsFull = false;
  };
  // The last friend has no free slot either.
  for (const otherSeatsFull of [false, false, true]) {
    const state = { mySeatsFull, otherSeatsFull, onSeat, other: G.accCtrl.accountInfoCtrl };
    sendInvitation({ ...letter, ...state }, (isSent) => ends.push(isSent));
  }
  expect(login.asked.map(([path]) => path)).toEqual(['/encourage/intimacyRelation/place/add']);
  expect([offered, ends]).toEqual([
    [{ amountId: 60 }, { amountId: 60 }, { amountId: 159 }],
    [false, false, false],
  ]);
});

it('says once that two people can become closer, until they touch the screen', async () => {
  const kept = new Map<string, string>();
  const storage = {
    getItem: async (key: string) => kept.get(key) ?? null,
    setItem: async (key: string, text: string) => void kept.set(key, text),
  };
  vi.useFakeTimers();
  const open = () => {
    const closeness = new Closeness({ data: { accountId: 8 } } as AccountInfoCtrl);
    return { closeness, leave: closeness.follow() };
  };
  const login = new TestLogin();
  Object.assign(G, {
    LocalStorage: storage,
    APIClient: { getShieldInfo: async () => ({ shieldStatus: 0 }) },
  });
  login.receive({ accTot: { data: { id: 7 } } });
  login.answer = () => ({ intimacyRelationList: { map: { 8: { accountId: 8, intimacy: 530 } }, mapIdList: [8] } });
  const { closeness, leave } = open();
  await vi.advanceTimersByTimeAsync(1000);
  currentSessionCtrl.setData({ withMessage: true });
  for (const event of ['ON_CHAT_STAT_UPDATE', 'UPDATE_INTIMACY_GUIDE_TYPE'] as const) {
    ke.send(event);
    await vi.advanceTimersByTimeAsync(5000);
    expect(closeness.data).toMatchObject({ withMessage: true, guideType: 'FIRST_NOTICE' });
  }
  leave();
  const again = open();
  await vi.advanceTimersByTimeAsync(1000);
  expect(again.closeness.data.guideType).toBe('CERTIFICATE');
  again.leave();
  vi.useRealTimers();
});

it('keeps the ball that a message has brought back after a block', () => {
  const login = new TestLogin();
  login.receive({ accTot: { data: { id: 7 } } });
  Object.assign(G, {
    APIClient: { updateImInfoBallShow: async () => 1 },
  });
  const other = new AccountInfoCtrl();
  other.setData({ accountId: 8, ballShow: 1 });
  const closeness = new Closeness(other);
  const leave = closeness.follow();
  expect(closeness.data.reShow).toBe(false);
  ke.send('CHAT_MSG_SEND');
  leave();
  expect(new Closeness(other).data.reShow).toBe(true);
});

it.each([
  [undefined, false],
  ['0', false],
  [1780272000000, true],
  ['2026-06-01 10:00:00', true],
])('knows two people with a relation since %s', async (establishTime, isConfirm) => {
  const app = { accCtrl: { data: { id: 7 } }, intimacyTaskMgr: { getMbs: () => [], getdayCount: () => 0 } };
  fillG(app as unknown as Parameters<typeof fillG>[0]);
  const atOnce = ((_ask: unknown, take: () => void) => take()) as unknown as typeof ke.waitToSee;
  expect(await loadProgress({ accountId: 8, establishTime } as never, atOnce)).toMatchObject({ isConfirm });
});
