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

const FOLLOWING = 1;
const FOLLOWED = 2;
export const isFollowing = (relation = 0): boolean => (relation & FOLLOWING) > 0;
type Change = Omit<FollowChange, 'accountId'>;
/** The relation as a bit mask: bit 1 if the user follows the other, bit 2 if the other follows the user. */
export const relationAfter = (relation = 0, { isFollowed, followsBack = !!(relation & FOLLOWED) }: Change): number =>
  (isFollowed ? FOLLOWING : 0) + (followsBack ? FOLLOWED : 0);
