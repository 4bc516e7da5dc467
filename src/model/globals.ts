import { ke } from '../framework';
import type { AppConfigData } from '../framework/requests/platform';
import type { LaunchProperties } from '../host/contract';

/** The app's own logger. */
export const log = ke.LOG.create('G');

/** An account that has logged in on this phone before. */
export interface KnownAccount {
  username: string;
  /** The login method. */
  account?: string;
  unionId?: string;
  headImg?: string;
  /** Only in the native side's history; never written to the app's storage. */
  password?: string;
}

/** The app and the phone; set once from the launch properties. */
export interface AppInfo extends Partial<Omit<LaunchProperties, 'isSimulator' | 'accountHistory' | 'initParams'>> {
  packName?: string;
  appVersion?: string;
  packChannelName?: string;
  isSimulator?: boolean;
  /** Whether this is the China build, according to the package name. */
  isCN?: boolean;
  packVersionNum?: number;
  /** "1.2.8" as 1002008, for comparing versions. */
  appVersionNum?: number;
  accountHistory?: KnownAccount[];
  initParams?: { url?: string; data?: Record<string, never> };
  nativeAbilityAgreement?: boolean;
}
export const appInfo: AppInfo = {};

/** The server's settings for the whole app. */
export interface SdkCfg {
  gameId?: string;
  channelId?: string;
  host?: string;
  host_ac?: string;
  appId?: string;
  appId_bi?: string;
  appConfigData: AppConfigData;
  isTest?: boolean;
  session0?: string;
  functionParameters?: string[];
  urlByQueryAppConfig?: string;
}
export const sdkCfg: SdkCfg = { appConfigData: {} };

/** The login token for the requests of screens; empty while nobody is logged in. */
export const acInfo: { token?: string } = {};
