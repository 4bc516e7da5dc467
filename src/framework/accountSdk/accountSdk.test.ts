import { beforeEach, expect, it, vi } from 'vitest';
import type { Host, LaunchProperties } from '../../host/contract';
import { hear, send, setHost } from '../core';
import { Sdk } from './Sdk';
import { FILE, STORAGE } from './storageAbility';

type Data = Record<string, unknown>;
type Reply = unknown | ((data: Data) => unknown);

/** What the phone's plugins ("plugin.adapter.api") and the servers (by the end of their path) answer. */
let plugins: Record<string, Reply>;
let server: Record<string, Reply>;
let asked: [name: string, data: Data][];
let sdk: Sdk;

const answer = async (table: Record<string, Reply>, name: string, data: Data) => {
  asked.push([name, data]);
  const reply = table[name];
  const given = typeof reply === 'function' ? reply(data) : reply;
  if (given instanceof Error) throw given.cause;
  return given;
};
const fails = (cause: unknown) => new Error('refused', { cause });
const times = (name: string) => asked.filter(([asked]) => asked === name).length;
const run = (name: string, options: Data) =>
  new Promise<{ error: unknown; result: unknown }>((done) =>
    sdk.run(name, options, (error, result) => done({ error, result })),
  );

/** Abilities listen once in a run, so the phone's events outlive a test. */
const listeners = new Map<string, (payload: unknown) => void>();
const raise = (event: string, payload: Data) => listeners.get(event)?.(payload);

function phone(platform: LaunchProperties['platform']): void {
  setHost({
    launch: { platform, deviceId: 'd1', packVersion: 'v1.2.8' },
    deployment: { keys: {} },
    on: (event: string, listener: (payload: unknown) => void) => void listeners.set(event, listener),
    request: (name: string, data: Data) => answer({ openWebview: {} }, name, data),
    plugin: (plugin: string) => ({
      adapters: { default: { versionNum: 1_002_000 } },
      has: (adapter: string | null, api: string) =>
        Object.keys(plugins).some((name) => {
          const [ability, by, offered] = name.split('.');
          return ability === plugin && (adapter ?? by) === by && offered === api;
        }),
      run: (adapter: string | null, api: string, data: Data) => answer(plugins, `${plugin}.${adapter}.${api}`, data),
    }),
  } as unknown as Host);
}

async function start(adapterName: string): Promise<unknown> {
  sdk = new Sdk();
  const hosts = { sdkApiHost: 'sdk', sdkIsHttps: 0, servHost: 'account', servIsHttps: 1, servIsHttp: 1 };
  const about = { pkVersion: 'v1.2.8', clid: 1, area: 1, appId: 'app', payReferer: 'https://maker.example' };
  return new Promise((done) => sdk.setInitConfig({ ...hosts, ...about, adapterName }, done));
}

beforeEach(() => {
  asked = [];
  plugins = {};
  server = {
    json: { status: 0, data: { supportLoginTypes: [{ type: 1 }, { type: 13 }, { type: 6 }] } },
    configType: { data: { payTypes: [2, 11, 7] } },
    get: { status: 0, data: [{ loginType: 'WeChat' }] },
    init: { status: 0, data: { orderNo: 'n1', payUrl: 'https://pay.example' } },
    google: { status: 0 },
  };
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    const name = /clientLogReport/.test(url) ? 'log' : (/(\w+)(?:\?.*)?$/.exec(url)?.[1] ?? url);
    const reply = await answer(server, name, JSON.parse(body));
    return { ok: true, text: async () => JSON.stringify(reply ?? {}) };
  });
  phone('android');
});

it('starts without its servers', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  expect(await start('google')).toBeUndefined();
  expect(sdk.getPayInfo()).toEqual({ curPayType: 'google', payTypes: [] });
});

const ORDER = { cp_order_id: 'c1', product_id: 'p1', order_amount: 6, currency: 'CNY' };
const PURCHASE = { signature: 'proof-1', originalJson: '{"purchaseToken":"proof-2"}', purchaseToken: 'proof-2' };

it('charges once, delivers once and closes the purchase', async () => {
  await start('google');
  plugins = {
    'pay.google.pay': { data: PURCHASE },
    'pay.google.consume': {},
    'pay.google.queryPurchases': { data: [] },
  };
  expect(await run('pay', ORDER)).toEqual({ error: undefined, result: {} });
  const steps = ['pay.google.queryPurchases', 'init', 'pay.google.pay', 'google', 'pay.google.consume'];
  expect(asked.map(([name]) => name).slice(-steps.length)).toEqual(steps);
  expect(asked.at(-2)?.[1]).toMatchObject({ orderInfo: PURCHASE.originalJson, orderUuid: 'n1' });
});

it.each([
  ['the order', { init: { status: 5 } }, {}, 2102],
  ['the user', {}, { 'pay.google.pay': fails({ code: 'user_cancelled' }) }, 2112],
  ['the store', {}, { 'pay.google.pay': fails({ code: 'item_unavailable' }) }, 2114],
  ['a store that says nothing useful', {}, { 'pay.google.pay': { data: { ...PURCHASE, purchaseToken: '' } } }, 2106],
  ['a parent who has to agree', {}, { 'pay.google.pay': fails({ code: 'pending' }) }, 2116],
  ['an earlier purchase', {}, { 'pay.google.pay': fails({ code: 'item_already_owned' }) }, 2118],
  ['a slow delivery', { google: { status: 8008 } }, {}, 2115],
])('reports what has failed, without any credentials: %s', async (_name, replies, answers, code) => {
  await start('google');
  Object.assign(server, replies);
  plugins = { 'pay.google.pay': { data: PURCHASE }, 'pay.google.consume': {}, ...answers };
  expect(await run('pay', ORDER)).toMatchObject({ error: { code }, result: {} });
  await expect.poll(() => times('log')).toBe(1);
  const logged = asked.filter(([name]) => name === 'log');
  expect(JSON.stringify(logged)).not.toMatch(/proof-/);
});

it('reports no failure after a payment: sends a lost receipt again, and closes the purchase the next time', async () => {
  await start('google');
  server.google = () => (times('google') < 2 ? fails('lost') : { status: 0 });
  plugins = {
    'pay.google.pay': { data: PURCHASE },
    'pay.google.consume': fails({ code: 'x' }),
    'pay.google.queryPurchases': () => ({ data: times('pay.google.pay') ? [PURCHASE] : [] }),
  };
  expect(await run('pay', ORDER)).toEqual({ error: undefined, result: {} });
  plugins['pay.google.consume'] = {};
  sdk.setBaseConfig({ token: 't' });
  await expect.poll(() => times('pay.google.consume')).toBe(2);
});

it("doesn't block the user while the store is silent, and delivers the purchase after reconnecting", async () => {
  await start('google');
  const silent = () => new Promise(() => {});
  plugins = {
    'pay.google.pay': { data: PURCHASE },
    'pay.google.consume': silent,
    'pay.google.queryPurchases': { data: [] },
  };
  expect(await run('pay', ORDER)).toEqual({ error: undefined, result: {} });

  server.google = { status: 1 };
  expect(await run('pay', ORDER)).toMatchObject({ error: { code: 2107 } });
  server.google = { status: 0 };
  plugins['pay.google.queryPurchases'] = { data: [PURCHASE] };
  const delivered = times('google');
  send('IM_CONNECT_EVENT', 'CONNECTED');
  await expect.poll(() => times('google')).toBeGreaterThan(delivered);
});

it.each([
  ['was paid', { ...PURCHASE, mOrderNo: 'n1' }, { error: undefined }],
  ['is unknown', { ...PURCHASE, mOrderNo: 'n0' }, { error: { code: 2117 } }],
])("doesn't wait for an answer that the store has lost: the purchase %s", async (_what, purchase, outcome) => {
  await start('google');
  const sold: object[] = [];
  plugins = {
    'pay.google.pay': () => new Promise(() => {}),
    'pay.google.consume': {},
    'pay.google.queryPurchases': () => ({ data: sold }),
  };
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const paid = run('pay', ORDER);
  await vi.waitFor(() => expect(times('pay.google.pay')).toBe(1));
  send('APP_STATE_FRONT', false);
  await vi.advanceTimersByTimeAsync(600_000);
  sold.push(purchase);
  send('APP_STATE_FRONT', true);
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
  expect(await paid).toMatchObject(outcome);
  // Whichever order it belongs to, it is delivered now; by all instances of this test.
  await expect.poll(() => times('pay.google.consume')).toBeGreaterThan(0);
});

it('brings a purchase that a parent has allowed when the user returns to the app', async () => {
  await start('google');
  sdk.setBaseConfig({ token: 't' });
  const reported = vi.fn();
  const stop = hear({ PURCHASE_REPORTED: reported });
  plugins = { 'pay.google.consume': {}, 'pay.google.queryPurchases': { data: [PURCHASE] } };
  send('APP_STATE_FRONT', true);
  await expect.poll(() => times('pay.google.consume')).toBeGreaterThan(0);
  expect(reported).toHaveBeenCalled();
  stop();
});

it('delivers earlier purchases after a login, whatever fails in between', async () => {
  await start('google');
  const lost = ['a', 'b', 'c'].map((id) => ({ ...PURCHASE, purchaseToken: id, accountIdentifiers: { zza: id } }));
  server.google = ({ orderUuid }: Data) => ({ status: orderUuid === 'c' ? 1 : 0 });
  plugins = {
    'pay.google.queryPurchases': { data: [lost[0], {}, lost[1], null, lost[2]] },
    'pay.google.consume': {},
  };
  const tokens: unknown[] = [];
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (url: string, options: { body: string; headers: Data }) => {
    tokens.push(options.headers.token);
    return fetch(url, options as RequestInit);
  });
  sdk.setBaseConfig({ token: 'new' });
  await expect.poll(() => times('pay.google.consume')).toBe(2);
  expect(asked.filter(([name]) => name === 'google').map(([, { orderUuid }]) => orderUuid)).toEqual(['c', 'b', 'a']);
  expect(tokens).toContain('new');
  expect(tokens).not.toContain('');
});

it('keeps the payment method of a purchase that has started', async () => {
  await start('google');
  server.init = () => {
    sdk.setAdapterName('wxmweb');
    return { status: 0, data: { orderNo: 'n1' } };
  };
  plugins = { 'pay.google.pay': { data: PURCHASE }, 'pay.google.consume': {} };
  expect(await run('pay', ORDER)).toEqual({ error: undefined, result: {} });
});

it('opens the web page of a payment, whose result only the server knows', async () => {
  await start('google');
  expect(sdk.getPayInfo().payTypes).toEqual(['alipaywap', 'wx']);
  // Older account servers answer with the bare list.
  server.configType = [1, 7, 12];
  await start('google');
  expect(sdk.getPayInfo().payTypes).toEqual(['wxmweb', 'zhifubao']);
  expect(await run('pay', { ...ORDER, curPayType: 'alipaywap' })).toEqual({
    error: undefined,
    result: { msg: '无consume能力' },
  });
  expect(asked.at(-1)).toEqual([
    'openWebview',
    { url: 'https://pay.example', headers: { Referer: 'https://maker.example' }, isBrowserMode: false },
  ]);
});

/** One use of each ability, with what the phone answers. */
const USES: Readonly<Record<string, [answer: unknown, use: () => Promise<{ error: unknown }>]>> = {
  'basic.default.vibrate': [{ status: 1 }, () => run('vibrate', {})],
  'map.amap.location': [{ state: 1 }, () => run('location', {})],
  'login.fb.login': [{ data: {} }, () => run('login', { loginType: 'requestFbData' })],
  'pay.google.pay': [{ data: PURCHASE }, () => run('pay', ORDER)],
  'permission.default.check': [{ data: true }, () => run('checkPermission', { name: 'camera' })],
  'face_recognition.wangyi.recognition': [{ status: 1 }, () => run('recognition', {})],
  'oauth.zhifubao.simpleOAuth': [{ data: { mMap: {} } }, () => run('simpleOAuth', {})],
  'report.reyun.get': [{ state: 1 }, () => run('get', {})],
  'file.default.download': [{}, () => ask((done) => FILE.download({ url: 'u' }, done))],
  'storage.default.getItem': [{ value: '1' }, () => ask((done) => STORAGE.getItem('key', done))],
};
const ask = (use: (done: (error: unknown) => void) => void) =>
  new Promise<{ error: unknown }>((done) => use((error) => done({ error })));

it.each(Object.keys(USES))('disables only the affected feature without an ability: %s', async (broken) => {
  await start('google');
  const answers = Object.fromEntries(Object.entries(USES).map(([name, [answer]]) => [name, answer]));
  const { [broken]: _gone, ...others } = answers;
  for (const left of [others, { ...answers, [broken]: fails({ code: 'failure' }) }]) {
    plugins = { ...left, 'pay.google.consume': {} };
    const failed: string[] = [];
    for (const [name, [, use]] of Object.entries(USES)) {
      sdk.login.reset();
      if ((await use()).error) failed.push(name);
    }
    expect(failed).toEqual([broken]);
  }
});

it.each(['pay.google.pay', 'login.fb.login', 'face_recognition.wangyi.recognition', 'oauth.zhifubao.simpleOAuth'])(
  'waits for a person as long as it takes: %s',
  async (ability) => {
    await start('google');
    const [answer, use] = USES[ability] ?? [undefined, () => run('', {})];
    let decide = (_answer: unknown) => {};
    plugins = {
      'pay.google.consume': {},
      [ability]: () => new Promise((decided) => (decide = decided)),
    };
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const outcome = use();
    await vi.waitFor(() => expect(times(ability)).toBe(1));
    await vi.advanceTimersByTimeAsync(600_000);
    vi.useRealTimers();
    decide(answer);
    expect(await outcome).toMatchObject({ error: undefined });
  },
);

const CARRIER = 'login.oneClickLoginEvent';
it.each([
  ['oneClick', { type: 'oneClick', data: { token: 't', requestId: 'r' } }, { accessToken: 't', requestId: 'r' }],
  [
    'wx',
    { type: 'wx', data: { nameValuePairs: { accessToken: 't', openid: 'o' } } },
    { accessToken: 't', weChatOpenId: 'o', version: 'v1.2.8', platform: 'android' },
  ],
  ['another', { type: 'another' }, undefined],
  [1104, { err: 'user cancel' }, undefined],
  [600011, { err: 'no sim card', errCode: 600011 }, undefined],
])("handles the result of the carrier's page: %s", async (outcome, event, credentials) => {
  await start('google');
  plugins = {
    'login.oneclick.login': () => {
      raise(CARRIER, event);
      return { data: { type: 'oneClick', data: { token: 'late' } } };
    },
  };
  const { error, result } = await run('login', { loginType: 'requestOneClickData', oneClick: 1 });
  expect(asked.find(([name]) => name === 'login.oneclick.login')?.[1]).toMatchObject({
    align: 'bottom',
    titleText: '登录',
    lastLoginType: 'wx',
    loginTypes: [{ type: 'wx' }, { type: 'fb' }],
  });
  if (typeof outcome === 'number') return expect([error, result]).toMatchObject([{ code: outcome }, {}]);
  expect(result).toMatchObject({
    status: credentials ? 1 : 0,
    loginType: outcome,
    ...(credentials && { data: credentials }),
  });
});

it.each([
  ['requestFbData', { accessToken: 'a', userId: 'u', facebookId: 'f' }, { result: { status: 1, event: 'fbLogin' } }],
  ['requestFbData', { accessToken: 'a', userId: 'u' }, { result: { status: 0 } }],
  ['requestGoogleData', {}, { error: { code: 1101 } }],
  ['requestSmoke', {}, { error: { code: 1103 } }],
])('logs in with a provider: %s %o', async (loginType, data, outcome) => {
  await start('google');
  plugins = { 'login.fb.login': { data } };
  expect(await run('login', { loginType })).toMatchObject(outcome);
});

it('logs in once after a double press', async () => {
  await start('google');
  const answers: (() => void)[] = [];
  const data = { accessToken: 'a', userId: 'u', facebookId: 'f' };
  plugins = { 'login.fb.login': () => new Promise((agreed) => answers.push(() => agreed({ data }))) };
  const done = vi.fn();
  for (let press = 0; press < 2; press++) {
    sdk.run('login', { loginType: 'requestFbData' }, done);
    await expect.poll(() => answers).toHaveLength(press + 1);
    sdk.login.reset();
  }
  for (const answer of answers) answer();
  await new Promise((later) => setTimeout(later, 20));
  expect(done).toHaveBeenCalledExactlyOnceWith(undefined, expect.objectContaining({ status: 1 }));
});

it("opens a provider's page at once, and the carrier's page once", async () => {
  await start('google');
  let answerHistory = () => {};
  server.get = () => new Promise((answered) => (answerHistory = () => answered({ status: 0 })));
  plugins = { 'login.fb.login': {}, 'login.oneclick.login': {} };
  await run('login', { loginType: 'requestFbData' });
  for (let press = 0; press < 2; press++) sdk.run('login', { loginType: 'requestOneClickData' });
  await expect.poll(() => times('get')).toBe(2);
  expect(times('login.oneclick.login')).toBe(0);
  answerHistory();
  await expect.poll(() => times('login.oneclick.login')).toBe(1);
});

it.each([
  ['chosen another way', () => sdk.run('login', { loginType: 'requestFbData' }), 1],
  ['come in by name', () => sdk.login.end(), 0],
])("doesn't open the carrier's page for a user who has %s meanwhile", async (_what, choose, others) => {
  await start('google');
  let answerHistory = () => {};
  server.get = () => new Promise((answered) => (answerHistory = () => answered({ status: 0 })));
  plugins = { 'login.fb.login': {}, 'login.oneclick.login': {} };
  sdk.run('login', { loginType: 'requestOneClickData' });
  await expect.poll(() => times('get')).toBe(1);
  const answerFirst = answerHistory;
  choose();
  answerFirst();
  await new Promise((later) => setTimeout(later, 20));
  expect([times('login.fb.login'), times('login.oneclick.login')]).toEqual([others, 0]);
});

it("ignores a provider's late answer after another login", async () => {
  await start('google');
  let answer = () => {};
  const data = { accessToken: 'a', userId: 'u', facebookId: 'f' };
  plugins = { 'login.fb.login': () => new Promise((agreed) => (answer = () => agreed({ data }))) };
  const done = vi.fn();
  sdk.run('login', { loginType: 'requestFbData' }, done);
  await expect.poll(() => times('login.fb.login')).toBe(1);
  sdk.login.end();
  answer();
  await new Promise((later) => setTimeout(later, 20));
  expect(done).not.toHaveBeenCalled();
});

it('distinguishes permissions that were never requested, refused or dismissed', async () => {
  const NEVER = { error: { code: 0 } };
  plugins = {
    'permission.default.check': { data: false },
    'permission.default.request': { data: { grantResults: null } },
  };
  await start('google');
  expect(await run('checkPermission', { name: 'camera' })).toMatchObject(NEVER);
  expect(await run('requestPermission', { name: 'camera' })).toMatchObject({ result: { status: -1 } });
  expect(await run('checkPermission', { name: 'camera' })).toMatchObject(NEVER);
  plugins['permission.default.request'] = { data: { grantResults: [-1] } };
  expect(await run('requestPermission', { name: 'camera' })).toMatchObject({ error: { msg: 'grant failed' } });
  const refused = await run('checkPermission', { name: 'camera' });
  expect(refused.error).toEqual({ msg: '关闭权限' });
  phone('ios');
  for (const [data, status] of [
    [3, 1],
    [2, 0],
  ]) {
    plugins['permission.default.check'] = { data };
    expect(await run('checkPermission', { name: 'camera' })).toMatchObject({ result: { status } });
  }
});
