/** The numbers of the rankings on the server. */
export const RANKING = {
  /** The most popular users of the previous day. */
  popularity: 200,
  /** The most active members of a circle. */
  talents: 300,
  /** The guardians of a game's character. */
  guardians: 400,
  /** The givers for a post. */
  postGivers: 500,
  /** The users in a room, and the givers there. */
  online: 800,
  contributors: 900,
  /** The best game players of the previous day. */
  gameStars: 1400,
} as const;
