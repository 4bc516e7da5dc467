import type { RecordOf } from '../records';
import type { CircleInfo, TopicInfo } from './circles';
import { type Id, older } from './request';

export interface FoundPerson extends RecordOf<'IAccountInfo'> {
  accountId: Id;
  /** 1 the user follows them, 2 the other way round, 3 both. */
  isFollow?: number;
  /** Whether this is the user's own account. */
  isLogin?: number;
}
type FoundPost = RecordOf<'IPostInfoItem'> & Pick<FoundPerson, 'nickname' | 'headImage' | 'sex'>;
export interface FoundRows<Row> {
  totalCount?: number;
  data?: readonly Row[];
}
/** The results for a text; only the requested types are included. */
export interface Found {
  isEmpty?: number;
  postList?: readonly FoundPost[];
  recommendPostList?: readonly FoundPost[];
  circleList?: FoundRows<CircleInfo>;
  gambitList?: FoundRows<TopicInfo>;
  userList?: FoundRows<FoundPerson>;
  /** Some servers wrap the results once more. */
  data?: Found;
}
export const SEARCH_PAGES = {
  getHotSearch: older('/post/plaza/topSearch/list'),
  getHot2Search: older('/post/plaza/topSearch/search/list'),
  searchCommon: older('/post/search/common'),
};
