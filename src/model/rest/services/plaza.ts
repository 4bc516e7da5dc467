/*
 * Sends the requests for searches, topics, recommended content and collected posts. Some lists are
 * read by GET and others by POST, but both `gettingList` and `listing` turn a reply that is not an
 * array into an empty one. Functions made with `posting` leave the reply as it is.
 */
import { CIRCLE_PAGES, TOPIC_PAGES } from '../../../data/requests/circles';
import { COMMUNITY_PAGES } from '../../../data/requests/community';
import { FEED_PAGES, POST_PAGES } from '../../../data/requests/posts';
import { SEARCH_PAGES } from '../../../data/requests/search';
import type { Id } from '../../ids';
import { gettingList, listing, posting } from '../requests';

export const getHotSearch = gettingList(SEARCH_PAGES.getHotSearch);
export const getHot2Search = gettingList(SEARCH_PAGES.getHot2Search);
export const getTopicMenu = gettingList(TOPIC_PAGES.getTopicMenu);
export const getTopicList = listing(TOPIC_PAGES.getTopicList);
export const getGambitDetail = posting(TOPIC_PAGES.getGambitDetail);
export const searchCommon = posting(SEARCH_PAGES.searchCommon);
export const getPiazzaHotCircle = listing(CIRCLE_PAGES.piazzaHotCircle);
export const getVideoPostList = posting(FEED_PAGES.piazzaVideoPostList);
/**
 * Wraps the words in a record, so `searchTopic('sea')` sends `gambitName` "sea".
 */
export const searchTopic = (gambitName: string) => listing(TOPIC_PAGES.gambitSearch)({ gambitName });
export const followTopic = (gambitId: Id, status: number) => posting(TOPIC_PAGES.followTopic)({ gambitId, status });
/**
 * The argument may be left out, and the request is sent all the same.
 */
export const getAppAdv = (plateParma?: Id) => listing(COMMUNITY_PAGES.appAdvertis)({ plateParma });
export const editCollectPost = (postId: Id | undefined, status: number) =>
  posting(POST_PAGES.editCollectPost)({ postId, status });
