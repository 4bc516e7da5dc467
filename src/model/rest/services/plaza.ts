import type { Id } from '../../ids';
import { post } from '../client';
import { Api } from '../endpoints';
import { gettingFrom, posting, postingTo } from '../requests';

export const { getHotSearch, getHot2Search, getTopicMenu } = gettingFrom(
  'getHotSearch',
  'getHot2Search',
  'getTopicMenu',
);
export const { getTopicList, getGambitDetail, searchCommon } = postingTo(
  'getTopicList',
  'getGambitDetail',
  'searchCommon',
);
export const getPiazzaHotCircle = posting(Api.piazzaHotCircle);
export const getVideoPostList = posting(Api.piazzaVideoPostList);
export const searchTopic = <Data>(gambitName: string) => post<Data>(Api.gambitSearch, { gambitName });
export const followTopic = <Data>(gambitId: Id, status: number) => post<Data>(Api.followTopic, { gambitId, status });
/** The parameter is misspelt on the server. */
export const getAppAdv = <Data>(plateParma?: Id) => post<Data>(Api.appAdvertis, { plateParma });
export const editCollectPost = <Data>(postId: Id | undefined, status: number) =>
  post<Data>(Api.editCollectPost, { postId, status });
