import type { Catalog, CircleInfo, RoleOffer } from '../../../data/requests/circles';
import { ke } from '../../../framework';
import type { Id } from '../../ids';
import { post } from '../client';
import { Api } from '../endpoints';
import { listing, posting, postingTo } from '../requests';
import { requestSign } from '../sign';

const ofCircle =
  (path: string) =>
  <Data>(circleId: Id): Promise<Data> =>
    post(path, { circleId });

export const obtainCircleInfo = ofCircle(Api.obtainCircleInfo);
export const obtainCircleEditInfo = ofCircle(Api.circleEditInfo);
export const getUserBindRoleInfo = <Data>(circleId: Id) => listing(Api.getUserBindRoleInfo)<Data>({ circleId });
export const unBindRoleInfo = ofCircle(Api.unBindExchangeCode);
export const quitCircle = ofCircle(Api.quitCircle);
/** The first answer welcomes the new member, so a lost one must not be replaced by another. */
export const joinCircle = <Data>(circleId: Id): Promise<Data> => post(Api.joinCircle, { circleId, onceId: ke.genUk() });

export const { createCircleThreshold, createCircle, editCircle, updateCircleApply, setShowRoleInfo, removeFan } =
  postingTo('createCircleThreshold', 'createCircle', 'editCircle', 'updateCircleApply', 'setShowRoleInfo', 'removeFan');
export const { postTop, postEssence, postRecommend, postDeleteRecover, postShield } = postingTo(
  'postTop',
  'postEssence',
  'postRecommend',
  'postDeleteRecover',
  'postShield',
);
export const obtainMineCircleList = () => listing<object, readonly CircleInfo[]>(Api.mineCircleList)({});
export const obtainHotCircleList = listing(Api.hotCircleList);
export const obtainCatalogAllList = listing(Api.catalogAllList);
export const obtainLangList = listing(Api.langList);
export const getRecommendCircleList = listing(Api.recommendCircleList);
export const getCircleInstructions = posting(Api.circleInstructions);
export const obtainCircleCatelogList = listing<object, readonly CircleInfo[]>(Api.circleCatelogList);
export const obtainCatelogList = listing<object, readonly Catalog[]>(Api.catelogList);
export const checkCircleName = posting(Api.circleNameCheck);

export const obtainCircleAuditRecordsDetail = <Data>(id: Id) => post<Data>(Api.circleRecordDetail, { id });
export const obtainCircleAuditRecords = <Data>(status: number, currentPage: number, pageSize: number) =>
  post<Data>(Api.circleAuditRecords, { status, currentPage, pageSize });
export const obtainCircleFansList = <Data>(circleId: Id, currentPage: number, pageSize: number) =>
  listing(Api.circleFansList)<Data>({ circleId, currentPage, pageSize });
export const searchCircle = <Data>(name: string) => listing(Api.searchCircle)<Data>({ name });
export const getRedeemCodeList = (circleId: Id, type: Id) =>
  listing<object, readonly RoleOffer[]>(Api.getGameActivityList)({ circleId, type });
export const getExchangeCode = <Data>(circleId: Id, exchangeBatchId: Id, activityId: Id) =>
  post<Data>(Api.getExchangeCode, { circleId, exchangeBatchId, activityId });
export const verifySensitiveWord = <Data>(content: string) =>
  post<Data>(Api.verifySensitiveWord, { content, sign: requestSign() });
export const getSpecialCircleList = <Data>(plateParam: Id) => listing(Api.specialCircleList)<Data>({ plateParam });
export const editMyCircleListSort = <Data>(newSortDtoList: readonly unknown[]) =>
  post<Data>(Api.editMyCircleListSort, { newSortDtoList });
