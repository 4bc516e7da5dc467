import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { createCommunity } from '../../../server';
import { G, ke } from '../../framework';
import type { Host } from '../../host/contract';
import { boot } from './boot';
import { registerNativeRequests } from './nativeRequests';
import { postSdk, postSdkAc } from './platformServers';
import { prepare } from './prepare';
import { declareProjectKeys, prepareProj } from './project';
import { FakePhone, fillShell, LAUNCH } from './testing';

const community = createCommunity({ strict: true });
let address: string;
let close: () => void;

beforeAll(async () => {
  const { url, close: end } = await community.listen();
  close = end;
  address = url.slice('http://'.length);
  declareProjectKeys();
  registerNativeRequests();
  ke.registerCoreMembers();
  ke.setSdkFactory(ke.SDK.create);
});
afterAll(() => close());

const HANDED_OVER = {
  url: 'http://game?ksclid=1',
  data: {
    agreementConfig: { jsonConfig: { agreementUrl: 'http://agreement' } },
    gfsdkConfig: {},
    gameConfig: { gameId: '7' },
    customerConfig: {},
    switches: {},
    rnConfig: { rnLang: 'th' },
  },
};

const NOWHERE = '127.0.0.1:1';

function start(launch: object = {}, account = `${address}/account`, parts: Partial<Host> = {}): FakePhone {
  const servers = { community: `${address}/community`, account, sdk: `${address}/sdk`, resources: address };
  const given = { ...LAUNCH, ...launch };
  const deployment = { isHttps: false, servers, keys: { appId: 'app' } } as unknown as Host['deployment'];
  const phone = new FakePhone(given, { deployment, ...parts });
  phone.answers = { doJsReady: { equipmentInfo: {}, packageName: 'cn.vimbo.app' }, bootPlugins: { list: [] } };
  fillShell({ postSdk, postSdkAc, resFetcher: { fetch: () => {} } });
  ke.initCtrlInstGetter(['sdk']);
  ke.deduzaz.$clientInfo.initialized = false;
  ke.releaseGMgr();
  prepareProj(given);
  prepare(given);
  return phone;
}
const run = () => new Promise<unknown>((done) => boot(done));
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));

it("finds the gateway's address in a first start", async () => {
  start();
  expect(await run()).toBeUndefined();
  expect(G.sdkCfg.appConfigData.rnLang).toBe('zh');
  expect(ke.PROJ.hello).toBe('China');
  expect(ke.R.cdnList).toEqual([`http://${address}/`]);
  expect(ke.getGMgr()?.netMgr.net?.url).toBe(`http://${address}/community`);
  expect(ke.SYS.appInfo.packageName).toBe('cn.vimbo.app');
});

it('starts without the account server, and on a phone without any abilities', async () => {
  start({}, NOWHERE);
  expect(await run()).toBeUndefined();
  start({}, undefined, {
    plugin: () => ({ adapters: {}, has: () => true, run: () => Promise.reject({ code: 'failure' }) }),
  });
  expect(await run()).toBeUndefined();
});

it.each([
  ['the phone has no id', { deviceId: 'deviceId' }, undefined, 107],
  ['the server refuses', {}, { code: 5 }, 5],
  ['the server is gone', {}, undefined, 102],
])('explains why it has stopped: %s', async (_why, launch, reply, code) => {
  start(launch);
  G.postSdk = (_path, _data, done) => done(reply ? undefined : { code: ke.NO_ANSWER }, reply as never);
  expect(await run()).toEqual({ code });
});

it('uses the settings that came with a user from the native app, and requests missing ones', async () => {
  const phone = start({ initParams: JSON.stringify(HANDED_OVER) });
  expect(await run()).toBeUndefined();
  expect([G.hasNativeLogin, G.sdkCfg.appConfigData.rnLang, G.sdkCfg.appConfigData.gameId]).toEqual([true, 'th', '7']);
  expect(phone.stored.get('ability initParams')).toBe(JSON.stringify(HANDED_OVER));

  const { switches: _, ...data } = HANDED_OVER.data;
  const other = start({ initParams: JSON.stringify({ ...HANDED_OVER, data }) });
  expect(await run()).toBeUndefined();
  expect([G.hasNativeLogin, G.sdkCfg.appConfigData.rnLang]).toEqual([false, 'zh']);
  expect(other.stored.has('ability initParams')).toBe(false);
});
