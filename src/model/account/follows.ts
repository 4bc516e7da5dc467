import { G, ke } from '../../framework';
import type { Id } from '../ids';

/** The relation to another user has changed, on any side; what isn't known to have changed is missing. */
export interface FollowChange {
  accountId: Id;
  /** Whether the user follows the other. */
  isFollowed?: boolean;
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
export function relationAfter(relation = 0, change: Change): number {
  const { isFollowed = isFollowing(relation), followsBack = (relation & FOLLOWED) > 0 } = change;
  return (isFollowed ? FOLLOWING : 0) + (followsBack ? FOLLOWED : 0);
}

/** Follows a user; `entrance` names the calling page for the statistics. Resolves with whether that has succeeded. */
export async function follow(followedUserId: Id = '', entrance: Record<string, unknown>): Promise<boolean> {
  const request = { followedUserId, status: 1, sceneType: 0 };
  const isDone = await ke.succeeds((...answered) => G.accCtrl.followOwner(request, ...answered));
  if (isDone) G.biCommunity.event('follow', entrance);
  return isDone;
}
