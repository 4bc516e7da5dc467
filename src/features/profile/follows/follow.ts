import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';

/** A bit mask: the viewer follows the other user, the other user follows the viewer. */
export const FOLLOWING = 1;
const FOLLOW_BACK = 2;

export const isFollowing = (status = 0): boolean => (status & FOLLOWING) !== 0;

const LABELS = ['follow', 'followed', 'fans_other_too', 'follow_each'] as const;
/** The text of the follow button; undefined for an unknown state. */
export const followLabel = (status = 0): string | undefined => {
  const label = LABELS[status & (FOLLOWING | FOLLOW_BACK)];
  return status === (status & (FOLLOWING | FOLLOW_BACK)) && label ? G.LANG[label] : undefined;
};

/** Follows or unfollows a user; `done` runs when the server has confirmed. */
export function toggleFollow(followedUserId: Id, status: number | undefined, done: () => void): void {
  const follow = { followedUserId, status: isFollowing(status) ? 0 : 1, sceneType: 0 };
  if (isFollowing(status)) G.unFollowOwnerWrapper(follow, done);
  else G.accCtrl.followOwner(follow, done);
}

const { CONFIRM_TO_UNFOLLOW } = CFG_ID.c_msgCode;
export const askToUnfollow = (goOn: () => void): void => void ke.MSG.show(CONFIRM_TO_UNFOLLOW, undefined, goOn);
