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

/** Tells "callRn", "callRnInHome", "sdkOnEvent", "kesuOnEvent", and the news of abilities as "plugin.event". */
export interface NativeHost extends EventSource {
  /** Asked once, at the start. */
  getConstants(): HostConstants;
  request<Name extends HostRequest>(name: Name, data?: AskedWith<Name>): Promise<AnsweredWith<Name>>;
  runPlugin(name: string, adapter: string | null, api: string, data: unknown): Promise<unknown>;
}

export interface HostConstants {
  deployment: Deployment;
  /** Which abilities there are, who serves each, and what they can be asked. */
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

/** The views that the phone's own application draws, with the properties that the app sets. */
export interface NativeViews {
  /** Plays a vector animation. */
  KERNPAGView: AnimationView;
  /** Plays it as a row of pictures, which slower phones can do. */
  KERNPAGImageView: AnimationView;
  /** A game in the phone's own runtime. The command "send" takes a message's name and its text. */
  GameRuntimeView: {
    url: string;
    showFPS: boolean;
    /** Where the game's files are kept. */
    preloadPath: string | null;
    onRuntimeEvent(event: { nativeEvent: { name: string; payload: unknown } }): void;
  };
}
interface AnimationView {
  source?: string;
  action?: 'start' | 'resume' | 'play' | 'pause';
  /** -1 goes on without end. */
  repeatCount?: number;
  scaleMode?: number;
  /** `action` names what happened: "onEnd", "onParseError". */
  onChange(event: { nativeEvent: { action?: string; value?: unknown } }): void;
}
