import { ke } from '../framework';
import type { LaunchProperties } from '../host/contract';

/** The app's own log. */
export const log = ke.LOG.create('G');

/** An account that logged in on this phone before. */
export interface KnownAccount {
  username: string;
  /** How it logged in. */
  account?: string;
  unionId?: string;
  headImg?: string;
  /** Only in what the native side remembers; it never reaches the store. */
  password?: string;
}

/** The app and the phone, filled once from the launch properties. */
export interface AppInfo extends Partial<Omit<LaunchProperties, 'isSimulator' | 'accountHistory' | 'initParams'>> {
  packName?: string;
  appVersion?: string;
  packChannelName?: string;
  isSimulator?: boolean;
  /** The China build, by its package name. */
  isCN?: boolean;
  packVersionNum?: number;
  /** "1.2.8" as 1002008; gates of native features compare it. */
  appVersionNum?: number;
  accountHistory?: KnownAccount[];
  initParams?: { url?: string; data?: Record<string, never> };
  nativeAbilityAgreement?: boolean;
}
export const appInfo: AppInfo = {};

/** What the server says of the app as a whole. */
export interface AppConfigData {
  agreementConfig?: { htmlConfig?: { protocol?: string; privacy?: string }; jsonConfig?: { agreementUrl?: string } };
  agreementUrl?: string;
  rnLang?: string;
  customerLang?: string;
  nativeAbility?: string[];
  appToken?: string;
  [setting: string]: unknown;
}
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

/** The login token for the screens' own requests; empty while nobody is logged in. */
export const acInfo: { token?: string } = {};
