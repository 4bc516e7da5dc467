import { AB, type Done, isError, clearTimeout as stop, type Timer, setTimeout as wait } from '../core';
import {
  $oneClickLoginCfg,
  ONE_CLICK as ALIGN,
  bindingPage,
  initOneClickConfig,
  type OneClickPage,
  type PageSettings,
  pageRequest,
} from './oneClickPage';
import { type Credentials, getClientLoginAdapter, ONE_CLICK } from './providers';
import { $baseInfo, ERR_CODE } from './state';
import { TOOL } from './tool';

const { LOGIN } = ERR_CODE;

export const BY_CARRIER = 'requestOneClickData';
/** The login methods that a caller may ask for, and the provider behind each. */
const PROVIDER_OF: Readonly<Record<string, string>> = {
  requestFbData: 'fb',
  requestGoogleData: 'google',
  requestLineData: 'line',
  requestTwitterData: 'twitter',
  requestAppleData: 'apple',
  requestWechatData: 'wechat',
  requestVKData: 'vk',
  requestOppoData: 'oppo',
  requestVivoData: 'vivo',
  requestYybData: 'yyb',
  requestXiaomiData: 'xiaomi',
  requestMeizuData: 'meizu',
  requestWxData: 'wx',
  requestQqData: 'qq',
  [BY_CARRIER]: ONE_CLICK,
};
/** Result events whose name is not simply the provider's followed by "Login". */
const EVENTS: Readonly<Record<string, string>> = { google: 'deviceLogin', vk: 'VKLogin' };
/** Logins that also raise an event; for the first one it says no more than the answer does. */
const LISTENED = ['yyb', ONE_CLICK];
export const needListen = (provider: string): boolean => LISTENED.includes(provider);
const CARRIER_EVENT = 'login.oneClickLoginEvent';
/** Providers whose own terms must be accepted before the login. */
const ASKS_CONSENT = ['xiaomi', 'qq'];
/** A second tap within this time counts as the same tap. */
const DOUBLE_TAP_MS = 350;

const FAILURES: readonly [text: string, code: number, msg: string][] = [
  ['not_install', LOGIN.no_install, '未安装软件'],
  ['cancel', LOGIN.cancel, '取消授权'],
  ['denied', LOGIN.denied, '拒绝授权'],
];

interface Options {
  loginType?: string;
  ctype?: string;
  /** 1 shows the carrier's page as a sheet at the foot of the screen. */
  oneClick?: number;
  oneClickLoginCfg?: { privacyState?: boolean };
  oneClickCfg?: Partial<OneClickPage>;
}

/** The answer of a provider or of the carrier's page. */
interface Told {
  data?: Credentials;
  mode?: string;
  ext?: { privacyState?: boolean };
}
interface CarrierEvent extends Credentials {
  type?: string;
  err?: unknown;
  errCode?: number;
  privacyState?: boolean;
}

const refusal = (code: number, msg: string) => ({ code, msg });

/** The provider's own error code where it has one, else a code derived from its message. */
function failureOf(error: unknown): { code: unknown; msg: unknown } {
  const { code, originErrCode, originErrMsg } = (error ?? {}) as Record<string, unknown>;
  if (originErrCode) return { code: originErrCode, msg: originErrMsg };
  const found = FAILURES.find(([text]) => String(code).includes(text));
  if (found) return refusal(found[1], found[2]);
  if (String(originErrMsg).includes('not_install')) return refusal(LOGIN.no_install, '未安装软件');
  return refusal(LOGIN.authorization_failure, '第三方登录授权失败');
}

const nativeLogin = (provider: string, api: string, data: object, done: Done = () => {}): void =>
  AB.mgr.getPlugin('login').run(provider.toLowerCase(), api, data, done);

/** Gets the proof of who the user is from an outside provider or the phone's carrier. */
export class Login {
  private running = false;
  private tap?: Timer;
  /** The login that waits for the carrier's page; a later one replaces it. */
  private listening?: Done;
  /** Counts successful logins. */
  private entries = 0;

  /** Allows the next login, even if the last one never finished. */
  reset(): void {
    stop(this.tap);
    this.running = false;
  }

  /** A user has logged in by any method: later answers of providers and of the carrier are ignored. */
  end(): void {
    this.entries++;
  }
  /** Returns a function that tells whether nobody has logged in since. */
  watch(): () => boolean {
    const { entries } = this;
    return () => this.entries === entries;
  }

  openOneClickLoginDlg({ loginType = '', ctype, oneClick, oneClickLoginCfg }: Options, done: Done): void {
    const provider = PROVIDER_OF[loginType];
    if (provider === ONE_CLICK && !$baseInfo.openOneClick) return noCarrier(done);
    if (!provider) return done(refusal(LOGIN.not_support, '不支持当前登录方式'), {});
    const sheet = Number(oneClick) === 1 && { align: ALIGN.BOTTOM, titleText: '登录' };
    const page = { ...$oneClickLoginCfg, ...sheet };
    const request = pageRequest(page, oneClickLoginCfg?.privacyState ?? false);
    this.login(provider, request, done, ctype);
  }

  bindPhone({ oneClickCfg, oneClickLoginCfg }: Options, done: Done): void {
    if (!$baseInfo.openOneClick) return noCarrier(done);
    this.login(ONE_CLICK, pageRequest(bindingPage(oneClickCfg), oneClickLoginCfg?.privacyState ?? false), done);
  }

  /** Asks one provider; `page` is how the carrier's own page looks. */
  login(provider: string, page: object, done: Done, ctype?: string): void {
    if (this.running) return;
    this.running = true;
    this.tap = wait(() => this.reset(), DOUBLE_TAP_MS);
    const finish: Done = (error, result) => {
      this.reset();
      done(error, isError(error) ? {} : result);
    };
    const hasConsent = AB.mgr.getPlugin('login').isAdapterHas(provider.toLowerCase(), 'userAgreed');
    if (!ASKS_CONSENT.includes(provider) || !hasConsent) return this.authorise(provider, page, finish, ctype);
    nativeLogin(provider, 'userAgreed', {}, (error) => {
      if (isError(error)) finish(refusal(LOGIN.cancel, '取消授权'));
      else this.authorise(provider, page, finish, ctype);
    });
  }

  /** The carrier's page reports its result as an event or as the answer; whichever comes first counts. */
  private authorise(provider: string, page: object, done: Done, ctype?: string): void {
    const isCarrier = provider === ONE_CLICK;
    let open = true;
    const isStillOut = this.watch();
    const settle = (error?: unknown, told: Told = {}): void => {
      if (!open) return;
      open = false;
      if (this.listening === settle) AB.mgr.offSingle(CARRIER_EVENT);
      // A provider's app opens slowly and impatient users press twice: only one login may result.
      if (!isStillOut()) return;
      if (isError(error) && !isEmptyRecord(error)) return done(failureOf(error));
      const result = resultOf(provider, told);
      if (result.status) this.end();
      done(undefined, result);
    };
    const plugin = AB.mgr.getPlugin('login');
    const adapter = getClientLoginAdapter(provider);
    if (!adapter || !plugin.isAdapterEnabled(provider.toLowerCase(), 'login')) {
      return done(refusal(LOGIN.no_install, `适配器${provider}不支持Login`));
    }
    if (isCarrier) {
      this.listening = settle as Done;
      AB.mgr.single(CARRIER_EVENT, (event: CarrierEvent) => open && onCarrierEvent(event, settle));
    }
    nativeLogin(provider, 'login', adapter.getLoginReq(page, ctype), (error, told) => settle(error, told as Told));
  }

  // For code outside this repository

  initOneClickConfig(settings: PageSettings): void {
    initOneClickConfig(settings);
  }
}

const isEmptyRecord = (value: unknown): boolean => typeof value === 'object' && !Object.keys(value ?? {}).length;

/** The account server offers no login by carrier, so the caller shows its own form. */
const noCarrier = (done: Done): void => done(undefined, { status: 0, event: 'oneClickLogin', loginType: 'another' });

function resultOf(provider: string, { data, mode = '', ext }: Told) {
  const credentials = data && getClientLoginAdapter(provider)?.parseLoginParam(data);
  return {
    status: credentials && Object.keys(credentials).length ? 1 : 0,
    event: EVENTS[provider] ?? `${provider}Login`,
    loginType: mode,
    privacyState: ext?.privacyState ?? false,
    ...(credentials && { data: credentials }),
  };
}

function onCarrierEvent(event: CarrierEvent, settle: (error: unknown, told?: Told) => void): void {
  const { type, err, errCode, privacyState = false, data: _secret, ...result } = event;
  const report = { result: { ...result, type, err, errCode, privacyState }, msg: '监听授权获取result' };
  TOOL.clientLogReport('Login_Auth_Listen_Res', { ...report, deviceId: AB.mgr.appInfo.deviceId });
  const ext = { privacyState };
  if (!err && !errCode && type) {
    const leaves = /another|account/.test(type);
    return settle(undefined, { mode: type, ext, ...(!leaves && { data: event }) });
  }
  const refused = ['cancel', 'denied'].find((word) => typeof err === 'string' && err.includes(word));
  if (!refused) nativeLogin(ONE_CLICK, 'logout', {});
  settle(refused ? { code: refused } : { originErrCode: errCode, originErrMsg: err });
}
