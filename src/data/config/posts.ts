export enum PostType {
  short = 1,
  forward,
  long,
  question,
  video,
  voice,
}

/** Long posts and questions have a title, and formatted text with inline pictures. */
export const isLong = ({ type }: { type?: number }): boolean => type === PostType.long || type === PostType.question;

/** The state of a post. Blocked ones are visible only to their author and moderators. */
export const POST_STATUS = { open: 1, deleted: 2, blocked: 3, sunk: 5 } as const;
