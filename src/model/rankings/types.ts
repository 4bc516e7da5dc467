import { LAST_RANK, PARTY_RANKING, RANKING, STAR_RANKING, TALENT_RANKING } from '../../data/config/rankings';

const DAYS_HALL = '/mall/hof/getReceiveHOF/common';
const CHAMPIONS_HALL = '/mall/hof/getReceiveFirstHOF/common';
const USUAL = '/mall/ranking/list';
const MOST_ROWS = 100;
const { popularity, wealth, games } = STAR_RANKING;
const [TODAY, YESTERDAY] = LAST_RANK.stars;
const { values } = Object;

/** The lists by type: number of rows and, where it isn't the usual one, the path. */
const KINDS: readonly (readonly [types: readonly number[], rows: number, path?: string])[] = [
  [[popularity.yesterday, wealth.yesterday, games.yesterday], YESTERDAY, DAYS_HALL],
  [[popularity.today, wealth.today, games.today, games.ever], TODAY, DAYS_HALL],
  [[popularity.ever, wealth.ever], MOST_ROWS, CHAMPIONS_HALL],
  [values(TALENT_RANKING).flatMap<number>(values), 20, '/post/circle/rankingList/common'],
  [[RANKING.guardians], 20, '/post/guard/detail/common'],
  [[RANKING.postGivers], 20, '/mall/tip/postList/common'],
  [[RANKING.online], 1000, '/game/room/userBrowse/onLineList'],
  [[RANKING.contributors], MOST_ROWS, '/game/ranking/list/contribution'],
  [values(PARTY_RANKING).flatMap(({ topThree: _topThree, ...lists }) => values(lists)), LAST_RANK.parties],
  [[RANKING.eventGivers, RANKING.eventReceivers], LAST_RANK.event],
];
const kindOf = (type: number) => KINDS.find(([types]) => types.includes(type));

export const rowsOf = (type = 0): number => kindOf(type)?.[1] ?? MOST_ROWS;
export const pathOf = (type: number): string => kindOf(type)?.[2] ?? USUAL;
/** Lists about the user's current room. */
export const OF_ROOM: readonly number[] = [RANKING.online, RANKING.contributors];
/** Lists about one character, post or room: only the latest is stored, so each page has to ask for its own. */
export const OF_ONE_THING: readonly number[] = [RANKING.guardians, RANKING.postGivers, ...OF_ROOM];
