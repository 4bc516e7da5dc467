/*
 * Turns rows of the request tables into functions that pages call with plain arguments. `posting`
 * passes the reply on as it came, while `listing` replaces anything that is not an array by an
 * empty one, so callers can loop over the result without a check. A failed request still rejects
 * in both cases. Where a page has only ids or numbers at hand, a small function builds the record
 * for it.
 */
import { CIRCLE_PAGES, GAME_CIRCLE_PAGES } from '../../../data/requests/circles';
import { COMMUNITY_PAGES } from '../../../data/requests/community';
import type { RequestWith } from '../../../data/requests/request';
import type { Id } from '../../ids';
import { listing, posting, postingTo } from '../requests';
import { requestSign } from '../sign';

/**
 * Makes the sender once and returns a function that takes the bare id: `joinCircle(7)` sends
 * `circleId` 7. The type of the reply is inferred from the row.
 */
const ofCircle = <Reply>(row: RequestWith<{ circleId: Id }, Reply>) => {
  const send = posting(row);
  return (circleId: Id): Promise<Reply> => send({ circleId });
};

export const obtainCircleInfo = ofCircle(CIRCLE_PAGES.obtainCircleInfo);
export const obtainCircleEditInfo = ofCircle(CIRCLE_PAGES.circleEditInfo);
export const getUserBindRoleInfo = (circleId: Id) => listing(GAME_CIRCLE_PAGES.getUserBindRoleInfo)({ circleId });
export const unBindRoleInfo = ofCircle(GAME_CIRCLE_PAGES.unBindExchangeCode);
export const quitCircle = ofCircle(CIRCLE_PAGES.quitCircle);
export const joinCircle = ofCircle(CIRCLE_PAGES.joinCircle);

/**
 * Each name stands twice: in the call, which looks up its row, and in the pattern, which exports
 * it. The types reject a name in the pattern that the call lacks.
 */
export const { createCircleThreshold, createCircle, editCircle, updateCircleApply, setShowRoleInfo, removeFan } =
  postingTo('createCircleThreshold', 'createCircle', 'editCircle', 'updateCircleApply', 'setShowRoleInfo', 'removeFan');
export const { postTop, postEssence, postRecommend, postDeleteRecover, postShield } = postingTo(
  'postTop',
  'postEssence',
  'postRecommend',
  'postDeleteRecover',
  'postShield',
);
/**
 * `getMyCircleList` in `published` uses the same row through `posting`, so there a reply that is
 * not a list reaches the caller.
 */
export const obtainMineCircleList = listing(CIRCLE_PAGES.mineCircleList);
export const obtainHotCircleList = listing(CIRCLE_PAGES.hotCircleList);
export const obtainCatalogAllList = listing(CIRCLE_PAGES.catalogAllList);
export const obtainLangList = listing(CIRCLE_PAGES.langList);
export const getRecommendCircleList = listing(CIRCLE_PAGES.recommendCircleList);
export const getCircleInstructions = posting(CIRCLE_PAGES.circleInstructions);
export const obtainCircleCatelogList = listing(CIRCLE_PAGES.circleCatelogList);
export const obtainCatelogList = listing(CIRCLE_PAGES.catelogList);
export const checkCircleName = posting(CIRCLE_PAGES.circleNameCheck);

export const obtainCircleAuditRecordsDetail = (id: Id) => posting(CIRCLE_PAGES.circleRecordDetail)({ id });
/**
 * The reply is passed on unchanged, unlike that of the fans below, which is always an array.
 */
export const obtainCircleAuditRecords = (status: number, currentPage: number, pageSize: number) =>
  posting(CIRCLE_PAGES.circleAuditRecords)({ status, currentPage, pageSize });
export const obtainCircleFansList = (circleId: Id, currentPage: number, pageSize: number) =>
  listing(CIRCLE_PAGES.circleFansList)({ circleId, currentPage, pageSize });
export const searchCircle = (name: string) => listing(CIRCLE_PAGES.searchCircle)({ name });
export const getRedeemCodeList = (circleId: Id, type: Id) =>
  listing(GAME_CIRCLE_PAGES.getGameActivityList)({ circleId, type });
export const getExchangeCode = (circleId: Id, exchangeBatchId: Id, activityId: Id) =>
  posting(GAME_CIRCLE_PAGES.getExchangeCode)({ circleId, exchangeBatchId, activityId });
/**
 * The signature is made anew at each call, not once when the module loads.
 */
export const verifySensitiveWord = (content: string) =>
  posting(COMMUNITY_PAGES.verifySensitiveWord)({ content, sign: requestSign() });
export const getSpecialCircleList = (plateParam: Id) => listing(CIRCLE_PAGES.specialCircleList)({ plateParam });
export const editMyCircleListSort = (newSortDtoList: readonly { circleId: Id; sort: number }[]) =>
  posting(CIRCLE_PAGES.editMyCircleListSort)({ newSortDtoList });
