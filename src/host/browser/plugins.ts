/*
 * Offers a phone's abilities to the app as plugins, each a table of adapters and their operations.
 * A lookup by name wraps the matching table in a plugin, which merges it with the answers scripted
 * on the device, and gives undefined if neither offers anything. Running an operation goes through
 * the device, so a scripted answer wins over the browser's implementation. Changes of the
 * connection travel the other way, as events emitted on the device.
 */
import type { FileStore, HostPlugin, KeyValueStore, LaunchProperties } from '../contract';
import type { Apis, ScriptedDevice } from './device';
import { faceCheck, payAccount } from './identity';
import { inPageLanguage } from './inPageLanguage';
import { checkPermission, requestPermission } from './permissions';
import { openPage } from './requests';
import { createShop } from './shop';

const VERSION = 1_002_000;
const DEFAULT = 'default';
const done = { status: 1 };

/** One ability: the browser's implementation by each adapter, and the answers that a script has added. */
class BrowserPlugin implements HostPlugin {
  constructor(
    private readonly device: ScriptedDevice,
    private readonly name: string,
    private readonly own: Readonly<Record<string, Apis>>,
  ) {}

  /**
   * Computed at each read, so answers scripted after the plugin was handed out count too. The key
   * `login.wx.login` belongs to the plugin `login` and offers the operation `login` of the adapter
   * `wx`.
   */
  private get offers(): (readonly [adapter: string, api: string])[] {
    const own = Object.entries(this.own).flatMap(([adapter, apis]) =>
      Object.keys(apis).map((api) => [adapter, api] as const),
    );
    const scripted = Object.keys(this.device.answers)
      .map((key) => key.split('.'))
      .filter(([plugin]) => plugin === this.name);
    return [...own, ...scripted.map(([, adapter = DEFAULT, api = '']) => [adapter, api] as const)];
  }
  get isMissing(): boolean {
    return !this.offers.length;
  }
  get adapters(): HostPlugin['adapters'] {
    // An adapter with several operations occurs several times in `offers`; as object keys the
    // duplicates collapse into one.
    return Object.fromEntries(this.offers.map(([adapter]) => [adapter, { versionNum: VERSION }]));
  }

  has(adapter: string | null, api: string): boolean {
    return this.offers.some(([name, served]) => served === api && (adapter === null || adapter === name));
  }
  run(adapter: string | null, api: string, data: unknown): Promise<unknown> {
    const name = adapter ?? DEFAULT;
    // The name must have the same three parts as the keys that `offers` splits, or scripted
    // answers would not be found. The operation is passed on detached from its table, so
    // implementations must not use `this`. If there is none and no scripted answer either, the
    // promise rejects with `not_supported`.
    return this.device.answer(`${this.name}.${name}.${api}`, data, this.own[name]?.[api]);
  }
}

const IOS_STATES: Readonly<Record<PermissionState, number>> = { granted: 3, denied: 2, prompt: 0 };
const isRefused = (state: PermissionState) => state !== 'granted';

function permission({ platform }: LaunchProperties): Apis {
  return {
    async check({ permission = '' }: { permission?: string }) {
      const state = await checkPermission(permission);
      // The type of the answer depends on the platform: a refusal is the number 2 on iOS and false
      // elsewhere.
      return { data: platform === 'ios' ? IOS_STATES[state] : !isRefused(state) };
    },
    async request({ permissions = [] }: { permissions?: string[] }) {
      const states: PermissionState[] = [];
      // One after the other, so that the next dialog waits for the answer to the previous one.
      for (const name of permissions) states.push(await requestPermission(name));
      // A single dialog closed without an answer makes the whole result null. Otherwise the
      // results keep the order of the request: granted and denied become 0 and -1.
      const grantResults = states.includes('prompt') ? null : states.map((state) => (isRefused(state) ? -1 : 0));
      return { data: { permissions, grantResults } };
    },
  };
}

function storage(store: KeyValueStore): Apis {
  // The prefix keeps these entries apart from others in the same store, so all three operations
  // must use it.
  const keyOf = (key: string) => `ability|${key}`;
  return {
    getItem: async ({ key }: { key: string }) => ({ value: await store.getItem(keyOf(key)) }),
    setItem: ({ key, value }: { key: string; value: string }) => store.setItem(keyOf(key), value),
    removeItem: ({ key }: { key: string }) => store.removeItem(keyOf(key)),
  };
}

/**
 * `openPage` throws for anything but web pages; the device's async `answer` turns that into a
 * rejection.
 */
function openAddress({ url }: { url: string }) {
  openPage(url);
  return done;
}

const basic: Apis = {
  openWebview: openAddress,
  jumpToAppStore: openAddress,
  storeReview() {
    globalThis.alert(
      inPageLanguage('Here the store asks for a rating.\n\nThis is for trying out.', '应用商店会在这里邀请你评分。'),
    );
    return done;
  },
  vibrate({ ms }: { ms: number }) {
    navigator.vibrate?.(ms);
    return done;
  },
  queryFont: ({ fontFamily }: { fontFamily: string }) => ({
    status: [...document.fonts].some(({ family }) => family === fontFamily) ? 1 : 0,
  }),
};

const file = (files: FileStore): Apis => ({
  /** The browser caches what it has loaded, so a file without its own path is best shown from its address. */
  async download({ url, path, connectTimeout }: { url: string; path?: string; connectTimeout?: number }) {
    if (!path) return { realPath: url };
    // Without `connectTimeout` this passes undefined, for which the file store uses its default
    // limit.
    await files.download(url, path, { timeoutMs: connectTimeout });
    return { realPath: await files.url(path) };
  },
});

/**
 * A function, so that each request and each event reads the connection at that moment.
 */
const reading = () => ({ type: navigator.onLine ? 'wifi' : 'none', isConnected: navigator.onLine });

/** A phone's abilities by name. Login providers and similar services are missing, as on some phones. */
export function createPlugins(
  device: ScriptedDevice,
  launch: LaunchProperties,
  store: KeyValueStore,
  files: FileStore,
  music: Apis,
  map: Apis,
): (name: string) => HostPlugin | undefined {
  // Ordered by plugin, adapter and operation; the outer names are what the lookup below receives.
  const own: Readonly<Record<string, Readonly<Record<string, Apis>>>> = {
    basic: { [DEFAULT]: basic },
    permission: { [DEFAULT]: permission(launch) },
    storage: { [DEFAULT]: storage(store) },
    file: { [DEFAULT]: file(files) },
    network: { [DEFAULT]: { getInfo: reading } },
    pay: createShop(launch, store),
    music_engine: { tencent: music },
    map: { amap: map },
    face_recognition: { wangyi: faceCheck },
    oauth: { zhifubao: payAccount },
  };
  for (const event of ['online', 'offline']) {
    globalThis.addEventListener(event, () => device.emit('network.onChanged', reading()));
  }
  return (name) => {
    // A name that is not in the table starts out empty, so only scripted answers can make it
    // available.
    const plugin = new BrowserPlugin(device, name, own[name] ?? {});
    return plugin.isMissing ? undefined : plugin;
  };
}
