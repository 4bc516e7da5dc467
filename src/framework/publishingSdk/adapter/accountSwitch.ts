/*
 * Leads from the current account to another one in two separate steps. The host's answer yields
 * credentials, the server exchanges them for a game address with a token, and the caller gets
 * `changeAccount`, which performs the actual switch. Until that function is called, the stored
 * account stays the old one.
 */
import { type Done, isError, type Stage } from '../../core';
import { noteLogin, queryLoginParams } from '../driver/login';
import { getUrlQueryParam } from '../options';
import { $clientInfo, $userInfo, type AccountInfo } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { proofOf } from './login';

const { driverCall, httpRsp_Param, fail } = ERR_CODE.COMMON;

/**
 * Binds the current account to a permanent one, or logs in to another; `changeAccount` decides whether the other
 * account replaces the current one.
 */
export const bindAccount4SingleGame: Stage = (_name, options, done) =>
  TOOL.nativeRequest('kesuBeforeChangeAccount', options, (error, { status, data }) => {
    // A missing status counts as 0, a failure. With 1 and no data the current account itself was
    // bound, so it only loses its anonymous mark and no new login follows.
    const outcome = Number(status ?? 0);
    if (isError(error) || outcome === 0) return done(isError(error) ? error : { code: driverCall });
    if (outcome === -1) return done(undefined, { canceled: true });
    if (outcome === 1 && !data) {
      if ($userInfo.accountInfo?.isAnonymous) $userInfo.accountInfo.isAnonymous = false;
      return done(undefined, {});
    }
    const proof = data && proofOf(data);
    if (!proof) return done({ code: driverCall });
    TOOL.newSend('login', proof, (failure, { url }) => {
      if (isError(failure) || !url) return done(isError(failure) ? failure : { code: httpRsp_Param });
      // The new account comes in the query string of the game address. The caller's `packageId`
      // and `appVersion` take precedence over the ones found there.
      const told = getUrlQueryParam(url);
      const { token, open_id } = told;
      if (!token || !open_id) return done({ code: fail });
      // A missing parameter becomes NaN here, which is falsy, so the account below is built
      // without a `packageId`.
      const packageId = options.packageId || Number(told.packageId);
      const appVersion = options.appVersion || told.appVersion;
      const account: AccountInfo = {
        token,
        open_id,
        ...('isAnonymous' in proof && { isAnonymous: proof.isAnonymous }),
        ...(appVersion && { appVersion }),
        ...(packageId && { packageId }),
      };
      const changeAccount = (changed: Done): void => switchTo(account, url, proof.openId, changed);
      done(undefined, { openId: open_id, changeAccount });
    });
  });

/**
 * Asks the host first, so that a refusal leaves the address and the account untouched. The account
 * is stored once `queryLoginParams` has called back, and `noteLogin` follows when it is in place.
 */
function switchTo(account: AccountInfo, url: string, openId: unknown, done: Done): void {
  TOOL.nativeRequest('kesuChangeAccount', { openId }, (error, { status }) => {
    if (isError(error) || !Number(status)) return done(isError(error) ? error : { code: driverCall });
    $clientInfo.GAME_URL = url;
    queryLoginParams(account.token, () => {
      const accountInfo = { ...account, ...('isAnonymous' in account && { isAnonymous: false }) };
      $userInfo.accountInfo = accountInfo;
      noteLogin();
      done(undefined, { accountInfo });
    });
  });
}
