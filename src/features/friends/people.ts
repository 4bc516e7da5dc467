import { G } from '../../framework';
import type { Id } from '../../model/ids';

/** A user who can be followed. */
export interface Person {
  id?: Id;
  accountId: Id;
  nickname?: string;
  highLightName?: string;
  signature?: string;
  headImage?: string;
  /** Even if the user doesn't follow them, odd if they do. */
  followStatus?: number;
}

/** Follows a suggested user. */
export const followSuggested = (followedUserId: Id): void =>
  G.accCtrl.followOwner({ followedUserId, status: 1, sceneType: 0 }, () =>
    G.biCommunity.event('follow', { follow_type: 2 }),
  );
