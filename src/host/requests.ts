/**
 * What the app asks the native side for by name, each as a function from the data to the answer. A name that a host
 * does not know rejects; the app goes on without what it stands for.
 */
export interface HostRequests extends OwnRequests, AccountRequests, ServiceRequests {}
export type HostRequest = keyof HostRequests;
export type AskedWith<Name extends HostRequest> = Parameters<HostRequests[Name]>[0];
export type AnsweredWith<Name extends HostRequest> = ReturnType<HostRequests[Name]>;

/** 1 is success. */
interface Outcome {
  status: number;
}
interface AlbumFile {
  uri: string;
  filename: string;
  /** In bytes. */
  fileSize: number;
  width: number;
  height: number;
  /** In seconds, of videos. */
  playableDuration?: number;
}
/** A picture or a video that the user has chosen. */
interface Picked {
  uri: string;
  filename?: string;
  size?: number;
  type?: string;
  width?: number;
  height?: number;
  /** In seconds. */
  duration?: number;
  /** A still of a video. */
  coverUri?: string;
}

/** The app's own: its window, the album, permissions, notices. */
interface OwnRequests {
  /** Starts the native parts of the abilities, and tells which are ready. The start waits for this and the next one. */
  bootPlugins(): { list: { name: string; version: string; adapters: { name?: string; disabledList?: string[] }[] }[] };
  /** "*" is all of them. */
  bootPlugin(ability: { name: string }): void;
  /** Shows the picture that stands until the app can draw. */
  openStartPage(): void;
  closeStartPage(): void;
  /** The first screen stands. */
  rnLoadSuccess(): void;
  /**
   * The host says what it is and what it can do ("login", "push", "restartApp", "openUrl", "chooseLang"). In
   * `equipmentInfo`: os, osVersion, equipmentBrand, equipmentModel, pushDeviceId ...
   */
  doJsReady(): {
    appVersion: string;
    packageName: string;
    sysLanguage: string;
    userLanguage: string;
    channelLanguage: string;
    functionParameters: string[];
    equipmentInfo: object;
  };
  getDeviceId(): { deviceId: string };
  /** The device as the statistics want it, as JSON text. */
  getAppInfo(): string;
  /** Ends the app and starts it again. */
  restartApp(): void;
  /** Keeps the language for the next start, and starts again. */
  chooseLang(choice: { lang: string }): void;
  lockToPortrait(): void;
  /** The display stays on, or may go off again. */
  keepAwake(wish: { isOn: boolean }): void;
  /** Android: whether the system's keys at the bottom can be seen. */
  hideNavigationBar(wish: { isShow: boolean }): void;
  /**
   * Android: `resize` 0 lets the window shrink above the keyboard, as it does from the start; 1 leaves it as it is, and the
   * app moves what is written in. `mode` 1 is the same as `resize` 0.
   */
  softInputResize(wish: { resize?: number; mode?: number }): void;
  /** The number on the app's icon. */
  messageBadge(count?: { unread: number }): void;

  /** The user takes the agreement; the host may ask for its first permissions, and then tells "callRnInHome". */
  protocolAgree(): void;
  protocolReject(): void;
  /** Asks for the microphone; "1" is yes. Also told as the event "callRn". */
  requestAudioReject(): { audioState: string };
  /** Asks for the photo library; "1" is yes. */
  requestAlbumReject(): { albumState: string };
  /** Asks for notices; the answer comes as the event "callRn" with `pushState`. */
  requestPushAuth(): void;
  /** The system's page for this app's notices. */
  toPushAuth(): void;
  /** The system's page for this app's permissions. */
  toSetting(): void;
  /** Prepares the notices of phones that have them by a service. */
  fcmInit(): void;
  /** Where notices for this phone go. */
  getPushId(): string;

  /** The system's sheet for sharing; `shareState` "1" when it was shared. Also told as the event "callRn". */
  systemShare(sheet: { shareTitle?: string; shareImage?: string; shareURL?: string }): { shareState: string };
  /**
   * A choice from the photo library, or a new picture; nothing when the user leaves without one. Addresses begin with
   * "file:", or on Android with "content:".
   */
  openPicker(options: {
    source: 'pictures' | 'camera' | 'videos';
    imageCount?: number;
    isCrop?: boolean;
    CropW?: number;
    CropH?: number;
    quality?: number;
    isGif?: boolean;
    [setting: string]: unknown;
  }): Picked[] | undefined;
  clearPickerCache(): void;
  /**
   * The photo library, newest first, behind the item with the address `after` ("" at first), of one album or of all ("").
   * Addresses may begin with "ph:", which only "copyAlbumItem" is asked to read.
   */
  queryAlbum(page: { count: number; after: string; album: string }): {
    items: { type: string; timestamp: number; image: AlbumFile }[];
    /** The last item's address, when there are more. */
    next?: string;
  };
  queryAlbums(): { title: string; count: number }[];
  /** Copies an item into a file, with a path as in `VimboFiles`; a video as a still where it ends in ".jpg". `compress` goes to 1. */
  copyAlbumItem(copy: { uri: string; path: string; width?: number; height?: number; compress?: number }): void;
  saveToAlbum(file: { path: string }): void;
  /** The music engine of older hosts; newer ones offer it as the ability "music_engine". */
  txMedia(action: { action: string }): void;
}

/** The proof of a login at the account service. */
interface Login {
  openId: string;
  appId: string;
  timestamp: number | string;
  loginType: string;
  signature: string;
  os?: string;
  isAnonymous?: boolean;
}
/** The account that the host itself is logged in to, and where its server is. */
interface HostAccount extends Outcome {
  url?: string;
  data?: Login;
  msgCode?: number;
}

/** Accounts, on hosts that log in themselves. */
interface AccountRequests {
  /** Brings the login up where the app has no pages of its own, or tells the host how the app's own ended. */
  kesuLogin(login?: object): Login;
  kesuTryLogin(options: object): HostAccount;
  /** Status -1: the user gave up. */
  kesuLoginByKesuAccount(options: object): HostAccount;
  /** Binds the current account to a lasting one. Status -1: the user gave up. */
  kesuBeforeChangeAccount(options: object): HostAccount;
  kesuChangeAccount(account: { openId: string }): Outcome;
  kesuBind(): void;
  kesuQueryBound(): Outcome;
  kesuDisposeAccount(): Outcome;
  kesuEnterUserCenter(): Outcome;
  /** Whether the user may log out now, to the host's question `uk`. */
  kesuCanLogout(answer: { uk: string; err?: unknown }): void;
  loginSuccess(): void;
  loginFail(reason: { msg: string }): void;
  kesuAccountCreate(account: { accountId: string }): void;
  kesuAccountLogin(): void;
  kesuRoleCreate(role: { roleId: string; roleName: string; roleServer: string; roleLevel: number }): void;
  kesuRoleLogin(role: object): void;
}

/** Services of the publisher: its pages, payment, statistics. */
interface ServiceRequests {
  kesuBoot(): Outcome;
  kesuSetMode(mode: { mode: string }): Outcome;
  kesuSetLang(language: { loggedIn: boolean; language?: string }): Outcome;
  /** `_error_code` "0", or none, is success. */
  kesuPay(order: object): { _error_code?: string; _error_message?: string; _origin_code?: string };
  /** `status` "success" or 1, or `code` 1000, is success. */
  oneShare(sheet: { shareType: string }): { status?: string | number; code?: number };
  moreShare(sheet: { shareType: string[] }): { status?: string | number; code?: number };
  /** Status -1: the user has not answered yet. */
  kesuShowNotifyAuth(): Outcome;
  kesuQueryAuthStatus(): Outcome;
  kesuAgreeAppAgreement(answer: { agree: number }): Outcome;
  kesuShowAppAgreement(page: { showAgreeBtn: number }): Outcome;
  kesuQueryAppAgreement(): Outcome & { title: string };
  kesuGetNetworkType(): { type: string };
  kesuJumpToAppStore(options: object): void;
  kesuOpenUrl(page: { url: string }): Outcome;
  kesuEnterFanPage(page: { url: string }): void;
  kesuEnterQuestion(page: { url: string }): void;
  forum(page: { url: string }): Outcome;
  showConversation(customer: object): void;
  kesuScore(words: { evaluateType?: unknown }): void;
  kesuSaveImgToLocal(picture: { base64: string }): Outcome;
  setClipboardData(text: { content: unknown }): void;
  setVolume(options: object): Outcome;
  clearResCache(): Outcome;
  kesuVibrateLong(): Outcome;
  kesuVibrateShort(): Outcome;
  kesuExitApp(options: object): void;
  /** A question from the app's own pages to the host's. */
  kesuCallRN(question: { event: string; data?: object }): Outcome;
  registerRN(page: { apiName: string; data: string }): Outcome;
  kesuPushRedDot(news: object): void;
  kesuSetGameArea(place: { area: unknown }): Outcome;
  /** Tries addresses, and tells how each answered. */
  kesuProbe(addresses: { urlList: unknown }): Outcome & { data: object[] };
  kesuLoadVideo(video: { tag: readonly string[] }): Outcome;
  /** Status -1: the user left before its end. */
  kesuPlayVideo(video: { tag: string }): Outcome & { lovinObj?: object };
  kesuLoadGameVideo(video: { path: unknown }): Outcome;
  /** Status 1: seen whole; 2: skipped. */
  kesuPlayGameVideo(video: { path: unknown }): Outcome;
  kesuAppLovinMax(record: object): void;
  kesuFBReport(event: { key: string }): void;
  kesuSetAdjustParam(parameters: object): void;
  sdk2Adjust(event: { key: string } | string): void;
  sdk2Firebase(event: { evenCode: string; param?: object; platform: string }): void;
}
