/*
 * Installs a table of small operations and a table of option checks on the driver, and keeps the
 * language setting consistent. The languages from the last successful query are held in a closure
 * and decide what setLanguage accepts. That query has to come first: until then the list is empty
 * and any named language is refused.
 */
import { DATE, type Stage } from '../../core';
import { getAppInfo } from '../appInfo';
import { getOption, isOn } from '../options';
import { $URL_HOST, $userInfo, type Options } from '../state';
import { type Operation, TOOL } from '../TOOL';
import { AUTH_BTN, ERR_CODE, RET_CODE } from '../tables';
import { uiMgr } from '../UIMgr';
import type { DeduZaz } from './DeduZaz';

const { COMMON, APK } = ERR_CODE;
const always =
  (status: number): Operation =>
  (_options, done) =>
    done({ status });

/** Checks of required options: each returns the error, or nothing. */
const GUARDS: Readonly<Record<string, (options: Options) => object | false>> = {
  sendBI: ({ event }) => !event && { code: COMMON.param, msg: '上报事件名不能为空' },
  subscribeMsg: ({ tmpIds }) => !Array.isArray(tmpIds) && { code: COMMON.param },
  // Looks at own keys only, so an inherited name such as "toString" is refused; a number matches
  // its text form.
  showAuthBtn: ({ type }) => !Object.hasOwn(AUTH_BTN, String(type)) && { code: COMMON.param },
  // Reads the configuration rather than the caller's options; all three must be set.
  apkUrl: () => !['apk_url', 'is_apk', 'is_need_apk'].every((name) => getOption(name)) && { code: APK.no_Url },
  packageUrlDownload: () => !uiMgr.isUIRegistered('game_downloadDlg') && { code: COMMON.dlg_Not_Exist },
};

/** Small operations that the driver runs where the platform has no implementation. */
const OPERATIONS: Readonly<Record<string, Operation>> = {
  // The result is judged by the translated text alone, so an empty translation gives status 0 just
  // as a failure does.
  translate: (options, done) =>
    TOOL.newSend(
      'translate',
      { ...options, to: getAppInfo().userLanguage || 'auto', openId: getOption('open_id') },
      (_error, { dst }) => done(dst ? { status: 1, dst } : { status: 0 }),
    ),
  isOpenAPK: (_options, done) => done({ status: isOn('is_need_apk') ? RET_CODE.IS_OPEN_APK : RET_CODE.IS_NOT_APK }),
  // A missing err gives "errorCode:unknown". The status tells whether the tip could be opened.
  showMessage: ({ err }, done) => {
    const { msg = '', originCode = 'unknown' } = (err ?? {}) as { msg?: string; originCode?: string };
    done({ status: uiMgr.tryOpenUI('messageTip', { msg: `${msg}errorCode:${originCode}` }) ? 1 : 0 });
  },
  sendMessage: TOOL.returnByCall('sendMessage'),
  sendMsg: TOOL.returnByCall('sendMsg'),
  // Answers without waiting for the report, so a failed one goes unnoticed here. The time is in
  // whole seconds: 1500999 ms becomes 1500.
  tagErr: (options, done) => {
    const { serverId, accountId, roleId } = $userInfo;
    TOOL.newSend(`${$URL_HOST.LOG_HOST}/alerm/report`, {
      ...options,
      gameId: TOOL.getGameID(),
      channelId: TOOL.getChannelId(),
      serverId,
      accountId,
      roleId,
      alermTime: Math.floor(DATE.now() / 1000),
    });
    done({ status: 1 });
  },
  query_subscribe: always(0),
  query_favorite: always(0),
  query_isAPK: always(0),
  query_enterByAPK: always(0),
  query_sendEmail: always(1),
  query_sendEmailTag: ({ autoSend }, done) => done({ status: autoSend ? 0 : 1 }),
  query_qrCode: TOOL.returnByCall('queryQRCode', { lacks: ['qrCodeUrl'] }),
  query_languages: TOOL.returnByCall('queryLangs', {
    lacks: ['langs'],
    // The same list is given under two names, and langs itself is removed.
    change: ({ langs, ...reply }) => ({ ...reply, data: langs, list: langs }),
  }),
};

export function registerExtras({ api_run, api_query, operations }: DeduZaz): void {
  for (const [name, guard] of Object.entries(GUARDS)) {
    const before: Stage = (_name, options, next) => next(guard(options));
    api_run.register(name, { before });
  }
  // Replaces operations of the same name that were set earlier.
  Object.assign(operations, OPERATIONS);

  let languages: unknown[] = [];
  api_query.registerFilter('languages', {
    success: (_name, _options, error, result, next) => {
      const answer = result as Options;
      languages = (answer.data ?? answer.list ?? []) as unknown[];
      next(error, { ...answer, language: getOption('lang') });
    },
  });
  api_run.register('setLanguage', {
    // An empty language passes, and the filter below then leaves the stored one alone.
    before: (_name, { language }, next) =>
      next(language && !languages.includes(language) ? { code: COMMON.param } : undefined),
  });
  api_run.registerFilter('setLanguage', {
    success: (_name, { language }, error, result, next) => {
      // Written only after success, so a refused change keeps the old language.
      if (language) $userInfo.USER_PARAMS.lang = language;
      next(error, result);
    },
  });
}
