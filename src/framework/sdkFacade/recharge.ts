import { D, type Done, isError, MSG, setTimeout, showLoading } from '../core';
import { ERR_CODE } from '../publishingSdk';
import type { Sdk } from './Sdk';

const { PAY, COMMON } = ERR_CODE;
const LOADING_MS = 5000;
const PRICE_TABLES = ['c_recharge', 'c_rchg'];

/** The message that leads to a new login. */
const LOGIN_NEEDED = 10;
const NOT_AVAILABLE = -1;
/** The app's message for each error code of the SDK; other payment codes have their own messages. */
const MESSAGES: Readonly<Record<number, number>> = {
  500: 90006,
  [PAY.pay_Close]: 3012,
  [PAY.pay_Limit]: 3013,
  // Without the dialog that explains the age limit, only the limit can be reported.
  [COMMON.dlg_Not_Exist]: 3013,
  10001: 3015,
  // The certification that the server requires is not available here.
  [NOT_AVAILABLE]: 3013,
  [COMMON.timeout]: 3017,
  [PAY.pay_pending]: 4305,
  [PAY.pay_unknown]: 4306,
  [PAY.pay_already_owned]: 4308,
  [COMMON.uninitialized]: LOGIN_NEEDED,
  [COMMON.token_Not_Exist]: LOGIN_NEEDED,
};
/** Codes that mean something else in the app: 1 is a failure in the SDK and "Success" in the app. */
const OF_SDK_ALONE: readonly number[] = Object.values(COMMON);
const messageOf = (code: number): number => MESSAGES[code] ?? (OF_SDK_ALONE.includes(code) ? PAY.pay_failure : code);
/** After these failures the user may still have been charged, so the goods are requested all the same. */
const MAYBE_PAID: readonly unknown[] = [PAY.pay_failure, PAY.pay_unknown, COMMON.timeout];

export interface RechargeRequest {
  rchgId: number | string;
  type?: number | string;
  value?: number | string;
  ext?: Record<string, unknown>;
  useBalance?: boolean;
  subjectName?: string;
  displayName?: string;
}

/** What this layer reads of the reply to `ORDER.create`. */
export interface CreatedOrder {
  orderInfo?: { orderNo?: string; sign?: string; ext?: unknown };
}
type OrderInfo = NonNullable<CreatedOrder['orderInfo']> & {
  ext?: Record<string, unknown>;
  // Only some servers send these.
  subjectName?: string;
  maybeFirst?: unknown;
  biOpt?: unknown;
};

/** The community creates the order, the platform handles the payment, and polling then delivers the goods. */
export function recharge(sdk: Sdk, request: RechargeRequest, done: Done): void {
  const fail = (reason: number | string, param?: unknown): void => {
    done(reason);
    MSG.show(reason, param);
  };
  const { rchgId, type, value, ext } = request;
  if (!sdk.canPay) return fail('当前平台不能充值！');
  if (!PRICE_TABLES.some((table) => D.has(table, rchgId))) return fail('缺少充值表配置！');

  sdk.gsNetMgr?.waitWithErr<{ orderInfo?: OrderInfo }>(
    'gs.sdk.checkRchg',
    { rchgId, type, value, ext },
    ({ orderInfo }) => {
      if (!orderInfo?.orderNo) return fail(PAY.order_create);
      const { orderNo } = orderInfo;
      const hideLoading = showLoading();
      setTimeout(hideLoading, LOADING_MS);
      sdk.delivery.open(orderNo);
      sdk.run('pay', paymentOf(request, orderInfo, sdk.roleInfo.aid), (error, result) => {
        hideLoading();
        if (isError(error)) {
          const code = (error as { code?: number }).code || PAY.pay_failure;
          if (MAYBE_PAID.includes(code)) sdk.startPolling(false, [orderNo]);
          else sdk.delivery.close(orderNo);
          fail(messageOf(code));
        } else {
          sdk.startPolling(false, [orderNo]);
          done();
        }
        sdk.emit('ON_SDK_PAY_RSP', result);
      });
    },
    ({ code, param }) => fail(code, param),
  );
}

function paymentOf(request: RechargeRequest, order: OrderInfo, accountid: unknown): Record<string, unknown> {
  const { rchgId, type, value, subjectName, displayName, useBalance } = request;
  const { serverid, serverindex, servername, rolename, roleid, ext = '' } = order.ext ?? {};
  return {
    id: rchgId,
    orderno: order.orderNo,
    sign: order.sign,
    rechargeType: type,
    rechargeTypeValue: value === undefined ? null : String(value),
    subjectName: order.subjectName || subjectName,
    displayName,
    serverid,
    serverindex,
    servername,
    rolename,
    roleid,
    accountid,
    ext,
    useBalance,
    ...(order.maybeFirst ? { maybeFirst: 1 } : {}),
    ...(order.biOpt ? { biOpt: order.biOpt } : {}),
  };
}
