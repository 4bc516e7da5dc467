export enum PostType {
  short = 1,
  forward,
  long,
  question,
  video,
  voice,
}

/** The state of a post. Blocked ones are visible only to their author and moderators. */
export const POST_STATUS = { open: 1, deleted: 2, blocked: 3, sunk: 5 } as const;
