export enum PostType {
  short = 1,
  forward,
  long,
  question,
  video,
  voice,
}

/** What has become of a post. Only its author and moderators still see a blocked one. */
export const POST_STATUS = { open: 1, deleted: 2, blocked: 3, sunk: 5 } as const;
