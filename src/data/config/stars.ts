/** What somebody does with a star that they have caught. */
export const STAR_ANSWER = { thrownBack: 0, answered: 1 } as const;
