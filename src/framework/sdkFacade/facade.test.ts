/*
 * Drives the facade through logins, payments and deliveries against two fakes: Script answers for
 * the platform, and Shop, an HttpNet with static state, for the community's server. A test logs a
 * buyer in, arranges the payment with charge or the Shop's switches, moves fake time on and
 * compares the goods received and the requests counted. beforeEach resets goods and part of the
 * Shop's state, while order numbers and remembered answers run on through the tests. A facade from
 * logIn has to be ended with logOut, or it would go on hearing platform events.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { D, HttpNet, type NetError, NetMgr, NO_ANSWER, netStatus, send, type Washed } from '../core';
import { $doSdkEvent, account, emitter } from '../publishingSdk/state';
import { outcomeOf, Script } from '../publishingSdk/testing';
import { create, devViewMgr, type Sdk, settings } from '.';

const ORDER = {
  cp_order_id: 'p1',
  openid: 'o',
  appid: 'a',
  order_amount: '6',
  notify_url: 'u',
  timestamp: 1,
  order_name: 'gems',
  signature: 's',
  product_id: 'p',
  currency: 'CNY',
};

/** The community's shop: a paid order is delivered once, on request. */
class Shop extends HttpNet {
  /**
   * Not reset between tests, so order numbers stay unique and n${Shop.orders} is the latest order.
   */
  static orders = 0;
  static paid: string[] = [];
  static isClosed = false;
  static isLost = false;
  /** How many answers about goods get lost. */
  static lostDeliveries = 0;
  /** How long the next answers about goods take, in ms. */
  static delays: number[] = [];
  /** A repeated request gets the same answer. */
  static told = new Map<unknown, string[]>();
  static asked: string[] = [];
  /** Errors of the gateway login before it succeeds. */
  static loginTroubles: NetError[] = [];
  override send(
    iface: string,
    arg: { params?: { open_id?: string }; pwd?: string; onceId?: string },
    done: (washed: Washed) => void,
  ): void {
    // Recorded when the request is made, whereas the state below is read when the answer falls
    // due; a switch flipped in between affects requests already under way.
    Shop.asked.push(iface);
    const delay = iface === 'gs.sdk.sendGoods' ? Shop.delays.shift() : 0;
    setTimeout(() => {
      if (Shop.isLost) return done({ errMsg: { code: NO_ANSWER } });
      if (iface === 'gw.index.login') {
        const errMsg = Shop.loginTroubles.shift();
        return done(
          errMsg ? { errMsg } : { value: { token: 't', accTot: { data: { id: arg.params?.open_id ?? 'dev' } } } },
        );
      }
      if (iface === 'gw.sdk.login') return done({ value: arg.pwd === 'secret' ? { token: 'dev' } : {} });
      if (iface === 'gs.sdk.checkRchg') {
        return done({ value: { orderInfo: { orderNo: `n${++Shop.orders}`, sign: 's' } } });
      }
      // Goods leave paid with the first request that asks, and are kept under its onceId. A repeat
      // with that id gets them again, a new id gets just what has been paid since. An empty list
      // given while closed is remembered too.
      const orderNoList = Shop.told.get(arg.onceId) ?? (Shop.isClosed ? [] : Shop.paid.splice(0));
      Shop.told.set(arg.onceId, orderNoList);
      // Counted down after the goods have been taken, so after a lost answer they can be had again
      // only under the same onceId.
      if (Shop.lostDeliveries > 0) {
        Shop.lostDeliveries--;
        return done({ errMsg: { code: NO_ANSWER } });
      }
      done({ value: { orderNoList } });
    }, delay);
  }
}

let script: Script;
let goods: string[];
const accountSdk = account.sdk;

beforeAll(() => {
  vi.useFakeTimers();
  script = new Script();
  D.register({ c_rchg: { d: {}, list: [{ v: { 1: {} } }], colMap: {} } });
});
beforeEach(() => {
  goods = [];
  Object.assign(Shop, { paid: [], isClosed: false, isLost: false, asked: [] });
  script.reset({ server: { showpaypage: { url: JSON.stringify(ORDER) } } });
  charge(() => {});
});
afterAll(() => {
  account.sdk = accountSdk;
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Simulates the payment platform; with an error no money is charged. */
function charge(platform: (answer: (error?: object) => void) => unknown): void {
  // The platform function gets done and may answer early. What it returns is the error: undefined
  // makes the order paid before the answer, an object leaves paid untouched.
  const run = (_name: string, _order: object, done: (error?: object) => void): void => {
    const error = platform(done) as object | undefined;
    if (!error) Shop.paid.push(`n${Shop.orders}`);
    done(error);
  };
  account.sdk = { run, isEnabled: () => true } as unknown as typeof accountSdk;
}

/** Orders that are never delivered stay stored for their buyer: a test that leaves some has a buyer of its own. */
async function logIn(openId: string, outcome: string | undefined = undefined): Promise<Sdk> {
  const sdk = create();
  const net = new NetMgr();
  net.net = new Shop();
  Object.assign(sdk, { gwNetMgr: net, gsNetMgr: net });
  sdk.on('ON_SEND_GOODS', ({ orderNoList }: { orderNoList: string[] }) => goods.push(...orderNoList));
  Object.assign(script.host, {
    init: { url: 'http://game?ksclid=1' },
    kesuLogin: { openId, appId: 'a', timestamp: 1, loginType: 'phone', signature: 's' },
    kesuLogout: { status: 1 },
  });
  script.server.login = { url: `http://game?ksclid=1&token=t&open_id=${openId}` };
  await outcomeOf((done) => sdk.run('init', {}, done));
  expect(await outcomeOf((done) => sdk.run('login', {}, done))).toEqual({ error: outcome });
  // Each login asks once for goods, which none of the tests below counts.
  await vi.advanceTimersByTimeAsync(FIRST_QUESTION_MS);
  Shop.asked = Shop.asked.filter((iface) => iface !== 'gs.sdk.sendGoods');
  return sdk;
}
async function logOut(sdk: Sdk): Promise<void> {
  await outcomeOf((done) => sdk.run('logout', {}, done));
  sdk.destroy();
}
const pay = async (sdk: Sdk) => (await outcomeOf((done) => sdk.pay({ rchgId: 1 }, done))).error;
const deliveries = () => Shop.asked.filter((iface) => iface === 'gs.sdk.sendGoods').length;
const HOURS = 3 * 3_600_000;
const FIRST_QUESTION_MS = 2500;

it('delivers a purchase once, even if the platform answers twice', async () => {
  const sdk = await logIn('a');
  // Answers at once, before the order is paid, and run then answers a second time.
  charge((answer) => answer());
  expect(await pay(sdk)).toBeUndefined();
  await vi.advanceTimersByTimeAsync(HOURS);
  expect([goods, deliveries()]).toEqual([[`n${Shop.orders}`], 1]);
  await logOut(sdk);
});

it('asks no more for goods that a notice has brought before the platform answered', async () => {
  const sdk = await logIn('a');
  const run = (_name: string, _order: object, done: () => void): void => {
    Shop.paid.push(`n${Shop.orders}`);
    setTimeout(done, 7000);
  };
  account.sdk = { run, isEnabled: () => true } as unknown as typeof accountSdk;
  const paid = pay(sdk);
  await vi.advanceTimersByTimeAsync(1000);
  sdk.fetchGoods();
  await vi.advanceTimersByTimeAsync(HOURS);
  expect([await paid, goods.length, deliveries()]).toEqual([undefined, 1, 1]);
  await logOut(sdk);
});

it('delivers a paid purchase whose payment seemed to fail', async () => {
  const sdk = await logIn('a');
  // charge marks nothing as paid when an error is returned, so the order is added here by hand.
  charge(() => {
    Shop.paid.push(`n${Shop.orders}`);
    return { code: 2107 };
  });
  expect(await pay(sdk)).toBe(3017);
  await vi.advanceTimersByTimeAsync(HOURS);
  expect(goods).toEqual([`n${Shop.orders}`]);
  await logOut(sdk);
});

it('reports delivered goods although the answer with them was lost', async () => {
  const sdk = await logIn('a');
  // The first request takes the goods from the shop, two answers are lost, and the third brings
  // them: 3 requests in total.
  Shop.lostDeliveries = 2;
  expect(await pay(sdk)).toBeUndefined();
  await vi.advanceTimersByTimeAsync(HOURS);
  expect([goods, deliveries()]).toEqual([[`n${Shop.orders}`], 3]);
  await logOut(sdk);
});

it('reports goods whose answer was lost, although a late answer to an earlier request came after them', async () => {
  const sdk = await logIn('a');
  // The first two answers take 3 seconds and hold no goods if they fall due while the shop is
  // closed. At 4.5 seconds it opens and loses one answer, which must not make the facade forget
  // that goods are still due.
  Object.assign(Shop, { isClosed: true, delays: [3000, 3000] });
  expect(await pay(sdk)).toBeUndefined();
  await vi.advanceTimersByTimeAsync(4500);
  Object.assign(Shop, { isClosed: false, lostDeliveries: 1 });
  await vi.advanceTimersByTimeAsync(HOURS);
  expect(goods).toEqual([`n${Shop.orders}`]);
  await logOut(sdk);
});

it('always answers, and the next payment works', async () => {
  const sdk = await logIn('f');
  Shop.isLost = true;
  expect(await pay(sdk)).toBe(NO_ANSWER);
  Shop.isLost = false;
  // Platform errors on the left, the codes that the payment ends with on the right; an error
  // without a code gives 3009.
  const failures: [error: object, code: number][] = [
    [{ code: 2112 }, 3010],
    [{ code: 2115 }, 3017],
    [{ msg: 'something' }, 3009],
  ];
  for (const [error, code] of failures) {
    charge(() => error);
    expect(await pay(sdk)).toBe(code);
  }
  const { showpaypage } = script.server;
  script.server.showpaypage = { status: 'fail', msg: 'sold out' };
  expect(await pay(sdk)).toBe(3009);
  Object.assign(script.server, { showpaypage });
  expect(await outcomeOf((done) => sdk.pay({ rchgId: 99 }, done))).toEqual({ error: '缺少充值表配置！' });
  charge(() => {});
  expect(await pay(sdk)).toBeUndefined();
  await vi.advanceTimersByTimeAsync(HOURS);
  expect(goods).toHaveLength(1);
  await logOut(sdk);
});

it("requests goods that were paid before the app was closed, after the buyer's next login only", async () => {
  let sdk = await logIn('b');
  // Stays closed while buyer c is logged in: the shop does not look at who asks, so c's login
  // would take b's goods.
  Shop.isClosed = true;
  await pay(sdk);
  await vi.advanceTimersByTimeAsync(5000);
  await logOut(sdk);
  sdk = await logIn('c');
  await vi.advanceTimersByTimeAsync(HOURS);
  expect(deliveries()).toBe(0);
  await logOut(sdk);

  Shop.isClosed = false;
  // goods grows over both rounds, so the second 1 means that the second login brought nothing
  // more.
  for (const expected of [1, 1]) {
    sdk = await logIn('b');
    await vi.advanceTimersByTimeAsync(HOURS);
    expect(goods).toHaveLength(expected);
    await logOut(sdk);
  }
});

it('brings goods whose orders this phone has forgotten: at the login, and when the store reports their purchase', async () => {
  // Set before the login, whose own question has to bring it.
  Shop.paid = ['elsewhere'];
  const sdk = await logIn('g');
  expect(goods).toEqual(['elsewhere']);
  for (const _purchase of ['one', 'two']) send('PURCHASE_REPORTED', {});
  // The servers tell each other of payments one by one.
  await vi.advanceTimersByTimeAsync(5000);
  // The second order is paid a minute after the first, so polling must continue after the first
  // success until both reported purchases have arrived.
  for (const order of ['one', 'two']) {
    Shop.paid = [order];
    await vi.advanceTimersByTimeAsync(60_000);
  }
  expect(goods).toEqual(['elsewhere', 'one', 'two']);
  const asked = deliveries();
  await vi.advanceTimersByTimeAsync(HOURS);
  expect(deliveries()).toBe(asked);
  await logOut(sdk);
});

it('asks a server once that refuses to deliver what it has announced', async () => {
  const sdk = await logIn('d');
  // Replaces the shop's answers after the login, which needs the usual ones. It has to note the
  // request itself, as Shop.send no longer runs.
  const refusal = vi.spyOn(Shop.prototype, 'send').mockImplementation((iface, _arg, done) => {
    Shop.asked.push(iface);
    done({ errMsg: { code: 4 } });
  });
  sdk.fetchGoods();
  await vi.advanceTimersByTimeAsync(HOURS);
  refusal.mockRestore();
  expect(deliveries()).toBe(1);
  await logOut(sdk);
});

it('asks for paid goods in time, however often the server announces them', async () => {
  const sdk = await logIn('h');
  await pay(sdk);
  // An announcement comes every second; if each one put the pending request off, the goods would
  // not arrive within these 4 seconds.
  for (let second = 0; second < 4; second++) {
    sdk.fetchGoods();
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(goods).toEqual([`n${Shop.orders}`]);
  await logOut(sdk);
});

it('stops requesting goods after the last retry', async () => {
  const sdk = await logIn('e');
  Shop.isClosed = true;
  await pay(sdk);
  await vi.advanceTimersByTimeAsync(HOURS);
  expect(deliveries()).toBe(18);
  await logOut(sdk);
});

it('logs in although the gateway loses answers, and stops at a refusal', async () => {
  const lost = { code: NO_ANSWER, mayPass: true };
  // Attempts are counted per login: one lost answer costs a second request, three use up the
  // attempts and give '999999', and a refusal without mayPass ends it at the first.
  const cases: [troubles: NetError[], outcome: string | undefined, attempts: number][] = [
    [[lost], undefined, 2],
    [[lost, lost, lost], '999999', 3],
    [[{ code: 103 }], '游戏账号登录失败！', 1],
  ];
  for (const [troubles, outcome, attempts] of cases) {
    Object.assign(Shop, { asked: [], loginTroubles: troubles });
    await logOut(await logIn('a', outcome));
    expect(Shop.asked.filter((iface) => iface === 'gw.index.login')).toHaveLength(attempts);
  }
});

it('clears everything at a logout', async () => {
  // The emitter belongs to the platform and outlives the facades, so a forgotten listener would
  // raise the count and let rounds 0 to 3 hear the event of round 4.
  const before = emitter.listenerCount;
  const heard: string[] = [];
  for (let round = 0; round < 5; round++) {
    const sdk = await logIn('a');
    sdk.on('netChanged', () => heard.push(`round ${round}`));
    if (round < 4) await logOut(sdk);
    else {
      $doSdkEvent('netChanged', { isConnected: false, networkType: 'none' });
      expect([heard, netStatus.isConnected]).toEqual([['round 4'], false]);
      await logOut(sdk);
    }
  }
  expect(emitter.listenerCount).toBe(before);
});

it('reports nothing about the last user after the next login', async () => {
  const alice = await logIn('alice');
  alice.report_roleLogin({ aid: 'alice', uid: 'alice', nick: 'alice', gsName: 'alice', lvl: 3 });
  await logOut(alice);
  const bob = await logIn('bob');
  // Drops what was asked during the logins, so the search below covers what bob does afterwards.
  script.asked.length = 0;
  bob.run('sendBI', { event: 'any' });
  await pay(bob);
  await vi.advanceTimersByTimeAsync(HOURS);
  // Proves that requests were recorded; the next check would pass on an empty list.
  expect(script.namesAsked()).toContain('showpaypage');
  expect(JSON.stringify(script.asked)).not.toContain('alice');
  await logOut(bob);
});

it('lets developers log in with a name and password, without the platform', async () => {
  settings.sdkId = 99_999;
  const sdk = create();
  // The development id is needed just while create() picks the class; the default comes back for
  // other facades.
  settings.sdkId = 10_000;
  const net = new NetMgr();
  net.net = new Shop();
  Object.assign(sdk, { gwNetMgr: net, gsNetMgr: net });
  const told: unknown[] = [];
  devViewMgr.registerUI('msg', { open: ({ msg }) => told.push(msg) });
  devViewMgr.registerUI('login', {
    open: (form) => {
      const { login, register } = form as Record<string, (...texts: string[]) => void>;
      // The third text differs from the password by a trailing space, so registering ends in
      // 'password is invalid'.
      register?.('dev', 'secret', 'secret ');
      login?.('dev', 'wrong');
      setTimeout(() => login?.('dev', 'secret'), 10);
    },
  });
  expect(await outcomeOf((done) => sdk.run('login', {}, done))).toEqual({ error: undefined });
  // 't' comes from gw.index.login, so after the developer login the usual gateway login has run
  // too.
  expect([told, sdk.token]).toEqual([['password is invalid', 'Login Failed'], 't']);
  expect(await outcomeOf((done) => sdk.run('share', {}, done))).toEqual({ result: {} });
  sdk.destroy();
});
