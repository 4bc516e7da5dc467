import { to } from './request';

export const FRIEND_PAGES = {
  myFollow: to('/user/find/myFollow'),
  myFans: to('/user/find/myFans'),
  followStatus: to('/user/find/followStatus'),
  getRecommendFriend: to('/user/friend/gameFriend/recommendFriend'),
  getRecommendFocusOn: to('/user/friend/gameFriend/recommendFocusOn'),
  getMoreRecommend: to('/user/friend/gameFriend/recommendFriend/more'),
  pokeFriend: to('/user/friend/gameFriend/poke'),
  /** GET reads the reminder, POST answers it. */
  circleUpdateRemind: to('/user/friend/gameFriend/circleUpdateRemind'),
  searchFriend: to('/user/userInfo/search'),
  searchAiteFriend: to('/user/notify/list'),
  mutualFollow: to('/user/mutual/follow'),
  getFastShareFriends: to('/user/share/list'),
};
