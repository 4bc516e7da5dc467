import { LOCAL_KEYS } from '../../src/host/browser/keys';
import type { Deployment } from '../../src/host/contract';
import type { NativeSide } from '../../src/host/nativeSide';
import type { HostRequest } from '../../src/host/requests';

/** Every server of the local community, under one address. */
function deploymentAt(url: string): Deployment {
  const { host } = new URL(url);
  const paths = 'community account sdk files im notices voices pages'.split(' ');
  const servers = Object.fromEntries(paths.map((name) => [name, `${host}/${name}`]));
  return { isHttps: false, servers: { ...servers, resources: host } as Deployment['servers'], keys: LOCAL_KEYS };
}

interface Entry {
  key: string;
  value: string | null;
}

/** What the phone's own application brings besides the libraries. */
export function createOwnModules(url: string, stored: Map<string, string>): NativeSide & Record<string, object> {
  const files = new Map<string, string>();
  const answers: { [Name in HostRequest]?: unknown } = {
    bootPlugins: { list: [] },
    doJsReady: { appVersion: 'v1.2.8', sysLanguage: 'en', userLanguage: '', channelLanguage: 'en' },
    getDeviceId: { deviceId: 'desk' },
    getAppInfo: '{}',
  };
  const missing = (name: string) => Promise.reject({ code: 'not_supported', msg: name });
  return {
    VimboHost: {
      deployment: deploymentAt(url),
      plugins: {},
      request: async (name) => (answers[name] ?? { status: 1 }) as never,
      runPlugin: (name: string) => missing(name),
      addListener() {},
      removeListeners() {},
    },
    VimboFiles: {
      read: async (path: string) => files.get(path) ?? missing(path),
      write: async (path: string, data: string) => void files.set(path, data),
      download: (address: string) => missing(address),
      exists: async (path: string) => files.has(path),
      remove: async (path: string) => void files.delete(path),
      move: (path: string) => missing(path),
      list: async () => [],
      url: async (path: string) => `file:///${path}`,
    },
    VimboClipboard: { read: async () => '', write: async () => {} },
    RNAsyncStorage: {
      getValues: async (_name: string, keys: string[]): Promise<Entry[]> =>
        keys.map((key) => ({ key, value: stored.get(key) ?? null })),
      async setValues(_name: string, entries: Entry[]): Promise<Entry[]> {
        for (const { key, value } of entries) stored.set(key, value ?? '');
        return entries;
      },
      async removeValues(_name: string, keys: string[]) {
        for (const key of keys) stored.delete(key);
      },
      getKeys: async () => [...stored.keys()],
      clearStorage: async () => stored.clear(),
    },
  };
}
