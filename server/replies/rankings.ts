import type { SyncData } from '../../src/data/records';
import type { Gift } from '../community/gifts';
import type { World } from '../community/world';
import type { Call, Router } from '../router';

type Id = number | string;
const FRESH_MS = 60_000;
const WEEK = 7;

interface Query {
  type?: number;
  rankType?: number;
  circleId?: Id;
  roomId?: Id;
  pageNum?: number;
}
type Rows = [id: number, value: number][];

/** Lists that rank gifts, by type: for whom, from how many days ago, for how many days. */
const GIFT_LISTS: Readonly<Record<number, readonly [side: 'from' | 'to', daysAgo: number, days: number]>> = {
  ...{ 202: ['to', 0, 1], 200: ['to', 1, 1], 700: ['to', 0, 365] },
  ...{ 102: ['from', 0, 1], 100: ['from', 1, 1], 600: ['from', 0, 365] },
  ...{ 1101: ['to', 0, 1], 1102: ['to', 0, WEEK], 1100: ['to', 1, 1], 1103: ['to', WEEK, WEEK], 1104: ['to', 0, 1] },
  ...{ 1001: ['from', 0, 1], 1002: ['from', 0, WEEK], 1000: ['from', 1, 1], 1003: ['from', WEEK, WEEK] },
  1004: ['from', 0, 1],
};
/** Lists that rank the owners of rooms by what was given there. */
const PARTY_LISTS: Readonly<Record<number, readonly [daysAgo: number, days: number]>> = {
  ...{ 1201: [0, 1], 1202: [0, WEEK], 1200: [1, 1], 1203: [WEEK, WEEK], 1204: [0, 1] },
};
const BANNER = 1300;
const OF_BANNER = [1204, 1004, 1104];

function partyRows(world: World, counts: (gift: Gift) => boolean): Rows {
  const sums = new Map<number, number>();
  for (const gift of world.gifts.all) {
    const owner = world.parties.rooms.get(gift.roomId ?? 0)?.ownerId;
    if (owner && counts(gift)) sums.set(owner, (sums.get(owner) ?? 0) + gift.worth);
  }
  return [...sums].sort(([, a], [, b]) => b - a);
}
function rowsOf(type: number, { world, me, body }: Call<Query>): Rows {
  const party = PARTY_LISTS[type];
  if (party) return partyRows(world, world.gifts.isFrom(...party));
  const list = GIFT_LISTS[type];
  if (list) return world.gifts.ranking(list[0], world.gifts.isFrom(list[1], list[2]));
  const room = world.parties.rooms.get(Number(body.roomId)) ?? world.parties.withUser(me.id);
  if (type === 800)
    return [...(room?.seats ?? []), ...(room?.audiences ?? [])].filter((id) => id > 0).map((id) => [id, 0]);
  if (type === 900) return world.gifts.ranking('from', ({ roomId }) => !!room && roomId === room.id);
  const posters = new Map<number, number>();
  for (const { createAccountId, circleId } of world.posts.all) {
    if (circleId === Number(body.circleId)) posters.set(createAccountId, (posters.get(createAccountId) ?? 0) + 1);
  }
  return [...posters].sort(([, a], [, b]) => b - a);
}

const HALLS: Readonly<Record<number, 'from' | 'to'>> = { 700: 'to', 600: 'from' };
const DAY_MS = 86_400_000;
const HALL_DAYS = 60;

/** The first of each day, the newest first; all on one page. */
function winners({ gifts, now }: World, side: 'from' | 'to', page: number) {
  if (page > 1) return [];
  return Array.from({ length: HALL_DAYS }, (_, daysAgo) => {
    const [first] = gifts.ranking(side, gifts.isFrom(daysAgo));
    const date = now() - daysAgo * DAY_MS;
    return (
      first && {
        accountId: first[0],
        value: first[1],
        ext: { date, monthDate: new Date(date).toISOString().slice(0, 7) },
      }
    );
  })
    .filter((winner) => !!winner)
    .map((winner, at) => ({ ...winner, index: at + 1 }));
}

function answer(call: Call<Query>): SyncData {
  const { type = call.body.rankType ?? 0, circleId, pageNum = 0 } = call.body;
  const { world, me } = call;
  const shown = new Set<number>();
  const lists = (type === BANNER ? OF_BANNER : [type]).map((each) => {
    const rows = rowsOf(each, call);
    for (const [id] of rows) shown.add(id);
    const key = circleId ? `${circleId}_${each}` : each + pageNum;
    const hall = HALLS[each];
    const places = hall
      ? winners(world, hall, pageNum)
      : rows.map(([accountId, value], at) => ({ index: at + 1, accountId, value }));
    const map = Object.fromEntries(places.map((place) => [hall ? place.index : place.accountId, place]));
    return [key, { id: key, type: each + pageNum, ms: world.now(), expireMs: world.now() + FRESH_MS, map }] as const;
  });
  const people = [...shown].flatMap((id) => world.accounts.get(id) ?? []);
  return { rankingTot: { map: Object.fromEntries(lists), accountInfoMap: world.people(people, me) } };
}

/** Who gives most, who is liked most, who talks most. */
export function rankings(router: Router): void {
  for (const path of [
    ...['/mall/ranking/list', '/mall/ranking/activeParty', '/mall/hof/getReceiveHOF/common'],
    ...['/mall/hof/getReceiveFirstHOF/common', '/post/circle/rankingList/common'],
    ...['/game/room/userBrowse/onLineList', '/game/ranking/list/contribution'],
  ]) {
    router.on<Query>('community', path, answer);
  }
  router.on('community', '/mall/ranking/stick', () => ({}));
}
