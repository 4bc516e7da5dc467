import type { RecordOf } from '../records';
import { type Id, to, whole } from './request';

export const CIRCLES = {
  receiveList: whole('/post/circle/catalog/list/common'),
  // For code outside this repository
  circleFollow: to<{ circleId?: Id }>('/post/circle/join/common'),
  circleDetail: to<{ circleId?: Id }>('/post/circle/detail/common'),
};
export const TOPICS = { receiveList: whole('/post/plaza/gambit/list/common') };

export interface Fan {
  accountId: Id;
  nickname?: string;
  signature?: string;
  icon?: string;
}
/** A circle in lists and on its own page. */
export interface CircleInfo extends RecordOf<'ICircleList'> {
  circleId: Id;
  name: string;
  hot?: number;
  date?: number;
  /** Whether the user is a member; searches say so in `isFollow`. */
  isLogin?: number;
  isFollow?: number;
  /** The owner's, as the circle has an `icon`. */
  headImage?: string;
  nickname?: string;
  fansList?: readonly Fan[];
  rankingHeadImages?: readonly string[];
}
/** The `type` of circles that the company runs for its games. */
export const OFFICIAL = 0;
/** A category of circles. */
export interface Catalog {
  id: Id;
  name: string;
}
export const CIRCLE_PAGES = {
  circleList: to('/post/circle/list'),
  obtainCircleInfo: to('/post/circle/detail'),
  createCircleThreshold: to('/post/circle/createCircleThreshold'),
  createCircle: to('/post/circle/create'),
  editCircle: to('/post/circle/update'),
  circleRecordDetail: to('/post/circle/apply/record/detail'),
  updateCircleApply: to('/post/circle/update/apply'),
  removeFan: to('/post/circle/fan/remove'),
  quitCircle: to('/post/circle/quit'),
  circleFollowStatus: to('/post/circle/followStatus'),
  mineCircleList: to('/post/circle/mine/list'),
  hotCircleList: to('/post/circle/hot/list'),
  circleAuditRecords: to('/post/circle/apply/record'),
  circleCatelogList: to('/post/circle/catalog/list'),
  circleFansList: to('/post/circle/fan/list'),
  catelogList: to('/post/catalog/list'),
  catalogAllList: to('/post/catalog/page'),
  searchCircle: to('/post/circle/search'),
  joinCircle: to('/post/circle/join'),
  circleNameCheck: to('/post/circle/check'),
  langList: to('/post/common/lang/list'),
  circleEditInfo: to('/post/circle/update/detail'),
  piazzaHotCircle: to('/post/piazza/recommendCircleList'),
  recommendCircleList: to('/post/circle/recommend/list'),
  specialCircleList: to('/post/circle/special/list'),
  editSpecialCircleList: to('/post/circle/special/edit'),
  editMyCircleListSort: to('/post/circle/save/sort'),
  circleInstructions: to('/post/circle/createCircleKnowInfo'),
};
/** The user's character in the circle's game. */
export interface OwnRole {
  roleId: Id;
  roleName?: string;
  vip?: string;
}
/** In-game gifts for users who show their character in the circle. */
export interface RoleOffer {
  id?: Id;
  /** How to redeem the code, as HTML. */
  content?: string;
  activityData?: {
    exchangeBatch?: Id;
    noJoinImg?: string;
    introFontColor?: string;
    buttonColor?: string;
    buttonBorderColor?: string;
    buttonFontColor?: string;
  };
  /** The character that is already shown. */
  attribute?: OwnRole;
}
/** The circle of a game, with its columns, roles and codes. */
export const GAME_CIRCLE_PAGES = {
  categoryList: to('/post/circle/category/list'),
  columnList: to('/post/circle/column/list'),
  getChildCategories: to('/post/circle/column/getChildCategories'),
  activityList: to('/post/activity/list'),
  getGameActivityList: to('/post/gameActivity/getGameActivityList'),
  getExchangeCode: to('/post/exchange/createExchangeCode'),
  getGuardList: to('/post/guard/list'),
  getCategoryList: to('/post/guard/category/list'),
  getGuardDetail: to('/post/guard/detail'),
  getUserBindRoleInfo: to('/post/exchange/getUserBindRoleInfo'),
  setShowRoleInfo: to('/post/exchange/setShowRoleInfo'),
  unBindExchangeCode: to('/post/exchange/unBindExchangeCode'),
};

/** A topic in lists and on its own page. */
export interface TopicInfo extends RecordOf<'IGambitList'> {
  gambitId: Id;
  gambitName: string;
  gambitTypeName?: string;
  /** The number of posts; elsewhere that is `discussCount`. */
  postCount?: number;
  creatorName?: string;
}
export const TOPIC_PAGES = {
  getTopicMenu: to('/post/plaza/gambit/category/list'),
  getTopicList: to('/post/plaza/gambit/list'),
  getGambitDetail: to('/post/plaza/gambit/detail'),
  gambitSearch: to('/post/plaza/gambit/search'),
  followTopic: to('/post/plaza/gambit/follow'),
};
