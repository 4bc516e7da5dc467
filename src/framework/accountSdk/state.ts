import { LOG } from '../core';

export const log = LOG.create('AC');

/** Error codes of this layer, by the ability that failed. */
export const ERR_CODE = {
  COMMON: { fail: 1, param: 2, sdk_Req: 3, token_Not_Exist: 4, jsonParse: 5, httpRsp_Param: 6, cancel: 7, net: 8 },
  LOGIN: { no_install: 1101, authorization_failure: 1102, not_support: 1103, cancel: 1104, denied: 1105 },
  PAY: {
    not_client_adapter: 2101,
    create_order_failure: 2102,
    payReq_params_err: 2103,
    not_support_pay: 2104,
    pay_err: 2105,
    payRet_params_err: 2106,
    MServ_send_err: 2107,
    SdkServ_send_err: 2108,
    consume_err: 2109,
    consume_params_empty: 2110,
    consume_not_support: 2111,
    cancel: 2112,
    failure: 2113,
    pay_item_unavailable: 2114,
    timeout: 2115,
    /** Somebody else, such as a parent, still has to allow the purchase. */
    pending: 2116,
    /** The store has forgotten to answer. */
    no_answer: 2117,
    /** An earlier purchase of the same product isn't finished. */
    already_owned: 2118,
  },
  PERMISSION: { no_permission: 31001, missing_permission: 31002 },
  RECOGNITION: { not_client_adapter: 41001, not_support: 41002 },
  OAUTH: { not_client_adapter: 51001, not_support: 51002 },
} as const;

export const RET_CODE = { SUCCESS: 1, FAIL: 0, CANCEL: -1, WAIT: 2 } as const;

/** Written by the two configuration calls and read by the steps of this layer; one copy for the whole run. */
export const $baseInfo = {
  pkVersion: '',
  /** 1 in the China build, 2 elsewhere. */
  area: 0,
  clid: 1 as number | string,
  appId: '',
  openOneClick: false,
  /** The app's language, in which codes are sent. */
  lang: '',
};
export const $clientInfo = { gameId: '', channelId: '', clientIp: '', env: '' };
export const $serverCfg = { sdkApiHost: '' };
export const $payCfg = { adapterName: '', dfAdapterList: [] as string[], payReferer: '' };

/** The login token of the signed-in account, sent with every request to the account server. */
export const session = { token: '' };
