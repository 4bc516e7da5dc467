/** How a mini-app is opened, and what it may do. */
export interface MiniAppConfig {
  appId?: string;
  appIco?: string;
  /** Proves to the mini-app's own servers that a login comes from this app. */
  appKey?: string;
  cryptoKey?: string;
  /** The page to open. */
  entry?: string;
  /** Addresses that the page's files can be had from; the first is where it opens. */
  cdnList?: string[];
  fetcherDisabled?: boolean;
  /** The folder of the phone that keeps the files: "cache" or "doc". */
  cacheRootType?: string;
  keyboardInputEnabled?: boolean;
  /** What the app answers: told to the page. */
  apiHasMap?: Record<string, number>;
  /** 0 closes a request to this mini-app. */
  apiOpenedMap?: Record<string, number>;
  keConsoleEnabled?: boolean;
  vConsoleUrl?: string;
  /** How many levels of the page's console are silent. */
  logLvl?: number;
  showFPS?: boolean;
}

/** The number is the whole error, as pages expect it. */
export const ERROR = { common: 1, noHandler: 4, noAppKey: 6, noCryptoKey: 7 } as const;
