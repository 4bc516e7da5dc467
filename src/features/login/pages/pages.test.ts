import { beforeEach, expect, it, vi } from 'vitest';
import { countryCode } from '../../../data/locale/countries';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { Host } from '../../../host/contract';
import { accountHistory, LoginRequest } from '../../../model/account/login';
import { AccountLogin } from './AccountLogin';
import { PhoneLogin } from './PhoneLogin';

const OFFERED = [
  { type: 9, name: 'phone' },
  { type: 13, name: 'oneClick' },
  { type: 6, name: 'WeChat' },
];
let replies: Record<string, object>;
const sent: Record<string, Record<string, unknown>> = {};

beforeEach(() => {
  vi.restoreAllMocks();
  replies = {};
  fillG({
    appInfo: { isCN: true, networkCountryCode: 'cn' },
    countryCode: { getCL: () => [{ key: 0, name: 'China', code: 'CN', select: false, areaCode: '+86' }] },
    LocalStorage: { getItem: async () => null, setItem: async () => {} },
    NativeUtil: { callNative: () => {}, closePage: () => {} },
    biCommunity: { event: () => {} },
    B64: { encode: (text) => `<${text}>` },
    hasNativeLogin: true,
    sdkCfg: { appConfigData: {} },
    LANG: {},
    postSdkAc: (path, body, done) => {
      sent[path] = body;
      done?.(undefined, (replies[path] ?? { status: 1 }) as never);
    },
  });
});

const LIST = '/user/config/query/package/json';
const HISTORY = '/user/device/login/record/get';

it.each([
  ['gb', true, '44'],
  ['', true, '86'],
  ['', false, '1'],
])('starts with the area code of the network "%s"', (networkCountryCode, isCN, areaCode) => {
  Object.assign(G.appInfo, { networkCountryCode, isCN });
  G.countryCode = countryCode;
  expect(new PhoneLogin().state.data.areaCode).toBe(areaCode);
});

it.each([
  ['a new phone in China', true, [], [9, 13, 6, 99], '+86 '],
  [
    'a phone that logged in before',
    true,
    [{ loginType: 'wechat' }, { loginType: 'phone', phone: '151', countryCode: '49' }],
    [6, 99],
    '+49 151',
  ],
  ['a phone overseas', false, [], [13, 6], '+86 '],
])('offers suitable login methods on %s', async (_name, isCN, history, types, number) => {
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  G.appInfo.isCN = isCN;
  replies = { [LIST]: { status: 0, data: { supportLoginTypes: OFFERED } }, [HISTORY]: { status: 0, data: history } };
  const page = new PhoneLogin();
  // The carrier's login isn't available here, which the page learns after the user has accepted.
  if (history.length) page.state.setData({ disShowOneKey: true });
  await page.open();
  await expect.poll(() => page.state.data.loginTypeList).not.toEqual([]);
  const { loginTypeList = [], phoneNumber, areaCode } = page.state.data;
  expect([loginTypeList.map(({ type }) => type), `+${areaCode} ${phoneNumber}`]).toEqual([types, number]);
  expect(loginTypeList.filter(({ isRecentlyLogin }) => isRecentlyLogin).length).toBe(history.length ? 1 : 0);
  page.close();
});

it('keeps the known login methods when they can not be loaded again', async () => {
  replies = { [LIST]: { status: 0, data: { supportLoginTypes: OFFERED } } };
  const page = new PhoneLogin(true);
  await page.open();
  const known = page.state.data.loginTypeList;
  G.postSdkAc = (_path, _body, done) => done?.({ code: ke.NO_ANSWER } as never);
  ke.send('NETWORK_CHANGE', true);
  expect(page.state.data.loginTypeList).toBe(known);
  expect(known).toHaveLength(4);
  page.close();
});

it("does not open the carrier's login after the page has closed", async () => {
  G.LocalStorage.getItem = async () => '1';
  const late: (() => void)[] = [];
  G.postSdkAc = (_path, _body, done) =>
    late.push(() => done?.(undefined, { status: 0, data: { supportLoginTypes: OFFERED } } as never));
  vi.spyOn(ke.AB.mgr, 'getPlugin').mockReturnValue({ isAdapterHas: () => true } as never);
  const logIn = vi.spyOn(LoginRequest, 'loginByOneKey').mockReturnValue();
  for (const isClosed of [false, true]) {
    const page = new PhoneLogin(true);
    await page.open();
    if (isClosed) page.close();
    for (const answer of late.splice(0)) answer();
    page.close();
  }
  expect(logIn).toHaveBeenCalledOnce();
});

it.each([
  ['86', '1391234567', '1', false],
  ['86', '13912345678', '', false],
  ['86', '13912345678', '1', true],
  ['1', '5', '1', true],
])('with +%s %s and the code "%s" the login is open: %s', (areaCode, phone, code, isOpen) => {
  const page = new PhoneLogin();
  page.state.setData({ areaCode });
  for (const [field, value] of [
    [page.phone, phone],
    [page.code, code],
  ] as const) {
    field.setTarget(new ke.Emitter());
    field.setData({ value });
  }
  expect(page.isReady).toBe(isOpen);
});

it('uses a stored password until the user edits it', async () => {
  ke.setHost({} as Host);
  accountHistory.rememberPassword('ann', 'remembered');
  replies = { [HISTORY]: { status: 0, data: [{ username: 'ann', loginType: 'account' }] } };
  vi.spyOn(ke.NET, 'postJson').mockImplementation(() => () => {});
  const page = new AccountLogin();
  await page.open();
  const LOGIN = '/account/login/username/v2';
  page.logIn();
  expect(sent[LOGIN]).toMatchObject({ name: 'ann', value: 'remembered' });

  page.typePassword('********x');
  page.typePassword('********xy');
  expect(page.state.data.password).toBe('xy');
  page.typePassword('new');
  page.logIn();
  expect(sent[LOGIN]).toMatchObject({ name: 'ann', value: '<new>' });

  page.select({ username: 'ann', loginType: 'account' });
  page.typeAccount('anna');
  expect([page.state.data.account, page.state.data.password, page.isReady]).toEqual(['', '', false]);
});

it('keeps what the user has typed when the last login loads late', async () => {
  replies = { [HISTORY]: { status: 0, data: [{ username: 'ann', loginType: 'account' }] } };
  vi.spyOn(ke.NET, 'postJson').mockImplementation(() => () => {});
  const page = new AccountLogin();
  const opened = page.open();
  page.typeAccount('ben');
  await opened;
  expect(page.state.data.account).toBe('ben');
});

it.each([
  [{ status: 4002, msg: 'No match' }, 'wrong'],
  [{ status: 4077, msg: 'Not in this country' }, 'Not in this country'],
  // The request itself has told the user.
  [{ status: 3012, msg: { number: 3 } }, undefined],
])('says why a login by name is refused with %j', (reply, note) => {
  G.LANG = { username_password_incorrect: 'wrong', registration_restrictions_ip: 'limit' } as typeof G.LANG;
  replies = { '/account/login/username/v2': reply };
  const page = new AccountLogin();
  page.password.setTarget(new ke.Emitter());
  page.state.setData({ account: 'ann', password: 'x' });
  page.logIn();
  expect(page.password.data.note).toBe(note);
});
