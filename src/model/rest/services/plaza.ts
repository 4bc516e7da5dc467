import type { TopicInfo } from '../../../data/requests/circles';
import type { Found } from '../../../data/requests/search';
import { ke } from '../../../framework';
import type { Id } from '../../ids';
import { post } from '../client';
import { Api } from '../endpoints';
import { gettingList, listing, posting } from '../requests';

export const getHotSearch = gettingList(Api.getHotSearch);
export const getHot2Search = gettingList(Api.getHot2Search);
export const getTopicMenu = gettingList(Api.getTopicMenu);
export const getTopicList = listing<object, readonly TopicInfo[]>(Api.getTopicList);
export const getGambitDetail = posting<{ gambitId: Id }, TopicInfo>(Api.getGambitDetail);
export const searchCommon = posting<object, Found>(Api.searchCommon);
export const getPiazzaHotCircle = listing(Api.piazzaHotCircle);
export const getVideoPostList = posting(Api.piazzaVideoPostList);
export const searchTopic = <Data>(gambitName: string) => listing(Api.gambitSearch)<Data>({ gambitName });
/** Each request switches between following and not, so one whose answer was lost must not be carried out again. */
export const followTopic = <Data>(gambitId: Id, status: number) =>
  post<Data>(Api.followTopic, { gambitId, status, onceId: ke.genUk() });
/** The parameter is misspelt on the server. */
export const getAppAdv = <Data>(plateParma?: Id) => listing(Api.appAdvertis)<Data>({ plateParma });
export const editCollectPost = <Data>(postId: Id | undefined, status: number) =>
  post<Data>(Api.editCollectPost, { postId, status });
