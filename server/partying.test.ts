import { beforeEach, expect, it, vi } from 'vitest';
import { PARTY_RANKING, STAR_RANKING, TALENT_RANKING } from '../src/data/config/rankings';
import { conversationOf, type Party } from './community/parties';
import { partyRecord } from './community/partyRecords';
import { Rankings } from './community/rankings';
import { type Account, World } from './community/world';
import { perform } from './simulation';
import { earlierLines } from './simulation/chatting';

const NOON = Date.parse('2024-05-16T12:00:00Z');
const LUCKY_BOX = 1014;
const UNICORN = 10061;

let now: number;
let world: World;
let room: Party;
let user: Account;
let told: string[];
beforeEach(() => {
  now = NOON;
  world = new World(() => now);
  user = world.createAccount({ nickname: 'Anna' });
  room = [...world.parties.rooms.values()][0]!;
  world.logins.start(user, 'community');
  world.parties.enter(room.id, user);
  told = [];
  world.parties.onTell((_room, kind) => told.push(kind));
});

it('lets simulated users keep a party alive for a guest who comes alone', () => {
  const people = () => room.seats.filter((id) => id > 0).length + room.audiences.size;
  const before = people();
  const crowds = new Set<number>();
  for (let visit = 0; visit < 40; visit++) {
    perform(world, 'moveInParties');
    crowds.add(people());
  }
  expect([room.seats[0], room.seats.includes(0), Math.max(...crowds) <= 8, crowds.size > 1]).toEqual([
    room.ownerId,
    true,
    true,
    true,
  ]);
  expect(before).toBeGreaterThan(1);
  world.parties.sit(room, user.id, room.seats.indexOf(0));
  for (const habit of ['chatInParties', 'giveInParties'] as const) perform(world, habit);
  expect(told).toEqual(expect.arrayContaining(['VOICECHAT_GROUP_MESSAGE']));
  expect(world.parties.heartsIn(room).get(user.id)).toBeGreaterThan(0);

  world.parties.leave(user.id, room);
  told = [];
  for (const habit of ['chatInParties', 'moveInParties', 'giveInParties'] as const) perform(world, habit);
  expect(told).toEqual([]);
});

it('tells followers of the latest party that is open to them', () => {
  const [fan, former] = [world.createAccount({ nickname: 'Ben' }), world.createAccount({ nickname: 'Cleo' })];
  for (const one of [fan, former]) world.follow(one, user, true);
  world.talks.shield(user.id, former.id, false, true);
  const unwelcome = world.createAccount({ nickname: 'Dan' });
  world.follow(unwelcome, user, true);
  const open = (name: string, isForFriend?: boolean) => {
    const party = world.parties.open(user, { name, blacklist: new Set([unwelcome.id]) }, isForFriend);
    world.parties.leave(user.id);
    return party.id;
  };
  open('Before');
  const roomId = open('At home');
  open('Only for Emma', true);
  const heard = (one: Account) => world.notes.of(one, 'sysQgActive').map((note) => world.notes.record(note, one));
  expect(heard(fan)).toMatchObject([{ title: 'Anna has started a party', intro: 'At home', roomId }]);
  expect(world.notes.newest(fan, 'sysQgActive')?.unreadNum).toBe(1);
  expect([former, unwelcome].map(heard)).toEqual([[], []]);
});

it('sends visitors to a game party that a user opens, who watch and leave the seats to players', () => {
  const gameType = [...world.parties.rooms.values()].find((party) => world.parties.gameOf(party))?.gameType;
  world.parties.leave(user.id);
  const own = world.parties.open(user, { name: 'Who draws with me?', gameType });
  for (let visit = 0; visit < 5; visit++) perform(world, 'moveInParties');
  expect([own.audiences.size > 0, own.seats.filter((id) => id > 0)]).toEqual([true, [user.id]]);
});

it('shows newcomers what was said before in their language, greets them once, and fetches an absent host', () => {
  const said = (lines: object[]) => lines.map((line) => (line as { message: { text: string } }).message.text);
  const readBy = (reader: Account) => said(earlierLines(world, room, reader).map(({ line }) => line));
  const earlier = readBy(user);
  expect(earlier).toHaveLength(12);
  expect(readBy({ ...user, lang: 'zh' }).every((text) => /\p{Script=Han}/u.test(text))).toBe(true);

  const lines: object[] = [];
  world.parties.onTell((_room, kind, content) => kind === 'VOICECHAT_GROUP_MESSAGE' && lines.push(content));
  world.messages.enter(user.uid, conversationOf(room));
  for (let second = 0; second < 10; second++, now += 1000) perform(world, 'chatInParties');
  expect(said(lines).filter((text) => text.includes('Anna'))).toHaveLength(1);
  expect(said(lines).some((text) => earlier.includes(text))).toBe(false);

  const lonely = [...world.parties.rooms.values()].find(({ seats }) => !seats[0])!;
  world.parties.enter(lonely.id, user);
  perform(world, 'hostParties');
  expect(lonely.seats[0]).toBe(lonely.ownerId);
});

it.each(['en', 'zh', 'spa'])('says nothing twice to guests who stay for three minutes, in "%s"', (lang) => {
  user.lang = lang;
  const textOf = (line: object) => (line as { message: { text: string } }).message.text;
  let read: string[] = [];
  let longest = 0;
  world.parties.onTell((_room, kind, line) => kind === 'VOICECHAT_GROUP_MESSAGE' && read.push(textOf(line)));
  for (const party of world.parties.rooms.values()) {
    world.parties.leave(user.id);
    world.parties.enter(party.id, user);
    read = earlierLines(world, party, user).map(({ line }) => textOf(line));
    for (const end = now + 180_000; now < end; now += 1000) perform(world, 'chatInParties');
    expect([party.look, read.filter((text, at) => read.indexOf(text) < at)]).toEqual([party.look, []]);
    longest = Math.max(longest, read.length);
  }
  expect(longest).toBeGreaterThan(12);
});

it('lets a host without company say nothing that belongs to a dialogue', () => {
  const party = [...world.parties.rooms.values()].find(({ look }) => look === 'firstGames')!;
  for (const id of [...party.audiences, ...party.seats.slice(1)]) if (id > 0) world.parties.leave(id, party);
  world.parties.enter(party.id, user);
  const read: string[] = [];
  world.parties.onTell((_room, kind, line) => {
    if (kind === 'VOICECHAT_GROUP_MESSAGE') read.push((line as { message: { text: string } }).message.text);
  });
  for (const end = now + 20 * 60_000; now < end; now += 1000) perform(world, 'chatInParties');
  expect(read).toContain('It is lovely here 😊');
  expect(read).not.toContain('It is close to everywhere.');
  expect(read).not.toContain('Same here.');
});

it('shows newcomers nothing that was said while the owner of a new party was still alone', () => {
  world.parties.leave(user.id);
  const own = world.parties.open(user, { name: 'Anybody here?' });
  for (let second = 0; second < 10; second++, now += 1000) perform(world, 'chatInParties');
  for (let visit = 0; visit < 5; visit++) perform(world, 'moveInParties');
  expect(own.audiences.size + own.seats.filter((id) => id > 0).length).toBeGreaterThan(2);
  expect(earlierLines(world, own, world.createAccount())).toEqual([]);
});

it('shows a user who reconnects the same lines by the same people, also when others have come and gone', () => {
  const before = earlierLines(world, room, user);
  world.messages.enter(user.uid, conversationOf(room));
  const lines: object[] = [];
  world.parties.onTell((_room, kind, content) => kind === 'VOICECHAT_GROUP_MESSAGE' && lines.push(content));
  while (lines.length < 3) {
    now += 1000;
    perform(world, 'chatInParties');
  }
  for (const id of [...room.audiences, ...room.seats.slice(1)])
    if (id > 0 && id !== user.id) world.parties.leave(id, room);
  world.parties.enter(room.id, world.createAccount());
  const again = earlierLines(world, room, user);
  const known = again.filter(({ saidAt }) => saidAt < NOON);
  expect(known.length).toBeGreaterThan(8);
  expect(before).toEqual(expect.arrayContaining(known));
});

it.each([
  ['without a connection for long', [], false],
  ['who is back with the same phone', ['phone'], true],
  ['who has gone on with another phone', ['tablet'], true],
  ['who is online with a phone that is not in the party', ['old phone'], false],
])('keeps or frees the seat of a user %s', (_who, connected, isKept) => {
  vi.useFakeTimers();
  const seat = room.seats.indexOf(0);
  world.parties.sit(room, user.id, seat);
  world.isConnected = () => true;
  for (const login of ['phone', 'tablet']) world.parties.noteVisit(room, user, login);
  world.isConnected = (_id, login = '') => connected.includes(login);
  for (const login of ['phone', 'tablet']) world.parties.miss(login);
  vi.advanceTimersByTime(60_000);
  expect(room.seats[seat]).toBe(user.id);
  vi.advanceTimersByTime(120_000);
  expect(room.seats[seat] === user.id).toBe(isKept);
  vi.useRealTimers();
});

it('counts gift points from midnight, and ranks parties by the gifts of the day', () => {
  const owner = world.accounts.get(room.ownerId)!;
  user.wallet.dmd = 2000;
  world.parties.receiveGifts(room, user, world.gifts.give(user, [owner], UNICORN, 1, { roomId: room.id }));
  const seen = () => {
    const { excitingInfoMap, rankingIndex } = partyRecord(world, room, user);
    return [(excitingInfoMap?.[owner.id] ?? 0) > 0, rankingIndex];
  };
  expect(seen()).toEqual([true, 1]);
  now += 86_400_000;
  expect(seen()).toEqual([false, 0]);
});

it('ranks those who are in a party by their gifts and, up to a limit, their messages and time on a seat', () => {
  const [giver, gone] = [world.createAccount({ sex: 1 }), world.createAccount({ sex: 2 })];
  for (const guest of [giver, gone]) {
    world.parties.enter(room.id, guest);
    world.gifts.give(guest, [user], 10001, 1, { roomId: room.id });
  }
  world.parties.leave(gone.id, room);
  world.parties.sit(room, user.id, room.seats.indexOf(0));
  for (let count = 0; count < 500; count++) world.contributions.add(room, [user.id], 'message');
  perform(world, 'countMinutesOnSeats');
  const points = new Map(world.contributions.ranking(room));
  expect([user, giver, gone].map(({ id }) => points.get(id))).toEqual([51, 10, undefined]);
});

it('tells all phones at once who gives most, but not of every message', () => {
  const host = world.createAccount({ nickname: 'Hannah' });
  const party = world.parties.open(host, { name: 'A new one' });
  world.parties.enter(party.id, user);
  const updates = [user, host].map(({ id }, more) => {
    told = [];
    for (let count = 0; count < 10 + more; count++) world.contributions.add(party, [id], 'message');
    return told.length;
  });
  // The host appears, and overtakes the guest.
  expect(updates).toEqual([1, 2]);
});

it('keeps the host in the ranking after the party has ended, until their account is deleted', () => {
  const host = world.createAccount({ nickname: 'Hannah' });
  const party = world.parties.open(host, { name: 'A short one' });
  user.wallet.gold = 1000;
  world.gifts.give(user, [host], 10001, 1, { roomId: party.id });
  world.parties.end(party);
  const hosts = () => world.parties.ranking(world.gifts.isFrom(0)).map(([owner]) => owner);
  expect(hosts()).toContain(host.id);
  host.leavesAt = world.now();
  expect(hosts()).not.toContain(host.id);
});

it.each([
  ['hosts', PARTY_RANKING.parties.today],
  ['receivers', STAR_RANKING.popularity.yesterday],
  ['players', STAR_RANKING.games.yesterday],
  ['members of a circle', TALENT_RANKING.month.posts],
])('whoever is banned from the community leaves the ranking of %s to the others', (_whom, type) => {
  const { circleId } = world.posts.all.find((post) => post.circleId) ?? {};
  const listed = () => {
    const [[, rows] = [0, []]] = world.rankings.lists(type, user, { circleId });
    return rows.filter(({ index }) => index).map(({ accountId }) => accountId);
  };
  const [first = 0, second, ...others] = listed();
  world.bans.shutOut(world.findByName('keeper')!, first);
  expect(listed()).toEqual([second, ...others]);
});

it('tells users with the same score as the next one that they still need more', () => {
  const RECEIVED_TODAY = 1104;
  const ROSE = 10001;
  const people = ['Bruno', 'Clara'].map((nickname) => world.createAccount({ nickname }));
  user.wallet.gold = 1000;
  for (const person of people) world.gifts.give(user, [person], ROSE, 1);
  const standings = people.map((me) => {
    const [[, rows] = [0, []]] = new Rankings(world).lists(RECEIVED_TODAY, me, {});
    return rows.find(({ accountId }) => accountId === me.id)?.ext;
  });
  expect(standings.at(-1)).toMatchObject({ gapValue: 1 });
});

it('tells users without a place in an event how much they need', () => {
  const [[, rows] = [0, []]] = new Rankings(world).lists(1501, user, {});
  expect(rows.find(({ accountId }) => accountId === user.id)?.ext).toEqual({ type: 3, gapValue: 1 });
});

it('gives a position among the stars only to those whom their list shows', () => {
  const GIFT_STARS = 202;
  const ROSE = 10001;
  user.wallet.gold = 100_000;
  const positions = [1, 100].map((count) => {
    const me = world.createAccount();
    world.gifts.give(user, [me], ROSE, count);
    const [[, rows] = [0, []]] = new Rankings(world).lists(GIFT_STARS, me, {});
    return rows.find(({ accountId }) => accountId === me.id)?.index;
  });
  expect(positions).toEqual([0, 1]);
});

it('shows a surprise box and its content to everybody', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const owner = world.accounts.get(room.ownerId)!;
  world.parties.receiveGifts(room, user, world.gifts.give(user, [owner], LUCKY_BOX, 1, { roomId: room.id }));
  vi.restoreAllMocks();
  vi.spyOn(Date, 'now').mockReturnValue(now);
  expect(told).toEqual([
    'VOICE_ROOM_BLIND_BOX_GIFT',
    'BLIND_BOX_GIFT_FLOATING_SCREEN',
    'VOICE_ROOM_BLIND_BOX_SURPRISE_GIFT',
    'ROOM_INFO_UPDATE',
  ]);
  const [medal] = world.recordFor(user, user).userBageList ?? [];
  expect([3019, 3020]).toContain(medal?.configDataId);
  vi.restoreAllMocks();
});

it("lets only the platform's administrators ban users", () => {
  const keeper = world.findByName('keeper')!;
  expect(() => world.bans.shutOutOfParties(user, room.ownerId)).toThrow();
  world.bans.shutOutOfParties(keeper, room.ownerId);
  expect([told, world.parties.rooms.has(room.id)]).toEqual([['ROOM_ADMIN_ISBAN', 'ROOM_CLOSED'], false]);

  const next = [...world.parties.rooms.values()][0]!;
  world.parties.enter(next.id, user);
  world.bans.shutOut(keeper, user.id);
  expect(world.parties.withUser(user.id)).toBeUndefined();
  expect(() => world.parties.enter(next.id, user)).toThrow();
  expect(world.bans.isShutOut(user)).toBe(true);
  now += 86_400_001;
  expect(world.parties.enter(next.id, user)).toBe(next);
});

it('lets banned users write nothing for a day', () => {
  const keeper = world.findByName('keeper')!;
  const mutes: unknown[] = [];
  world.notes.onTell((_to, { code, data }) => code === 'update_user_ban' && mutes.push(data));
  expect(() => world.bans.mute(user, room.ownerId, 'chat')).toThrow();
  world.bans.mute(keeper, user.id, 'community');
  expect(() => world.bans.checkWords(user)).toThrow();
  expect(world.bans.isMuted(user, 'chat')).toBe(false);

  // Both bans are reported in a single number.
  world.bans.mute(keeper, user.id, 'chat');
  expect(mutes).toMatchObject([{ banType: 0 }, { banType: 20, banEndTimeStamp: now + 86_400_000 }]);
  expect(world.bans.of(user)).toMatchObject({ isBanPvt: 1, isBanCommunity: 1 });
  now += 86_400_001;
  world.bans.checkWords(user);
  expect(world.bans.of(user)).toMatchObject({ isBanPvt: 0, isBanCommunity: 0 });
});

it('lets simulated users speak again after they were muted', () => {
  for (const id of [...room.seats, ...room.audiences]) if (id !== user.id) room.silenced.set(id, now + 60_000);
  perform(world, 'chatInParties');
  expect(told).toEqual([]);
  now += 60_000;
  perform(world, 'chatInParties');
  expect(told).toEqual(['VOICECHAT_GROUP_MESSAGE']);
});
