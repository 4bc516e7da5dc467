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

/** The lists of posts. */
export const PostListType = {
  Newest: 1,
  Square: 2,
  Friend: 3,
  Circle: 5,
  Topic: 6,
  Person: 7,
  Circle_User: 8,
  Circle_Recommed: 11,
  Position: 12,
  /** A user's profile; several may be open above each other. */
  PersonPage: 13,
} as const;
export type PostListType = (typeof PostListType)[keyof typeof PostListType];

/** The order of a list, with the latest comments first. */
export const BY_REPLY = 2;

/** The posts of a page of any list. */
export const POSTS_PER_PAGE = 10;

/** How many posts can be at the top of a circle. */
export const MOST_TOP_POSTS = 3;

/** A comment with at most one empty line at a time: hundreds would push all others off the screen. */
export const closedUp = (comment: string): string => comment.replace(/\n(?:[^\S\n]*\n){2,}/g, '\n\n');
