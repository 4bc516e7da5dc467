import type { RecordOf } from '../records';
import { ask, type Id, type Page, to } from './request';

/** Another user in a list, with their relation to the reader. */
export interface ListedPerson extends RecordOf<'IAccountInfo'> {
  accountId: Id;
  uid: string;
  nickname: string;
  userId?: Id;
  followedUserId: Id;
  isFollow?: number;
  /** In searches, the name as HTML with the text highlighted. */
  highLightName?: string;
}
/** A player of the same games, who can be nudged. */
export interface GamePlayer extends RecordOf<'IAccountInfo'> {
  accountId: Id;
  /** The id of the recommendation. */
  id?: Id;
  /** As in `POKE`; lower numbers say who follows whom. */
  status?: number;
  roleName?: string;
}
export interface OfUser extends Page {
  userId?: Id;
  accountId?: Id;
}
type People = readonly ListedPerson[];
export const FRIEND_PAGES = {
  myFollow: to<OfUser, People>('/user/find/myFollow'),
  myFans: to<OfUser, People>('/user/find/myFans'),
  getRecommendFriend: ask<readonly GamePlayer[]>('/user/friend/gameFriend/recommendFriend'),
  getRecommendFocusOn: ask<readonly GamePlayer[]>('/user/friend/gameFriend/recommendFocusOn'),
  getMoreRecommend: to<Page, { gameFriend?: readonly GamePlayer[] }>('/user/friend/gameFriend/recommendFriend/more'),
  pokeFriend: to<{ accountIdTo: Id; id?: Id }, unknown>('/user/friend/gameFriend/poke'),
  /** GET reads the reminder, POST answers it. */
  circleUpdateRemind: ask<boolean | undefined>('/user/friend/gameFriend/circleUpdateRemind'),
  searchFriend: to<Page & { searchCriteria: string }, People>('/user/userInfo/search'),
  searchAiteFriend: to<Page & { keyword?: string }, People>('/user/notify/list'),
  mutualFollow: to<Page, People>('/user/mutual/follow'),
  getFastShareFriends: ask<People>('/user/share/list'),
  // For code outside this repository
  followStatus: to<{ userId: Id }, number>('/user/find/followStatus'),
};
