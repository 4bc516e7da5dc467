import { older } from './request';

export const FRIEND_PAGES = {
  myFollow: older('/user/find/myFollow'),
  myFans: older('/user/find/myFans'),
  followStatus: older('/user/find/followStatus'),
  getRecommendFriend: older('/user/friend/gameFriend/recommendFriend'),
  getRecommendFocusOn: older('/user/friend/gameFriend/recommendFocusOn'),
  getMoreRecommend: older('/user/friend/gameFriend/recommendFriend/more'),
  pokeFriend: older('/user/friend/gameFriend/poke'),
  /** GET reads the reminder, POST answers it. */
  circleUpdateRemind: older('/user/friend/gameFriend/circleUpdateRemind'),
  searchFriend: older('/user/userInfo/search'),
  searchAiteFriend: older('/user/notify/list'),
  mutualFollow: older('/user/mutual/follow'),
  getFastShareFriends: older('/user/share/list'),
};
