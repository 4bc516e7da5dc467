import { RANKING } from '../../data/config/rankings';

const DAYS_HALL = '/mall/hof/getReceiveHOF/common';
const CHAMPIONS_HALL = '/mall/hof/getReceiveFirstHOF/common';
const USUAL = '/mall/ranking/list';
const MOST_ROWS = 100;

/** The lists by type: number of rows and, where it isn't the usual one, the path. */
const KINDS: readonly (readonly [types: readonly number[], rows: number, path?: string])[] = [
  // Yesterday: popularity, wealth, game stars.
  [[200, 100, 1400], 30, DAYS_HALL],
  // Today, and the game stars' hall of fame.
  [[202, 102, 1401, 1402], 50, DAYS_HALL],
  [[700, 600], MOST_ROWS, CHAMPIONS_HALL],
  // A circle's most active members, of the week and of the month: influence, posts, replies.
  [[300, 301, 302, 303, 304, 305], 20, '/post/circle/rankingList/common'],
  [[RANKING.guardians], 20, '/post/guard/detail/common'],
  [[RANKING.postGivers], 20, '/mall/tip/postList/common'],
  [[RANKING.online], 1000, '/game/room/userBrowse/onLineList'],
  [[RANKING.contributors], MOST_ROWS, '/game/ranking/list/contribution'],
  // Parties, wealth and popularity: yesterday, today, this week, last week.
  [[1200, 1201, 1202, 1203, 1000, 1001, 1002, 1003, 1100, 1101, 1102, 1103], 30],
  // The two teams of an event.
  [[1500, 1501], 50],
];
const kindOf = (type: number) => KINDS.find(([types]) => types.includes(type));

export const rowsOf = (type = 0): number => kindOf(type)?.[1] ?? MOST_ROWS;
export const pathOf = (type: number): string => kindOf(type)?.[2] ?? USUAL;
/** Lists about the user's current room. */
export const OF_ROOM: readonly number[] = [RANKING.online, RANKING.contributors];
/** Lists about one character, post or room: only the latest is stored, so each page has to ask for its own. */
export const OF_ONE_THING: readonly number[] = [RANKING.guardians, RANKING.postGivers, ...OF_ROOM];
