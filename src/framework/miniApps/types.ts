/** The configuration of a mini-app: its address and its permissions. */
export interface MiniAppConfig {
  appId?: string;
  appIco?: string;
  /** The key that proves to the mini-app's servers that a login comes from this app. */
  appKey?: string;
  cryptoKey?: string;
  /** The page to open. */
  entry?: string;
  /** Base addresses of the page's files; the page opens from the first. */
  cdnList?: string[];
  fetcherDisabled?: boolean;
  /** The folder on the phone for its files: "cache" or "doc". */
  cacheRootType?: string;
  keyboardInputEnabled?: boolean;
  /** Which requests the app supports; sent to the page. */
  apiHasMap?: Record<string, number>;
  /** 0 forbids this mini-app a request. */
  apiOpenedMap?: Record<string, number>;
  keConsoleEnabled?: boolean;
  vConsoleUrl?: string;
  /** How many levels of the page's console are not logged. */
  logLvl?: number;
  showFPS?: boolean;
}

/** Pages expect just the number as the error. */
export const ERROR = { common: 1, noHandler: 4, noAppKey: 6, noCryptoKey: 7 } as const;
