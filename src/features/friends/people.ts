import type { Id } from '../../model/ids';

/** Somebody whom the user may follow. */
export interface Person {
  id?: Id;
  accountId: Id;
  nickname?: string;
  highLightName?: string;
  signature?: string;
  headImage?: string;
  /** Even while the user does not follow them, odd once they do. */
  followStatus?: number;
}
