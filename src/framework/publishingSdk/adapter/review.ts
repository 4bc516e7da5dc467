/*
 * Handles a request for a store rating in two stages: before checks the time limit and fetches the
 * texts, native opens the dialog and records the time. They pass data through $evaluateType and
 * $res in the options, so before has to run first.
 */
import { DATE, isError, type Stage, SYS } from '../../core';
import { getOption } from '../options';
import { account, type Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';

const A_DAY_MS = 86_400_000;
const DEFAULT_LIMIT_DAYS = 30;
/** The system's own review dialog, which needs no texts from the server. */
const OWN_WINDOW = 1;

const lastReviewKey = (): string => `${getOption('deviceId')}_${Number(getOption('packageId'))}`;

/** Asks for a rating in the store, at most once in a number of days. */
export const evaluate: { before: Stage; native: Stage } = {
  before: (_name, options, next) => {
    // The default of 30 days gives 30 * 86,400,000 = 2,592,000,000 ms.
    const limitMs = Number(getOption('evaluateLimitDay', DEFAULT_LIMIT_DAYS)) * A_DAY_MS;
    SYS.asyncLocalStorage.getItem(lastReviewKey(), (_error, last) => {
      // Math.abs matters when the clock was set back: a stored time far in the future then doesn't
      // block the dialog until that date.
      if (last && Math.abs(DATE.now() - Number(last)) <= limitMs) {
        return next({ code: ERR_CODE.EVALUATE.time_Limit, msg: '评分时间限制' });
      }
      options.$evaluateType = getOption('evaluateType');
      if (!getOption('openRN') || Number(options.$evaluateType) === OWN_WINDOW) return next();
      const lang = getOption('lang');
      TOOL.newSend('queryEvaluateConfig', lang ? { lang } : {}, (error, reply) => {
        // A failed request doesn't stop the review; native then goes on without texts.
        if (!isError(error)) options.$res = reply;
        next();
      });
    });
  },
  native: (_name, { $evaluateType, $res }, done) => {
    const { config, img_url } = (($res as Options | undefined)?.data ?? {}) as { config?: Options; img_url?: string };
    const texts = config && { btnConfig: config.btnConfig, copywriting: config.copywriting, imgUrl: img_url };
    // Without a config there is nothing to check. With one, both texts and the image address must
    // be filled, or no dialog opens.
    if (texts && !Object.values(texts).every(Boolean)) return done({ code: ERR_CODE.COMMON.httpRsp_Param });
    if (account.sdk) account.sdk.run('storeReview', {});
    else TOOL.nativeRequest('kesuScore', { ...($evaluateType ? { evaluateType: $evaluateType } : {}), ...texts });
    // Stored without waiting for an answer, so the limit also starts when the user gives no
    // rating.
    SYS.asyncLocalStorage.setItem(lastReviewKey(), String(DATE.now()));
    done();
  },
};
