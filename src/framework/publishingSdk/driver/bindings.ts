/*
 * Adds phone and email binding, the ad report and a small key-value cache to the driver. Each
 * binding opens a dialog whose send handler requests a code and whose bind handler submits it. The
 * number or address given to send is kept in the closure and reused by bind, so send has to come
 * first. The agreement's decision is also stored through setCache.
 */
import { type Done, isError, SYS } from '../../core';
import { getOption } from '../options';
import { $userInfo, type Options } from '../state';
import { type Operation, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { uiMgr } from '../UIMgr';
import type { DeduZaz } from './DeduZaz';

type Answered = { cb?: (result: Options) => void };

const PHONE_DIALOG = 'game_bindPhoneDlg';
const EMAIL_DIALOG = 'game_bindEmailDlg';

/**
 * Reduces the outcome to status 1 or 0; the error itself goes no further.
 */
const ask = (iface: string, data: Options, done: (result: Options) => void): void =>
  TOOL.newSend(iface, data, (error) => done({ status: isError(error) ? 0 : 1 }));

export function registerBindings(driver: DeduZaz): void {
  const { api_run, operations } = driver;

  api_run.register('bindPhone', {
    default: (_name, options, done) => {
      // Without a registered dialog, the platform's adapter does the binding instead.
      if (!uiMgr.isUIRegistered(PHONE_DIALOG)) return driver.runOnAdapter('bindPhone', options, done);
      bindPhone((error, result) => {
        if (!isError(error)) driver.forget('bindPhone');
        done(error, result);
      });
    },
  });
  api_run.register('bindEmail', {
    // Email has no such fallback here, so the run is refused before bindEmail tries to open a
    // missing dialog.
    before: (_name, _options, next) =>
      next(uiMgr.isUIRegistered(EMAIL_DIALOG) ? undefined : { code: ERR_CODE.COMMON.dlg_Not_Exist }),
  });
  operations.bindEmail = bindEmail;
  operations.query_bindEmail = TOOL.returnByCall('queryBindEmail', { lacks: ['email'] });

  operations.reportAd = (options, done) => {
    const { roleName, roleId, serverName, serverId } = $userInfo;
    const { msgTime } = options;
    // A Date becomes its milliseconds as text, so new Date(1000) is sent as "1000"; other values
    // stay as given. The role and server fields come after the caller's options and override the
    // same names there.
    const report = {
      ...options,
      ...(msgTime instanceof Date && { msgTime: String(msgTime.getTime()) }),
      openId: getOption('open_id'),
      informerRoleName: roleName,
      informerRoleId: roleId,
      informerServerName: serverName,
      informerServerId: serverId,
    };
    ask('reportAd', report, done);
  };

  api_run.register('setCache', {
    default: (_name, { key, value }, done) => {
      // Undefined is stored as "", but null counts as an object and becomes "null". getCache
      // doesn't parse the text back.
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value ?? '');
      SYS.asyncLocalStorage.setItem(String(key), text, done);
    },
  });
  api_run.register('getCache', {
    default: (_name, { key }, done) => SYS.asyncLocalStorage.getItem(String(key), done),
  });
}

function bindPhone(done: Done): void {
  let phoneNumber = '';
  const dialog = uiMgr.openUI(PHONE_DIALOG, {
    send: (_form: unknown, { phoneNumber: given = '', cb }: { phoneNumber?: string } & Answered) => {
      phoneNumber = given;
      ask('sendPhoneMessage', { phoneNumber }, (result) => cb?.(result));
    },
    bind: (_form: unknown, { verificationCode, cb }: { verificationCode: string } & Answered) =>
      ask('bindPhone', { phoneNumber, message: verificationCode }, (result) => {
        // Also reached with status 0, so a rejected code ends this binding and closes the dialog.
        done(undefined, result);
        cb?.(result);
        dialog.close?.();
      }),
    cancel: () => done(undefined, { status: 0 }),
  });
}

const bindEmail: Operation = (_options, done) => {
  let email = '';
  const dialog = uiMgr.openUI(EMAIL_DIALOG, {
    // The fields are the first argument here, whereas the phone dialog passes them second.
    send: ({ email: given = '', cb }: { email?: string } & Answered) => {
      email = given;
      ask('sendEmailMessage', { email }, (result) => cb?.(result));
    },
    bind: ({ verificationCode, password, password2, cb }: Options & Answered) =>
      ask('bindEmail', { email, message: verificationCode, password, password2 }, (result) => {
        done(result);
        cb?.(result);
        dialog.close?.();
      }),
    cancel: () => done({ status: 1 }),
  });
};
