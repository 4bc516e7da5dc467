import { sdk as accountSdk } from '../accountSdk';
import { Emitter, LOG } from '../core';

export const log = LOG.create('deduzaz');

/** Public events of the SDK; code outside listens to them on the app's facade. */
export const emitter = new Emitter();
/** Events for the owner of one web view. */
export const $innerEmitter = new Emitter();

export type Options = Record<string, unknown>;

/** The account's data after a successful login. */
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
  /** Its query parameters hold the server's settings for this game and, after a login, for this user. */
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

/** The user has logged out: no action or report in their name may follow, and the SDK must start again. */
export function forgetUser(): void {
  Object.assign($clientInfo, { loggedIn: false, initialized: false });
  Object.assign($userInfo, nobody());
}

/** Whether the server must approve each payment of this user. */
export const $pay = { limitPay: false };

/** The host's names for the share modes. */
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

/**
 * The account SDK handles payments, ratings and identity checks; a host without it has requests of its own for them.
 */
export const account = { sdk: accountSdk as typeof accountSdk | undefined };

/** Raises a public event, and again under the name that stands for any event. */
export function $doSdkEvent(event: string, data: Options = {}): void {
  emitter.emit(event, data);
  emitter.emit('ON_EVENT', event, data);
}
