import type { HostPlugin, KeyValueStore } from '../contract';

type Api = (data: never) => unknown;
type Emit = (event: string, payload: unknown) => void;

/** An ability served by one adapter of this browser; whatever is not in the table is missing, as on a phone without it. */
function plugin(adapter: string, apis: Record<string, Api>): HostPlugin {
  const serves = (name: string | null) => name === null || name === adapter;
  return {
    adapters: { [adapter]: { versionNum: 1_000_000 } },
    has: (name, api) => serves(name) && api in apis,
    async run(name, api, data) {
      const run = serves(name) ? apis[api] : undefined;
      if (!run) throw { code: 'not_supported', msg: `${name ?? adapter}.${api}` };
      return run(data as never);
    },
  };
}

const BROWSER_PERMISSIONS: Record<string, PermissionName> = {
  microphone: 'microphone' as PermissionName,
  camera: 'camera' as PermissionName,
  location: 'geolocation',
};

async function isGranted(permission: string): Promise<boolean> {
  const name = Object.entries(BROWSER_PERMISSIONS).find(([key]) => permission.toLowerCase().includes(key))?.[1];
  if (!name) return true;
  const status = await navigator.permissions?.query({ name }).catch(() => undefined);
  return status?.state === 'granted';
}

export function createPlugins(storage: KeyValueStore, emit: Emit): Readonly<Record<string, HostPlugin>> {
  const network = () => ({ data: { isConnected: navigator.onLine, type: navigator.onLine ? 'wifi' : 'none' } });
  for (const event of ['online', 'offline']) {
    globalThis.addEventListener?.(event, () => emit('network.onChanged', network().data));
  }
  const ability = (key: string) => `ability|${key}`;
  return {
    storage: plugin('default', {
      getItem: async ({ key }: { key: string }) => ({ data: await storage.getItem(ability(key)) }),
      setItem: ({ key, value }: { key: string; value: string }) => storage.setItem(ability(key), value),
      removeItem: ({ key }: { key: string }) => storage.removeItem(ability(key)),
    }),
    network: plugin('default', { getInfo: network }),
    basic: plugin('default', {
      openWebview: ({ url }: { url: string }) => void globalThis.open(url, '_blank', 'noopener'),
      vibrate: ({ ms }: { ms: number }) => navigator.vibrate?.(ms),
      queryFont: ({ fontFamily }: { fontFamily: string }) => {
        if (!document.fonts.check(`12px "${fontFamily}"`)) throw { code: 'not_install' };
      },
    }),
    permission: plugin('default', {
      check: async ({ permission = '' }: { permission?: string }) => ({ data: (await isGranted(permission)) ? 3 : 0 }),
      request: async ({ permissions = [] }: { permissions?: string[] }) => ({
        data: {
          permissions,
          grantResults: await Promise.all(permissions.map(async (name) => ((await isGranted(name)) ? 0 : -1))),
        },
      }),
    }),
  };
}
