/** The numbers of the rankings on the server. */

/** The stars, who get gifts, give them, or win games. */
export const STAR_RANKING = {
  popularity: { today: 202, yesterday: 200, ever: 700 },
  wealth: { today: 102, yesterday: 100, ever: 600 },
  games: { today: 1401, yesterday: 1400, ever: 1402 },
} as const;

/** The parties themselves, and who gives and gets most there. */
export const PARTY_RANKING = {
  parties: { yesterday: 1200, today: 1201, week: 1202, lastWeek: 1203, topThree: 1204 },
  wealth: { yesterday: 1000, today: 1001, week: 1002, lastWeek: 1003, topThree: 1004 },
  popularity: { yesterday: 1100, today: 1101, week: 1102, lastWeek: 1103, topThree: 1104 },
} as const;

/** The most active members of a circle. */
export const TALENT_RANKING = {
  week: { influence: 300, posts: 301, replies: 302 },
  month: { influence: 303, posts: 304, replies: 305 },
} as const;

/** The last position in each list; users below it see "30+" as their own. */
export const LAST_RANK = {
  /** Today and yesterday. */
  stars: [50, 30],
  parties: 30,
  event: 50,
  // Of these lists only the first rows are shown (`KINDS` in `model/rankings/types.ts`).
  talents: 50,
  postGivers: 99,
} as const;

export const RANKING = {
  popularity: STAR_RANKING.popularity.yesterday,
  gameStars: STAR_RANKING.games.yesterday,
  talents: TALENT_RANKING.week.influence,
  /** The guardians of a game's character. */
  guardians: 400,
  /** The givers for a post. */
  postGivers: 500,
  /** The users in a room, and the givers there. */
  online: 800,
  contributors: 900,
  /** The first three of each ranking of parties, in one answer. */
  topThrees: 1300,
  /** The two teams of an event. */
  eventGivers: 1500,
  eventReceivers: 1501,
} as const;
