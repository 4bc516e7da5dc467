/*
 * Takes the order from the JSON text in options.$crtOrderRes and has it paid by one of three
 * routes. The openWebPay option wins and opens a page; otherwise the order must hold all of
 * HOST_FIELDS and goes to the account SDK if account.sdk is set, else to the host. The account and
 * host routes translate failures into this SDK's codes, while the page route passes on the error
 * of openUrl as it is. The account route also leaves a record of the purchase in
 * attribution.lastPay.
 */
import { type Done, isError, type Stage } from '../../core';
import type { PlatformOrder } from '../../requests/platform';
import { getOption } from '../options';
import { sdkMgr } from '../SdkMgr';
import { account, type Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import type { Attribution } from './attribution';

const { COMMON, PAY } = ERR_CODE;
/** This SDK's error codes for payment failures of the account SDK. */
const FAILURES: Readonly<Record<string, number>> = {
  2102: PAY.order_create,
  // The user has paid, but the goods are not delivered yet.
  2107: COMMON.timeout,
  2112: PAY.pay_cancel,
  2114: PAY.pay_item_err,
  2115: COMMON.timeout,
  2116: PAY.pay_pending,
  2117: PAY.pay_unknown,
  2118: PAY.pay_already_owned,
};
const CANCELLED_ON_HOST = 1;
/**
 * The list serves twice: an order that lacks one of these is refused, and payOnHost copies exactly
 * these fields. A name added here therefore becomes both required and sent.
 */
const HOST_FIELDS = [
  'cp_order_id',
  'openid',
  'appid',
  'order_amount',
  'notify_url',
  'timestamp',
  'order_name',
  'signature',
  'product_id',
  'currency',
] as const satisfies readonly (keyof PlatformOrder)[];
/** Payment methods on a web page that work only in the phone's own browser. */
const OUTSIDE = ['googlePay', 'applePay'];

/** Pays the order that the server has created: on a web page, through the account SDK, or by the host. */
export const payment =
  (attribution: Attribution, hostReportsBack: () => boolean): Stage =>
  (_name, options, done) => {
    const order = TOOL.jsonParse(options.$crtOrderRes as string) as Options;
    // Valid JSON can also be null, a number or a string, and the reads below need an object.
    if (!order || typeof order !== 'object') {
      return done({ code: COMMON.jsonParse, msg: '支付请求服务端返回错误格式' });
    }
    // Comes before the field check, because a page needs only payUrl and, if present, recordDomain
    // from the order.
    if (Number(getOption('openWebPay'))) return payOnPage(order, options, done);
    // Only undefined and null count as absent, so an amount of 0 passes.
    if (HOST_FIELDS.some((name) => order[name] === undefined || order[name] === null)) {
      return done({ code: COMMON.httpRsp_Param });
    }
    if (account.sdk) payThroughAccount(attribution, order, options, done);
    else payOnHost(order, hostReportsBack(), done);
  };

function payOnPage({ payUrl, recordDomain }: Options, { shopOpt }: Options, done: Done): void {
  const { payMethod, paySubMethod } = (shopOpt ?? {}) as { payMethod?: string; paySubMethod?: string };
  // Undefined values are left out instead of sent. With neither present, page gets no ext at all,
  // since spreading a length of 0 adds nothing.
  const ext = { ...(recordDomain !== undefined && { recordDomain }), ...(payMethod !== undefined && { payMethod }) };
  const page = {
    url: payUrl,
    external: OUTSIDE.includes(paySubMethod ?? ''),
    ...(Object.keys(ext).length && { ext }),
  };
  sdkMgr.run('openUrl', page, (error) => done(error));
}

function payThroughAccount(attribution: Attribution, order: Options, options: Options, done: Done): void {
  // Cleared before the call, so that a failed payment doesn't leave the record of the previous
  // purchase behind.
  attribution.lastPay = {};
  account.sdk?.run('pay', order, (error, result) => {
    if (isError(error)) {
      const { code, msg = '支付失败' } = error as { code?: number; msg?: string };
      // A code that FAILURES doesn't list becomes PAY.pay_failure, while originCode keeps the
      // SDK's own value: 2112 gives PAY.pay_cancel with originCode 2112.
      const failure = { code: FAILURES[String(code)] ?? PAY.pay_failure, originCode: code ?? PAY.pay_failure, msg };
      return done(failure, result);
    }
    // Set before done runs, so that the callback already finds the record. An amount that isn't
    // numeric is recorded as 0.
    attribution.lastPay = {
      event: 'pay_success',
      order_pay_amount: Number(order.order_amount) || 0,
      order_currency: order.currency ?? 'CNY',
      game_order_number: options.orderno ?? 'unknown',
      type: order.curPayType ?? 'unknown',
      pay_source: 'unknown',
      subject_name: order.order_name ?? 'unknown',
      subject_id: String(options.id ?? 'unknown'),
    };
    done(undefined, result);
  });
}

/** Some hosts never report the result; then the delivery of the goods shows whether it worked. */
function payOnHost(order: Options, reportsBack: boolean, done: Done): void {
  const request = Object.fromEntries(HOST_FIELDS.map((name) => [name, order[name]]));
  TOOL.nativeRequest('kesuPay', request, (error, reply) => {
    const { _error_code, _error_message, _origin_code } = reply;
    if (isError(error)) {
      const { code, msg = error } = error as { code?: unknown; msg?: unknown };
      return done({ code: PAY.pay_failure, originCode: code, msg });
    }
    if (!_error_code || String(_error_code) === '0') return done();
    // An _error_code of '1' gives PAY.pay_cancel with originCode '1'; other codes give
    // PAY.pay_failure. The host's second code and its message are added only if it sent them.
    done({
      code: Number(_error_code) === CANCELLED_ON_HOST ? PAY.pay_cancel : PAY.pay_failure,
      originCode: String(_error_code),
      ...(_origin_code !== undefined && { ntOriginCode: String(_origin_code) }),
      ...(_error_message !== undefined && { msg: _error_message }),
    });
  });
  // Success here means only that the host has been asked, not that the user has paid.
  if (!reportsBack) done();
}
