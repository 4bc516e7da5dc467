/*
 * Supplies the constants of the web bridge, which the neighbouring index exports again beside its
 * `Sdk`. One part is handed on as it is from the publishing platform's tables. The rest is built
 * here when the module loads: tables of names from lists separated by spaces, and error codes by
 * counting up from a base for each group.
 */
import { namesOf } from '../core';

/** The names that the publishing platform itself uses, too; those below have other values there. */
export {
  BI_EVENT,
  BTN_TYPE_RECORD_VIDEO,
  CURRENCY,
  ENV,
  FAN_PAGE_MODE,
  FORUM_VISIT_TYPE,
  FUN_PARAM,
  FUNC_NAME,
  GAME_AREA,
  INVITE_TYPE,
  LANG,
  REPORT_GAME_DATA,
  RET_CODE,
  SHARE_MODE,
  SHOW_MESSAGE_TYPE,
  SIMULATOR_TYPE,
  TAG_EVENT,
  UIMGR_HANDLER_TYPE,
} from '../publishingSdk/tables';

/** Requests between the app and a page. */
export const RUN = namesOf('updateInfo doTask report');

export const EVENT = namesOf(
  'ON_EVENT btnBack netChanged custServiceRed enterByGroup loginCancel forceOffline logout onHasReady onEnthrallment',
  'onWebViewClosed',
);
export const NETWORK_TYPE = namesOf('wifi $2g $3g $4g $5g none unknown');
export const UI_TYPE = namesOf(
  'certification_antiAuth certification_antiAuthRes certification_antiGuestRecharge',
  'certification_antiHealthRecharge privacyAgreement customerService messageTip game_downloadDlg game_showPayUrlDlg',
  'game_bindEmailDlg game_certificationDlg game_bindPhoneDlg game_custServiceDlg game_birthDatadlg',
);

/** Assigns consecutive codes to the names, starting with the first. */
const codes = <const Names extends readonly string[]>(first: number, ...names: Names) =>
  Object.fromEntries(names.map((name, index) => [name, first + index])) as { readonly [Name in Names[number]]: number };

/**
 * A code follows from its place in the list: in COMMON `fail` is 1, `token_Not_Exist` 4 and
 * `uninitialized` 10, and in PAY `order_create` is 3003. Append new names at the end of a group,
 * since one inserted earlier shifts all codes after it. `as const` on the spread arrays keeps the
 * literal names; without it the type would accept any string as a key.
 */
export const ERR_CODE = {
  COMMON: codes(
    1,
    ...(['fail', 'param', 'sdk_Req', 'token_Not_Exist', 'driver_Not_Exist'] as const),
    ...(['runApi_Unrealized', 'queryApi_Unrealized', 'takeOver', 'dlg_Not_Exist', 'uninitialized'] as const),
    ...(['jsonParse', 'driverCall', 'httpRsp_Param', 'cancel', 'net'] as const),
  ),
  INIT: codes(1001, 'initialized', 'boot', 'set_Mode'),
  LOGIN: codes(2001, 'sdk_Logged'),
  PAY: codes(3001, 'pay_Close', 'pay_Limit', 'order_create'),
  AGREEMENT: codes(4001, 'shown_Agreement', 'no_AgreementData'),
  CUST_SERVICE: codes(5001, 'no_Shown_Cust', 'open_Dlg', 'no_Load_CusJs'),
  APK: codes(6001, 'no_Url'),
  EVALUATE: codes(7001, 'time_Limit'),
  CERTIFICATION: codes(8001, 'dlg_Close'),
  VIDEO: codes(9001, 'loadVideo', 'loading', 'no_LoadVideo_func', 'loaded', 'playVideo', 'no_Video'),
} as const;
