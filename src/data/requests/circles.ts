import type { RecordOf } from '../records';
import type { SignedPost } from './posts';
import { ask, type Id, once, type Page, paid, to, whole } from './request';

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
  catalogId?: Id;
  catalogName?: string;
  /** Whether the user is a member; searches say so in `isFollow`. */
  isLogin?: number;
  isFollow?: number;
  /** The owner's, as the circle has an `icon`. */
  headImage?: string;
  nickname?: string;
  fansList?: readonly Fan[];
  rankingHeadImages?: readonly string[];
}
/** A circle that a search has found. */
export interface FoundCircle extends Omit<CircleInfo, 'name'> {
  name?: string;
  /** The name as HTML with the search word highlighted; some servers send nothing else. */
  highLightName?: string;
}
/** The `type` of circles that the company runs for its games. */
export const OFFICIAL = 0;
/** A category of circles. */
export interface Catalog {
  id: Id;
  catalogId?: Id;
  name: string;
}
/** A circle's name in one language. */
export interface CircleName {
  language: string;
  name: string;
  langName?: string;
}
/** What an owner can change in a circle. */
export interface CircleEntries {
  nameInfo?: readonly CircleName[] | null;
  icon?: string | null;
  catalogId?: Id | null;
  /** A text in one or more languages. */
  title?: readonly { language?: string; name: string }[] | null;
}
/** The same as it stands on the server. */
export interface CircleEntered {
  nameInfo?: readonly CircleName[];
  icon?: string;
  catalogId?: Id;
  catalogName?: string;
  title?: string;
}
/** An application for a new circle, or for a change to one. */
export interface CircleApplication extends CircleEntered {
  id: Id;
  accountId?: Id;
  circleId?: Id;
  type: number;
  status: number;
  name?: string;
  date?: number | string;
  auditTime?: number | string;
  reason?: string;
}
/** A popular circle with some of its posts. */
export interface HotCircle {
  circleInfo: CircleInfo;
  circleHotPostVo?: readonly SignedPost[];
}
interface OfCircle {
  circleId: Id;
}
type Circles = readonly CircleInfo[];
export const CIRCLE_PAGES = {
  circleList: to<Partial<Page>, Circles>('/post/circle/list'),
  obtainCircleInfo: to<OfCircle, CircleInfo>('/post/circle/detail'),
  createCircleThreshold: ask<unknown>('/post/circle/createCircleThreshold'),
  createCircle: paid<CircleEntries, unknown>('/post/circle/create'),
  editCircle: paid<OfCircle & CircleEntries, unknown>('/post/circle/update'),
  circleRecordDetail: to<{ id: Id }, CircleApplication>('/post/circle/apply/record/detail'),
  updateCircleApply: paid<{ id: Id } & CircleEntries, unknown>('/post/circle/update/apply'),
  removeFan: to<OfCircle & { accountId?: Id; fanAccountIds?: readonly Id[] }, unknown>('/post/circle/fan/remove'),
  quitCircle: to<OfCircle, unknown>('/post/circle/quit'),
  /** 1 for a member, by the circle's id. */
  circleFollowStatus: to<OfCircle, Readonly<Record<string, number>> | undefined>('/post/circle/followStatus'),
  mineCircleList: ask<Circles>('/post/circle/mine/list'),
  hotCircleList: ask<Circles>('/post/circle/hot/list'),
  circleAuditRecords: to<Page & { status: number }, { data?: readonly CircleApplication[] }>(
    '/post/circle/apply/record',
  ),
  circleCatelogList: to<Page & { catalogId?: Id }, Circles>('/post/circle/catalog/list'),
  circleFansList: to<Page & OfCircle, readonly Fan[]>('/post/circle/fan/list'),
  catelogList: to<Partial<Page>, readonly Catalog[]>('/post/catalog/list'),
  catalogAllList: ask<readonly Required<Catalog>[]>('/post/catalog/page'),
  searchCircle: to<{ name: string }, readonly FoundCircle[]>('/post/circle/search'),
  /** The first answer welcomes the new member, so a lost one must not be replaced by another. */
  joinCircle: once<OfCircle, { isFirst?: number; number?: number; name?: string } | undefined>('/post/circle/join'),
  circleNameCheck: to<{ name: string; language?: string }, unknown>('/post/circle/check'),
  langList: ask<readonly { key: string; name: string }[]>('/post/common/lang/list'),
  circleEditInfo: to<OfCircle, CircleEntered>('/post/circle/update/detail'),
  piazzaHotCircle: to<Page, readonly HotCircle[]>('/post/piazza/recommendCircleList'),
  recommendCircleList: ask<Circles>('/post/circle/recommend/list'),
  specialCircleList: to<{ plateParam: Id }, Circles>('/post/circle/special/list'),
  editSpecialCircleList: to<{ specialJoin: unknown }, unknown>('/post/circle/special/edit'),
  editMyCircleListSort: to<{ newSortDtoList: readonly (OfCircle & { sort: number })[] }, unknown>(
    '/post/circle/save/sort',
  ),
  /** As HTML. */
  circleInstructions: ask<string | undefined>('/post/circle/createCircleKnowInfo'),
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
  type?: number;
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
/** A part of the circle's page, such as the announcements. */
export interface CircleColumn {
  id: Id;
  name: string;
  icon?: string;
  /** 1 a screen of the app, 2 a post, 3 a list. */
  type: number;
  style?: number;
  categoryId?: Id;
  postId?: Id;
  appView?: string;
  guardTag?: number;
}
/** A character of the game, with the first of its guardians. */
export interface GameRole {
  roleId: Id;
  roleName: string;
  roleDesc?: string;
  roleImage?: string;
  deputyRoleImage?: string;
  roleHeadImg?: string;
  roleVoice?: string;
  roleCategoryId?: Id;
  circleId?: Id;
  circleName?: string;
  guardCount?: number;
  guard?: readonly { headImage?: string }[];
  sort?: number;
}
/** An event of the game, with its pictures. */
export interface GameActivity extends RecordOf<'IAdInfo'> {
  photo?: string;
  longPhoto?: string;
}
/** The circle of a game, with its columns, roles and codes. */
export const GAME_CIRCLE_PAGES = {
  categoryList: to<OfCircle & { type?: number }, readonly { id: Id; name: string; recommendType?: number }[]>(
    '/post/circle/category/list',
  ),
  columnList: to<OfCircle, readonly CircleColumn[]>('/post/circle/column/list'),
  getChildCategories: to<{ categoryId?: Id }, readonly { id: Id; categoryId?: Id; name: string }[]>(
    '/post/circle/column/getChildCategories',
  ),
  activityList: to<OfCircle, readonly GameActivity[]>('/post/activity/list'),
  getGameActivityList: to<OfCircle & { type: Id }, readonly RoleOffer[]>('/post/gameActivity/getGameActivityList'),
  getExchangeCode: to<OfCircle & { exchangeBatchId: Id; activityId: Id }, { exchangeCode?: string }>(
    '/post/exchange/createExchangeCode',
  ),
  getGuardList: to<Page & { circleId?: Id; type?: number; roleCategoryId?: Id }, readonly GameRole[]>(
    '/post/guard/list',
  ),
  getCategoryList: to<OfCircle, readonly { categoryId: Id; categoryName: string }[]>('/post/guard/category/list'),
  getUserBindRoleInfo: to<OfCircle, readonly OwnRole[]>('/post/exchange/getUserBindRoleInfo'),
  setShowRoleInfo: to<Partial<OfCircle> & { roleId?: Id }, unknown>('/post/exchange/setShowRoleInfo'),
  unBindExchangeCode: to<OfCircle, unknown>('/post/exchange/unBindExchangeCode'),
  // For code outside this repository
  getGuardDetail: to<{ roleId?: Id }, unknown>('/post/guard/detail'),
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
export interface TopicCategory {
  id: Id;
  type?: number;
  gambitCategoryName: string;
}
/** A topic that a search has found. */
export interface FoundTopic extends TopicInfo {
  /** The name as HTML with the search word highlighted. */
  richText?: string;
}
export const TOPIC_PAGES = {
  getTopicMenu: ask<readonly TopicCategory[]>('/post/plaza/gambit/category/list'),
  getTopicList: to<Page & { gambitCategoryId?: Id; gambitType?: number }, readonly TopicInfo[]>(
    '/post/plaza/gambit/list',
  ),
  getGambitDetail: to<{ gambitId: Id }, TopicInfo>('/post/plaza/gambit/detail'),
  gambitSearch: to<{ gambitName: string }, readonly FoundTopic[]>('/post/plaza/gambit/search'),
  /** Each request switches between following and not, so one whose answer was lost must not be carried out again. */
  followTopic: once<{ gambitId: Id; status?: number }, unknown>('/post/plaza/gambit/follow'),
};
