import { ke } from '../../framework';
import type { Id } from '../ids';

/** The user has begun or ceased to follow somebody. */
export interface FollowChange {
  accountId: Id;
  isFollowed: boolean;
  /** Where the server has said so: the other may have begun or ceased meanwhile. */
  followsBack?: boolean;
}
const CHANGED = 'FOLLOW_CHANGED';

export const tellFollow = (change: FollowChange): void => ke.emitter.emit(CHANGED, change);
export const FOLLOW_EVENTS = [CHANGED] as const;

const FOLLOWING = 1;
const FOLLOWED = 2;
export const isFollowing = (relation = 0): boolean => (relation & FOLLOWING) > 0;
type Change = Omit<FollowChange, 'accountId'>;
/** Who follows whom, in one number: the first bit is the user's, the second the other's. */
export const relationAfter = (relation = 0, { isFollowed, followsBack = !!(relation & FOLLOWED) }: Change): number =>
  (isFollowed ? FOLLOWING : 0) + (followsBack ? FOLLOWED : 0);
