/** The lists of whom somebody follows and who follows them: the operation that asks for each, and the text of an empty one. */
export const FOLLOW_LISTS = {
  follows: { ask: 'myFollow', nobody: 'no_follows' },
  fans: { ask: 'myFans', nobody: 'no_fans' },
} as const;
export type FollowList = keyof typeof FOLLOW_LISTS;
