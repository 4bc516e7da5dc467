import { SYSTEM_NOTICE } from '../../src/data/config/notices';
import { LAST_RANK, PARTY_RANKING, RANKING, STAR_RANKING, TALENT_RANKING } from '../../src/data/config/rankings';
import { ROOM_ROLE } from '../../src/data/config/rooms';
import { DAY_MS } from '../../src/data/durations';
import type { RecordOf } from '../../src/data/records';
import type { Id } from '../ids';
import { beginOf, dayOf, isWithin, monthOf, PERIODS, type Period } from './calendar';
import { EVERYBODY } from './reader';
import { talentsOf } from './talents';
import { hasToppedUp } from './wallet';
import type { Account, World } from './world';

export interface Query {
  type?: number;
  rankType?: number;
  circleId?: Id;
  postId?: Id;
  roleId?: Id;
  roomId?: Id;
  realId?: Id;
  pageNum?: number;
}
export interface Row {
  index: number;
  accountId: number;
  value: number;
  winRate?: number;
  ext?: RecordOf<'IRankingExtra'>;
}
type Sums = readonly [id: number, value: number][];
type Side = 'from' | 'to';

const WEEK = 7;
const MONTH = 30;

/** Rankings by gifts: the side that counts, and when. */
const GIFT_LISTS: Readonly<Record<number, readonly [side: Side, period: Period | 'event']>> = {
  [STAR_RANKING.popularity.today]: ['to', 'today'],
  [STAR_RANKING.popularity.yesterday]: ['to', 'yesterday'],
  [STAR_RANKING.wealth.today]: ['from', 'today'],
  [STAR_RANKING.wealth.yesterday]: ['from', 'yesterday'],
  [PARTY_RANKING.popularity.today]: ['to', 'today'],
  [PARTY_RANKING.popularity.week]: ['to', 'week'],
  [PARTY_RANKING.popularity.yesterday]: ['to', 'yesterday'],
  [PARTY_RANKING.popularity.lastWeek]: ['to', 'lastWeek'],
  [PARTY_RANKING.popularity.topThree]: ['to', 'today'],
  [PARTY_RANKING.wealth.today]: ['from', 'today'],
  [PARTY_RANKING.wealth.week]: ['from', 'week'],
  [PARTY_RANKING.wealth.yesterday]: ['from', 'yesterday'],
  [PARTY_RANKING.wealth.lastWeek]: ['from', 'lastWeek'],
  [PARTY_RANKING.wealth.topThree]: ['from', 'today'],
  [RANKING.eventGivers]: ['from', 'event'],
  [RANKING.eventReceivers]: ['to', 'event'],
};
/** Rankings of party owners by gifts received there. */
const PARTY_LISTS: Readonly<Record<number, Period>> = {
  [PARTY_RANKING.parties.today]: 'today',
  [PARTY_RANKING.parties.week]: 'week',
  [PARTY_RANKING.parties.yesterday]: 'yesterday',
  [PARTY_RANKING.parties.lastWeek]: 'lastWeek',
  [PARTY_RANKING.parties.topThree]: 'today',
};
const periodOf = (type: number): Period | 'event' | undefined => PARTY_LISTS[type] ?? GIFT_LISTS[type]?.[1];
const HALLS: Readonly<Record<number, Side>> = {
  [STAR_RANKING.popularity.ever]: 'to',
  [STAR_RANKING.wealth.ever]: 'from',
};
/** Rankings of game players, by how many days ago. */
const GAME_LISTS: Readonly<Record<number, number>> = {
  [STAR_RANKING.games.today]: 0,
  [STAR_RANKING.games.yesterday]: 1,
};
const HALL_DAYS = 60;
const HALL_PAGE = 30;
const TOP_THREES = Object.values(PARTY_RANKING).map(({ topThree }) => topThree);
const TALENTS = { from: TALENT_RANKING.week.influence, to: TALENT_RANKING.month.replies, kinds: 3 };

/** The reader's position: first, behind the next user, below the list, or not ranked. */
const STANDING = { first: 1, behind: 2, below: 3, absent: 4 };
/** The lists of an event are longer, and tell everybody how much they need for a place. */
const EVENT_LISTS: readonly number[] = [RANKING.eventGivers, RANKING.eventReceivers];
/** The lists of the stars, and the score from which the app shows somebody there. */
const STARS: readonly number[] = Object.values(STAR_RANKING).flatMap(({ today, yesterday }) => [today, yesterday]);
const STAR_FROM = 100;

/** Rankings of givers, popular users and active members, all calculated from their actions. */
export class Rankings {
  private readonly cheers: { from: number; to: number; type: number; time: number }[] = [];
  constructor(private readonly world: World) {}

  private talents(type: number, circleId?: Id): Row[] {
    const place = type - TALENTS.from;
    const kind = (place % TALENTS.kinds) as 0 | 1 | 2;
    const days = place < TALENTS.kinds ? WEEK : MONTH;
    return talentsOf(this.world, circleId, kind, days).map(([accountId, counts], at) => {
      const [affectCount, sendPostCount, replyCount] = counts;
      return { index: at + 1, accountId, value: counts[kind], ext: { affectCount, sendPostCount, replyCount } };
    });
  }

  private sums(type: number, me: Account, { postId, roleId, roomId, realId }: Query): Sums {
    const { gifts, parties } = this.world;
    const party = PARTY_LISTS[type];
    if (party) return this.world.parties.ranking(gifts.isFrom(party));
    const list = GIFT_LISTS[type];
    if (list) return gifts.ranking(list[0], gifts.isFrom(list[1]));
    if (type === RANKING.guardians) return gifts.ranking('from', (gift) => !!roleId && gift.roleId === Number(roleId));
    if (type === RANKING.postGivers) return gifts.giversFor(this.world.posts.need(postId, me).id);
    const room = parties.rooms.get(Number(roomId ?? realId)) ?? parties.withUser(me.id);
    return room && type === RANKING.contributors ? this.world.contributions.ranking(room) : [];
  }

  /** Everybody in a room, those on seats first. */
  private present(me: Account, { roomId, realId }: Query): Row[] {
    const { parties } = this.world;
    const room = parties.rooms.get(Number(roomId ?? realId)) ?? parties.withUser(me.id);
    if (!room) return [];
    const seated = room.seats.filter((id) => id > 0);
    return [...seated, ...room.audiences].map((accountId, at) => {
      const roleType =
        accountId === room.ownerId ? ROOM_ROLE.owner : at < seated.length ? ROOM_ROLE.seated : ROOM_ROLE.listening;
      return { index: at + 1, accountId, value: 0, ext: { roleType } };
    });
  }

  /** The winner of each past day, newest first; today's isn't known yet. */
  private winners(firstOf: (daysAgo: number) => Omit<Row, 'index'> | undefined, page: number): Row[] {
    return Array.from({ length: HALL_DAYS }, (_, at) => {
      const daysAgo = at + 1;
      const first = firstOf(daysAgo);
      const day = dayOf(this.world.now()) - daysAgo;
      // Phones show the date in their own zone: noon belongs to the same day in most.
      const ext = { date: beginOf(day) + DAY_MS / 2, monthDate: monthOf(day) };
      return first && { ...first, ext };
    })
      .filter((winner) => !!winner)
      .map((winner, at) => ({ ...winner, index: at + 1 }))
      .slice((page - 1) * HALL_PAGE, page * HALL_PAGE);
  }

  /** How many days in a row the current winner has been first. */
  private reign(type: number, first: number): number {
    const lastDay = periodOf(type) === 'yesterday' ? 1 : 0;
    const wasFirst = (daysAgo: number): boolean => {
      const counts = this.world.gifts.isFrom(daysAgo);
      const [top] = PARTY_LISTS[type]
        ? this.world.parties.ranking(counts)
        : this.world.gifts.ranking(GIFT_LISTS[type]?.[0] ?? 'to', counts);
      return top?.[0] === first;
    };
    let days = 1;
    while (days < HALL_DAYS && wasFirst(lastDay + days)) days++;
    return days;
  }

  private standing(type: number, rows: readonly Row[], own: Row): { type: number; gapValue: number } {
    const { index, value } = own;
    const at = (rank: number): number => rows[rank - 1]?.value ?? 0;
    const isEvent = EVENT_LISTS.includes(type);
    const last = isEvent ? LAST_RANK.event : LAST_RANK.parties;
    if (!value && !isEvent) return { type: STANDING.absent, gapValue: at(last) };
    if (index === 1) return { type: STANDING.first, gapValue: value - at(2) };
    // A user with the same score as the next one still needs more to overtake them.
    const gapTo = (rank: number): number => Math.max(1, at(rank) - value);
    if (!value || index > last) return { type: STANDING.below, gapValue: gapTo(last) };
    return { type: STANDING.behind, gapValue: gapTo(index - 1) };
  }

  private rows(type: number, me: Account, query: Query): Row[] {
    const { gifts } = this.world;
    const hall = HALLS[type];
    const page = query.pageNum ?? 1;
    if (type === STAR_RANKING.games.ever) return this.winners((daysAgo) => this.world.plays.best(daysAgo)[0], page);
    if (hall) {
      return this.winners((daysAgo) => {
        const [first] = gifts.ranking(hall, gifts.isFrom(daysAgo));
        return first && { accountId: first[0], value: first[1] };
      }, page);
    }
    if (type === RANKING.online) return this.present(me, query);
    const rows = this.ranked(type, me, query);
    if (type === RANKING.contributors) return rows;
    const known = rows.find(({ accountId }) => accountId === me.id);
    const own = known ?? { index: 0, accountId: me.id, value: 0 };
    if (!known) rows.push(own);
    this.describe(type, rows, own, query);
    if (STARS.includes(type) && own.value < STAR_FROM) own.index = 0;
    return rows;
  }
  private ranked(type: number, me: Account, query: Query): Row[] {
    const gameDay = GAME_LISTS[type];
    if (gameDay !== undefined)
      return this.world.plays.best(gameDay).map((player, at) => ({ ...player, index: at + 1 }));
    if (type >= TALENTS.from && type <= TALENTS.to) return this.talents(type, query.circleId);
    return this.sums(type, me, query).map(([accountId, value], at) => ({ index: at + 1, accountId, value }));
  }
  /** Adds the information that a list shows besides positions and scores. */
  private describe(type: number, rows: readonly Row[], own: Row, { roleId }: Query): void {
    if (type === RANKING.postGivers) {
      for (const row of rows) {
        const giver = this.world.accounts.get(row.accountId);
        row.ext = { isFirstRecharge: Number(!!giver && hasToppedUp(giver)) };
      }
    }
    if (type === RANKING.guardians) own.ext = { roleInfo: this.world.circles.game.role(roleId) };
    if (!PARTY_LISTS[type] && !GIFT_LISTS[type]) return;
    own.ext = this.standing(type, rows, own);
    const [first] = rows;
    if (first?.index && (periodOf(type) === 'today' || periodOf(type) === 'yesterday'))
      first.ext = { ...first.ext, topNum: this.reign(type, first.accountId) };
  }

  /** The lists that answer a request; only one request returns several. */
  lists(type: number, me: Account, query: Query): (readonly [type: number, rows: Row[]])[] {
    return (type === RANKING.topThrees ? TOP_THREES : [type]).map(
      (each) => [each, this.rows(each, me, query)] as const,
    );
  }

  // Cheers for the rich: one from each admirer a day, and one a week

  cheer(from: Account, to: unknown, type: unknown): void {
    const cheer = { from: from.id, to: Number(to), type: Number(type) };
    if (this.cheered(cheer.to, cheer.type).some((other) => other.from === from.id)) return;
    this.cheers.push({ ...cheer, time: this.world.now() });
    const more = { systemRecordInfo: { name: this.world.faceFor(EVERYBODY, from).nickname } };
    this.world.notes.add(cheer.to, 'sys', { from: from.id, status: SYSTEM_NOTICE.likedInRanking, more });
  }
  private cheered(id: number, type: number) {
    const counts = isWithin(PERIODS[type ? 'week' : 'today'](dayOf(this.world.now())));
    return this.cheers.filter((cheer) => cheer.to === id && cheer.type === type && counts(cheer.time));
  }
  cheersFor(id: number, reader: Account) {
    const [day, week] = [this.cheered(id, 0), this.cheered(id, 1)];
    const mine = (cheers: typeof day) => Number(cheers.some(({ from }) => from === reader.id));
    return {
      stickDayStatus: mine(day),
      stickDayCount: day.length,
      stickWeekStatus: mine(week),
      stickWeekCount: week.length,
    };
  }
}
