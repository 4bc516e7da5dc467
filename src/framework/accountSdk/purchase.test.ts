/*
 * Runs the SDK against a real community server over HTTP and the browser build's shop, to check
 * that a paid purchase survives a lost delivery request and an app restart. Requests whose path is
 * listed as lost are rejected before they reach the server. The phone's shop and store are set up
 * once per case, while each start of the app creates a new SDK, so only what the shop or server
 * kept can carry the purchase over.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { createCommunity } from '../../../server';
import { createShop } from '../../host/browser/shop';
import type { Host, HostPlugin, KeyValueStore, LaunchProperties } from '../../host/contract';
import { setHost } from '../core';
import { Sdk } from './Sdk';

/** The user agrees to every purchase. */
vi.mock('../../host/browser/sheet', () => ({ askInSheet: async () => true }));

const community = createCommunity({ strict: true });
let url: string;
let close: () => void;
/** Requests to these paths are lost on the way. */
let lost: string[] = [];

beforeAll(async () => {
  ({ url, close } = await community.listen());
  // The real fetch is saved before it is replaced; otherwise the replacement would call itself
  // without end.
  const { fetch } = globalThis;
  vi.stubGlobal('document', { documentElement: { lang: 'en' } });
  vi.stubGlobal('fetch', (path: string, options?: RequestInit) =>
    lost.some((end) => path.endsWith(end)) ? Promise.reject(new TypeError('lost')) : fetch(new URL(path, url), options),
  );
});
afterAll(() => close());

/** A phone with the shop that the browser build has, and a store that outlives the app; returns what the shop can do. */
function openPhone(launch: LaunchProperties) {
  // Belongs to the phone, not to the SDK, so a second start within the same case still finds its
  // entries.
  const kept = new Map<string, string>();
  const store = {
    getItem: async (key: string) => kept.get(key) ?? null,
    setItem: async (key: string, value: string) => void kept.set(key, value),
  } as KeyValueStore;
  const adapters = createShop(launch, store);
  const pay: HostPlugin = {
    adapters: {},
    // Without an adapter name, one adapter that has the function is enough.
    has: (adapter, api) =>
      Object.keys(adapters).some((name) => (adapter ?? name) === name && api in (adapters[name] ?? {})),
    // An unknown adapter or function gives undefined instead of throwing.
    run: async (adapter, api, data) => adapters[adapter ?? '']?.[api]?.(data as never),
  };
  setHost({ launch, plugin: (name: string) => (name === 'pay' ? pay : undefined) } as Host);
  return adapters;
}

/**
 * Needs the server's address, so it works only after the setup above. It resolves once the
 * configuration is done and rejects with the failure that the callback reports.
 */
async function startApp(adapterName: string): Promise<Sdk> {
  const sdk = new Sdk();
  const host = new URL(url).host;
  const hosts = {
    sdkApiHost: `${host}/sdk`,
    sdkIsHttps: 0,
    servHost: `${host}/account`,
    servIsHttps: 0,
    servIsHttp: 1,
  };
  const failure = await new Promise((done) =>
    sdk.setInitConfig({ ...hosts, adapterName, pkVersion: '1', clid: 1, area: 2, appId: 'a' }, done),
  );
  if (failure) throw failure;
  return sdk;
}

it.each([
  ['ios', 'ios', '/pay/ios/send/goods'],
  ['android', 'google', '/pay/order/success/google'],
] as const)(
  'brings what the shop of %s sold, though the app was closed before the delivery',
  async (platform, way, delivery) => {
    const [shop] = Object.values(openPhone({ platform } as LaunchProperties));
    const unconfirmed = async () => shop?.queryPurchases?.({} as never);
    const [buyer] = community.world.accounts.values();
    if (!buyer) throw new Error('nobody lives here');
    const order = community.world.orders.open(buyer.id, 2, {});
    const request = { cp_order_id: order?.no, signature: order?.sign, product_id: 'p2' };
    const pay = (sdk: Sdk) => new Promise((done) => sdk.run('pay', request, done));

    // Only the delivery is lost: the shop takes the money, but the account server can't be told,
    // which ends the payment with 2107.
    lost = [delivery];
    expect(await pay(await startApp(way))).toMatchObject({ code: 2107 });
    // The server must not hand out goods for a purchase it hasn't heard of.
    expect(community.world.orders.deliver(buyer.id)).toEqual([]);
    // The shop still holds the purchase as unconfirmed, and the restart depends on that.
    expect(await unconfirmed()).toEqual({ data: [expect.anything()] });

    // Cleared before the restart, so that the repeated delivery gets through; the list is also
    // shared with the next case.
    lost = [];
    const restarted = await startApp(way);
    // No second payment is made: setting a login token has to be enough to bring the purchase
    // back.
    restarted.setBaseConfig({ token: community.world.logins.start(buyer, 'account') });
    // The delivery runs in the background with no callback to wait for, so the order's state is
    // polled.
    await expect.poll(() => order?.state).toBe('paid');
    expect(community.world.orders.deliver(buyer.id)).toEqual([order]);
    // Otherwise the shop would bring it again at every login.
    await expect.poll(unconfirmed).toEqual({ data: [] });
  },
);
