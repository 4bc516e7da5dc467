import { type Id, older, once, to } from './request';

export const POSTS = {
  /** Each request switches the like on or off. */
  postLike: once('/post/like/common'),
  createPostComment: to('/post/create/post/comment/common/v2'),
  deletePostComment: to('/post/delete/post/comment/common'),
  createForwardPost: to('/post/forwardPost/create/common/v2'),
  createSharePost: to('/post/forwardPost/share/create/common'),
  sinkPost: to<{ postId?: Id; status: number }>('/post/sinkPost/common'),
  postTop: to<{ postId?: Id; status: number }>('/post/top/common'),
  postEssence: to<{ postId?: Id; status: number }>('/post/essence/common'),
};
/** For code outside this repository: the app itself asks for `postCommentList`. */
export const COMMENT_LIST = to('/post/comment/by/postId/common');
/** Whether the user sees an author's posts. */
export const AUTHORS = {
  hide: to('/post/create/hiddenRel/common'),
  show: to('/post/remove/hiddenRel'),
};

/** The lists of posts. */
export const FEEDS = {
  newest: to('/post/plaza/post/list/common2'),
  recommended: to('/post/piazza/recommend/common'),
  followed: to('/post/friend/forwardPost/list/common'),
  circle: to('/post/list/v2/common'),
  topic: to('/post/plaza/gambit/post/list/common'),
  history: to('/post/history/list/common'),
  ofUserInCircle: to('/post/user/post/list/common'),
  single: to('/post/detail/common'),
  circleRecommended: to('/post/piazza/getCircleRecommend/common'),
  city: to('/post/position/common'),
  profile: to('/post/history/list/commonNew'),
};

export const POST_PAGES = {
  postCreate: older('/post/create/v2'),
  postDetail: older('/post/detail'),
  postCheckStatus: older('/post/checkStatus'),
  postForwardShareCreate: older('/post/forwardPost/share/create'),
  postLike: older('/post/like'),
  hiddenUser: older('/post/create/hiddenRel'),
  postTop: older('/post/top'),
  postEssence: older('/post/essence'),
  postRecommend: older('/post/recommend'),
  postDeleteRecover: older('/post/delete/recover'),
  postShield: older('/post/shield'),
  postReport: older('/post/report'),
  editCollectPost: older('/post/userCollection/collection'),
  voiceRecord: older('/post/postVoiceRecord'),
  postShareCreate: older('/post/postShareCreate'),
  postSharePushMsg: older('/post/sharePushMsg'),
  postCommentList: older('/post/comment/by/postId'),
  postCommentCreate: older('/post/create/post/comment'),
  postCommentDelete: older('/post/delete/post/comment'),
  postOwnComment: older('/post/own/comment/list'),
};
/** What a link to shared content leads to. */
export const SHARED_CONTENT = older('/post/shareInfo');

export const FEED_PAGES = {
  historyList: older('/post/history/list'),
  postListV2: older('/post/list/v2'),
  postCollectedList: older('/post/userCollection/list'),
  userCirclePostListV2: older('/post/user/post/list/v2'),
  circlePostRecommendList: older('/post/piazza/getCircleRecommend'),
  customList: older('/post/circle/column/customList'),
  topList: older('/post/top/list'),
  recommendPostList: older('/post/recommend/list'),
  topicPostList: older('/post/plaza/gambit/post/list'),
  plazaNewPostList: older('/post/plaza/post/list'),
  plazaRecommendList: older('/post/piazza/recommend/new'),
  getForwardPost: older('/post/friend/forwardPost/list'),
  piazzaHotPostList: older('/post/piazza/hot-post-list'),
  piazzaVideoPostList: older('/post/piazza/recommendVideoList'),
  voiceList: older('/post/voiceList'),
  talentPostList: older('/post/circle/rangkingList'),
};
