import type { HostEvents } from './events';
import type { AnsweredWith, AskedWith, HostRequest } from './requests';

/** The device that the app runs on. Everything that differs between phones and browsers is behind this interface. */
export interface Host {
  readonly launch: LaunchProperties;
  /** Addresses, ids and keys of this deployment. */
  readonly deployment: Deployment;
  readonly storage: KeyValueStore;
  readonly files: FileStore;
  readonly clipboard: Clipboard;
  /** Encrypted with a key of this device; browsers have no such storage. */
  readonly secrets?: SecretStore;
  /**
   * Sends a request to the device. An unknown name rejects at once. User decisions ("requestAudioReject",
   * "systemShare") are also reported as a "callRn" event {event, data}.
   */
  request<Name extends HostRequest>(name: Name, data?: AskedWith<Name>): Promise<AnsweredWith<Name>>;
  /** Listens to native events, those of abilities as "plugin.event"; the result unsubscribes. */
  on(event: keyof HostEvents, listener: (payload: unknown) => void): () => void;
  /** An ability of the device ("storage", "login", "pay" ...), or nothing if the device lacks it. */
  plugin(name: string): HostPlugin | undefined;
  openDatabase(fileName: string): Promise<Database>;
  openSocket(url: string): HostSocket;
  /** The voice chat of rooms, one service for the whole run; nothing if the device doesn't support it. */
  openVoices(): Promise<VoiceService | undefined>;
}

/** The native side's data at the start of the app. All values are texts; an unknown one is "". */
export interface LaunchProperties {
  /** Unique to this phone, and constant while the app is installed. */
  deviceId: string;
  /** The manufacturer's name for the phone. */
  deviceName: string;
  /** The app for China has a name that begins with "cn."; its login methods differ. */
  packageName: string;
  /** The app's own version, like "v1.2.8". Features that need a newer version are switched off. */
  packVersion: string;
  /** The package name followed by the store that the app came from, like "cn.vimbo.app.huawei". */
  packageChannelName: string;
  /** The channel through which the user came; "1" if unknown. */
  clid: string;
  /** The version of the phone's operating system, like "14". */
  version: string;
  /** The same value again. */
  sysVersion: string;
  platform: 'ios' | 'android';
  /** Country codes of two capital letters: from the phone's settings, its SIM card, its network. */
  countryCode: string;
  simCountryCode: string;
  networkCountryCode: string;
  /** Like "arm64-v8a". */
  deviceCpuABI: string;
  /** "0" or nothing on a real device. */
  isSimulator: string;
  /** The user's choice by "chooseLang"; the system's language until then. Both with script and country: "zh-Hant-TW". */
  language: string;
  sysLanguage: string;
  /** The community that this build belongs to, like "cn" or "us"; decides the currency, unless the server names an area. */
  area: string;
  /** "prod", also in what a store reviews: "aud" and "aud-aos" leave things out. */
  env: string;
  /** JSON text: [{ username, account, unionId, headImg }], the accounts that have logged in on older versions. */
  accountHistory?: string;
  /** JSON text: { url, data }, only if another app of the publisher has started this one for its user. */
  initParams?: string;
  /** Data of the publisher's statistics about this start; sent to the server unchanged. */
  session0?: string;
}

/** The servers of this deployment, and the app's credentials for them. */
export interface Deployment {
  /** False only in development; every address is built with this setting. */
  isHttps: boolean;
  /** Host name, port and path prefix of each server, without a scheme: "vimbo.example/community". */
  servers: {
    community: string;
    account: string;
    /** The publisher's services: configuration, payment, statistics. */
    sdk: string;
    /** Files that users have uploaded. */
    files: string;
    /** The app's pictures, animations and sounds, under "/resource/". */
    resources: string;
    /** These three are sockets. */
    im: string;
    notices: string;
    voices: string;
    /** The community's web pages. */
    pages: string;
  };
  keys: DeploymentKeys;
}

/** Ids, keys and addresses that operators have issued. If one is missing, the feature behind it is not available. */
export interface DeploymentKeys {
  appId?: string;
  appIdAnalytics?: string;
  /** 24 letters; the key that encrypts conversations. */
  imPayloadKey?: string;
  /** For rooms with their own socket. */
  roomPublicKey?: string;
  /** The music service. */
  audioAppId?: string;
  audioAppKey?: string;
  /** The referer that payment pages expect. */
  payReferer?: string;
  /** Links to this host open inside the app. */
  shareHost?: string;
  /** The host of pictures before `files`. */
  formerFileHost?: string;
  agreementUrl?: string;
  /** Checks names against identity cards. */
  realNameAuth?: string;
  /** The payment platform's page that identifies the owner of an account. */
  oauthPage?: string;
  /** Tells which advertisement a user came from. */
  attributionService?: string;
  businessEmail?: string;
  /** The address for guardians who have lost the password of the teenager mode. */
  serviceEmail?: string;
  /** Replaces the verification code in a password reset when the user has just been verified. */
  provedCode?: string;
  gameSharePicture?: string;
  /** The page with the newest version, where users also rate the app. */
  appStorePage?: string;
  appStoreReview?: string;
  playPage?: string;
  meizuPage?: string;
  baiduPage?: string;
  qh360Page?: string;
  chinaDownload?: string;
  overseasDownload?: string;
  chinaMarket?: string;
  overseasMarket?: string;
}

export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<string[]>;
}

export interface SecretStore {
  get(name: string): Promise<string | null>;
  set(name: string, secret: string): Promise<void>;
  remove(name: string): Promise<void>;
}

export interface Clipboard {
  /**
   * "" if the user has not allowed access. iPhones ask them about each text of another app, so there a module reads only
   * when `UIPasteboard.changeCount` has changed, and otherwise gives its last answer, also after a refusal.
   */
  read(): Promise<string>;
  write(text: string): Promise<void>;
}

/** Paths begin with "cache/", which the system may clear, or "documents/", which is permanent. */
export interface FileStore {
  read(path: string): Promise<Uint8Array>;
  write(path: string, data: Uint8Array | Blob): Promise<void>;
  /**
   * Downloads an address to a file. If the server refuses, it rejects with the status as `originCode` and leaves no
   * file.
   */
  download(url: string, path: string, options?: { timeoutMs?: number }): Promise<void>;
  exists(path: string): Promise<boolean>;
  /** Removes a file, or a folder with its contents. */
  remove(path: string): Promise<void>;
  move(from: string, to: string): Promise<void>;
  /** All files below the folder, at any depth. */
  list(folder: string): Promise<FileInfo[]>;
  /** An address that an image, a player or `fetch` can read. */
  url(path: string): Promise<string>;
}

export interface FileInfo {
  /** The whole path, like "cache/a/b.png". */
  path: string;
  size: number;
  /** Time of the last change, in ms. */
  modified: number;
}

/** One ability of the device, with the adapters (payment platforms, login providers ...) that can provide it. */
export interface HostPlugin {
  readonly adapters: Readonly<Record<string, { versionNum: number }>>;
  has(adapter: string | null, api: string): boolean;
  run(adapter: string | null, api: string, data: unknown): Promise<unknown>;
}

export type SqlValue = string | number | null | Uint8Array;
export type SqlRow = Record<string, SqlValue>;

export interface Database {
  execute(sql: string, values?: readonly SqlValue[]): Promise<SqlRow[]>;
  /** Runs the statements as a transaction: all of them take effect or none. */
  transaction(statements: readonly { sql: string; values?: readonly SqlValue[] }[]): Promise<void>;
  close(): Promise<void>;
}

/** A web socket for text frames. No handler runs after `close` was called here. */
export interface HostSocket {
  onopen: (() => void) | null;
  onmessage: ((text: string) => void) | null;
  onclose: ((reason: { code: number; reason: string }) => void) | null;
  send(text: string): void;
  close(): void;
}

/** Voice chat and music in one room. Volumes go from 0 to 100. */
export interface VoiceService {
  /**
   * Joins a room's voice chat and leaves the last one; does nothing if the user is already there. Reconnects by itself.
   */
  enter(entry: VoiceEntry): void;
  exit(): void;
  /** Rejects with a `MicrophoneFailure` as its `code`; without a microphone the user can still listen. */
  openMicrophone(quality: VoiceQuality): Promise<void>;
  closeMicrophone(): void;
  /** Sets everything at once; the settings persist across rooms. */
  set(settings: VoiceSettings): void;
  /** Seeks the music to that second. */
  seek(second: number): void;
  on(listener: (news: VoiceNews) => void): () => void;
}

export interface VoiceEntry {
  userId: string;
  /** Proves the user's identity to the room's server. */
  userSig: string;
  roomId: number;
}
export type VoiceQuality = 'speech' | 'standard' | 'music';
export type MicrophoneFailure = 'missing' | 'refused';

export interface VoiceSettings {
  /** Whether the user wants to speak, which the room's server has to allow; all others only listen. */
  isSpeaker: boolean;
  /** Phones record nothing then, so that their sign for the microphone goes out. */
  isMuted: boolean;
  captureVolume: number;
  /** 0 while a film or a voice post is heard, also outside rooms. */
  playoutVolume: number;
  /** Mutes everybody else. */
  isDeaf: boolean;
  mutedUsers: readonly string[];
  /**
   * How often the service reports who is speaking; 0 means never. Phones do so from `enter` to `exit`, even if nobody
   * speaks, without a connection and after "ended": in Android's background the whole app runs on these events.
   */
  volumeIntervalMs: number;
  music?: VoiceMusic;
  /** The users' positions, for spatial sound. */
  space?: VoiceSpace;
}
/** Music that the user plays for the room, and hears as well. */
export interface VoiceMusic {
  source: string;
  isPaused: boolean;
  isLooped: boolean;
  volume: number;
  /** A different number restarts the same piece. */
  run: number;
}

export type Vector = readonly number[];
export interface VoiceSpace {
  /** How far away the user can hear others; their voices may have other ranges. */
  range: number;
  ranges: Readonly<Record<string, number>>;
  position: Vector;
  forward: Vector;
  right: Vector;
  up: Vector;
  others: Readonly<Record<string, Vector>>;
}

export type VoiceNews =
  /** How loud everybody is, the user as well. */
  | { type: 'volumes'; volumes: readonly { userId: string; volume: number }[] }
  | { type: 'musicEnded' }
  /** The file can't be loaded or isn't audio. */
  | { type: 'musicFailed' }
  /** There is none any more. Phones go on with their own when a headset is gone, and don't tell this. */
  | { type: 'microphoneLost' }
  /** The media server is down and the room is too full without it; the sound returns by itself. */
  | { type: 'crowded' }
  /**
   * The room's server has ended the session: 1 the user was removed, 2 the room has closed, 3 the user joined from
   * another device, 4 the user was away for too long and has to enter the room again, 5 the user has left on another
   * device.
   */
  | { type: 'ended'; reason: number; by?: Remover };
/** Who has removed the user from a room. */
export interface Remover {
  nickname?: string;
  /** The room's owner, not an administrator. */
  isOwner?: boolean;
}
