/*
 * Checks when earnings from gifts may be withdrawn, and what happens to them when a payment fails
 * or the user joins or leaves an agency. Each test gets a new world whose clock reads the variable
 * now, so time passes only when a test adds to it. Gifts raise the balance, a card and a bound
 * account open the way to withdraw, and settle then decides about the payment.
 */
import { beforeEach, expect, it } from 'vitest';
import { CURRENCY } from '../src/data/config/currency';
import { ITEMS } from '../src/data/config/items';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../src/data/durations';
import { type Account, World } from './community/world';

const CAKE = 10007;
const TEN = 10;
const YUAN = 33;
const TOO_YOUNG = 4102;

let now: number;
let world: World;
let mia: Account;
/**
 * Records gifts directly, without a wallet that pays for them. Every ten cakes are worth 33 yuan,
 * so give(4) adds 132.
 */
const give = (count: number) => world.gifts.remember(world.guide, mia, CAKE, count * TEN, 1);
beforeEach(() => {
  // The last minute of a Monday.
  now = Date.parse('2024-05-20T23:59+08:00');
  world = new World(() => now);
  mia = world.createAccount({ nickname: 'Mia' });
});
function beReady(birthday: string): void {
  // The birthday forms digits 7 to 14 of the number, from which the age is worked out. The card
  // must be set before bind, which throws without a verified name.
  mia.card = { realName: '王小明', credentialsNumber: `110101${birthday}1234`, isRealName: '1' };
  world.payouts.bind(mia, '13800138000');
}

it('pays the whole balance on Mondays, once a day, to adults with a verified name and account', () => {
  const { payouts } = world;
  // 66 yuan are too little and 132 are enough. Refusals come in a fixed order, so each step below
  // removes one obstacle and meets the next.
  give(2);
  expect(payouts.refusalReason(mia)).toBe('amount');
  give(2);
  expect(payouts.refusalReason(mia)).toBe('name');
  expect(() => payouts.bind(mia, '13800138000')).toThrow();
  beReady('20060522');
  payouts.bind(mia, undefined);
  expect(payouts.refusalReason(mia)).toBe('account');
  payouts.bind(mia, '13800138000');
  // Born on 22 May 2006, Mia is still 17 on 20 May 2024. The withdrawal throws the code for this.
  expect(() => payouts.withdraw(mia)).toThrow(`${TOO_YOUNG}`);

  now += MINUTE_MS;
  expect(payouts.refusalReason(mia)).toBe('day');
  // Leads to 23:59 on Monday 27 May, when she has been 18 for five days.
  now += 7 * DAY_MS - MINUTE_MS;
  expect(payouts.withdraw(mia).money).toBe(4 * YUAN);
  expect(payouts.left(mia)).toBe(0);
  give(5);
  expect(payouts.refusalReason(mia)).toBe('week');
  // The beginning of the next Monday, which is less than a week later.
  now += 6 * DAY_MS + MINUTE_MS;
  // The mute ends exactly when the clock has moved on by one hour, and the withdrawal at that very
  // moment succeeds: the end no longer belongs to the penalty.
  mia.mute = { banType: 2, banTime: now, banEndTimeStamp: now + HOUR_MS };
  expect(payouts.refusalReason(mia)).toBe('penalty');
  now += HOUR_MS;
  expect(payouts.withdraw(mia).money).toBe(5 * YUAN);
});

it('pays no more than 100,000 yuan a month, and the rest in the next one', () => {
  const { payouts } = world;
  beReady('19900307');
  // Makes 132,000 yuan. On 27 May the month's limit is used up, so the rest counts as no amount to
  // withdraw; on 3 June the remaining 32,000 are paid.
  give(4000);
  expect(payouts.withdraw(mia).money).toBe(100_000);
  now += 7 * DAY_MS;
  expect(payouts.refusalReason(mia)).toBe('amount');
  now += 7 * DAY_MS;
  expect(payouts.withdraw(mia).money).toBe(4000 * YUAN - 100_000);
});

it('returns the money of a failed payment, with a notice', () => {
  const { payouts, notes } = world;
  beReady('19900307');
  payouts.bind(mia, 'mia@nowhere.example');
  give(4);
  const withdrawal = payouts.withdraw(mia);
  // No outcome is passed in, so the failure has to follow from what was set up before, which is
  // why another account is bound first.
  payouts.settle(mia, withdrawal);
  expect(payouts.leftYuan(mia)).toBe(4 * YUAN);
  expect(notes.newest(mia, 'sysQgHelper')).toMatchObject({
    showStatus: 2,
    expandData: { withdrawStatus: 2 },
    unreadNum: 2,
  });
});

// Joining clears the balance either way. 132 yuan become a second payment in spite of the weekly
// limit, while 33 yuan are below the least amount and are lost.
it.each([
  ['pays out enough', 4, 1],
  ['keeps too little', 1, 0],
])('%s when the user joins an agency, also in the week of a withdrawal', (_name, cakes, paid) => {
  const { payouts, agencies } = world;
  beReady('19900307');
  give(4);
  payouts.withdraw(mia);
  give(cakes);
  agencies.goOn(mia.id);
  payouts.join(mia, 1);
  expect([payouts.of(mia).length, payouts.left(mia)]).toEqual([1 + paid, 0]);
});

it('keeps a payment that the bank returns after the user has joined an agency', () => {
  const { payouts, agencies } = world;
  beReady('19900307');
  payouts.bind(mia, 'mia@nowhere.example');
  give(4);
  const withdrawal = payouts.withdraw(mia);
  agencies.goOn(mia.id);
  payouts.join(mia, 1);
  payouts.settle(mia, withdrawal);
  now += DAY_MS;
  // A gift during the membership is not the user's own to withdraw: after leaving, the balance is
  // the returned 132 yuan without these ten cakes.
  world.gifts.remember(world.guide, mia, CAKE, TEN, 0);
  payouts.leave(mia);
  expect(payouts.leftYuan(mia)).toBe(4 * YUAN);
});

it('lets a user join one agency, by its invitation of the last day', () => {
  const { payouts, agencies } = world;
  agencies.goOn(mia.id);
  // The first goOn brings an invitation from agency 1 only, and the second one from agency 2. Each
  // is good for a day, so one millisecond more is too late.
  expect(() => payouts.join(mia, 2)).toThrow();
  now += DAY_MS + 1;
  expect(() => payouts.join(mia, 1)).toThrow();
  agencies.goOn(mia.id);
  payouts.join(mia, 2);
  expect(() => payouts.join(mia, 2)).toThrow();
  expect(mia.orgId).toBe(2);
});

it('lets an agency pay its performer in diamonds, for gifts during the membership only', () => {
  const { payouts, agencies } = world;
  const dmd = () => payouts.of(mia).map((payment) => payment.dmd);
  give(4);
  agencies.goOn(mia.id);
  payouts.join(mia, 1);
  payouts.payPerformer(mia);
  // Gifts from before the membership are not the agency's to pay. Without card and account,
  // joining has made no payment either, or the list would have an entry.
  expect(dmd()).toEqual([]);
  const giver = world.createAccount({ nickname: 'Leo' });
  giver.wallet.dmd = 10_000;
  now += DAY_MS;
  world.gifts.give(giver, [mia], CAKE, 2);
  const price = 10_000 - giver.wallet.dmd;
  expect(payouts.owed(mia)).toBe(price);
  const before = mia.wallet.dmd;
  // Leaving pays what is still owed, so the wallet grows by the price of both cakes.
  payouts.leave(mia);
  expect([dmd(), payouts.owed(mia), payouts.left(mia)]).toEqual([[price], 0, 0]);
  expect(mia.wallet.dmd).toBe(before + price);
});

it('pays for gifts that their giver has covered with bought diamonds, never for free ones', () => {
  const { payouts } = world;
  const price = ITEMS.rows[CAKE]?.consume?.find(([money]) => money === CURRENCY.diamond)?.[1] ?? 0;
  const giver = world.createAccount({ nickname: 'Leo' });
  // Only gifts of real users are looked at.
  world.logins.start(giver, 'community');
  Object.assign(giver, { bought: 3 * price });
  giver.wallet.dmd = 100 * price;
  const charmOf = (count: number) => {
    const before = payouts.left(mia);
    world.gifts.give(giver, [mia], CAKE, count);
    return payouts.left(mia) - before;
  };
  // One cake uses a third of the bought diamonds, the next five find cover for two, and the last
  // five for none. The check for more than zero matters, as zeros would satisfy the other
  // comparisons too.
  const one = charmOf(1);
  expect([one > 0, charmOf(5), charmOf(5)]).toEqual([true, 2 * one, 0]);
});

it('pays for a surprise box whatever was in it, and never for gifts that cost coins', () => {
  const giver = world.createAccount({ nickname: 'Leo', wallet: { gold: 1000, bean: 0, dmd: 10_000 } });
  const charmOf = (itemId: number, count = 1) => {
    const before = world.payouts.left(mia);
    world.gifts.give(giver, [mia], itemId, count);
    return world.payouts.left(mia) - before;
  };
  const [DREAM_BOX, ROSE] = [1016, 10001];
  // Twelve boxes are opened to meet different contents; the set shrinks to one value only if each
  // box earned the same.
  expect([...new Set(Array.from({ length: 12 }, () => charmOf(DREAM_BOX)))]).toEqual([3000]);
  expect([charmOf(DREAM_BOX, 2), charmOf(ROSE)]).toEqual([6000, 0]);
  world.gifts.remember(giver, mia, ROSE, 1, 0);
  // One entry is kept for each giving, not for each item: twelve single boxes and one pair make
  // 13.
  expect(world.payouts.paidGifts(mia).map(({ itemId }) => itemId)).toEqual(Array(13).fill(DREAM_BOX));
});
