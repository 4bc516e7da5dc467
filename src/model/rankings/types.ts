import { LAST_RANK, PARTY_RANKING, RANKING, STAR_RANKING, TALENT_RANKING } from '../../data/config/rankings';
import { GUARD, POST_GIFTS } from '../../data/requests/gifts';
import { CHAMPIONS, RANKING_LISTS, STARS_OF_DAY, TALENTS } from '../../data/requests/rankings';

const MOST_ROWS = 100;
const { popularity, wealth, games } = STAR_RANKING;
const [TODAY, YESTERDAY] = LAST_RANK.stars;
const { values } = Object;

/** The lists by type: number of rows and, where it isn't the usual one, the request. */
const KINDS: readonly (readonly [types: readonly number[], rows: number, request?: typeof RANKING_LISTS.usual])[] = [
  [[popularity.yesterday, wealth.yesterday, games.yesterday], YESTERDAY, STARS_OF_DAY.initInfo],
  [[popularity.today, wealth.today, games.today, games.ever], TODAY, STARS_OF_DAY.initInfo],
  [[popularity.ever, wealth.ever], MOST_ROWS, CHAMPIONS.receiveList],
  [values(TALENT_RANKING).flatMap<number>(values), 20, TALENTS.initInfo],
  [[RANKING.guardians], 20, GUARD.initInfo],
  [[RANKING.postGivers], 20, POST_GIFTS.initInfo],
  [[RANKING.online], 1000, RANKING_LISTS.online],
  [[RANKING.contributors], MOST_ROWS, RANKING_LISTS.contributors],
  [values(PARTY_RANKING).flatMap(({ topThree: _topThree, ...lists }) => values(lists)), LAST_RANK.parties],
  [[RANKING.eventGivers, RANKING.eventReceivers], LAST_RANK.event],
];
const kindOf = (type: number) => KINDS.find(([types]) => types.includes(type));

export const rowsOf = (type = 0): number => kindOf(type)?.[1] ?? MOST_ROWS;
export const requestOf = (type: number): typeof RANKING_LISTS.usual => kindOf(type)?.[2] ?? RANKING_LISTS.usual;
/** Lists about the user's current room. */
export const OF_ROOM: readonly number[] = [RANKING.online, RANKING.contributors];
/** Lists about one character, post or room: only the latest is stored, so each page has to ask for its own. */
export const OF_ONE_THING: readonly number[] = [RANKING.guardians, RANKING.postGivers, ...OF_ROOM];
