/**
 * Abilities of the phone by name, and what each can be asked: a function from the data to the answer. Who serves one, its
 * adapter, is called "default" where nothing else is said.
 */
export interface Abilities {
  basic: {
    openWebview(page: { url: string; headers?: Record<string, string>; isBrowserMode?: boolean }): Done;
    /** `packageName` is the store's own app; "" leaves the choice to the system. */
    jumpToAppStore(store: { url: string; packageName: string }): Done;
    /** The system's own window for a rating. */
    storeReview(): Done;
    /** The last two only on iOS. */
    vibrate(how: { ms: number; mode?: number; shockproofness?: number }): Done;
    /** Status 1 when the phone has the font. */
    queryFont(font: { fontFamily: string }): Done;
    /** Status 1 when the phone's location service is on. */
    queryLocation(): Done;
    /** The system's page for the location service. */
    jumpLocation(): Done;
    exitApp(): void;
    closeWebview: Unasked;
    queryAppInstalled: Unasked;
    jumpToApp: Unasked;
    loadingPage: Unasked;
    openPhotos: Unasked;
    getCfg: Unasked;
    saveCfg: Unasked;
    refreshCfg: Unasked;
  };

  /**
   * Without this one Android lets nobody choose a picture. Names may come without "android.permission." before them.
   * "ios.permission.camera" and "ios.permission.location" are those of iOS; its adapter's `versionNum` is above 1000001.
   */
  permission: {
    /** Android: true or false. iOS: 0 never asked, 2 refused, 3 allowed, 4 allowed in part. */
    check(question: { permission: string }): { data: boolean | number };
    /** For each name 0 (allowed) or -1; null when the user has closed the question without an answer. */
    request(question: { permissions: string[] }): { data: { grantResults: (0 | -1)[] | null } };
    shouldShowRequestRationale(question: { permission: string }): { data: boolean };
  };

  /** A store that the native side can read as well; the adapter "file" lasts longer than the app. */
  storage: {
    getItem(entry: { key: string }): { value: string | null };
    setItem(entry: { key: string; value: string }): void;
    removeItem(entry: { key: string }): void;
    clear(): void;
  };

  /** Paths as in `VimboFiles`; those of games begin with "doc://". */
  file: {
    /** `connectTimeout` in ms. Rejects when the server refuses. */
    download(file: { url: string; path: string; connectTimeout?: number }): { realPath: string };
    /** `data` is the text, when an encoding was named. Nothing, or {}, for a file that is not there. */
    getInfo(file: { path: string; encoding?: 'utf-8' }): { path?: string; data?: string };
    getList: Unasked;
    getTree: Unasked;
    remove: Unasked;
    write: Unasked;
    unzip: Unasked;
  };

  network: {
    getInfo(): NetworkState;
  };

  /**
   * Accounts of others: fb, twitter, vk, apple, wx, qq, oppo, vivo, yyb, xiaomi, meizu, and "oneclick", the carrier's
   * own page. Rejects with a `code` that contains "cancel", "denied" or "not_install".
   */
  login: {
    /**
     * fb: accessToken, userId, facebookId. twitter: authToken, authTokenSecret, userId, twitterId, twitterSecret.
     * vk: userId, accessToken, VKId. apple: userId, identityToken. oppo: token, ssoid. vivo: authToken, vivoOpenId,
     * userName. yyb: open_id, pf, pf_key, token. xiaomi: uid, sessionId. meizu: mUid, mSession. wx and qq have theirs in
     * `nameValuePairs`: accessToken, nickname, openId, and unionId, wechatId or qqId.
     */
    login(page: object): { data: Record<string, unknown> };
    /** xiaomi and qq: the user has taken their terms; comes before the login. */
    userAgreed(): void;
    /** oneclick: closes the carrier's page. */
    logout(): void;
  };

  /**
   * Stores and payment platforms: google, iosPay, huawei, vivo, oppo, yyb, xiaomi, meizu, wx, zhifubao. Rejects with a
   * `code` that contains "cancel", "failure" or "item_unavailable".
   */
  pay: {
    /**
     * google and iosPay: productId, orderNo, timestamp. huawei: productId, priceType, orderNo. wx: the fields of its own
     * request. zhifubao: orderInfo. The makers' stores: what their servers have signed.
     */
    pay(order: Record<string, unknown>): { data: Purchase };
    /** What was paid for and not yet consumed, asked for at each login and before each payment. */
    queryPurchases(account: Record<string, unknown>): { data: Purchase[] };
    /** The goods have arrived. google and huawei: purchaseToken. iosPay: orderNo, productId. vivo: purchaseToken, isReOrder. */
    consume(purchase: Record<string, unknown>): void;
    /** The app ends; a store may have something to say before. */
    destroy(): void;
  };

  /** Served by "amap". State 1 is success. */
  map: {
    location(): { state: number; data: Place };
    stopLocation(): { state: number };
    /** Places around, or those that the words find; `offset` is how many a page has. */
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

  /** Served by "wangyi" or "zhifubao": holds a face against a card. Code -1: the user gave up. */
  face_recognition: {
    recognition(check: { businessID: string }): { status: number; token?: string; code?: number };
  };

  /** Served by "zhifubao": whose account it is. Android has the fields of `data` in `data.mMap`. */
  oauth: {
    simpleOAuth(page: { url: string }): { data: { result_code: string; auth_code: string; authStatus?: string } };
  };

  /** Served by "tencent": turns a song and its token into a file. Tells "music_engine.musicEngineEvent". */
  music_engine: {
    initialize(settings: { cacheMax: number }): void;
    preload(song: Song & { playToken: string }): void;
    /** Status 1: it is there. */
    isPreloaded(song: Song): Done;
    genMusicUri(song: Song): { musicUri: string };
    destroy(): void;
    cancelPreload: Unasked;
    play: Unasked;
    pause: Unasked;
    resume: Unasked;
    stop: Unasked;
    clearCache: Unasked;
  };

  /** Served by "tencent": writes down what the user says. State 1 is success. */
  voice_translation: {
    /** `duration` in seconds. */
    start(speech: { engSerViceType: string; duration: number }): { state: number };
    stop(): { state: number; data: { rawDataString: string } };
  };

  /** Served by "topon": videos that earn something. */
  reward_video: {
    load(video: { unitId: string }): { state: number };
    play(video: { unitId: string }): { rewarded: boolean };
  };

  /** Served by "reyun" and "toutiao", which count where users come from. */
  report: {
    /** `trackingType`, or `toutiaoType`, is "register", "create", "login" or "pay"; its figures stand beside it. */
    send(event: Record<string, unknown>): void;
    /** Which advertisement has brought this phone here. */
    get(question: { url: string }): { state: number; data: unknown };
  };

  /** Voices go through `VimboVoices`. */
  trtc: {
    enterRoom: Unasked;
    exitRoom: Unasked;
    muteLocalAudio: Unasked;
    muteRemoteAudio: Unasked;
    muteAllRemoteAudio: Unasked;
    startLocalAudio: Unasked;
    stopLocalAudio: Unasked;
    enableAudioVolumeEvaluation: Unasked;
  };
}

/** 1 is success. */
interface Done {
  status: number;
}
/** Has a name, but no screen of this version asks for it. */
type Unasked = (data: object) => unknown;

export interface NetworkState {
  type: 'wifi' | 'cellular' | 'none' | 'unknown';
}

/**
 * google: signature, originalJson, purchaseToken. iosPay: orderNo, productId, and checkStr, the receipt. huawei:
 * orderHwID, purchaseToken. zhifubao: resultStatus, "9000" when it is paid.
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
