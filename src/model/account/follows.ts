import { ke } from '../../framework';
import type { Id } from '../ids';

/** The user has followed or unfollowed somebody. */
export interface FollowChange {
  accountId: Id;
  isFollowed: boolean;
  /** Set if the server has said so: the other user may have followed or unfollowed meanwhile. */
  followsBack?: boolean;
}
export const announceFollow = (change: FollowChange): void => ke.send('FOLLOW_CHANGED', change);

// The relation to another user is a bit mask.
/** The user follows the other. */
const FOLLOWING = 1;
/** The other follows the user. */
const FOLLOWED = 2;
/** The text of the follow button for each relation. */
export const RELATION_TEXTS = ['follow', 'followed', 'fans_other_too', 'follow_each'] as const;

export const isFollowing = (relation = 0): boolean => (relation & FOLLOWING) > 0;
type Change = Omit<FollowChange, 'accountId'>;
export const relationAfter = (relation = 0, { isFollowed, followsBack = !!(relation & FOLLOWED) }: Change): number =>
  (isFollowed ? FOLLOWING : 0) + (followsBack ? FOLLOWED : 0);
