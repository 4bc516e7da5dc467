/*
 * Sends requests about friends and recommendations, some by GET and some by POST.
 */
import { FRIEND_PAGES } from '../../../data/requests/friends';
import { getting, gettingList, posting } from '../requests';

/**
 * The `true` turns on loading for every call, as it is fixed when the function is made.
 */
export const getRecommendFriend = gettingList(FRIEND_PAGES.getRecommendFriend, true);
export const getRecommendFocusOn = gettingList(FRIEND_PAGES.getRecommendFocusOn, true);
export const getMoreRecommend = getting(FRIEND_PAGES.getMoreRecommend);
export const pokeFriend = posting(FRIEND_PAGES.pokeFriend);
/** One path for both: GET reads the reminder, POST answers it. */
export const circleUpdateRemind = getting(FRIEND_PAGES.circleUpdateRemind);
export const circleCancelRemind = posting(FRIEND_PAGES.circleUpdateRemind);
