/*
 * Lets the user prove their identity through the older or the newer form, chosen by an option, and
 * keeps two timed questions to the server going. The watch for break notices is shared: the newer
 * form stops it once its result is shown, and the success filter asks again when the run has
 * ended. The question about playing time has its own timer and reports through an event.
 */
import { clearTimeout, type Done, isError, setTimeout, type Timer } from '../../core';
import { isOn } from '../options';
import { sdkMgr } from '../SdkMgr';
import { $clientInfo, $doSdkEvent, type Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { uiMgr } from '../UIMgr';
import { AntiAddiction } from './antiAddiction';
import type { DeduZaz } from './DeduZaz';
import { queryLimitPay } from './payment';

const CLOSED = { code: ERR_CODE.CERTIFICATION.dlg_Close };
const NO_DIALOG = { code: ERR_CODE.COMMON.dlg_Not_Exist };
const PENDING = 2;

/** Checks the user's real identity, and watches how long minors play. */
export function registerCertification(driver: DeduZaz): void {
  const { api_run, operations, offers } = driver;
  const watch = new AntiAddiction(driver);

  api_run.register('certification', {
    default: (_name, options, done) =>
      sdkMgr.run(isOn('newCertification') ? 'newCertification' : 'oldCertification', options, done),
  });
  api_run.registerFilter('certification', {
    success: (_name, _options, error, result, next) => {
      driver.forget('certification');
      // Asking first clears the pending timer, so repeated successes don't leave several timers
      // running.
      watch.ask();
      queryLimitPay();
      next(error, result);
    },
  });
  // The server's answer is enough: no platform has a check of its own.
  api_run.register('oldCertification', { default: (_name, _options, done) => askForIdentity(done) });
  api_run.register('newCertification', {
    // Stopping the watch keeps timed requests from going out while the result is open.
    default: (_name, options, done) => certify(driver, options, done, () => watch.stop()),
  });
  api_run.register('tagEvent', {
    before: (_name, { eventName }, next) => {
      if (eventName === 'indexEnter') watch.ask();
      next();
    },
  });

  offers.certification = () => isOn('certification') || isOn('newCertification');
  operations.query_certification = TOOL.returnByCall('queryCertification');
  let nextQuestion: Timer | undefined;
  // Keeps at most one timer, which waits the milliseconds that the server names. Without such a
  // time, or after a logout, the chain ends until the operation runs again.
  const askHowLong = (): void => {
    clearTimeout(nextQuestion);
    if (!$clientInfo.loggedIn) return;
    TOOL.newSend('enthrallment', {}, (_error, { status, ...reply }) => {
      const { level = '', msg = '', todayMin = '', nextTime } = reply;
      if (Number(nextTime)) nextQuestion = setTimeout(askHowLong, Number(nextTime));
      $doSdkEvent('onEnthrallment', { result: { ...reply, level, msg, todayMin } });
    });
  };
  operations.onEnthrallment = (_options, done) => {
    askHowLong();
    // Answers at once; the figures follow in the event.
    done({ status: 1 });
  };
}

const tell = (msg: string): void => {
  uiMgr.tryOpenUI('messageTip', { msg });
};

/** The older form: it stays open until the server accepts the input. */
function askForIdentity(done: Done): void {
  const form = uiMgr.tryOpenUI('game_certificationDlg', {
    onOk: (_form: unknown, { identity_card_id, name }: Options) =>
      TOOL.newSend('certification', { identity_card_id, name }, (error, { status, msg }) => {
        // Neither done nor a close follows a rejection, so the user can correct the input and
        // submit again.
        if (isError(error)) return tell(msg || '实名认证失败');
        done();
        tell(status === PENDING ? '实名认证中' : '实名认证成功');
      }),
    onCancel: () => done(CLOSED),
  });
  if (!form) done(NO_DIALOG);
}

/** The newer form, followed by its result; a payment that doesn't depend on it goes on at once. */
function certify(driver: DeduZaz, options: Options, done: Done, onShown: () => void): void {
  const { force = false, limitFrom } = options;
  // Only the exact value true makes a payment wait for the check.
  const isOptional = limitFrom === 'pay' && force !== true;
  let onceMore = options.onceMore || 0;
  let isAccepted = false;

  const showResult = ({ status, juvenile }: Reply): void => {
    // Set before the form is closed, because closing can fire onClose, which would otherwise
    // report CLOSED.
    isAccepted = true;
    form?.close?.();
    if (isOptional) return done();
    // A pending check outranks the age: it gives -1 even for a minor. Otherwise a minor gives 0
    // and an adult 1.
    const result = status === PENDING ? -1 : juvenile ? 0 : 1;
    const again = (close?: () => void): void => {
      // Starts a separate run; this one still ends through the result's onClose.
      driver.run('certification', { onceMore: 1, force });
      close?.();
    };
    const view = uiMgr.tryOpenUI('certification_antiAuthRes', {
      status: result,
      onClose: done,
      ...(result === 0 && { onOk: again }),
    });
    if (!view) return done(NO_DIALOG);
    onShown();
  };

  const form = uiMgr.tryOpenUI('certification_antiAuth', {
    hideClose: force,
    onSubmit: (name: string, identity_card_id: string, showError: (text: unknown) => void) => {
      TOOL.newSend('certification', { identity_card_id, name, onceMore }, (error, reply) => {
        if (!isError(error)) return showResult(reply);
        if (reply.msg) tell(reply.msg);
        const { msg, code } = error as { msg?: string; code?: unknown };
        showError(msg || code || '错误');
      });
      // Runs right after sending, not after the reply. A run started with 1 sends it once, and a
      // second attempt sends 0.
      onceMore = 0;
    },
    // Closing an optional form counts as success, so the payment can continue.
    onClose: () => isAccepted || done(isOptional ? undefined : CLOSED),
  });
  if (!form) done(NO_DIALOG);
}
