import { ke } from '../../framework';
import type { Id } from '../ids';

/** The user has begun or ceased to follow somebody. */
export interface FollowChange {
  accountId: Id;
  isFollowed: boolean;
}
const CHANGED = 'FOLLOW_CHANGED';

export const tellFollow = (change: FollowChange): void => ke.emitter.emit(CHANGED, change);
export const FOLLOW_EVENTS = [CHANGED] as const;

const FOLLOWING = 1;
/** Who follows whom, in one number: the first bit is the user's, the second the other's. */
export const relationAfter = (relation = 0, isFollowed: boolean): number =>
  isFollowed ? relation | FOLLOWING : relation & ~FOLLOWING;
