import { sdk as accountSdk } from '../accountSdk';
import { Emitter, LOG } from '../core';

export const log = LOG.create('deduzaz');

/** Public events of the SDK; everybody else hears them through the app's facade. */
export const emitter = new Emitter();
/** Events meant for the owner of one web view. */
export const $innerEmitter = new Emitter();

export type Options = Record<string, unknown>;

/** What a successful login knows of the account. */
export interface AccountInfo extends Options {
  token: string;
  open_id: string;
}

export const $clientInfo = {
  equipmentInfo: {} as Options,
  gameType: 'h5',
  SDK_VERSION: '7.0.3',
  gameId: '',
  channelId: '',
  clientIp: '',
  loggedIn: false,
  initialized: false,
  payMethods: [] as unknown[],
  deepLinkData: {} as Options,
  /** Names of analytics events that are not sent. */
  biFilterEvent: [] as string[],
  session0: '',
  equipmentType: '',
  env: '',
  /** Its query carries the options that the server sets for this game and, after a login, for this user. */
  GAME_URL: '',
  loginTime: 0,
  gameVersion: '',
};

const nobody = () => ({
  serverId: 0 as number | string,
  serverIndex: 0 as number | string,
  roleId: 0 as number | string,
  accountId: 0 as number | string,
  roleLevel: 0,
  vip: 0,
  todayMin: 0,
  timeStep: 2,
  serverName: '',
  roleName: '',
  USER_PARAMS: {} as Options,
  accountInfo: undefined as AccountInfo | undefined,
});
export const $userInfo = nobody();

/** The user has left: nothing may be done or reported in their name any more, and a new start must come first. */
export function forgetUser(): void {
  Object.assign($clientInfo, { loggedIn: false, initialized: false });
  Object.assign($userInfo, nobody());
}

/** Whether the server must be asked before each payment if this user may pay. */
export const $pay = { limitPay: false };

/** Names of the host's for the ways to share. */
export const $share = { shareModeMapping: {} as Readonly<Record<string, string>> };

/** Where the publishing platform's servers are. */
export const $URL_HOST = {
  API_HOST: '',
  REPORT_HOST: '',
  LOG_HOST: '',
  CUSTOMER_WS: '',
  CUSTOMER_API: '',
  CUSTOMER_RESOURCE: '',
};

/** Pays, rates and checks identities for this SDK; a host without it offers the same as requests of its own. */
export const account = { sdk: accountSdk as typeof accountSdk | undefined };

/** Raises a public event, and once more under the name that says "any event". */
export function $doSdkEvent(event: string, data: Options = {}): void {
  emitter.emit(event, data);
  emitter.emit('ON_EVENT', event, data);
}
