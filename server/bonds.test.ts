import { expect, it } from 'vitest';
import { DAY_MS } from '../src/data/durations';
import { CFG_ID } from '../src/data/messages';
import { TOGETHER } from './community/bonds';
import { World } from './community/world';
import { perform } from './simulation';

const { INTIMACY_HAVE_CP, INTIMACY_HAVE_TA_CP, INTIMACY_CHUMMY_NO_UNLOCK: NO_SLOT } = CFG_ID.c_msgCode;

function stage() {
  const clock = { now: DAY_MS * 100 };
  const world = new World(() => clock.now);
  const [one, other, third] = ['Ann', 'Ben', 'Cleo'].map((nickname) => world.createAccount({ nickname, sex: 1 }));
  if (!one || !other || !third) throw new Error('Nobody is there');
  one.wallet.dmd = 300;
  const ask = (type: number, by = one, whom = other, card = true) => {
    world.invitations.send(by, whom, type, { card });
    return world.invitations.between(by.id, whom.id)?.id ?? '';
  };
  return { clock, world, one, other, third, ask };
}

it('charges for an invitation, and refunds it unless it is accepted', () => {
  const { clock, world, one, other, ask } = stage();
  world.invitations.answer(other, ask(2), false);
  expect(one.wallet.dmd).toBe(300);
  const late = ask(2);
  expect(one.wallet.dmd).toBe(240);
  clock.now += 7 * DAY_MS;
  expect(() => world.invitations.answer(other, late, true)).toThrow();
  expect(world.invitations.stateOf(late)).toBe('expired');
  expect(one.wallet.dmd).toBe(300);
  world.bonds.remember(one, other, 520);
  world.invitations.answer(other, ask(2), true);
  expect(one.wallet.dmd).toBe(300);
  expect(world.bonds.countsOf(other.id).intimacyRelationCount).toBe(1);
});

it('keeps the slot that was bought for the other user for its buyer, and refunds it', () => {
  const { clock, world, one, other, third, ask } = stage();
  const full = () => world.bonds.isFull(other.id);
  third.wallet.dmd = 100;
  const earlier = ask(3, third);
  while (!full()) world.bonds.relate(other, world.createAccount({}), 2);
  const seats = world.bonds.seatsOf(other.id);
  for (const end of ['refused', 'expired', 'agreed']) {
    world.invitations.send(one, other, 3, { card: true, seat: true });
    expect(one.wallet.dmd).toBe(300 - 60 - 99);
    if (end === 'refused') expect(() => world.invitations.answer(other, earlier, true)).toThrow(String(NO_SLOT));
    const letter = world.invitations.between(one.id, other.id)?.id ?? '';
    if (end === 'expired') clock.now += 7 * DAY_MS;
    else world.invitations.answer(other, letter, end === 'agreed');
    expect(world.invitations.stateOf(letter)).toBe(end);
    expect([one.wallet.dmd, world.bonds.seatsOf(other.id)]).toEqual(end === 'agreed' ? [141, seats + 1] : [300, seats]);
  }
  third.wallet.dmd = 100;
  expect(() => world.invitations.send(third, other, 3, { card: true, seat: true })).toThrow();
  expect(third.wallet.dmd).toBe(100);
});

it('charges nothing for an invitation that was free when it was sent', () => {
  const { clock, world, one, other, ask } = stage();
  world.bonds.remember(one, other, 520);
  clock.now += 14 * DAY_MS;
  expect(() => ask(2, one, other, false)).toThrow();
  expect([one.wallet.dmd, world.invitations.between(one.id, other.id)]).toEqual([300, undefined]);
  ask(2);
  expect(one.wallet.dmd).toBe(240);
});

it('lets only the invited user answer, once, and allows only one couple per user', () => {
  const { world, one, other, third, ask } = stage();
  const letter = ask(1);
  expect(() => world.invitations.answer(one, letter, true)).toThrow();
  expect(() => ask(1, one, third)).toThrow();
  world.talks.shield(one.id, other.id, false, true);
  expect(() => world.invitations.answer(other, letter, true)).toThrow();
  world.talks.shield(one.id, other.id, false, false);
  world.invitations.answer(other, letter, true);
  expect(() => world.invitations.answer(other, letter, false)).toThrow();
  third.wallet.dmd = 100;
  // The refusal must not say that it is the single user who has a partner.
  expect(() => ask(1, third, other)).toThrow(String(INTIMACY_HAVE_TA_CP));
  expect(() => ask(1, other, third)).toThrow(String(INTIMACY_HAVE_CP));
  expect(third.wallet.dmd).toBe(100);
});

it('nobody keeps a slot or diamonds for somebody who is banned from the community', () => {
  const { world, one, other, third, ask } = stage();
  const keeper = world.createAccount({ nickname: 'Kim', isUserAdmin: true });
  world.bonds.relate(one, third, 2);
  ask(1);
  for (const { id } of [other, third]) world.bans.shutOut(keeper, id);
  expect([world.bonds.relationsOf(one.id), world.invitations.waiting(), one.wallet.dmd]).toEqual([[], [], 300]);
});

it('ends relations with the account of the other user, but not while it can be restored', () => {
  const { clock, world, one, other, third, ask } = stage();
  third.wallet.dmd = 100;
  world.bonds.remember(one, other, 900, 1, 3);
  one.leavesAt = clock.now + DAY_MS;
  expect(() => ask(1, third, other)).toThrow();
  clock.now += DAY_MS;
  world.invitations.answer(other, ask(1, third, other), true);
  expect(world.bonds.countsOf(other.id).intimacyRelationCount).toBe(1);
});

it('counts answered messages, up to a daily limit, and gifts paid in diamonds', () => {
  const { clock, world, one, other } = stage();
  const points = () => world.bonds.of(one.id, other.id).points;
  for (const _message of [1, 2, 3]) world.bonds.wrote(one.id, other.id);
  expect(points()).toBe(0);
  world.bonds.wrote(other.id, one.id);
  expect(points()).toBe(6);
  world.bonds.did(one.id, other.id, TOGETHER.talk, 50);
  expect(points()).toBe(25);
  clock.now += DAY_MS;
  world.bonds.did(one.id, other.id, TOGETHER.talk);
  expect(points()).toBe(26);
  world.bonds.gave(one.id, other.id, { diamonds: 20, itemId: 10001, count: 2 });
  expect(points()).toBe(56);
});

it('lets simulated users answer invitations and send their own', () => {
  const { world, one, other, third, ask } = stage();
  for (const user of [one, third]) world.logins.start(user, 'account');
  ask(2);
  perform(world, 'sayYes');
  expect(world.bonds.of(one.id, other.id).type).toBe(2);
  world.bonds.remember(other, third, 520);
  perform(world, 'invite');
  perform(world, 'sayYes');
  expect(world.invitations.between(other.id, third.id)).toMatchObject({ from: other, state: 'waiting' });
});

it('records milestones, and deducts points each Monday after a week without activity', () => {
  const { clock, world, one, other } = stage();
  world.bonds.remember(one, other, 600, 3);
  const bond = world.bonds.of(one.id, other.id);
  for (let count = 0; count < 100; count++) world.bonds.heard(one.id, other.id);
  clock.now += 6 * DAY_MS;
  expect(world.bonds.historyOf(bond).map(({ eventId }) => eventId)).toEqual(['1_3', '2_7', '3_100', '6_3_7']);
  clock.now += DAY_MS;
  expect(world.bonds.of(one.id, other.id).points).toBe(600);
  clock.now += 14 * DAY_MS;
  for (const _look of [1, 2]) expect(world.bonds.of(one.id, other.id).points).toBe(500);
  world.bonds.did(one.id, other.id, TOGETHER.talk);
  clock.now += 7 * DAY_MS;
  expect(world.bonds.of(one.id, other.id).points).toBe(501);
});

it('keeps only the points of a free invitation when a relation ends', () => {
  const { world, one, other } = stage();
  world.bonds.remember(one, other, 900, 3, 10);
  world.bonds.part(other, one);
  expect(world.bonds.of(one.id, other.id)).toMatchObject({ type: 0, points: 520, milestones: [] });
});
