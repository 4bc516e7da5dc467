/**
 * The app's requests to the native side by name, written as functions from data to answer. An unknown name rejects; the
 * app then works without that feature.
 */
export interface HostRequests extends OwnRequests, AccountRequests, ServiceRequests {}
export type HostRequest = keyof HostRequests;
/** The user's decisions: the app also raises each answer as the event "callRn", for listeners other than the caller. */
export const REPORTED: readonly HostRequest[] = ['requestAudioReject', 'systemShare'];
export type AskedWith<Name extends HostRequest> = Parameters<HostRequests[Name]>[0];
export type AnsweredWith<Name extends HostRequest> = ReturnType<HostRequests[Name]>;

/** 1 means success. */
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
  /** The length of a video in seconds. */
  playableDuration?: number;
}
/** A picture or video that the user has chosen. */
interface Picked {
  uri: string;
  filename?: string;
  size?: number;
  type?: string;
  width?: number;
  height?: number;
  /** In seconds. */
  duration?: number;
  /** A video's cover picture. */
  coverUri?: string;
}

/** Requests about the app itself: its window, the album, permissions, notifications. */
interface OwnRequests {
  /**
   * Starts the native parts of the abilities, and lists those that are ready. The start waits for this and the next
   * request.
   */
  bootPlugins(): { list: { name: string; version: string; adapters: { name?: string; disabledList?: string[] }[] }[] };
  /** "*" starts all of them. */
  bootPlugin(ability: { name: string }): void;
  /** Shows the splash picture until the app can draw. */
  openStartPage(): void;
  closeStartPage(): void;
  /** The first screen is visible. */
  rnLoadSuccess(): void;
  /**
   * The host describes itself and its features: "login", "push", "restartApp", "openUrl", "chooseLang", and "record", with
   * which posts can have a voice.
   * `equipmentInfo` contains: os, osVersion, equipmentBrand, equipmentModel, pushDeviceId ...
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
  /**
   * The device for customer service, statistics and games, as JSON text of a record: deviceId, deviceName, platform,
   * phoneSystemVersion, phoneSystemLang, packageId, packageVersion, networkType, memoryState, cpuType, equipmentBrand,
   * equipmentModel, equipmentArea.
   */
  getAppInfo(): string;
  /** Starts the app anew, with new launch properties and new JavaScript. */
  restartApp(): void;
  /** Stores the language for the launch properties, and does the same. */
  chooseLang(choice: { lang: string }): void;
  lockToPortrait(): void;
  /** Keeps the display on, or lets it switch off again. */
  keepAwake(options: { isOn: boolean }): void;
  /** Android: shows or hides the system's navigation bar. */
  hideNavigationBar(options: { isShow: boolean }): void;
  /** Android: whether the page below the navigation bar is dark, which then needs light buttons on a dark ground. */
  systemNavigationBar(options: { isDark: boolean }): void;
  /**
   * Android: do nothing. The window stays in `adjustResize`: in any other mode React Native reports a wrong edge of the
   * keyboard once the user has left the app and come back, and the keyboard hides the field.
   */
  softInputResize(options: { resize: number }): void;
  /** Sets the number on the app's icon. */
  messageBadge(count?: { unread: number }): void;

  /**
   * The user has accepted the agreement; the host may request its first permissions, and then raises "callRnInHome".
   */
  protocolAgree(): void;
  /** Android: the user has refused the agreement with "Disagree and exit"; closes the app. */
  protocolReject(): void;
  /** Requests access to the microphone; "1" means yes. */
  requestAudioReject(): { audioState: string };
  /** Requests access to the photo library; "1" means yes. */
  requestAlbumReject(): { albumState: string };
  /**
   * Whether notifications are enabled; the answer arrives as the event "callRn" with `pushState`. Sent after each start
   * and return to the foreground, so it must not ask the user.
   */
  requestPushAuth(): void;
  /**
   * Opens this app's page in the system settings. With `isNotices` the user wants notifications: if the system has never
   * asked about them, it does now instead.
   */
  toPushAuth(about?: { isNotices: boolean }): void;
  /** Opens the system settings for this app's permissions. */
  toSetting(): void;
  /** Initialises the push service on phones that use one. */
  fcmInit(): void;
  /** This phone's push token. It may still be on its way: wait for it up to 30 seconds. */
  getPushId(): string;

  /**
   * Opens the system's share dialog; `shareState` is "1" if it was shared, "0" if the user has closed it. Android only tells
   * which app was chosen, to the `IntentSender` given to `Intent.createChooser`: answer "1" then, and "0" if the activity
   * resumes without. `shareImage` is an http address.
   */
  systemShare(sheet: { shareTitle?: string; shareImage?: string; shareURL?: string }): { shareState: string };
  /**
   * Lets the user choose from the photo library or take a new picture; nothing if they cancel. Rejects with the code
   * "refused" if they don't allow the camera or the library; the app then offers the settings. Answers with copies,
   * whose addresses begin with "file:" and end in the right extension, like ".jpg", by which servers go. They stay until
   * "clearPickerCache", and must not lie in the cache, which users can clear.
   * `quality` is in percent; a picture is cropped to the ratio of `CropW` and `CropH`.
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
  /** Deletes these copies. Sent after a start, when what still waits to be uploaded has a copy of its own. */
  clearPickerCache(): void;
  /**
   * Lists the photo library, newest first, after the item with the address `after` ("" at first), of one album or of
   * all (""). Addresses may begin with "ph:"; only "copyAlbumItem" has to read those.
   */
  queryAlbum(page: { count: number; after: string; album: string }): {
    items: { type: string; timestamp: number; image: AlbumFile }[];
    /** The address of the last item, if there are more. */
    next?: string;
  };
  queryAlbums(): { title: string; count: number }[];
  /**
   * Copies an item of the library, or a file from "openPicker", to a file whose path has the format of `VimboFiles`. With a
   * path that ends in ".jpg" the copy is a JPEG, of a video a still picture. A larger picture is scaled to fit into `width`
   * and `height` and keeps its shape. `compress` is the quality of a JPEG, up to 1.
   */
  copyAlbumItem(copy: { uri: string; path: string; width?: number; height?: number; compress?: number }): void;
  /**
   * `path` has the format of `VimboFiles`, too; its extension says what the file is. Rejects with the code "refused" if the
   * user doesn't allow it. From Android 10 on, add it through `MediaStore`, which needs no permission.
   */
  saveToAlbum(file: { path: string }): void;
  /** The music engine of older hosts; newer ones provide it as the ability "music_engine". */
  txMedia(action: { action: string }): void;
}

/** The credentials for a login at the account service. */
interface Login {
  openId: string;
  appId: string;
  timestamp: number | string;
  loginType: string;
  signature: string;
  os?: string;
  isAnonymous?: boolean;
}
/** The account that the host itself is logged in to, and the address of its server. */
interface HostAccount extends Outcome {
  url?: string;
  data?: Login;
  msgCode?: number;
}

/** Requests about accounts, for hosts that handle the login themselves. */
interface AccountRequests {
  /** Opens the login where the app has no pages for it, or tells the host the result of the app's own login. */
  kesuLogin(login?: object): Login;
  kesuTryLogin(options: object): HostAccount;
  /** Status -1: the user cancelled. */
  kesuLoginByKesuAccount(options: object): HostAccount;
  /** Binds the current account to a permanent one. Status -1: the user cancelled. */
  kesuBeforeChangeAccount(options: object): HostAccount;
  kesuChangeAccount(account: { openId: string }): Outcome;
  kesuBind(): void;
  kesuQueryBound(): Outcome;
  kesuDisposeAccount(): Outcome;
  kesuEnterUserCenter(): Outcome;
  /** Answers the host's question `uk` whether the user may log out now. */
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
  /** `_error_code` "0" or missing means success. */
  kesuPay(order: object): { _error_code?: string; _error_message?: string; _origin_code?: string };
  /** `status` "success" or 1, or `code` 1000, means success. */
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
  /** A request from the app's own pages to the host's. */
  kesuCallRN(question: { event: string; data?: object }): Outcome;
  registerRN(page: { apiName: string; data: string }): Outcome;
  kesuPushRedDot(news: object): void;
  kesuSetGameArea(place: { area: unknown }): Outcome;
  /** Tests addresses, and reports how each answered. */
  kesuProbe(addresses: { urlList: unknown }): Outcome & { data: object[] };
  kesuLoadVideo(video: { tag: readonly string[] }): Outcome;
  /** Status -1: the user left before the end. */
  kesuPlayVideo(video: { tag: string }): Outcome & { lovinObj?: object };
  kesuLoadGameVideo(video: { path: unknown }): Outcome;
  /** Status 1: watched to the end; 2: skipped. */
  kesuPlayGameVideo(video: { path: unknown }): Outcome;
  kesuAppLovinMax(record: object): void;
  kesuFBReport(event: { key: string }): void;
  kesuSetAdjustParam(parameters: object): void;
  sdk2Adjust(event: { key: string } | string): void;
  sdk2Firebase(event: { evenCode: string; param?: object; platform: string }): void;
}
