import { type Id, to } from './request';

export const RANKINGS = {
  stick: to<{ stickAccountId?: Id; accountId?: Id; stickType: number }>('/mall/ranking/stick'),
  partyActiveRanking: to<{ activeId?: Id; rankType: number }>('/mall/ranking/activeParty'),
};
export const STARS_OF_DAY = { initInfo: to<{ type: number; moreType: number }>('/mall/hof/getReceiveHOF/common') };
export const CHAMPIONS = { receiveList: to('/mall/hof/getReceiveFirstHOF/common') };
export const TALENTS = {
  initInfo: to<{ dateType: string; type?: number; rankType?: number; circleId?: Id }>(
    '/post/circle/rankingList/common',
  ),
};
/** Which ranking, and of what: a circle, a post, a character or a party. */
export interface RankingQuery {
  type?: number;
  rankType?: number;
  pageNum?: number;
  circleId?: Id;
  postId?: Id;
  roleId?: Id;
  roomId?: Id;
  realId?: Id;
}
/** The other lists, by what they rank. */
export const RANKING_LISTS = {
  usual: to<RankingQuery>('/mall/ranking/list'),
  online: to<RankingQuery>('/game/room/userBrowse/onLineList'),
  contributors: to<RankingQuery>('/game/ranking/list/contribution'),
};

/** For code outside this repository; they are answered like those above. */
export const RANKING_PAGES = {
  giftStarDayList: to('/mall/hof/getReceiveHOF'),
  giftStarCelebrityList: to('/mall/hof/getReceiveFirstHOF'),
};
