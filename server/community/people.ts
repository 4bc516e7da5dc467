import { FIRST_TOP_UP } from '../../src/data/config/items';
import { INTERACTION } from '../../src/data/config/notices';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../src/data/durations';
import { putSign } from '../signs';
import { GAME_CIRCLE, ROLES } from './gameCircle';
import { roomIdOf } from './messages';
import { inBothLanguages } from './reader';
import { receive } from './wallet';
import type { Account, World } from './world';

/** The simulated users: [nickname, sex (1 man, 2 woman), birthday, city, profile text]. */
export const PEOPLE: readonly (readonly [string, 1 | 2, string, string, string])[] = [
  ['林小满', 2, '2000-05-20', 'Hangzhou', 'Good food first, everything else later'],
  ['Leo', 1, '1998-11-02', 'Shanghai', 'Night owl, bad singer, good listener.'],
  ['Pearl', 2, '2001-03-14', 'Chengdu', 'There is always a seat for you at our hotpot'],
  ['Mika', 2, '1999-07-08', 'Guangzhou', 'Collecting sunsets and plushies'],
  ['Zhou', 1, '1992-01-30', 'Beijing', 'Three years of guitar, five songs'],
  ['Noah', 1, '2000-09-17', 'Shenzhen', 'Ask me about board games'],
  ['Coral', 2, '2002-08-23', 'Xiamen', 'Grew up by the sea, not afraid of rain'],
  ['Yuki', 2, '2001-12-11', 'Nanjing', 'Drawing cats for a living (almost)'],
  ['Cliff', 1, '1996-04-05', 'Kunming', 'Trails, coffee, old films'],
  ['Ivy', 2, '1997-10-19', 'Wuhan', 'Plant mum of eleven'],
  ['Dabai', 1, '1999-02-26', 'Shenyang', 'From the north-east, where everybody can talk'],
  ['Sunny', 2, '2003-06-01', 'Qingdao', 'Here for the karaoke rooms'],
  ['Bao', 1, '2000-12-24', "Xi'an", 'Ambassador of the pulled pork bun'],
  ['Aria', 2, '1998-03-09', 'Suzhou', 'Alto. Will harmonise with anyone.'],
  ['Yuan', 1, '1994-07-16', 'Chongqing', 'Turns days into poems'],
  ['Kevin', 1, '2001-05-05', 'Changsha', 'Ranked player, casual friend'],
  ['南风', 2, '1999-09-29', 'Haikou', 'Off work and straight to the sea'],
  ['Momo', 2, '2002-02-14', 'Tianjin', 'Sleepy but online'],
  ['九月', 1, '1997-09-09', 'Fuzhou', 'In love with voices, and with silence'],
  ['Elena', 2, '1996-11-28', 'Dalian', 'Learning Mandarin one song at a time'],
  ['Peach', 2, '2003-04-18', 'Wuxi', 'A hundred per cent sweet'],
  ['Tom', 1, '1995-08-07', 'Hefei', 'Dad jokes on demand'],
  ['北野', 1, '1998-06-21', 'Harbin', "Waiting for this year's first snow"],
  ['Luna', 2, '2000-10-31', 'Ningbo', 'Tarot, tea and thunderstorms'],
];

/** What friends, by position in the list above, and the guide have written in turn, and when; the last message is unread. */
const TALKS: readonly (readonly [friend: number, hoursAgo: number, ...lines: string[]])[] = [
  [
    3,
    2,
    'That song from the party is still in my head.',
    'Mine too. I sang it to the noodles 🍜',
    'Karaoke room tonight at nine. You in?',
  ],
  [
    5,
    20,
    'Five in a row again tomorrow?',
    'Only if you stop winning.',
    'I can’t promise that. Loser buys the dumplings 🥟',
    'Then I had better practise.',
    'Hi, I just saw your post. Great pictures!',
  ],
  [23, 50, 'Are you there? What was that hotpot place called? 🍲'],
];

/** Popular gifts: [gift, count]. */
const GIFTS = [
  [10001, 3],
  [10005, 1],
  [10003, 2],
  [10008, 1],
  [10016, 1],
  [10006, 5],
  [10007, 1],
] as const;

const RAINBOW = 10030;

/** Existing relations, by position in the list: points, type, age in days. */
const BONDS = [
  [0, 1, 564, 0, 0],
  [0, 3, 1480, 4, 96],
  [0, 5, 830, 3, 40],
  [0, 7, 212, 0, 0],
  [0, 23, 95, 0, 0],
  [1, 2, 5230, 1, 214],
  [1, 5, 1120, 3, 77],
  [2, 3, 760, 2, 18],
  [4, 6, 2900, 1, 130],
] as const;

/** Users who have bought diamonds before, and their ranks in the partner's games, by position: [user, game, rank]. */
const BUYERS = [4, 8, 15, 19];
const RANKS = [
  [1, 12, 5],
  [8, 2, 3],
  [15, 16, 7],
  [15, 2, 2],
  [19, 12, 9],
] as const;

/** The avatar frames that some of them wear, by position: [user, frame]. */
const FRAMES = [
  [1, 22003],
  [3, 20013],
  [7, 20005],
  [8, 20008],
  [13, 20010],
  [16, 20004],
] as const;

/** The company's announcement, as a banner with a short text. */
const EVENT = {
  taskId: 1,
  title: 'Lantern Week has begun',
  img: '',
  intro:
    'Gifts in a party or under a post light lanterns: the larger the gift, the more. See whose lanterns shine the brightest.',
  type: 10,
  listActivityId: 1,
  listActivityType: 0,
};

putSign(inBothLanguages(EVENT, 'title', 'intro'), 'img', 'lanternsHead', '686x300');

type People = readonly Account[];

/** Everybody follows some others and gets gifts from them; a few friends are closer. */
function befriend(world: World, people: People): void {
  for (const [index, person] of people.entries()) {
    person.settings.circleGuideShow = 0;
    world.notes.add(person.id, 'sysQgActive', { more: EVENT });
    for (const step of [1, 2, 3, 5, 8]) {
      const other = people[(index + step) % people.length] ?? world.guide;
      world.follow(person, other, true);
      if (step % 2) world.follow(other, person, true);
      const [itemId, count] = GIFTS[(index * 3 + step) % GIFTS.length] ?? GIFTS[0];
      world.gifts.remember(person, other, itemId, count, (index * 2 + step) % 9);
    }
  }
  // One of the guide's gifts is rare, so that their wall begins with it.
  world.gifts.remember(people[3] ?? world.guide, world.guide, RAINBOW, 1, 4);
  for (const [one, other, points, type, days] of BONDS) {
    world.bonds.remember(people[one] ?? world.guide, people[other] ?? world.guide, points, type, days);
  }
}

/** Gifts for the rankings of parties and of the game's characters. */
function fillRankings(world: World, people: People): void {
  const { guide } = world;
  const [rose] = GIFTS[0];
  // Each party has got at least some roses today, enough for the ranking.
  for (const { id: roomId, ownerId } of world.parties.rooms.values()) {
    const host = world.accounts.get(ownerId);
    const isRanked = world.gifts.all.some((gift) => gift.roomId === roomId && gift.time > world.now() - DAY_MS / 2);
    if (host && !isRanked)
      world.gifts.remember(people[roomId % people.length] ?? guide, host, rose, 12 + (roomId % 5), 0, { roomId });
  }
  // The game's first character has the most admirers, the last one none yet.
  const keeper = world.accounts.get(world.circles.need(GAME_CIRCLE).ownerId) ?? guide;
  for (const [place, { roleId }] of ROLES.entries()) {
    const admirers = people.filter((one, at) => one !== keeper && at % ROLES.length < ROLES.length - 1 - place);
    for (const [at, admirer] of admirers.entries()) {
      world.gifts.remember(admirer, keeper, rose, 1 + ((at * 5) % 7), at % 9, { roleId });
    }
  }
}

/** What some users own: rewards for buying diamonds, avatar frames, and ranks in games. */
function giveBelongings(world: World, people: People): void {
  const { guide } = world;
  for (const place of BUYERS) {
    const buyer = people[place] ?? guide;
    receive(buyer, [[FIRST_TOP_UP, 1]], world.now());
    buyer.bought = buyer.wallet.dmd;
  }
  for (const [place, frame] of FRAMES) {
    const { belongings } = people[place] ?? guide;
    belongings.push({
      id: belongings.length + 1,
      itemId: frame,
      count: 1,
      btype: 2,
      isUse: 1,
      createTime: world.now(),
    });
  }
  for (const [place, groupId, vipLevel] of RANKS) {
    const person = people[place];
    if (person) person.ranks = [...(person.ranks ?? []), { groupId, vipLevel }];
  }
}

/** Tells the guide what friends did with their latest post. */
function notifyGuide({ guide, posts, notes }: World): void {
  const latest = posts.all.find(({ createAccountId }) => createAccountId === guide.id);
  for (const from of latest?.likes ?? []) {
    const note = { from, status: INTERACTION.likePost, postId: latest?.id, time: latest?.createTime };
    notes.add(guide.id, 'interaction', note);
  }
  for (const comment of posts.comments.on(latest?.id)) {
    const { accountId: from, createTime: time } = comment;
    notes.add(guide.id, 'interaction', { from, status: INTERACTION.comment, postId: latest?.id, comment, time });
  }
}

/** Writes what the guide and their friends have said. */
function writeTalks(world: World, people: People): void {
  const { guide } = world;
  for (const [index, hoursAgo, ...lines] of TALKS) {
    const friend = people[index] ?? guide;
    for (const [at, value] of lines.entries()) {
      const left = lines.length - 1 - at;
      const [from, to] = left % 2 ? [guide, friend] : [friend, guide];
      const ext = { sid: from.uid, senAccountId: from.id, rid: to.uid, recAccountId: to.id, chatType: 1 };
      const contents = [inBothLanguages({ type: 'TEXT', value }, 'value')];
      const data = { contents, ext, param: {}, footer: { SendStatus: 1 } };
      const id = `1:${from.uid},${to.uid}:hello${index}${at}`;
      // Whoever answers has read what came before.
      world.messages.enter(from.uid, roomIdOf(id));
      world.messages.exit(from.uid, roomIdOf(id));
      const time = world.now() - hoursAgo * HOUR_MS - left * MINUTE_MS;
      world.messages.post(from.uid, { id, data, cms: time, sms: time, isHidden: false });
      world.talks.note(id);
    }
  }
}

/** Gives the simulated users friends, gifts and messages, so that new users don't find an empty app. */
export function meetEachOther(world: World): void {
  const people = [...world.accounts.values()];
  befriend(world, people);
  fillRankings(world, people);
  giveBelongings(world, people);
  notifyGuide(world);
  writeTalks(world, people);
}
