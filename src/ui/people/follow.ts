import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { isFollowing, RELATION_TEXTS } from '../../model/account/follows';
import type { Id } from '../../model/ids';

/** The text of the follow button; undefined for an unknown relation. */
export const followLabel = (relation = 0): string | undefined => {
  const text = RELATION_TEXTS[relation];
  return text && G.LANG[text];
};

/** Follows or unfollows a user; `done` runs when the server has confirmed. */
export function toggleFollow(followedUserId: Id, status: number | undefined, done: () => void): void {
  const follow = { followedUserId, status: isFollowing(status) ? 0 : 1, sceneType: 0 };
  if (isFollowing(status)) G.unFollowOwnerWrapper(follow, done);
  else G.accCtrl.followOwner(follow, done);
}

const { CONFIRM_TO_UNFOLLOW } = CFG_ID.c_msgCode;
export const askToUnfollow = (goOn: () => void): void => void ke.MSG.show(CONFIRM_TO_UNFOLLOW, undefined, goOn);
