import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';

/** Who follows whom, in one number: the viewer the other, the other the viewer. */
export const FOLLOWING = 1;
const FOLLOW_BACK = 2;

export const isFollowing = (status = 0): boolean => (status & FOLLOWING) !== 0;

const LABELS = ['follow', 'followed', 'fans_other_too', 'follow_each'] as const;
/** What the follow button says; nothing for a number that means nothing. */
export const followLabel = (status = 0): string | undefined => {
  const label = LABELS[status & (FOLLOWING | FOLLOW_BACK)];
  return status === (status & (FOLLOWING | FOLLOW_BACK)) && label ? G.LANG[label] : undefined;
};

/** Follows somebody or ends it; `done` hears once the server has taken it. */
export function toggleFollow(followedUserId: Id, status: number | undefined, done: () => void): void {
  const follow = { followedUserId, status: isFollowing(status) ? 0 : 1, sceneType: 0 };
  if (isFollowing(status)) G.unFollowOwnerWrapper(follow, done);
  else G.accCtrl.followOwner(follow, done);
}

const SURE = 4144;
export const askToUnfollow = (goOn: () => void): void => void ke.MSG.show(SURE, undefined, goOn);
