/** Requests that only code outside this repository sends. */
import { CIRCLE_PAGES } from '../../../data/requests/circles';
import { FEED_PAGES } from '../../../data/requests/posts';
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
export const getHotPostList = posting(FEED_PAGES.piazzaHotPostList);
export const editSpecialCircleList = (specialJoin: unknown) =>
  posting(CIRCLE_PAGES.editSpecialCircleList, true)({ specialJoin });
