import { type AppInfo, Emitter, LOG } from '../core';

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
  enthrallCode: 0,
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

export const $userInfo = {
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
};

/** Where the publishing platform's servers are. */
export const $URL_HOST = {
  API_HOST: '',
  REPORT_HOST: '',
  LOG_HOST: '',
  CUSTOMER_WS: '',
  CUSTOMER_API: '',
  CUSTOMER_RESOURCE: '',
};

/** The phone and the app as the SDK first read them. */
export const app = { info: undefined as (Partial<AppInfo> & Options) | undefined };

/** Raises a public event, and once more under the name that says "any event". */
export function $doSdkEvent(event: string, data: Options = {}): void {
  emitter.emit(event, data);
  emitter.emit('ON_EVENT', event, data);
}
