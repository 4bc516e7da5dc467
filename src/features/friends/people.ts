import { type FollowChange, follow, relationAfter } from '../../model/account/follows';
import { type Id, isSame } from '../../model/ids';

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

/** Updates a suggested user after a follow. */
export const afterFollowing = (person: Person, follow: FollowChange): Person =>
  isSame(person.accountId, follow.accountId)
    ? { ...person, followStatus: relationAfter(person.followStatus, follow) }
    : person;

/** Follows a suggested user. */
export const followSuggested = (accountId: Id): Promise<unknown> => follow(accountId, { follow_type: 2 });
