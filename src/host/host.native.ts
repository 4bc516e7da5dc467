import { createAsyncStorage } from '@react-native-async-storage/async-storage';
import { NativeEventEmitter, NativeModules } from 'react-native';
import type { Database, Deployment, FileStore, Host, HostPlugin, LaunchProperties } from './contract';
import { openSocket } from './socket';

/** What the phone's native side offers the script; each module may be missing in an older build. */
interface NativeSide {
  VimboHost?: {
    deployment: Deployment;
    plugins: Record<string, { adapters: HostPlugin['adapters']; apis: Record<string, string[]> }>;
    request(name: string, data: unknown): Promise<unknown>;
    runPlugin(name: string, adapter: string | null, api: string, data: unknown): Promise<unknown>;
    addListener(event: string): void;
    removeListeners(count: number): void;
  };
  VimboFiles?: FileStore;
  VimboSqlite?: {
    open(file: string): Promise<number>;
    execute(id: number, sql: string, values: unknown): ReturnType<Database['execute']>;
    transaction(id: number, statements: unknown): Promise<void>;
    close(id: number): Promise<void>;
  };
}

const { VimboHost, VimboFiles, VimboSqlite } = NativeModules as NativeSide;
const missing = (name: string) => ({ code: 'not_supported', msg: name });

const noFiles = new Proxy({} as FileStore, { get: (_target, name) => () => Promise.reject(missing(String(name))) });

function pluginOf(name: string): HostPlugin | undefined {
  const offered = VimboHost?.plugins[name];
  if (!VimboHost || !offered) return undefined;
  return {
    adapters: offered.adapters,
    has: (adapter, api) =>
      adapter === null
        ? Object.values(offered.apis).some((apis) => apis.includes(api))
        : (offered.apis[adapter]?.includes(api) ?? false),
    run: (adapter, api, data) => VimboHost.runPlugin(name, adapter, api, data),
  };
}

async function openDatabase(file: string): Promise<Database> {
  if (!VimboSqlite) throw missing('sqlite');
  const id = await VimboSqlite.open(file);
  return {
    execute: (sql, values) => VimboSqlite.execute(id, sql, values ?? []),
    transaction: (statements) => VimboSqlite.transaction(id, statements),
    close: () => VimboSqlite.close(id),
  };
}

/** The phone: a thin pass to its native modules. The native side gives the launch properties to the root component. */
export function createHost(launch: LaunchProperties): Host {
  const events = VimboHost && new NativeEventEmitter(VimboHost);
  return {
    launch,
    deployment: VimboHost?.deployment ?? { isHttps: true, servers: noServers, keys: {} },
    storage: createAsyncStorage('vimbo'),
    files: VimboFiles ?? noFiles,
    request: (name, data) => VimboHost?.request(name, data) ?? Promise.reject(missing(name)),
    on(event, listener) {
      const subscription = events?.addListener(event, listener);
      return () => subscription?.remove();
    },
    plugin: pluginOf,
    openDatabase,
    openSocket,
  };
}

const noServers: Deployment['servers'] = {
  community: '',
  account: '',
  sdk: '',
  files: '',
  resources: '',
  im: '',
  notices: '',
  pages: '',
};
