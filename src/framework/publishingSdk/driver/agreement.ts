/*
 * Keeps one user agreement in memory, shows it through a registered dialog and passes the answer
 * to the cache. The query operation is the only place that fills the agreement, so it has to
 * succeed before a dialog can open. For a show, the before stage does the checks and claims the
 * open flag, the operation fetches the text and opens the dialog, and the filter releases the
 * flag.
 */
import { isError, type Stage } from '../../core';
import { getOption } from '../options';
import type { Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { uiMgr } from '../UIMgr';
import type { DeduZaz } from './DeduZaz';

const { shown_Agreement, no_AgreementData } = ERR_CODE.AGREEMENT;
const DECISION_KEY = 'agreeAppAgreementKey';
const DIALOG = 'privacyAgreement';
const NO_VERSION = '0.0.0';

interface Agreement extends Reply {
  agreementUrl?: string;
  leadingWords?: { agreeTitle?: string; headerTitle?: string; gameTitle?: string };
}

/**
 * The game title is not checked here, because the query already refuses a reply without one. A
 * stored agreement can therefore still fail this test, for example when its URL is missing.
 */
const isWhole = ({ agreementUrl, leadingWords }: Agreement): boolean =>
  !!agreementUrl && !!leadingWords?.agreeTitle && !!leadingWords.headerTitle;

/** The user agreement: loaded from the server, shown once at a time; the user's decision is stored on the phone. */
export function registerAgreement(driver: DeduZaz): void {
  const { api_run, operations } = driver;
  let isShown = false;
  let agreement: Agreement | undefined;
  const decide = (agreed: boolean): void => driver.run('setCache', { key: DECISION_KEY, value: agreed ? '1' : '0' });

  const before: Stage = (_name, _options, next) => {
    if (isShown) return next({ code: shown_Agreement, msg: '用户协议已展示' });
    // Claimed before the other checks, so a show that is refused for missing data also depends on
    // the filter below to release it.
    isShown = true;
    if (!uiMgr.isUIRegistered(DIALOG)) next();
    else if (!agreement) next({ code: no_AgreementData, msg: '隐私协议内容未查询到' });
    else next(isWhole(agreement) ? undefined : { code: ERR_CODE.COMMON.sdk_Req });
  };
  api_run.register('showAppAgreement', { before });
  api_run.registerFilter('showAppAgreement', (_name, _options, error, result, next) => {
    // Opening it again is refused while it is still open, which must not affect the first one.
    if ((error as { code?: number } | undefined)?.code !== shown_Agreement) isShown = false;
    next(error, result);
  });

  operations.showAppAgreement = ({ showAgreeBtn }, done) => {
    if (!agreement || !isWhole(agreement) || !uiMgr.isUIRegistered(DIALOG)) return done({ status: 0 });
    const { agreementUrl = '', leadingWords } = agreement;
    // The first call fixes the decision; the second is the handler that the dialog calls with its
    // closer. The caller gets 1 for agreed and -1 for declined, while 0 means that nothing was
    // shown.
    const answer =
      (agreed: boolean) =>
      (close?: () => void): void => {
        decide(agreed);
        done({ status: agreed ? 1 : -1 });
        close?.();
      };
    const show = (error: unknown, content: Options): void => {
      // If the text can't be fetched, no dialog opens and no decision is stored.
      if (isError(error)) return done({ status: 0 });
      uiMgr.openUI(DIALOG, {
        readonly: showAgreeBtn === undefined || !!Number(showAgreeBtn),
        content: { leadwords: leadingWords?.agreeTitle, title: leadingWords?.headerTitle, content },
        onOk: answer(true),
        onClose: answer(false),
      });
    };
    TOOL.newSend(agreementUrl, {}, show, { method: 'GET' });
  };
  operations.agreeAppAgreement = ({ agree }, done) => {
    decide(Number(agree) === 1);
    done({ status: 1 });
  };
  operations.query_appAgreement = (options, done) => {
    const version = getOption('appVersion');
    const parts = {
      lang: getOption('lang'),
      appVersion: version !== NO_VERSION && version,
      platform: getOption('platform'),
    };
    // Empty parts are left out of the path: lang "en", version "0.0.0" and platform "ios" give
    // "/lang/en/platform/ios".
    const suffix = Object.entries(parts).flatMap(([name, value]) => (value ? [`/${name}/${value}`] : []));
    TOOL.newSend(TOOL.getApiUrl('queryAppAgreement') + suffix.join(''), options, (error, reply: Agreement) => {
      const title = reply.leadingWords?.gameTitle;
      if (isError(error) || !title) return done({ status: 0 });
      // Replaced only after the checks, so a failed query leaves an earlier agreement usable.
      agreement = reply;
      const { leadingWords: _words, ...told } = reply;
      done({ ...told, title, status: 1 });
    });
  };
}
