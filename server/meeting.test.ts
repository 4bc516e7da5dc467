import { beforeEach, expect, it } from 'vitest';
import { PARTY_GAMES } from '../src/data/config/parties';
import { MINUTE_MS } from '../src/data/durations';
import { FRIEND_PAGES } from '../src/data/requests/friends';
import { MATCHES, PEOPLE_TO_MEET } from '../src/data/requests/matches';
import { VISITS } from '../src/data/requests/parties';
import { STARRY_SKY } from '../src/data/requests/stars';
import { EXPOSURES, WALL } from '../src/data/requests/wall';
import { ownProfile } from './community/accountRecords';
import { CARD } from './community/cards';
import { ANONYMOUS } from './community/messages';
import { REVEAL_STEP } from './community/talks';
import { type Account, World } from './community/world';
import { perform } from './simulation';
import { openCommunity } from './testing';

const [MEN, WOMEN] = [1, 2];
const HOUR_ON_TOP = 1;
const FIVE_IN_A_ROW = { name: 'Who plays?', gameType: PARTY_GAMES.fiveInARow.type };
const FIRST_PRICE = 10;

let now: number;
let world: World;
let mia: Account;
beforeEach(() => {
  now = Date.parse('2024-05-16');
  world = new World(() => now);
  mia = world.createAccount({ nickname: 'Mia', sex: WOMEN });
});
const later = (ms: number) => {
  now += ms;
};

it('shows a card after its review, or as soon as its owner pays for it', () => {
  const isSeen = () => world.cards.lit().some(({ accountId }) => accountId === mia.id);
  world.cards.put(mia, 'Sunday hikes, anyone?', '');
  expect(world.cards.live().some(({ accountId }) => accountId === mia.id)).toBe(false);
  world.cards.light(mia, HOUR_ON_TOP, 0);
  expect([isSeen(), mia.wallet.dmd]).toEqual([true, 60 - FIRST_PRICE]);
  later(59 * MINUTE_MS);
  expect(isSeen()).toBe(true);
  later(MINUTE_MS);
  expect(isSeen()).toBe(false);
});

it('gives the whole time to whoever upgrades, for the price that they have read', () => {
  const [THREE_HOURS, FULL, FIRST] = [2, 150, 99];
  mia.wallet.dmd = 1000;
  world.cards.put(mia, 'Sunday hikes, anyone?', '');
  later(MINUTE_MS);
  world.cards.light(mia, HOUR_ON_TOP, 0);
  later(50 * MINUTE_MS);
  const { dmd } = mia.wallet;
  expect(() => world.cards.light(mia, THREE_HOURS, 0, FIRST)).toThrow();
  world.cards.light(mia, THREE_HOURS, 0, FULL);
  expect([mia.wallet.dmd, world.cards.of(mia.id)?.light?.endTime]).toEqual([dmd - FULL, now + 180 * MINUTE_MS]);
});

it('forecasts the place that a second highlight then gets', () => {
  const [HALF_A_DAY, PRICE] = [3, 500];
  mia.wallet.dmd = 1000;
  world.cards.put(mia, 'Sunday hikes, anyone?', '');
  later(MINUTE_MS);
  world.cards.light(mia, HALF_A_DAY, 100);
  later(13 * 60 * MINUTE_MS);
  const forecast = world.cards.placeFor(mia, PRICE);
  world.cards.light(mia, HALF_A_DAY, 0);
  expect(forecast).toBe(1 + world.cards.lit().findIndex(({ accountId }) => accountId === mia.id));
});

it('ends the paid time together with its card', () => {
  world.cards.put(mia, 'Sunday hikes, anyone?', '');
  later(MINUTE_MS);
  world.cards.light(mia, HOUR_ON_TOP, 0);
  world.cards.change(mia, CARD.deleted);
  world.cards.put(mia, 'Rather a day at the sea', '');
  later(MINUTE_MS);
  expect(world.cards.of(mia.id)).toMatchObject({ status: CARD.live, light: undefined });
});

it('rejects rude cards, takes no money for them, and lets nobody restore them', () => {
  world.cards.put(mia, 'fuck all of you', '');
  expect(() => world.cards.light(mia, HOUR_ON_TOP, 0)).toThrow();
  expect([world.cards.of(mia.id)?.status, mia.wallet.dmd]).toEqual([CARD.refused, 60]);
  expect(world.cards.buyers.has(mia.id)).toBe(false);
  for (const status of [CARD.live, CARD.lit]) expect(() => world.cards.change(mia, status)).toThrow();
  expect(() => world.cards.light(mia, HOUR_ON_TOP, 0)).toThrow();
});

it('finds only people whom the user prefers, up to the daily number of searches', () => {
  mia.preferences = { likeType: MEN, starrySkyLikeType: MEN };
  const sexes = Array.from({ length: 20 }, () => world.matches.find(mia, undefined, false).partner?.sex);
  expect(new Set(sexes)).toEqual(new Set([MEN]));
  expect(world.matches.find(mia, undefined, false).partner).toBeUndefined();
  expect(world.accounts.get(world.stars.pick(mia).from)?.sex).toBe(MEN);
});

it('counts a match among few people only when the app accepts it', () => {
  const few = [...world.accounts.values()].filter(({ sex, id }) => sex === MEN && id !== mia.id).slice(5);
  for (const { id } of few) world.talks.shield(mia.id, id, false, true);
  const before = world.matches.left(mia);
  const used = [false, false, true].map((isAgain) => {
    expect(world.matches.find(mia, MEN, isAgain).partner).toBeDefined();
    return before - world.matches.left(mia);
  });
  expect(used).toEqual([0, 0, 1]);
});

it('never matches friends, nor anybody who is banned or has deleted their account', () => {
  const zoe = world.createAccount({ nickname: 'Zoe', sex: WOMEN });
  const [stranger, ...friends] = [...world.accounts.values()].filter(({ id, sex }) => sex && id !== zoe.id);
  for (const { id } of friends) {
    world.follows.set(zoe.id, id, true);
    world.follows.set(id, zoe.id, true);
  }
  world.createAccount({ nickname: 'Ivo', sex: MEN }).leavesAt = Number.MAX_SAFE_INTEGER;
  const keeper = world.createAccount({ nickname: 'Kim', isUserAdmin: true });
  world.bans.shutOut(keeper, world.createAccount({ nickname: 'Max', sex: MEN }).id);
  expect(world.matches.strangersTo(zoe)).toEqual([stranger]);
});

it('matches minors only with minors', () => {
  const birthday = `${new Date().getFullYear() - 15}-01-01`;
  const [ida, tim] = ['Ida', 'Tim'].map((nickname) => world.createAccount({ nickname, sex: MEN, birthday }));
  if (!ida || !tim) throw new Error('nobody came');
  const adult = world.createAccount({ nickname: 'Tom', sex: MEN });
  expect(world.matches.strangersTo(ida)).toEqual([tim]);
  expect(world.matches.strangersTo(adult)).not.toContain(tim);

  expect(() => world.stars.pick(ida)).toThrow();
  world.stars.emit(tim, 'Who else is awake?');
  expect(world.stars.pick(ida).from).toBe(tim.id);
});

it('never matches people of whom one has blocked the other', () => {
  const zoe = world.createAccount({ nickname: 'Zoe', sex: WOMEN });
  const others = [...world.accounts.values()].filter(({ id }) => id !== zoe.id);
  // Alternates between both sides, and between normal and anonymous chats.
  for (const [at, { id }] of others.entries()) {
    const [by, whom] = at % 2 ? [id, zoe.id] : [zoe.id, id];
    world.talks.shield(by, whom, at % 3 === 0, true);
  }
  expect(world.matches.find(zoe, undefined, false).partner).toBeUndefined();
  expect(() => world.stars.pick(zoe)).toThrow();
});

type Road = [request: { path: string }, prepare?: (other: Account, one: Account) => void];
const { world: live, post } = openCommunity();
const host = (owner: Account) => live.parties.open(owner, FIVE_IN_A_ROW);
const pinCard = (owner: Account) =>
  void Object.assign(live.cards.put(owner, 'Sunday hikes, anyone?', ''), { status: CARD.live });
/** Everything by which the server leads one user to another, and what the other has to do for it. */
const ROADS: Record<string, Road> = {
  'a chat match': [MATCHES.findMatch],
  'people to chat with': [PEOPLE_TO_MEET.forChat, host],
  'people in parties': [PEOPLE_TO_MEET.friends, host],
  '"Join in"': [PEOPLE_TO_MEET.players],
  'suggested friends': [FRIEND_PAGES.getRecommendFriend],
  'a secret': [STARRY_SKY.hasStarlight, (other) => live.stars.emit(other, 'Who else is awake?')],
  'the wall': [WALL.getExpandWallList, pinCard],
  'its highlighted cards': [
    EXPOSURES.receiveList,
    (other) => {
      pinCard(other);
      live.cards.light(other, HOUR_ON_TOP, 0);
    },
  ],
  "a game with a party's host": [VISITS.match, host],
  "a game with a party's guest": [
    VISITS.match,
    (other, one) => {
      const { birthday } = ownProfile(one);
      live.parties.enter(host(live.createAccount({ nickname: 'Host', birthday })).id, other);
    },
  ],
};

it.each(Object.entries(ROADS))(
  'leads nobody by %s to whom they are kept apart from',
  async (_name, [{ path }, prepare]) => {
    const person = (age: number) => {
      const birthday = `${new Date().getFullYear() - age}-01-01`;
      return live.createAccount({ nickname: 'Somebody', sex: WOMEN, birthday });
    };
    const isLed = async (ages: [number, number], isBlocked?: 'by the one' | 'by the other') => {
      const [one, other] = [person(ages[0]), person(ages[1])];
      // So that the road can only lead to the other.
      for (const { id } of live.accounts.values()) if (id !== other.id) live.talks.shield(one.id, id, false, true);
      if (isBlocked === 'by the one') live.talks.shield(one.id, other.id, false, true);
      if (isBlocked === 'by the other') live.talks.shield(other.id, one.id, false, true);
      prepare?.(other, one);
      const reply = await post(`/community${path}`, FIVE_IN_A_ROW, { token: live.logins.start(one, 'community') });
      return new RegExp(`\\b${other.id}\\b|"hasStar":1`).test(JSON.stringify(reply));
    };
    expect([await isLed([30, 30]), await isLed([15, 15])]).toEqual([true, true]);
    expect([await isLed([15, 30]), await isLed([30, 15])]).toEqual([false, false]);
    expect([await isLed([30, 30], 'by the one'), await isLed([30, 30], 'by the other')]).toEqual([false, false]);
  },
);

it('keeps a star for the user who has caught it, and charges for it', () => {
  mia.wallet.dmd = 0;
  const held = [1, 2, 3].map(() => world.stars.pick(mia));
  expect(() => world.stars.pick(mia)).toThrow();
  const free = () => world.stars.all.filter(({ heldBy }) => !heldBy).length;
  const before = free();
  world.stars.throwBack(world.guide, held[0]?.id ?? 0);
  expect(free()).toBe(before);
  world.stars.throwBack(mia, held[0]?.id ?? 0);
  expect(free()).toBe(before + 1);
});

it('shows two stars of one author behind different masks, and keeps that of the answered one', () => {
  const { masks } = world;
  const [first, second] = [masks.ofStar(mia, world.guide), masks.ofStar(mia, world.guide)];
  expect(first.id).not.toBe(second.id);
  masks.keep(mia, world.guide, first.id);
  expect(masks.of(mia, world.guide)).toEqual(first);
  expect(masks.find(mia, second.uid)).toBe(world.guide);
});

it('offers a user no star again that they have thrown back, while there are others', () => {
  mia.wallet.dmd = 1000;
  const read = Array.from({ length: 10 }, () => {
    const { id } = world.stars.pick(mia);
    world.stars.throwBack(mia, id);
    return id;
  });
  expect(new Set(read).size).toBe(read.length);
});

it("answers a user's star once, in an anonymous chat, if nobody else catches it", () => {
  world.logins.start(mia, 'community');
  world.stars.emit(mia, 'Who else is awake?');
  perform(world, 'answerStars');
  expect(world.messages.of(mia.uid)).toEqual([]);
  later(MINUTE_MS);
  for (const _ of [1, 2]) perform(world, 'answerStars');
  const [chat, ...others] = world.messages.of(mia.uid);
  expect([chat?.id.startsWith(`${ANONYMOUS}:`), others]).toEqual([true, []]);
});

it('gives two people a single anonymous conversation, however many stars they catch', () => {
  const [star] = world.stars.all;
  const author = world.accounts.get(star?.from ?? 0) ?? world.guide;
  for (const other of world.stars.all) if (other !== star) other.heldBy = author.id;
  expect(world.stars.hasFor(mia)).toBe(true);
  world.talks.write(mia, author, 'TEXT', 'I wonder too', ANONYMOUS);
  expect(world.stars.hasFor(mia)).toBe(false);
});

it('remembers for both users that their conversation began with a greeting on the wall', () => {
  const ivy = world.createAccount({ nickname: 'Ivy', sex: WOMEN });
  world.talks.note(`1:${mia.uid},${ivy.uid}:hi`, { chatSource: 1 });
  world.talks.note(`1:${ivy.uid},${mia.uid}:answer`);
  expect([mia, ivy].map((user) => world.talks.of(user)[0]?.chatSource)).toEqual([1, 2]);
});

it('answers users when they have finished writing, but never in the name of a real user', () => {
  const [leo, ivy] = [world.accounts.get(10002) ?? mia, world.accounts.get(10010) ?? mia];
  const away = world.createAccount({ nickname: 'Zoe', sex: WOMEN });
  for (const user of [mia, away]) world.logins.start(user, 'community');
  world.logins.endAll(away);
  const answers = () => {
    perform(world, 'answerInChats');
    return world.messages.of(mia.uid).map(({ lastMsg }) => lastMsg?.from);
  };
  world.talks.write(mia, leo, 'TEXT', 'Hello?');
  world.talks.write(mia, ivy, 'TEXT', 'Hello?', ANONYMOUS);
  world.talks.write(mia, away, 'TEXT', 'Hello?');
  expect(answers()).toEqual([mia.uid, mia.uid, mia.uid]);
  later(MINUTE_MS);
  expect(answers()).toEqual([leo.uid, ivy.uid, mia.uid]);
  world.talks.openUp(mia, ivy, REVEAL_STEP.ask);
  answers();
  expect(world.talks.isRevealed(mia.id, ivy.id)).toBe(true);
  world.talks.write(mia, leo, 'TEXT', 'Leave me alone');
  world.talks.shield(mia.id, leo.id, false, true);
  later(MINUTE_MS);
  expect(answers()).toEqual([mia.uid, ivy.uid, mia.uid, ivy.uid]);
});
