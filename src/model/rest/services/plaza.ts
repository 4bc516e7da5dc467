import type { Id } from '../../ids';
import { post } from '../client';
import { Api } from '../endpoints';
import { gettingFrom, posting, postingTo } from '../requests';

export const { getHotSearch, getHot2Search, getTopicMenu } = gettingFrom(
  'getHotSearch',
  'getHot2Search',
  'getTopicMenu',
);
export const { getTopicList, plazaRecommendList, plazaNewPostList, topicPostList, getGambitDetail, searchCommon } =
  postingTo(
    'getTopicList',
    'plazaRecommendList',
    'plazaNewPostList',
    'topicPostList',
    'getGambitDetail',
    'searchCommon',
  );
export const getHotPostList = posting(Api.piazzaHotPostList);
export const getPiazzaHotCircle = posting(Api.piazzaHotCircle);
export const getVideoPostList = posting(Api.piazzaVideoPostList);
export const searchTopic = <Data>(gambitName: string) => post<Data>(Api.gambitSearch, { gambitName });
export const followTopic = <Data>(gambitId: Id, status: number) => post<Data>(Api.followTopic, { gambitId, status });
/** The parameter is misspelt on the server. */
export const getAppAdv = <Data>(plateParma?: Id) => post<Data>(Api.appAdvertis, { plateParma });
export const editCollectPost = <Data>(postId: Id, status: number) =>
  post<Data>(Api.editCollectPost, { postId, status });
