/*
 * Gathers request functions into one object for callers outside this repository. Most entries are
 * made once, when the module loads, by handing a table row or its name to `posting` or
 * `postingTo`; the row supplies the path and the types. The entries written out as functions build
 * their record at the call, because they fix a page size, wrap a bare id or do something before
 * sending.
 */
import { PEOPLE } from '../../data/requests/accounts';
import { CHAT_PAGES } from '../../data/requests/chats';
import { CIRCLE_PAGES } from '../../data/requests/circles';
import { GIFT_PAGES, GIFTS } from '../../data/requests/gifts';
import { FEED_PAGES, POST_PAGES, POSTS } from '../../data/requests/posts';
import { WALLET_PAGES } from '../../data/requests/wallet';
import { G } from '../../framework';
import type { Id } from '../ids';
import { post } from './client';
import { Api } from './endpoints';
import { posting, postingTo } from './requests';
import { getQgActiveMsg } from './services/messages';

const CIRCLE_PAGE = 20;
const TIPS_PAGE = 20;

/** Operations of `APIClient` that only code outside this repository calls. */
export const published = {
  ...postingTo(
    'postListV2',
    'userCirclePostListV2',
    'historyList',
    'postDetail',
    'recommendPostList',
    'talentPostList',
  ),
  ...postingTo(
    'getGuardDetail',
    'follow',
    'followStatus',
    'getUserInfoByAppId',
    'upDateUserInfo',
    'updateUserBackground',
  ),
  ...postingTo(
    'createImRoom',
    'voiceChatroomCreate',
    'voiceChatroomDetail',
    'addChatRoomGroup',
    'partyGameTypeList',
    'partyList',
    'attentionList',
  ),
  ...postingTo('getGameRoomInfo', 'postToVoiceRoom', 'getVoiceRoomFirstRecharge', 'setChatBan', 'gamePay'),
  ...postingTo(
    'walllist',
    'giftDetail',
    'giftStarDayList',
    'giftStarCelebrityList',
    'orderCreate',
    'updateUserBuyInfo',
  ),
  forwardPostCreate: posting(POSTS.createForwardPost),
  commentDelete: posting(POST_PAGES.postCommentDelete),
  like: posting(POST_PAGES.postLike),
  likeCommont: posting(POSTS.postLike),
  comment: posting(POST_PAGES.postCommentCreate, true),
  hiddenUser: posting(POST_PAGES.hiddenUser, true),
  getRewardsInfo: posting(GIFT_PAGES.getRewardInfo),
  reward: posting(GIFTS.tipSave),
  // Asks for the first page only: an id of 7 sends `postId` 7, `pageSize` 20 and `currentPage` 1.
  rewardPostList: (postId: Id) => posting(GIFT_PAGES.rewardPostList)({ postId, pageSize: TIPS_PAGE, currentPage: 1 }),
  getMyCircleList: posting(CIRCLE_PAGES.mineCircleList),
  // Loading is on unless the caller passes false, whereas `posting` itself leaves it off by
  // default.
  circleList: (record: object, loading = true) => posting(CIRCLE_PAGES.circleList, loading)(record),
  // The page size comes after the spread, so it wins over the caller's: a record with `pageSize`
  // 50 is sent with 20.
  circlePostRecommendList: (record: object) =>
    posting(FEED_PAGES.circlePostRecommendList)({ ...record, pageSize: CIRCLE_PAGE }),
  addUserDevice: <Data>(record: object) => post<Data>(Api.addUserDevice(), record),
  // The event goes out before the request, so it is reported even if the request then fails.
  unFollow(record: object) {
    G.biCommunity.event('un_follow');
    return posting(PEOPLE.unfollow)(record);
  },
  getQgActiveMsg,
  postSearchUserChatOrNot: posting(CHAT_PAGES.searchChatOrNot),
  checkOrderStatus: (orderId: Id) => posting(WALLET_PAGES.checkOrderStatus)({ orderId }),
  deliverGoods: (orderId: Id) => posting(WALLET_PAGES.deliverGoods)({ orderId }),
};
