import type { CircleInfo, TopicInfo } from './circles';
import type { ListedPerson } from './friends';
import type { SignedPost } from './posts';
import { ask, type Id, type Page, to } from './request';

export interface FoundPerson extends ListedPerson {
  /** Whether this is the user's own account. */
  isLogin?: number;
}
interface Highlighted {
  /** The name as HTML with the text highlighted. */
  highLightName?: string;
}
export interface FoundRows<Row> {
  totalCount?: number;
  data?: readonly Row[];
}
/** The results for a text; only the requested types are included. */
export interface Found {
  isEmpty?: number;
  postList?: readonly SignedPost[];
  recommendPostList?: readonly SignedPost[];
  circleList?: FoundRows<CircleInfo & Highlighted>;
  gambitList?: FoundRows<TopicInfo & Highlighted>;
  userList?: FoundRows<FoundPerson>;
  /** Some servers wrap the results once more. */
  data?: Found;
}
/** A popular topic or circle. */
export interface HotTopic {
  /** 0 a topic, anything else a circle. */
  type: number;
  relId: Id;
  topSearchName: string;
  gambitTypeName?: string;
  hot: number;
}
export interface Wanted extends Partial<Page> {
  keyword?: string;
  /** 1 posts, 2 circles, 3 topics, 4 people, 5 suggestions; all if it is 0. */
  type?: number;
  /** 1 the most popular first. */
  sortType?: number;
  circleId?: Id;
  /** Limits circles to one game; a negative number means all. */
  circleClassify?: number;
}
export const SEARCH_PAGES = {
  getHotSearch: ask<readonly HotTopic[]>('/post/plaza/topSearch/list'),
  getHot2Search: ask<readonly HotTopic[]>('/post/plaza/topSearch/search/list'),
  searchCommon: to<Wanted, Found>('/post/search/common'),
};
