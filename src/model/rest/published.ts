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
  forwardPostCreate: posting(Api.postForwardCreate),
  commentDelete: posting(Api.postCommentDelete),
  like: posting(Api.postLike),
  likeCommont: posting(Api.postLikeCommon),
  comment: posting(Api.postCommentCreate, true),
  hiddenUser: posting(Api.hiddenUser, true),
  getRewardsInfo: posting(Api.getRewardInfo),
  reward: posting(Api.rewardPost),
  rewardPostList: <Data>(postId: Id) => post<Data>(Api.rewardPostList, { postId, pageSize: TIPS_PAGE, currentPage: 1 }),
  getMyCircleList: posting(Api.mineCircleList),
  circleList: <Data>(record: object, loading = true) => post<Data>(Api.circleList, record, loading),
  circlePostRecommendList: <Data>(record: object) =>
    post<Data>(Api.circlePostRecommendList, { ...record, pageSize: CIRCLE_PAGE }),
  addUserDevice: <Data>(record: object) => post<Data>(Api.addUserDevice(), record),
  unFollow<Data>(record: object): Promise<Data> {
    G.biCommunity.event('un_follow');
    return post(Api.unFollow, record);
  },
  getQgActiveMsg,
  postSearchUserChatOrNot: posting(Api.searchChatOrNot),
  checkOrderStatus: <Data>(orderId: Id) => post<Data>(Api.checkOrderStatus, { orderId }),
  deliverGoods: <Data>(orderId: Id) => post<Data>(Api.deliverGoods, { orderId }),
};
