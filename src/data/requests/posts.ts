import type { RecordOf } from '../records';
import type { Mention, PostVideo, PostVoice } from '../records/posts';
import { about, ask, type Id, once, type Page, to } from './request';

/** Passes a post on, with a note. */
export interface Passing {
  postId?: Id;
  content?: string;
  photo?: string | null;
  inviteAccountInfos?: readonly Mention[];
  /** With it, the server takes a repeated request only once. */
  onceId?: string;
}
/** A comment, or an answer to one. */
export interface Saying extends Passing {
  /** The target of the answer: the post itself, or a comment. */
  id?: Id;
  /** 1 comments on the post, 2 answers a comment, 3 an answer. */
  type?: number;
}
export const POSTS = {
  /** Each request switches the like on or off. */
  postLike: once<{ postId?: Id; commentId?: Id; status?: number }>('/post/like/common'),
  createPostComment: to<Saying>('/post/create/post/comment/common/v2'),
  deletePostComment: once<{ commentId?: Id; id?: Id; accountType?: number }>('/post/delete/post/comment/common'),
  createForwardPost: to<Passing>('/post/forwardPost/create/common/v2'),
  createSharePost: to<{ postId?: Id; otherAccountId?: Id; type?: number }>('/post/forwardPost/share/create/common'),
  sinkPost: to<{ postId?: Id; status: number }>('/post/sinkPost/common'),
  postTop: to<{ postId?: Id; status: number }>('/post/top/common'),
  postEssence: to<{ postId?: Id; status: number }>('/post/essence/common'),
};
/** For code outside this repository: the app itself asks for `postCommentList`. */
export const COMMENT_LIST = to<PostFilter>('/post/comment/by/postId/common');
/** Whether the user sees an author's posts. */
export const AUTHORS = {
  hide: to<{ hiddenAccountId?: Id; hiddenStatus?: number }>('/post/create/hiddenRel/common'),
  show: to<{ hiddenAccountId?: Id; hiddenStatus?: number }>('/post/remove/hiddenRel'),
};

/** Which posts a list shows, and in which order. */
export interface PostFilter extends Partial<Page> {
  /** When the reader opened the list. */
  time?: Id;
  /** The post that the reader came for; sent only with the first page. */
  topPostId?: Id;
  accountId?: Id;
  createAccountId?: Id;
  circleId?: Id;
  gambitId?: Id;
  postId?: Id;
  categoryId?: Id;
  globalCityAdr?: string;
  /** For topics and places: 0 the most popular first, 1 the newest. */
  catalogType?: number;
  /** For circles: the same, and 2 for highlighted posts. */
  type?: number;
  /** 2 sorts by the latest comment. */
  orderType?: number;
}
/** The lists of posts. */
export const FEEDS = {
  newest: to<PostFilter>('/post/plaza/post/list/common2'),
  recommended: to<PostFilter>('/post/piazza/recommend/common'),
  followed: to<PostFilter>('/post/friend/forwardPost/list/common'),
  circle: to<PostFilter>('/post/list/v2/common'),
  topic: to<PostFilter>('/post/plaza/gambit/post/list/common'),
  history: to<PostFilter>('/post/history/list/common'),
  ofUserInCircle: to<PostFilter>('/post/user/post/list/common'),
  single: to<PostFilter>('/post/detail/common'),
  circleRecommended: to<PostFilter>('/post/piazza/getCircleRecommend/common'),
  city: to<PostFilter>('/post/position/common'),
  profile: to<PostFilter>('/post/history/list/commonNew'),
};

/** A post with its author's data, for pages that show single posts. */
export type SignedPost = Omit<RecordOf<'IAccountInfo'>, keyof RecordOf<'IPostInfoItem'>> &
  RecordOf<'IPostInfoItem'> & {
    id: Id;
    subTitle?: string;
  };
/** A comment with its author's name and avatar. */
export interface SignedComment
  extends Omit<RecordOf<'IPostComment'>, 'replyVoList'>,
    Pick<RecordOf<'IAccountInfo'>, 'nickname' | 'remarkName' | 'headImage' | 'headFrame' | 'sex' | 'accountType'>,
    Pick<RecordOf<'IAccountInfo'>, 'roleVipList' | 'userBageList'> {
  /** The user to whom an answer within a thread is addressed. */
  replyName?: string;
  replyVoList?: SignedComment[];
}
/** A comment of the user, with its post or the comment that it answers. */
export interface OwnComment extends Partial<SignedPost> {
  cid: Id;
  commentContent?: string;
  commentInviteAccountInfos?: readonly Mention[];
  commentPhoto?: string;
  commentCreateTime?: number;
  ownAccountId?: Id;
  ownNickname?: string;
  ownHeadImage?: string;
  replyCommentVo?: AnsweredComment;
}
interface AnsweredComment {
  id?: Id;
  postId?: Id;
  createTime?: Id;
  acccountId?: Id;
  accountId?: Id;
  nickname?: string;
  content?: string;
  photo?: string;
  inviteAccountInfos?: readonly Mention[];
}
/** A post as its author has entered it. */
export interface NewPost {
  createAccountId?: Id;
  type?: number;
  title?: string;
  content?: string;
  /** The paths of the pictures, joined by commas. */
  photo?: string;
  video?: PostVideo;
  voice?: PostVoice;
  inviteAccountInfos?: readonly Mention[];
  /** New topics have no id yet. */
  createPostGambitVos?: readonly { gambitId?: Id | null; gambitName: string }[];
  circleId?: Id;
  circleName?: string;
  categoryId?: Id;
  formattedAddress?: string;
  country?: string;
  city?: string;
  onceId?: string;
  [place: string]: unknown;
}
/** A report about a user or their content. */
export interface Report {
  uuId?: Id;
  reportSource?: string;
  /** The reason's position in the report panel, from 0. */
  reportType?: number;
  /** Paths of uploaded pictures. */
  pics: readonly string[];
  desc?: string;
  [subject: string]: unknown;
}
interface OfPost {
  postId?: Id;
}
interface Marking extends OfPost {
  status?: number;
}
/** What is shared by a link: a post, a party or a game. */
interface Shared {
  postId?: Id;
  type?: number;
  param?: unknown;
}
export const POST_PAGES = {
  postCreate: to<NewPost, { id: Id }>('/post/create/v2'),
  postCheckStatus: to<OfPost, number>('/post/checkStatus'),
  postForwardShareCreate: to<{ roomId?: Id; otherAccountId?: Id; type?: number }, unknown>(
    '/post/forwardPost/share/create',
  ),
  postTop: to<Marking, unknown>('/post/top'),
  postEssence: to<Marking, unknown>('/post/essence'),
  postRecommend: to<Marking, unknown>('/post/recommend'),
  postDeleteRecover: once<Marking, unknown>('/post/delete/recover'),
  postShield: to<Marking, unknown>('/post/shield'),
  postReport: to<Report, unknown>('/post/report'),
  editCollectPost: about(({ postId }) => `bookmark ${postId}`, to<Marking, unknown>('/post/userCollection/collection')),
  voiceRecord: to<OfPost, unknown>('/post/postVoiceRecord'),
  postShareCreate: to<Shared, { url: string; key: string }>('/post/postShareCreate'),
  postSharePushMsg: to<object, unknown>('/post/sharePushMsg'),
  postCommentList: to<
    Page & { postId: Id; sort?: number; commentId?: Id },
    { data?: { list?: readonly SignedComment[]; commentCount?: number } }
  >('/post/comment/by/postId'),
  postOwnComment: to<Page, readonly OwnComment[]>('/post/own/comment/list'),
  // For code outside this repository
  postDetail: to<OfPost, SignedPost>('/post/detail'),
  postLike: to<Marking, unknown>('/post/like'),
  hiddenUser: to<{ hiddenAccountId?: Id }, unknown>('/post/create/hiddenRel'),
  postCommentCreate: to<
    { postId?: Id; content?: string; photo?: string; parentCommentId?: Id; commentId?: Id },
    SignedComment
  >('/post/create/post/comment'),
  postCommentDelete: to<{ commentId?: Id }, unknown>('/post/delete/post/comment'),
};
/** What a link to shared content leads to; `param` is the query of the link. */
export const SHARED_CONTENT = to<{ param: string }, { type?: number; id?: Id } | undefined>('/post/shareInfo');

/** The voice of a post, as the player has it. */
export interface VoiceOfPost extends PostVoice {
  postId?: Id;
  createAccountId?: Id;
  nickname?: string;
  headImage?: string;
  isLike?: number;
}
export interface ColumnFilter extends PostFilter {
  columnId?: Id;
  childCategoryId?: Id | null;
}
/** 0 begins later, 1 is on, 2 is over. */
export type ColumnPost = SignedPost & { activityStatus?: number };
type Posts = readonly SignedPost[];
export const FEED_PAGES = {
  postCollectedList: to<PostFilter, Posts>('/post/userCollection/list'),
  customList: to<ColumnFilter, { data?: readonly ColumnPost[] } | undefined>('/post/circle/column/customList'),
  topList: to<PostFilter, Posts>('/post/top/list'),
  piazzaVideoPostList: to<Page & { startTime?: number }, { postListVoList?: Posts; startTime?: number } | undefined>(
    '/post/piazza/recommendVideoList',
  ),
  voiceList: ask<readonly VoiceOfPost[]>('/post/voiceList'),
  // For code outside this repository
  historyList: to<PostFilter, Posts>('/post/history/list'),
  postListV2: to<PostFilter, Posts>('/post/list/v2'),
  userCirclePostListV2: to<PostFilter, Posts>('/post/user/post/list/v2'),
  circlePostRecommendList: to<PostFilter, Posts>('/post/piazza/getCircleRecommend'),
  recommendPostList: to<PostFilter, Posts>('/post/recommend/list'),
  topicPostList: to<PostFilter, Posts>('/post/plaza/gambit/post/list'),
  plazaNewPostList: to<PostFilter, Posts>('/post/plaza/post/list'),
  plazaRecommendList: to<PostFilter, Posts>('/post/piazza/recommend/new'),
  getForwardPost: to<PostFilter, Posts>('/post/friend/forwardPost/list'),
  piazzaHotPostList: to<PostFilter, Posts>('/post/piazza/hot-post-list'),
  talentPostList: to<PostFilter, Posts>('/post/circle/rangkingList'),
};
