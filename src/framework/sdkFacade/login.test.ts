/*
 * Runs the login and payment path against a community server started by the test itself, with a
 * faked native host. beforeAll starts the server, answers the platform's native requests and
 * points the SDK's hosts at it; logIn then plays the login page's part and sends a signed result
 * for the request id kept in asked. The tests check the order of phases and events, that logs hold
 * no token, and that payments by minors are refused. They share one server, so changes to its
 * accounts must be undone.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { createCommunity } from '../../../server';
import { ownProfile } from '../../../server/community/accountRecords';
import type { Host } from '../../host/contract';
import * as ke from '../ke';

const YEAR_MS = 365.25 * 24 * 3_600_000;
const HOSTS = [
  'host_sdk_api',
  'host_sdk_report',
  'host_log_report',
  'host_customer_ws',
  'host_customer_resource',
  'host_customer_api',
];
const community = createCommunity({ strict: true, log: (line) => console.error(line) });
let url: string;
let close: () => void;

const PATHS: Readonly<Record<string, string>> = {
  'gw.index.login': '/user/login/sdk',
  'gs.sdk.checkRchg': '/mall/order/orderCreate/common',
};

class CommunityRequest extends ke.HttpReqHandler {
  override _getFinalUrl() {
    return `${url}/community${PATHS[this.iface]}`;
  }
  override _getReqOpt() {
    // The token is read afresh for a request, as it does not exist before the gateway login; until
    // then the header is empty.
    return { headers: { token: ke.getGMgr()?.sdk?.token ?? '' } };
  }
}
class CommunityNet extends ke.HttpNet {
  override ctor_b() {
    super.ctor_b();
    this._handlerClass = CommunityRequest;
  }
  override _washRsp(reply: { data?: object; msg?: ke.NetError }): ke.Washed {
    return { value: reply.data, errMsg: reply.msg };
  }
}

/** The id of the SDK's last request for a login result. */
let asked: string | undefined;

beforeAll(async () => {
  ({ url, close } = await community.listen());
  ke.setHost({
    launch: { platform: 'ios' },
    storage: { getItem: async () => null, setItem: async () => {}, removeItem: async () => {} },
    request: async () => ({}),
    on: () => () => {},
    plugin: () => undefined,
  } as unknown as Host);
  ke.SYS.native.registerSender('request', 'init', (_type, _name, { uk }) =>
    ke.SYS.native.receive({ uk, data: { status: 1, url: 'http://game?ksclid=459&ksgid=121&ksclver=1' } }),
  );
  // The login pages send their result right after the SDK has asked for it.
  ke.SYS.native.registerSender('request', 'kesuLogin', (_type, _name, { uk }) => {
    // Just notes the id: the answer needs a signature, which logIn makes later.
    asked = uk;
  });
  ke.SYS.native.registerSender('request', 'kesuLogout', (_type, _name, { uk }) =>
    ke.SYS.native.receive({ uk, data: { status: 1 } }),
  );
  ke.registerCoreMembers();
  // Must precede initGMgr, whose sdk comes from this factory.
  ke.setSdkFactory(ke.SDK.create);
  ke.deduzaz.installDriver();
  const address = `${url.slice('http://'.length)}/sdk`;
  ke.SDK.initConfig({ isHttps: false, ...Object.fromEntries(HOSTS.map((role) => [role, address])) });
});
afterAll(() => close());

async function logIn(): Promise<{ error: unknown; token?: string; events: string[] }> {
  const root = ke.initGMgr();
  const sdk = root.sdk as ke.SDK.Sdk;
  root._GwNetClass = CommunityNet;
  const events: string[] = [];
  // Phases and facade events land in one list, so that their order among each other can be
  // checked.
  const stopHearing = ke.hear({ tagPhase: ({ phase, state }) => void events.push(`${phase} ${state}`) });
  await new Promise((done) => sdk.run('init', {}, done));
  for (const event of ['ON_AFTER_SDK_LOGIN', 'ON_LOGIN_SUCCESS', 'ON_LOGIN_FAIL'])
    sdk.on(event, () => events.push(event));
  const [account] = community.world.accounts.values();
  const openId = `open-${account?.id}`;
  const timestamp = Date.now();
  // Not awaited yet: running the login sets asked, and the promise settles after the result below
  // has been received under that id.
  const login = new Promise<unknown>((done) => sdk.run('login', {}, done));
  // Signed for this openId and timestamp, so the same two values have to be sent.
  const signature = community.world.prove(openId, timestamp);
  ke.SYS.native.receive({ uk: asked, data: { openId, timestamp, appId: 'app', loginType: 'phone', signature } });
  const error = await login;
  stopHearing();
  return { error, token: sdk.token, events };
}

/** Logging out destroys the facade while it is still answering. */
function logOut(): Promise<unknown> {
  const sdk = ke.getGMgr()?.sdk as ke.SDK.Sdk;
  return new Promise((done) =>
    sdk.run('logout', {}, (failure) => {
      ke.releaseGMgr();
      done(failure);
    }),
  );
}

it("keeps the user's identity out of all logs", async () => {
  const lines: string[] = [];
  const methods = ['log', 'info', 'warn', 'error'] as const;
  // Parts are turned into JSON so that a token deep in a logged object is found as well.
  const spies = methods.map((method) =>
    vi.spyOn(console, method).mockImplementation((...parts: unknown[]) => void lines.push(JSON.stringify(parts))),
  );
  for (const tag of ['deduzaz', 'AC', 'ke.SDK']) ke.LOG.setLvl(tag, 9);
  const { token } = await logIn();
  // Read before the logout, after which the account may be gone.
  const ticket = ke.deduzaz.getAccountInfo()?.token;
  await logOut();
  // Info lines are written when the phone is idle, or with the next error, which they explain.
  ke.LOG.create('test').error('over');
  expect(lines.at(-1)).toContain('over');
  for (const tag of ['deduzaz', 'AC', 'ke.SDK']) ke.LOG.setLvl(tag, 2);
  for (const spy of spies) spy.mockRestore();
  // Guards against an empty catch, with which the search for secrets would pass without testing
  // anything.
  expect(lines.length).toBeGreaterThan(20);
  for (const secret of [token, ticket]) {
    expect(secret).toBeTruthy();
    expect(lines.filter((line) => line.includes(String(secret)))).toEqual([]);
  }
});

it('passes a login from the pages through both servers, also after a logout', async () => {
  // The second round shows that a logout leaves nothing behind that blocks a login or changes its
  // events.
  for (let round = 0; round < 2; round++) {
    const { error, token, events } = await logIn();
    const phases = ['initSdk null', 'initSdk 1', 'loginSdk null', 'loginSdk 1'];
    const entered = ['ON_AFTER_SDK_LOGIN', 'loginGw null', 'ON_LOGIN_SUCCESS', 'loginGw 1'];
    expect([error, events]).toEqual([undefined, [...phases, ...entered]]);
    expect(community.world.logins.whoHas(token, 'community')).toBeDefined();
    await logOut();
    expect(ke.getGMgr()).toBeUndefined();
  }
});

it('refuses payments by minors, and explains why', async () => {
  const { guide, orders } = community.world;
  /** Half a year ago was the last birthday, so that the age is the same in all time zones. */
  const bornYearsAgo = (years: number) => {
    // For age 12 the date lies 12.5 years back; it is returned as eight digits, the form in which
    // the card number below holds it.
    const birthday = new Date(Date.now() - (years + 0.5) * YEAR_MS).toISOString().slice(0, 10);
    return birthday.replaceAll('-', '');
  };
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} } as never);
  ke.D.register({ c_rchg: { d: {}, list: [{ v: { 1: {}, 5: {} } }], colMap: {} } });
  await logIn();
  const sdk = ke.getGMgr()?.sdk as ke.SDK.Sdk;
  const pay = (rchgId: number, currency: string) => new Promise((done) => sdk.pay({ rchgId, ext: { currency } }, done));
  const LIMITED = 3013;
  const { birthday } = ownProfile(guide);
  // Offer 1 is refused at 7 and allowed at 12; offer 5 is refused at 12 and allowed at 30.
  const cases: [age: number, by: 'card' | 'word', offer: number, currency: string, isLimited: boolean][] = [
    [7, 'card', 1, 'USD', true],
    [12, 'card', 1, 'USD', false],
    [12, 'card', 5, 'USD', true],
    [30, 'card', 5, 'USD', false],
    // Without a card the birthday counts, but only where they could show one.
    [12, 'word', 5, 'CNY', true],
    [12, 'word', 5, 'USD', false],
  ];
  for (const [age, by, offer, currency, isLimited] of cases) {
    const born = bornYearsAgo(age);
    const card = { realName: 'Ann', credentialsNumber: `110101${born}0000`, isRealName: '1' };
    // A card left from an earlier case is removed for 'word', so that the birthday is what counts.
    Object.assign(guide, by === 'card' ? { card } : { card: undefined, birthday: born });
    const outcome = await pay(offer, currency);
    // Whether limited or not, the code that ends the payment must be the one shown last.
    expect([outcome === LIMITED, show.mock.lastCall?.[0]], `${age} ${by} ${offer}`).toEqual([isLimited, outcome]);
  }
  expect(orders.deliver(guide.id)).toEqual([]);
  // The guide belongs to the shared server, so later logins must find the profile as it was.
  Object.assign(guide, { card: undefined, birthday });
  show.mockRestore();
  await logOut();
});
