/** Requests that only code outside this repository sends. */
import { post } from '../client';
import { Api } from '../endpoints';
import { gettingFrom, posting, postingTo } from '../requests';

export const { plazaRecommendList, plazaNewPostList, topicPostList, queryForumLinkParam } = postingTo(
  'plazaRecommendList',
  'plazaNewPostList',
  'topicPostList',
  'queryForumLinkParam',
);
/** They send the caller's record unchanged; the operations of the same names in `APIClient` sign it. */
export const { errorLog, partyIMLog } = postingTo('errorLog', 'partyIMLog');
export const { getForwardPost } = gettingFrom('getForwardPost');
export const getHotPostList = posting(Api.piazzaHotPostList);
export const editSpecialCircleList = <Data>(specialJoin: unknown) =>
  post<Data>(Api.editSpecialCircleList, { specialJoin }, true);
