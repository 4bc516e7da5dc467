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

/** The native modules that the phone's application provides; older builds may lack some. */
export interface NativeSide {
  VimboHost?: NativeHost;
  VimboFiles?: NativeFiles;
  VimboClipboard?: Clipboard;
  VimboSecrets?: SecretStore;
  VimboSqlite?: NativeSqlite;
  VimboVoices?: NativeVoices;
}

/** React Native requires these methods of every module that raises events. */
interface EventSource {
  addListener(event: string): void;
  removeListeners(count: number): void;
}

/** Raises the events in `HostEvents`. */
export interface NativeHost extends EventSource {
  /** Called once, at the start. */
  getConstants(): HostConstants;
  /**
   * The requests in `HostRequests`. Both arguments are always passed; the second may be undefined, a text or an object.
   */
  request<Name extends HostRequest>(name: Name, data?: AskedWith<Name>): Promise<AnsweredWith<Name>>;
  /** The operations in `Abilities`; without an adapter, any that provides the ability. */
  runPlugin(name: string, adapter: string | null, api: string, data: unknown): Promise<unknown>;
}

export interface HostConstants {
  deployment: Deployment;
  /**
   * The available abilities, with their adapters and operations: { permission: { adapters: { default: { versionNum:
   * 1002000 } }, apis: { default: ['check', 'request'] } } }
   */
  plugins: Record<string, { adapters: HostPlugin['adapters']; apis: Record<string, string[]> }>;
}

/** File contents are passed as Base64. */
export interface NativeFiles extends Omit<FileStore, 'read' | 'write'> {
  read(path: string): Promise<string>;
  write(path: string, data: string): Promise<void>;
}

/** Databases are identified by the number that `open` returns. */
export interface NativeSqlite {
  open(file: string): Promise<number>;
  execute(id: number, sql: string, values: readonly SqlValue[]): ReturnType<Database['execute']>;
  /** All of the statements take effect or none. */
  transaction(id: number, statements: Parameters<Database['transaction']>[0]): Promise<void>;
  close(id: number): Promise<void>;
}

/** Raises its events as "news". */
export interface NativeVoices extends Omit<VoiceService, 'on'>, EventSource {}

/** Native views of the phone's application, with the properties that the app sets. Their events are direct events. */
export interface NativeViews {
  /** Plays a Lottie animation. */
  KERNPAGView: AnimationView;
  /** Plays it as a sequence of pictures, which is easier for slow phones. */
  KERNPAGImageView: AnimationView;
  /**
   * A game in the phone's own runtime. The command "send" passes a message's name and text. Without this view, games
   * run as web pages.
   */
  GameRuntimeView: {
    url: string;
    showFPS: boolean;
    /** The folder with the game's files. */
    preloadPath: string | null;
    /** "topRuntimeEvent": a message from the game. */
    onRuntimeEvent(event: { nativeEvent: { name: string; payload: unknown } }): void;
  };
}
interface AnimationView {
  /** An http address, or a "file://" address of `VimboFiles`. The extension is ".pag", but the file is Lottie JSON. */
  source?: string;
  /** "start" plays from the beginning; "resume" and "play" continue. */
  action?: 'start' | 'resume' | 'play' | 'pause';
  /** -1 repeats forever. */
  repeatCount?: number;
  /** 1, or nothing: the whole animation, as large as fits into the view. The app uses no other mode. */
  scaleMode?: number;
  /**
   * "topChange"; `action` names the event: "onEnd", "onParseError". Players jump to the end for users who want less motion:
   * show a picture from the middle there, and tell "onEnd" after the animation's time.
   */
  onChange(event: { nativeEvent: { action?: string; value?: unknown } }): void;
}
