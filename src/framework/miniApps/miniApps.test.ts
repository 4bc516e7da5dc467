import { beforeEach, expect, it, vi } from 'vitest';
import type { Host } from '../../host/contract';
import { AES, type BridgeMessage, MD5, setHost } from '../core';
import { MiniApp, type MiniAppConfig, mgr } from '.';

const KEYS = { appKey: 'app-key', cryptoKey: '0123456789abcdef' };
const USER = { id: '1', nick: '小满', avatar: '', sex: 1, birthday: '2001-02-03' };

let heard: BridgeMessage[];
const opened: MiniApp[] = [];
async function open(cfg: MiniAppConfig, mode?: 'EgretRuntime'): Promise<MiniApp> {
  mgr.registerCfgGetter((_query, reply) => reply(undefined, cfg));
  mgr.setInfoMapGetter((_app, reply) => reply(undefined, { options: { joinType: '1' } }));
  const app = new MiniApp();
  opened.push(app);
  Object.assign(app, { appId: '139', mode });
  app.setMsgSender((message) => heard.push(message));
  await new Promise<void>((done) => app.open(() => done()));
  return app;
}
const ask = (app: MiniApp, event: string, data?: object): BridgeMessage | undefined => {
  app.receive(JSON.stringify({ type: 'request', event, data, uk: event }));
  return heard.find(({ uk }) => uk === event);
};

beforeEach(() => {
  heard = [];
  for (const app of opened.splice(0)) app.close();
});

it.each([
  [
    'https://host.example/a/start',
    undefined,
    'https://host.example/a/start',
    'cache://kema-cache/139/https/host.example/',
  ],
  [
    'http://localhost:80/g',
    ['https://cdn.example/x'],
    'https://cdn.example/x/g',
    'cache://kema-cache/139/https/cdn.example/x/',
  ],
  ['https://my-games.example/g', undefined, 'https://my-games.example/g', undefined],
])('opens %s at its first address', async (entry, cdnList, url, folder) => {
  const app = await open({ entry, cdnList });
  expect(app.data).toMatchObject({ url, loading: true, contentViewEnabled: true });
  if (folder) expect(app.preloadPath).toBe(folder);
});

it("encrypts a login so that only the mini-app's servers can read it", async () => {
  mgr.registerHandler('login', (_app, _data, reply) => reply(undefined, { user: USER }));
  ask(await open(KEYS), 'login');
  const { content, ms, sign } = await vi.waitFor(() => {
    expect(heard).toHaveLength(1);
    return heard[0]?.data as Record<string, string>;
  });
  expect(JSON.parse(await AES.decode(content ?? '', KEYS.cryptoKey))).toEqual(USER);
  expect(sign).toBe(MD5.encode(`139|app-key|content=${content}&ms=${ms}`));

  for (const [keys, error] of [
    [{ cryptoKey: 'x' }, 6],
    [{ appKey: 'x' }, 7],
  ] as const) {
    heard = [];
    expect(ask(await open(keys), 'login')).toEqual({ uk: 'login', err: error });
  }
});

it('refuses requests without a handler, and those that the mini-app may not use', async () => {
  mgr.registerHandler('share', (_app, _data, reply) => reply(undefined, {}));
  const app = await open({ apiOpenedMap: { share: 0 } });
  expect([ask(app, 'share')?.err, ask(app, 'openInput', { inputId: 1 })?.err, ask(app, 'juggle')?.err]).toEqual([
    4, 4, 4,
  ]);
  heard = [];
  expect(ask(await open({ apiOpenedMap: {} }), 'share')?.data).toEqual({});
});

it("sends the app's events to all pages until they are closed", async () => {
  const [one, other] = [await open({}), await open({})];
  other.close();
  mgr.notify('active', {});
  expect(heard.filter(({ event }) => event === 'active')).toHaveLength(1);
  expect(one.data.closed).toBe(false);
});

it('copies a page and its scripts to the phone, from any address that has them', async () => {
  const html =
    '<script src="a.js"></script><script src="https://x.example/b.js"></script><script src="../../../../c.js"></script>';
  const stored = new Map<string, string>();
  const loaded: string[] = [];
  setHost({
    on: () => () => {},
    plugin: () => ({
      adapters: {},
      has: () => true,
      run: async (_adapter: string, api: string, { path, url = '' }: Record<string, string>) => {
        if (api === 'getInfo') return stored.has(path ?? '') ? { data: stored.get(path ?? '') } : undefined;
        loaded.push(url);
        if (url.startsWith('https://down.example')) throw new Error('nobody there');
        stored.set(path ?? '', url.endsWith('index.html') ? html : 'script');
      },
    }),
  } as unknown as Host);
  const cdnList = ['https://down.example/', 'https://up.example/'];
  const app = await open({ entry: 'index.html', cdnList }, 'EgretRuntime');
  const from = (file: string) => cdnList.map((base) => base + file);
  expect(loaded).toEqual([...from('index.html'), ...from('a.js')]);
  expect(app.fetcher.data.phase?.cur.map(({ err }) => !err)).toEqual([true, false]);
});
