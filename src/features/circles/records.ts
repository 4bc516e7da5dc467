type Id = number | string;

export interface Fan {
  accountId: Id;
  nickname?: string;
  signature?: string;
  icon?: string;
}
/** A circle as its own pages read it. */
export interface CircleInfo {
  circleId: Id;
  name: string;
  /** What it says of itself. */
  title?: string;
  icon?: string;
  background?: string;
  /** 0 of the company's own games, 1 of the users. */
  type?: number;
  date?: number;
  hotCount?: number;
  fansCount?: number;
  postCount?: number;
  /** The user has joined. */
  isLogin?: number;
  /** The user keeps it. */
  isMine?: number;
  adminAccountId?: Id;
  headImage?: string;
  nickname?: string;
  followStatus?: number;
  fansList?: readonly Fan[];
}
export interface TopicInfo {
  gambitId: Id;
  gambitName: string;
  discussCount?: number;
  creatorName?: string;
  isFollow?: number;
}
