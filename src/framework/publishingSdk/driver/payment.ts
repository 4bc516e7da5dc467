import { type Done, isError } from '../../core';
import type { PlatformOrder } from '../../requests/platform';
import { deviceInfo } from '../appInfo';
import { getOption, isOn } from '../options';
import { $pay, $userInfo, type Options } from '../state';
import { TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { uiMgr } from '../UIMgr';
import type { DeduZaz } from './DeduZaz';

const { COMMON, PAY } = ERR_CODE;
/** Error codes of the server's payment limit for minors. */
const REFUSAL = { noRecharge: 20001, overLimit: 20002, needsCertification: 20004 };
const LIMITED = { code: PAY.pay_Limit, msg: '支付限制' };
const ADVERTISING_IDS = ['idfa', 'idfv', 'gpsAdid', 'adia'];

/** Asks whether this user's payments are limited; nobody waits for the answer. */
export function queryLimitPay(): void {
  if (!isOn('limitPay')) return;
  TOOL.newSend('query_limitPay', {}, (error, { status }) => {
    if (!isError(error) || status !== undefined) $pay.limitPay = status === 1;
  });
}

export function registerPayment(driver: DeduZaz): void {
  const { api_run, operations } = driver;
  api_run.register('pay', {
    before: (_name, options, next) => {
      // An order from an earlier attempt must not be paid with this one.
      delete options.$crtOrderRes;
      if (isOn('close')) next({ code: PAY.pay_Close, msg: '支付关闭' });
      else if ($pay.limitPay) askLimit(driver, options, next);
      else next();
    },
    default: (_name, options, done) => {
      TOOL.newSend('showpaypage', completeOrder(options), (error, { url }) => {
        if (isError(error) || !url) return done(isError(error) ? error : { code: PAY.order_create }, {});
        options.$crtOrderRes = url;
        driver.adapter.run('pay', options, done);
      });
    },
  });
  api_run.registerFilter('pay', {
    failure: (_name, { $crtOrderRes }, error, result, next) => {
      next(error, result);
      reportFailure($crtOrderRes, error as PayError);
    },
  });

  operations.query_totalPay = TOOL.returnByCall('queryTotalPayment', { lacks: ['type', 'money'] });
  operations.query_balance = TOOL.returnByCall('queryBalance', {
    lacks: ['balance'],
    change: ({ balance, ...reply }) => ({ ...reply, dst: balance }),
  });
  operations.query_showPayPage = (_options, done) => done({ status: 1 });
  operations.query_showVipPage = (_options, done) => done({ status: 1 });
}

/** Asks the server whether this user may make this payment; without an answer the payment is refused. */
function askLimit(driver: DeduZaz, options: Options, next: Done): void {
  TOOL.newSend('limitPay', options, (error, { status, msgCode, force = false, age, fee }) => {
    if (status === undefined) return next(isError(error) ? error : { code: COMMON.httpRsp_Param });
    if (!isError(error)) return next();
    const refusal = Number(msgCode);
    if (refusal === REFUSAL.needsCertification) {
      return driver.run('certification', { force, limitFrom: 'pay' }, (failure) => next(failure));
    }
    const notice = uiMgr.tryOpenUI('certification_antiHealthRecharge', {
      hideClose: force,
      age,
      isLimit: refusal === REFUSAL.overLimit ? 1 : 0,
      ...(refusal !== REFUSAL.noRecharge && { fee }),
      onClose: () => next(force === true ? LIMITED : undefined),
      onOk: (close?: () => void) => {
        close?.();
        next(LIMITED);
        driver.run('certification', { onceMore: 1, force: false });
      },
    });
    if (!notice) next({ code: COMMON.dlg_Not_Exist });
  });
}

/** Adds the buyer and the phone; the role's level always comes from here. */
function completeOrder(options: Options): Options {
  const { serverIndex, accountId, roleId, roleName, roleLevel, vip } = $userInfo;
  const device = deviceInfo();
  const sdkExt = {
    sysLang: TOOL.getSysLang(),
    tagId: getOption('tag'),
    deviceId: device.deviceId || getOption('deviceId'),
    equipmentType: TOOL.getEquipmentType(),
    ...Object.fromEntries(ADVERTISING_IDS.filter((id) => device[id]).map((id) => [id, device[id]])),
  };
  return Object.assign(options, {
    serverid: options.serverid || 0,
    servername: options.servername || '0',
    serverindex: options.serverindex || serverIndex,
    accountid: options.accountid || accountId,
    roleid: options.roleid || roleId,
    rolename: options.rolename || roleName,
    ext: options.ext || '',
    rolelevel: roleLevel,
    vip,
    sdkExt: JSON.stringify(sdkExt),
    ...(options.biOpt !== undefined && { biOpt: JSON.stringify(options.biOpt) }),
    ...(!isOn('balance') && { useBalance: false }),
  });
}

interface PayError {
  originCode?: unknown;
  ntOriginCode?: unknown;
  msg?: string;
}

function reportFailure(order: unknown, { originCode = '', ntOriginCode = '', msg = '' }: PayError): void {
  const made = (typeof order === 'string' ? TOOL.jsonParse(order) : order) as
    | (PlatformOrder & { order_no?: unknown })
    | undefined;
  const orderNo = made?.cp_order_id || made?.order_no;
  if (!orderNo) return;
  TOOL.newSend('clientPayCall', {
    orderNo,
    _error_code: originCode,
    _error_message: msg,
    fail_reason: msg,
    _error_nt_origin_code: ntOriginCode,
  });
}
