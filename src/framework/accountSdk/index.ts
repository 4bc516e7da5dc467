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

/** The app's only account SDK. Creating it has no side effects. */
export const sdk = new Sdk();

/** The parts of `sdk.run`, for callers that need a single one. */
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
  /** Asks the account server; when no answer comes, the reply has a status other than 0. */
  mobileCommonRequest: (path: string, data: object, done: (error: undefined, reply: Reply) => void): void =>
    sdk.server.request(path, data, (reply) => done(undefined, reply)),
};

/** The available login and payment methods, and the method of the last login on this device. */
export const MOBILEIREQ = {
  getSptLoginTypes: (done: Done): void => queryLoginTypes(sdk.server, (loginTypes) => done(undefined, { loginTypes })),
  getSptPayTypes: (done: Done): void => queryPayTypes(sdk.server, (payTypes) => done(undefined, { payTypes })),
  queryLastLoginRecord: (done: Done): void =>
    queryLastLogin(sdk.server, (lastLoginType) =>
      done(undefined, lastLoginType === undefined ? {} : { lastLoginType }),
    ),
};

let own: Sdk | undefined;
/** A separate SDK instance beside the app's own. */
export function initSdk(): Sdk {
  own = new Sdk();
  return own;
}
export const getSdk = (): Sdk | undefined => own;
export function releaseSdk(): void {
  own?.destroy();
  own = undefined;
}
