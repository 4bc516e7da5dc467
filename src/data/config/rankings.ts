/** Lists of the rankings, as the server numbers them. */
export const RANKING = {
  /** Who was liked most the day before. */
  popularity: 200,
  /** Who is most able in a circle. */
  talents: 300,
  /** Who gives to a role. */
  guardians: 400,
  /** Who gives for a post. */
  postGivers: 500,
  /** Who is in a room, and who has given there. */
  online: 800,
  contributors: 900,
  /** Who was best at a game the day before. */
  gameStars: 1400,
} as const;
