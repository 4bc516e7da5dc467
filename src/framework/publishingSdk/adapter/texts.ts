/*
 * Has the server translate a text, and shows the user an error of the SDK. Both stages report
 * driverCall when the server or the host gives no usable answer. Which way showMessage takes is
 * decided on each call by hostCan.
 */
import { isError, type Stage } from '../../core';
import { systemLanguage } from '../appInfo';
import { getOption } from '../options';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { uiMgr } from '../UIMgr';

const { driverCall, dlg_Not_Exist } = ERR_CODE.COMMON;

export const translate: Stage = (_name, { query = '', ...options }, done) => {
  // The fields after the spread replace options of the same name. The text is sent encoded: 'a b'
  // becomes 'a%20b'.
  const request = {
    ...options,
    sysLanguage: systemLanguage(),
    platform: getOption('platform'),
    openId: getOption('open_id'),
    query: encodeURIComponent(String(query)),
  };
  TOOL.newSend('translate', request, (error, { dst }) => {
    if (isError(error) || !dst) done(isError(error) ? error : { code: driverCall });
    else done(undefined, { dst });
  });
};

/**
 * Shows an error of the SDK: on a page of the app where the host supports it, else in a dialog that the app provides.
 */
export const showMessage =
  (hostCan: () => boolean): Stage =>
  (_name, { err }, done) => {
    // Without err the message is still shown, with its parts left at their defaults.
    const { originCode, msg = '', type = '' } = (err ?? {}) as { originCode?: string; msg?: string; type?: string };
    if (hostCan()) {
      const page = { apiName: 'showMessage', data: JSON.stringify({ originCode, msg, type }) };
      return TOOL.nativeRequest('registerRN', page, (error, { status }) => {
        // Only a status of 1 counts as shown, so an answer without a status is a failure.
        if (!isError(error) && Number(status) === 1) done();
        else done(isError(error) ? error : { code: driverCall });
      });
    }
    const tip = uiMgr.tryOpenUI('messageTip', { msg: `${msg}errorCode:${originCode ?? 'unknown'}` });
    // Runs as soon as the dialog is open, without waiting for the user to close it.
    done(tip ? undefined : { code: dlg_Not_Exist });
  };
