import { type Id, once, to } from './request';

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
  postCreate: to('/post/create/v2'),
  postDetail: to('/post/detail'),
  postCheckStatus: to('/post/checkStatus'),
  postForwardShareCreate: to('/post/forwardPost/share/create'),
  postLike: to('/post/like'),
  hiddenUser: to('/post/create/hiddenRel'),
  postTop: to('/post/top'),
  postEssence: to('/post/essence'),
  postRecommend: to('/post/recommend'),
  postDeleteRecover: to('/post/delete/recover'),
  postShield: to('/post/shield'),
  postReport: to('/post/report'),
  editCollectPost: to('/post/userCollection/collection'),
  voiceRecord: to('/post/postVoiceRecord'),
  postShareCreate: to('/post/postShareCreate'),
  postSharePushMsg: to('/post/sharePushMsg'),
  postCommentList: to('/post/comment/by/postId'),
  postCommentCreate: to('/post/create/post/comment'),
  postCommentDelete: to('/post/delete/post/comment'),
  postOwnComment: to('/post/own/comment/list'),
};
/** What a link to shared content leads to. */
export const SHARED_CONTENT = to('/post/shareInfo');

export const FEED_PAGES = {
  historyList: to('/post/history/list'),
  postListV2: to('/post/list/v2'),
  postCollectedList: to('/post/userCollection/list'),
  userCirclePostListV2: to('/post/user/post/list/v2'),
  circlePostRecommendList: to('/post/piazza/getCircleRecommend'),
  customList: to('/post/circle/column/customList'),
  topList: to('/post/top/list'),
  recommendPostList: to('/post/recommend/list'),
  topicPostList: to('/post/plaza/gambit/post/list'),
  plazaNewPostList: to('/post/plaza/post/list'),
  plazaRecommendList: to('/post/piazza/recommend/new'),
  getForwardPost: to('/post/friend/forwardPost/list'),
  piazzaHotPostList: to('/post/piazza/hot-post-list'),
  piazzaVideoPostList: to('/post/piazza/recommendVideoList'),
  voiceList: to('/post/voiceList'),
  talentPostList: to('/post/circle/rangkingList'),
};
