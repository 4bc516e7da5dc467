import { get, post } from '../client';
import { Api } from '../endpoints';
import { getting, gettingList, posting } from '../requests';

export const getRecommendFriend = gettingList(Api.getRecommendFriend, true);
export const getRecommendFocusOn = gettingList(Api.getRecommendFocusOn, true);
export const getMoreRecommend = getting(Api.getMoreRecommend);
export const pokeFriend = posting(Api.pokeFriend);
/** One path for both: GET reads the reminder, POST answers it. */
export const circleUpdateRemind = <Data>() => get<Data>(Api.circleUpdateRemind);
export const circleCancelRemind = () => post(Api.circleUpdateRemind);
