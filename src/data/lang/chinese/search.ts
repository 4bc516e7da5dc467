/*
 * Chinese texts of the search pages. Some are fragments that read as one phrase with a number
 * between them: `found`, 3 and `ref_user_count` give "找到3个相关用户".
 */
import type { Translation } from '..';

export const search: Translation<'search'> = {
  search_circle_post_gambit_user: '搜索圈子、动态、话题和用户',
  search_circle_content: '在圈子里搜索',
  default_1: '默认',
  tip_delete_all_history: '确定清空历史记录吗？',
  comprehensive: '综合',
  gambit: '话题',
  user: '用户',
  found: '找到',
  ref_user_count: '个相关用户',
  ref_gambit_count: '个相关话题',
  ref_circle_count: '个相关圈子',
  not_found: '没有找到',
  ref_content: '相关内容',
  searched_nothing: '你还没有搜索过',
  ref_circle: '相关圈子',
  not_found_search: '没有找到，换个词试试',
  history_search: '历史搜索',
  popular_searches: '热门搜索',
  hot_discussion: '热议',
  search: '搜索',
};
