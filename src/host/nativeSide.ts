import type {
  Clipboard,
  Database,
  Deployment,
  FileStore,
  HostPlugin,
  SecretStore,
  SqlValue,
  VoiceService,
} from './contract';
import type { AnsweredWith, AskedWith, HostRequest } from './requests';

/** The modules that the phone's own application offers the script; each may be missing in an older build. */
export interface NativeSide {
  VimboHost?: NativeHost;
  VimboFiles?: NativeFiles;
  VimboClipboard?: Clipboard;
  VimboSecrets?: SecretStore;
  VimboSqlite?: NativeSqlite;
  VimboVoices?: NativeVoices;
}

/** What React Native asks of every module that tells events. */
interface EventSource {
  addListener(event: string): void;
  removeListeners(count: number): void;
}

/** Tells what `HostEvents` names. */
export interface NativeHost extends EventSource {
  /** Asked once, at the start. */
  getConstants(): HostConstants;
  /** What `HostRequests` names. Both arguments always cross; the second may be undefined, a text or an object. */
  request<Name extends HostRequest>(name: Name, data?: AskedWith<Name>): Promise<AnsweredWith<Name>>;
  /** What `Abilities` names; without an adapter, whoever serves it. */
  runPlugin(name: string, adapter: string | null, api: string, data: unknown): Promise<unknown>;
}

export interface HostConstants {
  deployment: Deployment;
  /**
   * Which abilities there are, who serves each, and what they can be asked:
   * { permission: { adapters: { default: { versionNum: 1002000 } }, apis: { default: ['check', 'request'] } } }
   */
  plugins: Record<string, { adapters: HostPlugin['adapters']; apis: Record<string, string[]> }>;
}

/** The contents of files cross as Base64. */
export interface NativeFiles extends Omit<FileStore, 'read' | 'write'> {
  read(path: string): Promise<string>;
  write(path: string, data: string): Promise<void>;
}

/** Databases by the number that `open` gives them. */
export interface NativeSqlite {
  open(file: string): Promise<number>;
  execute(id: number, sql: string, values: readonly SqlValue[]): ReturnType<Database['execute']>;
  /** All of the statements take effect or none. */
  transaction(id: number, statements: Parameters<Database['transaction']>[0]): Promise<void>;
  close(id: number): Promise<void>;
}

/** Tells its news as "news". */
export interface NativeVoices extends Omit<VoiceService, 'on'>, EventSource {}

/** The views that the phone's own application draws, with the properties that the app sets. Events are direct ones. */
export interface NativeViews {
  /** Plays a Lottie animation. */
  KERNPAGView: AnimationView;
  /** Plays it as a row of pictures, which slower phones can do. */
  KERNPAGImageView: AnimationView;
  /** A game in the phone's own runtime. The command "send" takes a message's name and its text. Without it games are web pages. */
  GameRuntimeView: {
    url: string;
    showFPS: boolean;
    /** Where the game's files are kept. */
    preloadPath: string | null;
    /** "topRuntimeEvent": a message of the game's. */
    onRuntimeEvent(event: { nativeEvent: { name: string; payload: unknown } }): void;
  };
}
interface AnimationView {
  /** An http address. Its ending is ".pag", but the file is Lottie's JSON. */
  source?: string;
  /** "start" from the beginning; "resume" and "play" from where it stands. */
  action?: 'start' | 'resume' | 'play' | 'pause';
  /** -1 goes on without end. */
  repeatCount?: number;
  /** 1, or nothing: the whole animation, as large as fits into the view. The app uses no other. */
  scaleMode?: number;
  /** "topChange"; `action` names what happened: "onEnd", "onParseError". */
  onChange(event: { nativeEvent: { action?: string; value?: unknown } }): void;
}
