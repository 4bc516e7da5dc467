/**
 * The phone's abilities by name, and the operations of each, written as functions from data to answer. An ability is
 * provided by an adapter, which is called "default" unless stated otherwise.
 */
export interface Abilities {
  basic: {
    openWebview(page: { url: string; headers?: Record<string, string>; isBrowserMode?: boolean }): Done;
    /** `packageName` is the store's own app; "" lets the system choose. */
    jumpToAppStore(store: { url: string; packageName: string }): Done;
    /** The system's own dialog for rating the app. */
    storeReview(): Done;
    /** `mode` and `shockproofness` exist on iOS only. */
    vibrate(how: { ms: number; mode?: number; shockproofness?: number }): Done;
    /** Status 1 when the phone has the font. */
    queryFont(font: { fontFamily: string }): Done;
    /** Status 1 when the phone's location service is on. */
    queryLocation(): Done;
    /** Opens the system settings for the location service. */
    jumpLocation(): Done;
    exitApp(): void;
  };

  /**
   * Without this ability nobody can choose a picture on Android. Names may omit the prefix "android.permission.".
   * "ios.permission.camera" and "ios.permission.location" are those of iOS; its adapter's `versionNum` is above
   * 1000001.
   */
  permission: {
    /** Android: true or false. iOS: 0 never asked, 2 denied, 3 granted, 4 partly granted. */
    check(question: { permission: string }): { data: boolean | number };
    /** For each permission 0 (granted) or -1; null when the user closed the dialog without an answer. */
    request(question: { permissions: string[] }): { data: { grantResults: (0 | -1)[] | null } };
    shouldShowRequestRationale(question: { permission: string }): { data: boolean };
  };

  /** Storage that the native side can read as well; with the adapter "file" it survives uninstalling the app. */
  storage: {
    getItem(entry: { key: string }): { value: string | null };
    setItem(entry: { key: string; value: string }): void;
    removeItem(entry: { key: string }): void;
    clear(): void;
  };

  /** Paths have the format of `VimboFiles`; those of games begin with "doc://". */
  file: {
    /**
     * `connectTimeout` in ms. Rejects when the server refuses the download. The file appears only when it is complete:
     * one that exists is never downloaded again. Without a `path`, as for the icons of login providers, answer the `url`
     * as `realPath`.
     */
    download(file: { url: string; path?: string; connectTimeout?: number }): { realPath: string };
    /** `data` is the text, if an encoding was given. Nothing, or {}, for a missing file. */
    getInfo(file: { path: string; encoding?: 'utf-8' }): { path?: string; data?: string };
  };

  network: {
    getInfo(): NetworkState;
  };

  /**
   * Login providers: fb, twitter, vk, apple, wx, qq, oppo, vivo, yyb, xiaomi, meizu, and "oneclick", the carrier's own
   * page. Rejects with a `code` that contains "cancel", "denied" or "not_install".
   */
  login: {
    /**
     * fb: accessToken, userId, facebookId. twitter: authToken, authTokenSecret, userId, twitterId, twitterSecret.
     * vk: userId, accessToken, VKId. apple: userId, identityToken. oppo: token, ssoid. vivo: authToken, vivoOpenId,
     * userName. yyb: open_id, pf, pf_key, token. xiaomi: uid, sessionId. meizu: mUid, mSession. wx and qq have theirs in
     * `nameValuePairs`: accessToken, nickname, openId, and unionId, wechatId or qqId.
     */
    login(page: OneClickPage | object): { data: Record<string, unknown> };
    /** xiaomi and qq: the user accepts the provider's terms; called before the login. */
    userAgreed(): void;
    /** oneclick: closes the carrier's page. */
    logout(): void;
  };

  /**
   * Stores and payment platforms: google, iosPay, huawei, vivo, oppo, yyb, xiaomi, meizu, wx, zhifubao. Rejects with a
   * `code` that contains "cancel", "failure", "item_unavailable", "pending" if somebody else still has to allow the
   * purchase, or "already_owned" if an earlier one of the same product isn't finished.
   */
  pay: {
    /**
     * google and iosPay: productId, orderNo, timestamp. The store keeps `orderNo` with the purchase: google as the
     * obfuscated account id, iosPay as `applicationUsername`. huawei: productId, priceType, orderNo. wx: the fields of
     * its own request. zhifubao: orderInfo. The makers' stores: what their servers have signed.
     */
    pay(order: Record<string, unknown>): { data: Purchase };
    /**
     * Purchases that were paid but not consumed yet; requested at each login, at each return to the app and before each
     * payment. google returns the number of the order as `mOrderNo`.
     */
    queryPurchases(account: Record<string, unknown>): { data: Purchase[] };
    /**
     * Confirms that the goods were delivered. google and huawei: purchaseToken. iosPay: orderNo, productId. vivo:
     * purchaseToken, isReOrder.
     */
    consume(purchase: Record<string, unknown>): void;
    /** The app is about to exit; the store may still show a dialog. */
    destroy(): void;
  };

  /** Provided by "amap". State 1 means success. */
  map: {
    location(): { state: number; data: Place };
    stopLocation(): { state: number };
    /** Places nearby, or matching the search words; `offset` is the page size. */
    search(around: {
      latitude: string;
      longitude: string;
      city?: string;
      keywords: string;
      page: number;
      offset: number;
    }): {
      state: number;
      data: Place[];
    };
    distance(way: object): { state: number; data: unknown };
  };

  /**
   * Provided by "wangyi" or "zhifubao": compares the user's face with an identity card. Code -1: the user cancelled.
   */
  face_recognition: {
    recognition(check: { businessID: string }): { status: number; token?: string; code?: number };
  };

  /** Provided by "zhifubao": identifies the owner of an account. On Android the fields of `data` are in `data.mMap`. */
  oauth: {
    simpleOAuth(page: { url: string }): { data: { result_code: string; auth_code: string; authStatus?: string } };
  };

  /** Provided by "tencent": downloads a song with its token. Raises "music_engine.musicEngineEvent". */
  music_engine: {
    initialize(settings: { cacheMax: number }): void;
    preload(song: Song & { playToken: string }): void;
    /** Status 1: already downloaded. */
    isPreloaded(song: Song): Done;
    genMusicUri(song: Song): { musicUri: string };
    destroy(): void;
  };

  /** Provided by "tencent": converts speech to text. State 1 means success. */
  voice_translation: {
    /** `duration` in seconds. */
    start(speech: { engSerViceType: string; duration: number }): { state: number };
    stop(): { state: number; data: { rawDataString: string } };
  };

  /** Provided by "topon": videos that earn a reward. */
  reward_video: {
    load(video: { unitId: string }): { state: number };
    play(video: { unitId: string }): { rewarded: boolean };
  };

  /** Provided by "reyun" and "toutiao", which measure where users come from. */
  report: {
    /**
     * `trackingType`, or `toutiaoType`, is "register", "create", "login" or "pay"; the other fields belong to the
     * event.
     */
    send(event: Record<string, unknown>): void;
    /** The advertisement that led to this installation. */
    get(question: { url: string }): { state: number; data: unknown };
  };
}

/** 1 means success. */
interface Done {
  status: number;
}

/** Any other connection that works, like a cable or a VPN, is "wifi"; with "unknown" the app believes to be offline. */
export interface NetworkState {
  type: 'wifi' | 'cellular' | 'none' | 'unknown';
}

/**
 * google: signature, originalJson, purchaseToken. iosPay: orderNo, productId, and checkStr, the receipt. huawei:
 * orderHwID, purchaseToken. zhifubao: resultStatus, "9000" when paid.
 */
type Purchase = Record<string, unknown>;

interface Place {
  name?: string;
  address?: string;
  province?: string;
  city?: string;
  district?: string;
  country?: string;
  latitude?: number | string;
  longitude?: number | string;
}

interface Song {
  musicId: string;
  bitrateDefinition: string;
  clipType: number;
  bgmType: string | number;
}

/**
 * The carrier's login page of "oneclick", which shows the phone's own number. "" stands for what the page leaves out. It
 * raises "login.oneClickLoginEvent"; "login" answers {} only after that.
 */
export interface OneClickPage {
  /** Fills the screen, or is a sheet at its foot. */
  align: 'full' | 'bottom';
  themeColor: string;
  titleText?: string;
  titlePosition?: string;
  /** Below the title. */
  describeText?: string;
  /** Below the number. */
  sloganText?: string;
  logBtnText: string;
  /** Leads to the login by another number: reports "another". */
  switchBtnText: string;
  /** Closes the page: reports the error "cancel". */
  skipText?: string;
  /** The line with the agreements, and whether it is ticked. */
  privacyBefore?: string;
  privacyOneText: string;
  privacyOneUrl?: string;
  privacyTwoText: string;
  privacyTwoUrl?: string;
  privacyState: boolean;
  /** For whoever logs in without ticking it. */
  privacyCheckAlert: string;
  /** Whether the page shows other login methods, which these are. */
  thirdLogin: boolean;
  loginTypes: LoginType[];
  /** The method that was last used on this phone, and the mark on it. */
  lastLoginType?: string;
  lastLoginText: string;
}
export interface LoginType {
  type: string;
  /** The address of its icon. */
  path?: string;
  /** Its place in the row. */
  which: number;
}
