import { ke } from '../../framework';
import type { Id } from '../ids';

/** The user has begun or ceased to follow somebody. */
export interface FollowChange {
  accountId: Id;
  isFollowed: boolean;
  /** Where the server has said so: the other may have begun or ceased meanwhile. */
  followsBack?: boolean;
}
export const tellFollow = (change: FollowChange): void => ke.send('FOLLOW_CHANGED', change);

const FOLLOWING = 1;
const FOLLOWED = 2;
export const isFollowing = (relation = 0): boolean => (relation & FOLLOWING) > 0;
type Change = Omit<FollowChange, 'accountId'>;
/** Who follows whom, in one number: the first bit is the user's, the second the other's. */
export const relationAfter = (relation = 0, { isFollowed, followsBack = !!(relation & FOLLOWED) }: Change): number =>
  (isFollowed ? FOLLOWING : 0) + (followsBack ? FOLLOWED : 0);
