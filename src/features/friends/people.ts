import type { Id } from '../../model/ids';

/** A user who can be followed. */
export interface Person {
  id?: Id;
  accountId: Id;
  nickname?: string;
  highLightName?: string;
  signature?: string;
  headImage?: string;
  /** Even if the user doesn't follow them, odd if they do. */
  followStatus?: number;
}
