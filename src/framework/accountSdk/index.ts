import { namesOf } from '../core';
import { BASIC, IDENTITY, MAP, PERMISSION, REPORT } from './abilities';
import { Sdk } from './Sdk';
import { FILE, STORAGE } from './storageAbility';

export { AccCtrl } from './AccCtrl';
export { $oneClickLoginCfg } from './oneClickPage';
export { Sdk } from './Sdk';
export { $clientInfo, $payCfg, ERR_CODE, RET_CODE, session } from './state';
export { TOOL } from './tool';

/** Everything that `sdk.run` can do. */
export const API = namesOf(
  'login pay exitApp storeReview jumpToAppStore send get bindPhone queryFont vibrate',
  'location stopLocation search distance checkPermission requestPermission queryLocation jumpLocation',
  'recognition simpleOAuth',
);
/** The phone's abilities behind them, for callers that need one as it is. */
export const PLUGIN = { BASIC, FILE, IDENTITY, MAP, PERMISSION, REPORT, STORAGE };

/** The one account SDK of the app. Making it touches nothing outside. */
export const sdk = new Sdk();
