import { namesOf } from '../core';

/** Requests between the app and a page. */
export const RUN = namesOf('updateInfo doTask report');

/** Names in the protocol of pages written for the publishing platform; its own tables have other values. */
export const SIMULATOR_TYPE = namesOf('login register msg result');
export const UIMGR_HANDLER_TYPE = namesOf('mask');
export const FUN_PARAM = namesOf(
  'share evaluate custService playVideo bindPhone androidBtnBack invite screenShot setLang setGameArea bindAccount',
  'gameVideo enterFanPage sdkOnEvent enterQuestion thirdPay',
);
export const EVENT = namesOf(
  'ON_EVENT btnBack netChanged custServiceRed enterByGroup loginCancel forceOffline logout onHasReady onEnthrallment',
  'onWebViewClosed',
);
export const CURRENCY = namesOf('KRW USD CNY');
export const ENV = { ...namesOf('prod test aud pre dev'), aud_aos: 'aud-aos', aud_ver: 'aud-ver' } as const;
export const SHARE_MODE = namesOf('QQ Wx QQZone WXCircle Facebook MOMO');
export const BI_EVENT = namesOf(
  'item section account_create account_login role_create role_login change_role_lvl change_role_vip change_role_name',
);
export const TAG_EVENT = namesOf(
  'guideComplete indexEnter clickServerBtn serverList indexCreate clickCreateRole enterGame',
);
export const GAME_AREA = namesOf('Singapore America Europe Thailand Russian SouthAmerica MiddleEastern Korea China');
export const INVITE_TYPE = namesOf('facebook native');
export const FORUM_VISIT_TYPE = { default: 0, overviewPage: 1 } as const;
export const NETWORK_TYPE = namesOf('wifi $2g $3g $4g $5g none unknown');
export const SHOW_MESSAGE_TYPE = namesOf('playVideo');
export const REPORT_GAME_DATA = namesOf('round');
export const LANG = namesOf(
  'zh en yue wyw jp kor fra spa th ara ru pt de it el nl pl bul est dan fin cs rom slo swe hu cht vie idn',
);
export const BTN_TYPE_RECORD_VIDEO = namesOf('start stop share');
export const FUNC_NAME = namesOf('recordVideo');
export const FAN_PAGE_MODE = namesOf('FB VK');
export const RET_CODE = { SUCCESS: 1, FAIL: 0, CANCEL: -1, WAIT: 2, IS_OPEN_APK: 3, IS_NOT_APK: 2 } as const;
export const UI_TYPE = namesOf(
  'certification_antiAuth certification_antiAuthRes certification_antiGuestRecharge',
  'certification_antiHealthRecharge privacyAgreement customerService messageTip game_downloadDlg game_showPayUrlDlg',
  'game_bindEmailDlg game_certificationDlg game_bindPhoneDlg game_custServiceDlg game_birthDatadlg',
);

/** Assigns consecutive codes to the names, starting with the first. */
const codes = <const Names extends readonly string[]>(first: number, ...names: Names) =>
  Object.fromEntries(names.map((name, index) => [name, first + index])) as { readonly [Name in Names[number]]: number };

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
