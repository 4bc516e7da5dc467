import type { HostEvents } from './events';
import type { AnsweredWith, AskedWith, HostRequest } from './requests';

/** The device behind the app. Everything that differs between a phone and a browser is reached through this contract. */
export interface Host {
  readonly launch: LaunchProperties;
  /** Addresses, ids and keys of this deployment. */
  readonly deployment: Deployment;
  readonly storage: KeyValueStore;
  readonly files: FileStore;
  readonly clipboard: Clipboard;
  /** Sealed by a key of this device; a browser has no such place. */
  readonly secrets?: SecretStore;
  /**
   * Asks the native side for something by name. A name the host does not know rejects at once. What the user decides
   * in the meantime ("requestAudioReject", "systemShare") is also reported as a "callRn" event {event, data}.
   */
  request<Name extends HostRequest>(name: Name, data?: AskedWith<Name>): Promise<AnsweredWith<Name>>;
  /** Listens to what the native side reports, abilities as "plugin.event"; the result ends the subscription. */
  on(event: keyof HostEvents, listener: (payload: unknown) => void): () => void;
  /** An ability of the device ("storage", "login", "pay" ...), or nothing where this device lacks it. */
  plugin(name: string): HostPlugin | undefined;
  openDatabase(fileName: string): Promise<Database>;
  openSocket(url: string): HostSocket;
  /** The voices of rooms, one service for the whole run; nothing where this device can't carry them. */
  openVoices(): Promise<VoiceService | undefined>;
}

/** What the native side knows when it starts the app. Texts, all of them; one that nobody knows is "". */
export interface LaunchProperties {
  /** The same for as long as the app is installed, and no other phone's. */
  deviceId: string;
  /** What its maker calls it. */
  deviceName: string;
  /** One that begins with "cn." is the app for China, whose ways to log in are others. */
  packageName: string;
  /** The app's own version, like "v1.2.8". What came later than the one named here is switched off. */
  packVersion: string;
  /** The package's name with the store it came from behind it, like "cn.vimbo.app.huawei". */
  packageChannelName: string;
  /** Where the user came from; "1" when nothing is known. */
  clid: string;
  /** The version of the phone's system, like "14", not of the app. */
  version: string;
  /** The same once more. */
  sysVersion: string;
  platform: 'ios' | 'android';
  /** Countries as two capital letters: of the phone's settings, its card, its network. */
  countryCode: string;
  simCountryCode: string;
  networkCountryCode: string;
  /** Like "arm64-v8a". */
  deviceCpuABI: string;
  /** "0" or nothing on a real device. */
  isSimulator: string;
  /** What the user has chosen by "chooseLang", like "en"; the system's language until then. */
  language: string;
  sysLanguage: string;
  /** Which community this build belongs to, like "cn" or "us"; servers are told so. */
  area: string;
  /** "prod"; "aud" or "aud-aos" in builds that a store looks at before their release. */
  env: string;
  /** JSON text: [{ username, account, unionId, headImg }], those who have logged in on older versions. */
  accountHistory?: string;
  /** JSON text: { url, data }, only where another app of the publisher's has started this one with its user. */
  initParams?: string;
  /** What the publisher's statistics know of this start; handed on to the server as it is. */
  session0?: string;
}

/** Where the servers of this deployment live and how the app identifies itself to them. */
export interface Deployment {
  /** False only in development: every address is built from this one setting. */
  isHttps: boolean;
  /** Host name, port and path prefix of each server, without a scheme: "vimbo.example/community". */
  servers: {
    community: string;
    account: string;
    /** The publisher's services: configuration, payment, statistics. */
    sdk: string;
    /** What users have uploaded. */
    files: string;
    /** The app's pictures, animations and sounds, under "/resource/". */
    resources: string;
    /** These three are sockets. */
    im: string;
    notices: string;
    voices: string;
    /** Web pages of the community's. */
    pages: string;
  };
  keys: DeploymentKeys;
}

/** Ids, keys and addresses that operators have issued. What has no value is missing, and so is what it stands for. */
export interface DeploymentKeys {
  appId?: string;
  appIdAnalytics?: string;
  /** 24 letters; conversations are encrypted with it. */
  imPayloadKey?: string;
  /** Of rooms with a socket of their own. */
  roomPublicKey?: string;
  /** The music service. */
  audioAppId?: string;
  audioAppKey?: string;
  /** The page that payment pages believe they are opened from. */
  payReferer?: string;
  /** Links to this host open inside the app. */
  shareHost?: string;
  /** Where pictures lived before `files`. */
  formerFileHost?: string;
  agreementUrl?: string;
  /** Checks names against identity cards. */
  realNameAuth?: string;
  /** The payment platform's page that says whose account it is. */
  oauthPage?: string;
  /** Knows which advertisement has brought a user. */
  attributionService?: string;
  businessEmail?: string;
  /** Where guardians write who have lost the teenager password. */
  serviceEmail?: string;
  /** Stands in for the code of a password reset whose user has proved themselves a moment ago. */
  provedCode?: string;
  gameSharePicture?: string;
  /** Where the newest version is, and where people rate the app. */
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
  /** "" where the user has not allowed the app to look. */
  read(): Promise<string>;
  write(text: string): Promise<void>;
}

/** Paths begin with "cache/", which the system may empty, or "documents/", which stays. */
export interface FileStore {
  read(path: string): Promise<Uint8Array>;
  write(path: string, data: Uint8Array | Blob): Promise<void>;
  /** Fetches an address into a file. A server's refusal rejects with its status as `originCode` and leaves no file. */
  download(url: string, path: string, options?: { timeoutMs?: number }): Promise<void>;
  exists(path: string): Promise<boolean>;
  /** A file, or a folder with all that is in it. */
  remove(path: string): Promise<void>;
  move(from: string, to: string): Promise<void>;
  /** Every file below the folder, however deep. */
  list(folder: string): Promise<FileInfo[]>;
  /** An address that an image, a player or `fetch` can read. */
  url(path: string): Promise<string>;
}

export interface FileInfo {
  path: string;
  size: number;
  /** Time of the last change, in ms. */
  modified: number;
}

/** One device ability with the adapters (payment platforms, login providers ...) that can serve it. */
export interface HostPlugin {
  readonly adapters: Readonly<Record<string, { versionNum: number }>>;
  has(adapter: string | null, api: string): boolean;
  run(adapter: string | null, api: string, data: unknown): Promise<unknown>;
}

export type SqlValue = string | number | null | Uint8Array;
export type SqlRow = Record<string, SqlValue>;

export interface Database {
  execute(sql: string, values?: readonly SqlValue[]): Promise<SqlRow[]>;
  /** Runs the statements as one unit: all of them take effect or none. */
  transaction(statements: readonly { sql: string; values?: readonly SqlValue[] }[]): Promise<void>;
  close(): Promise<void>;
}

/** A text-frame socket. No handler runs after `close` was called here. */
export interface HostSocket {
  onopen: (() => void) | null;
  onmessage: ((text: string) => void) | null;
  onclose: ((reason: { code: number; reason: string }) => void) | null;
  send(text: string): void;
  close(): void;
}

/** Carries voices, and music, between the people of one room. Volumes go from 0 to 100. */
export interface VoiceService {
  /** Goes into a room's sound, which ends that of the last one. A connection that breaks comes back by itself. */
  enter(entry: VoiceEntry): void;
  exit(): void;
  /** Rejects with a `MicrophoneFailure` as its `code`; whoever has no microphone still listens. */
  openMicrophone(quality: VoiceQuality): Promise<void>;
  closeMicrophone(): void;
  /** How everything is from now on; it outlasts the rooms. */
  set(settings: VoiceSettings): void;
  /** Winds the music to that second. */
  wind(second: number): void;
  on(listener: (news: VoiceNews) => void): () => void;
}

export interface VoiceEntry {
  userId: string;
  /** With this the room's server believes who comes. */
  userSig: string;
  roomId: number;
}
export type VoiceQuality = 'speech' | 'standard' | 'music';
export type MicrophoneFailure = 'missing' | 'refused';

export interface VoiceSettings {
  /** Whether the user speaks, as far as the room's server lets them; all others only listen. */
  isSpeaker: boolean;
  isMuted: boolean;
  captureVolume: number;
  playoutVolume: number;
  /** Nobody else is heard. */
  isDeaf: boolean;
  mutedUsers: readonly string[];
  /** How often the service tells who speaks; 0 is never. */
  volumeIntervalMs: number;
  music?: VoiceMusic;
  /** Where the people stand, for voices that come from there. */
  space?: VoiceSpace;
}
/** What the user plays to the room, and hears as well. */
export interface VoiceMusic {
  source: string;
  isPaused: boolean;
  isLooped: boolean;
  volume: number;
  /** Another number starts the same piece anew. */
  run: number;
}

export type Vector = readonly number[];
export interface VoiceSpace {
  /** As far as the user hears; somebody else's voice may carry less far or farther. */
  range: number;
  ranges: Readonly<Record<string, number>>;
  position: Vector;
  forward: Vector;
  right: Vector;
  up: Vector;
  others: Readonly<Record<string, Vector>>;
}

export type VoiceNews =
  | { type: 'volumes'; volumes: readonly { userId: string; volume: number }[] }
  | { type: 'musicEnded' }
  /** Its file can't be had, or is no music. */
  | { type: 'musicFailed' }
  /** It was unplugged, say. */
  | { type: 'microphoneLost' }
  /** Too many are here to talk while the server that carries their voices is away; they come back by themselves. */
  | { type: 'crowded' }
  /** The room's server has ended the stay: 1 the user has to go, 2 the room is over, 3 they came in on another device. */
  | { type: 'ended'; reason: number };
