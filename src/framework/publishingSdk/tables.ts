/*
 * Holds the fixed names and numbers that the SDK works with: switches, queries, operations,
 * events, dialogs and modes, then result and error codes. Names are separated by spaces, and a
 * further string argument continues the same list. One name may stand in several tables with
 * different roles: bindPhone is a switch in ABILITY, a query in QUERY and an operation in RUN. The
 * operations test calls each key of QUERY and RUN in several states, so a name added there must
 * lead to exactly one answer.
 */
import { namesOf } from '../core';

/** Switches that the publishing server can set for a game. */
export const ABILITY = namesOf(
  'addColorSign addDesktop ageAppropriateTips appAgreement appreciate balance bannerAd bell bindAccount bindEmail',
  'bindPhone birthDate blockAd boxAd certification changePassword clearResCache collectMiniProgram collectToDesktop',
  'collectToTop competition csInfo custService customerService deepLink disposeAccount downloadApk enterFanPage',
  'enterQuestion evaluate exit favorite flaunt forceCertification forum forumEvent gameCenter gameVideo gridAd',
  'interstitialAd invite jumpHomepage logout notifyAuth openCreatRole openThirdPayPage openUrl packageUrlDownload',
  'petExpress platformCurrency platformPayment playVideo preRegistration preventAddiction probe rank reLogin',
  'recordVideo recordVoice reportAd saveImageToLocal screenshot sendMsg sendPlatformMsg setGameArea setLanguage',
  'setVolume share showPayUrl subscribe subscribeMsg subscribeWhatsNew translate tribes unBindPhone useCoupon',
  'userAgreement userAuth userCenter vibrateLong vibrateShort vipPackage vipPrivilege',
);

/** Queries. */
export const QUERY = namesOf(
  'accountBound apkInstall appAgreement balance bell bindEmail bindPhone certification collectToDesktop',
  'collectToTop csInfo enterByAPK enterByMiniProgram enterByNewPackage enterByWYW fanPageMode favorite forumLink',
  'forumNews forumRed funcStatus gameAreas isAPK languages networkType notifyAuthStatus orderInfo payMethods',
  'preRegistrationUser qrCode rankList sendEmail sendEmailTag shareMode showPayPage showVipPage subscribe',
  'subscribeWhatsNew totalPay',
);

/** Operations. */
export const RUN = namesOf(
  'accountCreate accountLogin addColorSign addDesktop agreeAppAgreement apkDownLoad apkUrl bannerAd bindAccount',
  'bindAccount4SingleGame bindEmail bindPhone certification changePassword clearResCache closeLoading',
  'collectToDesktop competition csInfo disposeAccount downloadApk enterFanPage enterGame enterGameCenter',
  'enterQuestion enterUserCenter evaluate exitApp favorite flaunt forum frameCount getAttributionDataList getBanner',
  'getChannelData getNetworkType getPlatformCurrency getUserInfo init invite isAPK isOpenAPK jumpHomepage',
  'jumpToAppStore loadGameVideo loadVideo login loginByKesuAccount logout openCustService openCustomerService',
  'openThirdPayPage openUrl packageUrlDownload pay petExpress playGameVideo playVideo postChannelData probe',
  'pullUpPlatformPayment reLogin recognition recordItems refreshCustServiceRed reportActivity reportAd',
  'reportGameData resetSession1 rmBannerAd rmBlockAd rmGridAd roleCreate roleLogin runProgress saveImageToLocal',
  'sendBI sendMessage sendMsg sendPreRegistrationGoods sendRank setBell setClipboardData setCustServiceRed',
  'setFuncStatus setGameArea setLanguage setOrderConfig setRecordVideoConfig setRoleLevel setRoleVip setVolume',
  'share showAppAgreement showAuthBtn showBlockAd showBoxAd showGridAd showInterstitialAd showLoadingMsg',
  'showMessage showNotifyAuth skipMiniGameCenter startRecordVideo startRecordVoice startVoiceTranslating',
  'stopRecordVideo stopRecordVoice stopVoiceTranslating subscribe subscribeMsg subscribeWhatsNew tag tagCustEvent',
  'tagErr tagEvent tagEventData thirdPartyAccVerify translate tribes triggerSharing tryLogin unBindPhone',
  'vibrateLong vibrateShort',
);

/** Functions that a host may list as supported. */
export const FUN_PARAM = namesOf(
  'androidBtnBack bindAccount bindPhone custService enterFanPage enterQuestion evaluate gameVideo invite playVideo',
  'screenShot sdkOnEvent setGameArea setLang share thirdPay',
);
/**
 * ON_EVENT stands for any event: $doSdkEvent raises it after the event itself, with the event's
 * name as first argument and the data as second, while listeners of the event itself get the data
 * first. That function writes the name as a literal, so a change here must be made there too.
 */
export const EVENT = namesOf(
  'ON_EVENT btnBack custServiceRed disposeAccount enterByGroup forceOffline loginCancel logout netChanged',
  'onEnthrallment onHasReady onWebViewClosed voiceTranslating',
);
/** Dialogs that the app may provide to the SDK. */
export const UI_TYPE = namesOf(
  'certification_antiAuth certification_antiAuthRes certification_antiGuestRecharge',
  'certification_antiHealthRecharge certification_antiHealthTime customerService game_bindEmailDlg game_bindPhoneDlg',
  'game_birthDatadlg game_certificationDlg game_custServiceDlg game_downloadDlg game_showPayUrlDlg messageTip',
  'payment_selectDlg privacyAgreement record_video zirvol_xcxLoginDlg',
);
export const UIMGR_HANDLER_TYPE = namesOf('mask');
/**
 * saveImgToLocal and saveImageToLocal are separate entries; a comparison with one doesn't match
 * the other.
 */
export const AUTH_BTN = namesOf('getUserInfo saveImgToLocal recordVoice saveImageToLocal custService gameClub');
/**
 * These are not the method names in report.ts: a new account is account_create here but
 * account_register there, although account_login and role_login are the same in both.
 */
export const BI_EVENT = namesOf(
  'item section account_create account_login role_create role_login change_role_lvl change_role_vip change_role_name',
);
export const TAG_EVENT = namesOf(
  'guideComplete indexEnter clickServerBtn serverList indexCreate clickCreateRole enterGame',
);
/**
 * Not interchangeable with the results of TOOL.getSysLang: the operations test expects zh-tw for
 * zh_TW and id for in_ID, and neither is in this list.
 */
export const LANG = namesOf(
  'ara bul cht cs dan de el en est fin fra hu idn it jp kor nl pl pt rom ru slo spa swe th vie wyw yue zh',
);
export const GAME_AREA = namesOf('Singapore America Europe Thailand Russian SouthAmerica MiddleEastern Korea China');
/**
 * The two added entries have an underscore in the key but a hyphen in the value: ENV.aud_aos is
 * 'aud-aos'. Compare environments with the values, not the keys.
 */
export const ENV = { ...namesOf('prod test aud pre dev'), aud_aos: 'aud-aos', aud_ver: 'aud-ver' } as const;
/**
 * A plain property name can't begin with a digit, so these keys have a $ that the values lack:
 * NETWORK_TYPE.$4g is '4g', and a lookup with '4g' as the key finds nothing.
 */
export const NETWORK_TYPE = { ...namesOf('wifi none unknown'), $2g: '2g', $3g: '3g', $4g: '4g', $5g: '5g' } as const;
export const CURRENCY = namesOf('KRW USD CNY');
/**
 * Spelling and case differ between tables: Facebook here is facebook in INVITE_TYPE, so a value of
 * one doesn't match the other.
 */
export const SHARE_MODE = namesOf('QQ Wx QQZone WXCircle Facebook MOMO');
export const INVITE_TYPE = namesOf('facebook native');
export const FAN_PAGE_MODE = namesOf('FB VK');
export const PAY_TYPE = namesOf('miniJumpPay useCustPay urlLinkPay miniCodePay');
export const SIMULATOR_TYPE = namesOf('login register msg result');
export const SHOW_MESSAGE_TYPE = namesOf('playVideo');
export const REPORT_GAME_DATA = namesOf('round');
export const BTN_TYPE_RECORD_VIDEO = namesOf('start stop share');
export const FUNC_NAME = namesOf('recordVideo');
/**
 * default is 0 and therefore falsy; a fallback with || would treat it as missing, where ?? keeps
 * it.
 */
export const FORUM_VISIT_TYPE = { default: 0, overviewPage: 1 } as const;
/**
 * A number alone doesn't identify a result: WAIT and IS_NOT_APK are both 2, so the reader must
 * know what was asked. CANCEL is -1 and thus truthy, so compare with SUCCESS instead of testing
 * for truth. In the operations test a server's "success" arrives as 1 and "wait" as 2.
 */
export const RET_CODE = { SUCCESS: 1, FAIL: 0, CANCEL: -1, WAIT: 2, IS_OPEN_APK: 3, IS_NOT_APK: 2 } as const;

/** Error codes of this layer. */
export const ERR_CODE = {
  COMMON: {
    fail: 1,
    param: 2,
    sdk_Req: 3,
    token_Not_Exist: 4,
    driver_Not_Exist: 5,
    runApi_Unrealized: 6,
    queryApi_Unrealized: 7,
    takeOver: 8,
    dlg_Not_Exist: 9,
    uninitialized: 10,
    jsonParse: 11,
    driverCall: 12,
    httpRsp_Param: 13,
    cancel: 14,
    net: 15,
    timeout: 16,
    version_Error: 17,
  },
  INIT: { initialized: 1001, boot: 1002, set_Mode: 1003 },
  LOGIN: { sdk_Logged: 2001 },
  PAY: {
    pay_Close: 3001,
    pay_Limit: 3002,
    order_create: 3003,
    web_pay_method_list_empty: 3004,
    web_pay_ui_un_registered: 3005,
    order_has_paid: 3006,
    order_expired: 3007,
    order_protected: 3008,
    pay_failure: 3009,
    pay_cancel: 3010,
    pay_item_err: 3011,
    browser_not_installed: 30012,
    pay_pending: 30013,
    pay_unknown: 30014,
    pay_already_owned: 30015,
  },
  AGREEMENT: { shown_Agreement: 4001, no_AgreementData: 4002 },
  CUST_SERVICE: { no_Shown_Cust: 5001, open_Dlg: 5002, no_Load_CusJs: 5003 },
  APK: { no_Url: 6001 },
  EVALUATE: { time_Limit: 7001 },
  CERTIFICATION: { dlg_Close: 8001 },
  VIDEO: {
    loadVideo: 9001,
    loading: 9002,
    no_LoadVideo_func: 9003,
    loaded: 9004,
    playVideo: 9005,
    no_Video: 9006,
    video_not_watched: 9007,
    no_loadVideo: 9008,
  },
} as const;
