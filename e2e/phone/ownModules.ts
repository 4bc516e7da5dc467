import { LOCAL_KEYS } from '../../src/host/browser/keys';
import type { Deployment } from '../../src/host/contract';
import type { NativeSide } from '../../src/host/nativeSide';
import type { HostRequest, HostRequests } from '../../src/host/requests';
import { openInMemory } from '../../src/host/testing';
import type { AudioSession } from './AudioSession';
import type { Voices } from './Voices';

/** The addresses of the local community's servers. */
function deploymentAt(url: string): Deployment {
  const { host } = new URL(url);
  const paths = 'community account sdk files im notices voices pages'.split(' ');
  const servers = Object.fromEntries(paths.map((name) => [name, `${host}/${name}`]));
  return { isHttps: false, servers: { ...servers, resources: host } as Deployment['servers'], keys: LOCAL_KEYS };
}

/** The only picture in the phone's library: one violet pixel. */
const PICTURE = 'file:///library/me.png';
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGOoL3v0HwAGJgLXRYW62QAAAABJRU5ErkJggg==';

export const pathOf = (uri: string): string => uri.replace('file:///', '');

/** What a phone stores between two runs of the app. */
export class Memory {
  readonly entries: Map<string, string>;
  /** As Base64. */
  readonly files = new Map([[pathOf(PICTURE), PIXEL]]);
  readonly secrets = new Map<string, string>();
  readonly databases = new Map<string, ReturnType<typeof openInMemory>>();
  /** Nothing more can be written. */
  isFull = false;
  constructor(entries: Readonly<Record<string, string>> = {}) {
    this.entries = new Map(Object.entries(entries));
  }
}

interface Entry {
  key: string;
  value: string | null;
}
const missing = (name: string) => Promise.reject({ code: 'not_supported', msg: name });
const WRITES = /^\s*(insert|replace|update|create|alter)/i;

/** Answers of the native side; all other requests just succeed. */
const ANSWERS: { readonly [Name in HostRequest]?: Partial<ReturnType<HostRequests[Name]>> } = {
  bootPlugins: { list: [] },
  doJsReady: {
    appVersion: 'v1.2.8',
    sysLanguage: 'en',
    userLanguage: '',
    channelLanguage: 'en',
    functionParameters: ['record'],
    equipmentInfo: {},
  },
  getDeviceId: { deviceId: 'desk' },
  getAppInfo: '{}',
  requestAlbumReject: { albumState: '1' },
  requestAudioReject: { audioState: '1' },
  queryAlbums: [],
  openPicker: [{ uri: PICTURE, filename: 'me.png', type: 'image/png', width: 1, height: 1 }],
};

/** iOS returns an identifier in the library instead of a path, so the app has to copy the picture first. */
const albumOf = (isIOS: boolean): ReturnType<HostRequests['queryAlbum']> => {
  const image = { uri: isIOS ? 'ph://me' : PICTURE, filename: 'me.png', fileSize: PIXEL.length, width: 1, height: 1 };
  return { items: [{ type: 'image/png', timestamp: 1, image }] };
};

/** The simulated user grants every permission. */
const PERMISSION: Readonly<Record<string, object>> = {
  check: { data: true },
  request: { data: { grantResults: [0] } },
};

export interface Surroundings {
  isIOS: boolean;
  session: AudioSession;
  voices: Voices;
  /** Lets the system ask the user something; resolves with the answer. */
  ask(question: string): Promise<string>;
  emit(event: string, news: object): void;
  /** Receives the number on the app's icon. */
  showBadge(unread: number): void;
}

/** The native modules of this app, as opposed to those of libraries. */
export function createOwnModules(
  url: string,
  memory: Memory,
  { isIOS, session, voices, ask, emit, showBadge }: Surroundings,
): NativeSide & Record<string, object> {
  // The native iOS app does the same at its launch.
  session.setIsAudioSessionManagementDisabled(true);
  const { entries, files, secrets, databases } = memory;
  const names: string[] = [];
  const databaseOf = async (id: number) => {
    const opened = databases.get(names[id] ?? '');
    return opened ?? missing(`database ${id}`);
  };
  const needSpace = (): void => {
    if (memory.isFull) throw Object.assign(new Error('No space left on device'), { code: 'ENOSPC' });
  };
  return {
    VimboHost: {
      getConstants: () => ({
        deployment: deploymentAt(url),
        plugins: {
          permission: { adapters: { default: { versionNum: 1_002_000 } }, apis: { default: Object.keys(PERMISSION) } },
        },
      }),
      async request(name, data) {
        if (name === 'queryAlbum') return albumOf(isIOS) as never;
        if (name === 'copyAlbumItem') {
          needSpace();
          files.set((data as unknown as { path: string }).path, PIXEL);
        }
        if (name === 'messageBadge') showBadge((data as unknown as { unread: number }).unread);
        if (name === 'requestPushAuth') {
          // Like older applications, which ask the user each time.
          void ask(name).then((pushState) => emit('callRn', { event: name, data: { pushState } }));
        }
        return (ANSWERS[name] ?? { status: 1 }) as never;
      },
      runPlugin: async (name, _adapter, api) => (name === 'permission' && PERMISSION[api]) || missing(name),
      addListener() {},
      removeListeners() {},
    },
    VimboFiles: {
      read: async (path) => files.get(path) ?? missing(path),
      async write(path, data) {
        needSpace();
        files.set(path, data);
      },
      async download(address, path) {
        needSpace();
        const reply = await fetch(address);
        if (!reply.ok) throw { originCode: reply.status };
        files.set(path, Buffer.from(await reply.arrayBuffer()).toString('base64'));
      },
      exists: async (path) => files.has(path),
      remove: async (path) => void files.delete(path),
      async move(from, to) {
        files.set(to, files.get(from) ?? (await missing(from)));
        files.delete(from);
      },
      list: async (folder) =>
        [...files]
          .filter(([path]) => path.startsWith(`${folder}/`))
          .map(([path, { length: size }]) => ({ path, size, modified: 0 })),
      url: async (path) => `file:///${path}`,
    },
    VimboClipboard: { read: async () => '', write: async () => {} },
    VimboSecrets: {
      get: async (name) => secrets.get(name) ?? null,
      async set(name, secret) {
        needSpace();
        secrets.set(name, secret);
      },
      remove: async (name) => void secrets.delete(name),
    },
    VimboSqlite: {
      async open(file) {
        if (!databases.has(file)) databases.set(file, openInMemory());
        return names.push(file) - 1;
      },
      async execute(id, sql, values) {
        if (WRITES.test(sql)) needSpace();
        return (await databaseOf(id)).execute(sql, values);
      },
      async transaction(id, statements) {
        needSpace();
        return (await databaseOf(id)).transaction(statements);
      },
      close: async () => {},
    },
    VimboVoices: {
      enter: (entry) => voices.enter(entry),
      exit: () => voices.exit(),
      openMicrophone: async () => voices.record(true),
      closeMicrophone: () => voices.record(false),
      set: (settings) => voices.set(settings),
      seek() {},
      addListener() {},
      removeListeners() {},
    },
    RNAsyncStorage: {
      getValues: async (_name: string, keys: string[]): Promise<Entry[]> =>
        keys.map((key) => ({ key, value: entries.get(key) ?? null })),
      async setValues(_name: string, given: Entry[]): Promise<Entry[]> {
        needSpace();
        for (const { key, value } of given) entries.set(key, value ?? '');
        return given;
      },
      async removeValues(_name: string, keys: string[]) {
        for (const key of keys) entries.delete(key);
      },
      getKeys: async () => [...entries.keys()],
      clearStorage: async () => entries.clear(),
    },
  };
}
