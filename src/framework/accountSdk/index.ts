import { type Done, namesOf } from '../core';
import { BASIC, FACERECOGNITION, MAP, OAUTH, PERMISSION, REPORT } from './abilities';
import { queryLastLogin, queryLoginTypes, queryPayTypes } from './accountTypes';
import { needListen } from './Login';
import { getClientLoginAdapter } from './providers';
import { Sdk } from './Sdk';
import { FILE, openPhotos, STORAGE } from './storageAbility';
import { TOOL as REQUESTS, type Reply } from './tool';

export { AccCtrl } from './AccCtrl';
export { Login } from './Login';
export { $config, HttpNet, HttpReqHandler, setConfig } from './net';
export { $oneClickLoginCfg, ONE_CLICK } from './oneClickPage';
export { ABMAP, Sdk } from './Sdk';
export { $baseInfo, $clientInfo, $payCfg, $serverCfg, ERR_CODE, RET_CODE, session } from './state';

/** Everything that `sdk.run` can do. */
export const API = namesOf(
  'login pay exitApp storeReview jumpToAppStore send get bindPhone queryFont vibrate',
  'location stopLocation search distance checkPermission requestPermission queryLocation jumpLocation',
  'recognition simpleOAuth',
);

/** The one account SDK of the app. Making it touches nothing outside. */
export const sdk = new Sdk();

/** What `sdk.run` is made of, for callers that need one ability or one step as it is. */
export const PLUGIN = {
  FACERECOGNITION,
  FILE,
  MAP,
  OAUTH,
  PERMISSION,
  REPORT,
  STORAGE,
  BASIC: { ...BASIC, openPhotos },
  LOGIN: { login: sdk.login.login.bind(sdk.login), getClientLoginAdapter, needListen },
  PAY: sdk.payment,
};

export const TOOL = {
  ...REQUESTS,
  /** Asks the account server; no answer at all is a reply with a status other than 0. */
  mobileCommonRequest: (path: string, data: object, done: (error: undefined, reply: Reply) => void): void =>
    sdk.server.request(path, data, (reply) => done(undefined, reply)),
};

/** Which ways to log in and to pay there are, and how somebody logged in on this device last. */
export const MOBILEIREQ = {
  getSptLoginTypes: (done: Done): void => queryLoginTypes(sdk.server, (loginTypes) => done(undefined, { loginTypes })),
  getSptPayTypes: (done: Done): void => queryPayTypes(sdk.server, (payTypes) => done(undefined, { payTypes })),
  queryLastLoginRecord: (done: Done): void =>
    queryLastLogin(sdk.server, (lastLoginType) =>
      done(undefined, lastLoginType === undefined ? {} : { lastLoginType }),
    ),
};

let own: Sdk | undefined;
/** An SDK beside the app's own, for as long as somebody needs one. */
export function initSdk(): Sdk {
  own = new Sdk();
  return own;
}
export const getSdk = (): Sdk | undefined => own;
export function releaseSdk(): void {
  own?.destroy();
  own = undefined;
}
