/*
 * Answers queries and runs operations by passing them to the server through TOOL.newSend, or to
 * the host through nativeRequest and requestRN. As a rule an error goes to done unchanged, a reply
 * that signals failure becomes an error too, and a result goes out as the second argument of done.
 * The forum operation builds on the forumLink query, which it reaches through sdkMgr, and
 * payMethods keeps its list in the shared $clientInfo.
 */
import { isError, type Stage } from '../../core';
import { getOption } from '../options';
import { sdkMgr } from '../SdkMgr';
import { $clientInfo, $userInfo } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { postBI } from './analytics';

const { COMMON } = ERR_CODE;

/** Queries that the server or the host answers on every platform. */
export const QUERIES: Readonly<Record<string, Stage>> = {
  payMethods: (_name, _options, done) => {
    // A list that has been stored answers later calls without the server. An empty one has length
    // 0, so the server is asked again.
    if ($clientInfo.payMethods.length) return done(undefined, { list: $clientInfo.payMethods });
    TOOL.newSend('queryPayMethods', {}, (error, reply) => {
      if (isError(error) || reply.status === 0) return done(isError(error) ? error : reply);
      if (Array.isArray(reply.data)) $clientInfo.payMethods = reply.data;
      // A reply without data still succeeds, but the result then has no list.
      done(undefined, reply.data ? { list: reply.data } : {});
    });
  },
  networkType: (_name, _options, done) =>
    TOOL.nativeRequest('kesuGetNetworkType', {}, (error, { type }) => {
      // An answer without a type fails even if the host reports no error.
      if (isError(error) || !type) done(isError(error) ? error : { code: COMMON.driverCall });
      else done(undefined, { status: 1, type });
    }),
  orderInfo: (_name, options, done) =>
    TOOL.newSend('queryOrderInfo', options, (error, { data }) =>
      isError(error) ? done(error) : done(undefined, data),
    ),
  // The name matters to the driver: it caches successful answers to this query and drops them once
  // the operation of the same name in RUNS has succeeded.
  bindPhone: (_name, _options, done) =>
    TOOL.newSend('queryBindPhone', {}, (error, reply) => {
      const { phoneNumber, updateTime } = reply;
      // Without a phone number the server's reply itself is passed on as the error, so the caller
      // can read its status.
      if (isError(error) || !phoneNumber) return done(isError(error) ? error : reply);
      done(undefined, {
        status: 1,
        phoneNumber: Number.parseInt(String(phoneNumber), 10),
        ...(updateTime !== undefined && { updateTime }),
      });
    }),
  forumLink: (_name, { visitType = 0 }, done) => {
    const { accountId, roleId, serverId, serverIndex } = $userInfo;
    const who = { openId: getOption('open_id'), accountId, roleId, serverId, serverIndex, visitType };
    // The status is taken out here, so the result holds only the rest of the reply, such as the
    // url that forum reads.
    TOOL.newSend('query_forumLink', who, (error, { status, ...reply }) => {
      if (isError(error) || status === 0)
        done(isError(error) ? error : { code: COMMON.fail, msg: '查询forumLink失败' });
      else done(undefined, reply);
    });
  },
};

export const RUNS: Readonly<Record<string, Stage>> = {
  setOrderConfig: (_name, options, done) =>
    TOOL.newSend('setOrderConfig', options, (error, reply) => {
      if (isError(error) || reply.status === 0) done(isError(error) ? error : reply);
      else done(undefined, reply);
    }),

  // Works in two steps: requestRN gets the number, then the server stores it. If the first step
  // fails or brings no data, the server isn't asked.
  bindPhone: (_name, _options, done) =>
    TOOL.requestRN('bindPhone', {}, (error, { status, data }) => {
      if (isError(error) || !data || status === 0) {
        return done(isError(error) ? error : { code: COMMON.driverCall, msg: '调用RN返回错误' });
      }
      TOOL.newSend('bindPhone', { phoneNumber: data.phoneNum, phoneState: data.areaCode }, (failure, reply) => {
        if (isError(failure) || reply.status === 0)
          done(isError(failure) ? failure : { code: COMMON.fail, msg: '绑定手机失败' });
        else done(undefined, reply);
      });
    }),

  forum: (_name, options, done) =>
    sdkMgr.query('forumLink', options, (error, result) => {
      if (isError(error)) return done(error);
      const { url = '' } = result as { url?: string };
      TOOL.nativeRequest('forum', { url }, (failure, { status }) => {
        // A missing status becomes NaN, which isn't 0, so such an answer counts as success; 0 and
        // '0' count as failure.
        if (!isError(failure) && Number(status) !== 0) done();
        else done(isError(failure) ? failure : { code: COMMON.driverCall, msg: '调用NT返回错误' });
      });
    }),

  // Cancelling has its own code, so callers can tell it from a failure. A missing status ends in
  // the last branch as a failure.
  changePassword: (_name, _options, done) =>
    TOOL.requestRN('changePassword', {}, (error, { status }) => {
      if (isError(error)) done(error);
      else if (Number(status) === 1) done();
      else if (Number(status) === -1) done({ code: COMMON.cancel, msg: '取消修改密码' });
      else done({ code: COMMON.fail, msg: '密码修改失败' });
    }),

  sendBI: (_name, options, done) => {
    // Without biReportAppId nothing is posted and the operation fails at once.
    if (getOption('biReportAppId')) postBI(options, (error) => done(error));
    else done({ code: COMMON.fail });
  },
};
