/*
 * Offers login, payment, permissions, maps and other device functions through one run(name,
 * options, done). On construction it creates the server, payment and login objects and registers a
 * step for each name: STEPS holds those that need no instance, accountSteps the rest. Settings
 * live in shared objects such as $payCfg and $baseInfo, which Payment and Login read at the moment
 * of use. Hence setInitConfig comes first, and setBaseConfig once a user has logged in. Account
 * data from server replies flows through handleSyncData into live records.
 */
import {
  AB,
  Api,
  type ApiOptions,
  CHAIN,
  Class,
  type Done,
  type Emitter,
  host,
  isError,
  type NetMgr,
  type Stage,
} from '../core';
import { type AccCtrl, Accounts, type SyncData } from './AccCtrl';
import { type AnswerDone, BASIC, FACERECOGNITION, MAP, OAUTH, PERMISSION, REPORT } from './abilities';
import { queryLastLogin, queryLoginTypes, queryPayTypes } from './accountTypes';
import { BY_CARRIER, Login } from './Login';
import { AccountServer, setConfig } from './net';
import { $oneClickLoginCfg, initOneClickConfig, type PageSettings } from './oneClickPage';
import { Payment } from './Payment';
import { $baseInfo, $clientInfo, $payCfg, $serverCfg, log, session } from './state';
import { isAndroid, TOOL } from './tool';

/** The phone's plugin for each operation, under the name that the plugin uses. */
const abToPlugin: Readonly<Record<string, string>> = {
  ...family(
    'basic',
    'exitApp openWebview closeWebview queryAppInstalled jumpToApp jumpToAppStore storeReview loadingPage queryFont jumpLocation queryLocation vibrate',
  ),
  ...family('map', 'location search stopLocation distance'),
  ...family('file', 'download getInfo getList getTree remove write unzip'),
  ...family('login', 'login'),
  ...family('storage', 'setItem getItem removeItem clear'),
  ...family('pay', 'pay consume queryPurchases destroy'),
  ...family('face_recognition', 'recognition'),
  ...family('oauth', 'simpleOAuth'),
  ...family('report', 'send get'),
};
const apiAliasName: Readonly<Record<string, string>> = {
  loadVideo: 'load',
  playVideo: 'play',
  startRecognize: 'start',
  stopRecognize: 'stop',
};
export const ABMAP = { abToPlugin, apiAliasName };
/** Handled by this layer itself, whatever the phone supports. */
const ALWAYS = ['login', 'bindPhone', 'checkPermission', 'requestPermission'];
const CHINA = 1;

/**
 * Turns a space-separated list into a lookup: family('map', 'location search') gives { location:
 * 'map', search: 'map' }. The results are spread into one table, so a name repeated in a later
 * family would replace the earlier entry.
 */
function family(plugin: string, names: string): Record<string, string> {
  return Object.fromEntries(names.split(' ').map((name) => [name, plugin]));
}

interface InitConfig {
  sdkApiHost: string;
  sdkIsHttps: number;
  servHost: string;
  servIsHttps: number;
  servIsHttp?: number;
  deviceId?: string;
  adapterName: string;
  dfAdapterList?: string[];
  pkVersion: string;
  clid: number | string;
  area: number;
  appId: string;
  lang?: string;
  oneClickLoginCfg?: PageSettings;
  payReferer?: string;
}
/**
 * Only the presence of a key is checked, so an empty string or a 0 passes.
 */
const REQUIRED: readonly (keyof InitConfig)[] = [
  'sdkApiHost',
  'sdkIsHttps',
  'servHost',
  'servIsHttps',
  'adapterName',
  'pkVersion',
  'clid',
  'area',
  'appId',
];

/** The phone's abilities that concern accounts and the device, each under its own name. */
export class Sdk extends Class {
  static override __className = 'ke.AC.Sdk';
  private api!: Api;
  server!: AccountServer;
  payment!: Payment;
  private accounts!: Accounts;
  login!: Login;

  override ctor_b(): void {
    super.ctor_b();
    this.api = new Api();
    this.server = new AccountServer();
    this.payment = new Payment(this.server);
    this.accounts = new Accounts();
    this.server.netMgr.on('ke.ACC.ISyncData', (iface: string, args: object, data?: SyncData) =>
      this.handleSyncData(iface, args, data),
    );
    this.login = new Login();
    this.api.registerHas('*', (name) => this.isEnabled(name));
    for (const [name, step] of Object.entries({ ...STEPS, ...this.accountSteps() })) this.api.register(name, step);
  }

  private accountSteps(): Readonly<Record<string, Stage>> {
    let isWaiting = false;
    let latest: ApiOptions | undefined;
    return {
      login: (_name, options, done) => {
        const isByCarrier = options.loginType === BY_CARRIER;
        // A second press while the first one waits would open the page twice.
        if (isByCarrier && isWaiting) return;
        // Set for other login methods too: if the user presses Google while the carrier's query
        // runs, latest no longer equals the first options, and the carrier's page stays closed.
        latest = options;
        const open = (): void => this.login.openOneClickLoginDlg(options, done);
        const isStillOut = this.login.watch();
        // Must be set before the query: if the answer came at once, setting it afterwards would
        // block the carrier's login for good.
        isWaiting ||= isByCarrier;
        queryLastLogin(this.server, (type) => {
          if (type !== undefined) $oneClickLoginCfg.lastLoginType = type;
          if (!isByCarrier) return;
          // Only the carrier's page reports the last login method; meanwhile the user may have chosen another one.
          isWaiting = false;
          // If another login was asked for or succeeded meanwhile, this call ends without calling
          // done.
          if (latest === options && isStillOut()) open();
        });
        if (!isByCarrier) open();
      },
      bindPhone: (_name, options, done) => this.login.bindPhone(options, done),
      pay: (_name, options, done) => {
        // Payment reads the channel from $payCfg when it starts, so the choice must be stored
        // first. It stays in force for later payments that name none.
        if (options.curPayType) this.setAdapterName(options.curPayType);
        this.payment.pay(options, done);
      },
      // The store may veto the exit, and only then is done called: otherwise control passes to
      // BASIC.exitApp, which gets no callback.
      exitApp: (_name, options, done) =>
        this.payment.destroy((error, result) => (isError(error) ? done(error, result) : BASIC.exitApp(options))),
    };
  }

  get netMgr(): NetMgr {
    return this.server.netMgr;
  }
  /** Reads the account server's address again from the settings. */
  initUrl(): void {
    this.server.initUrl();
  }
  get accCtrl(): AccCtrl {
    return this.accounts.own;
  }
  /**
   * A reply without account data changes nothing and doesn't release the events that wait in
   * afterSync.
   */
  handleSyncData(_iface: string, _args: object, data?: SyncData): void {
    if (data) this.accounts.take(data);
  }

  has(name: string): boolean {
    const native = apiAliasName[name] ?? name;
    // A channel that pays on a web page needs no pay adapter on the phone, so the plugin isn't
    // asked. The comparison is strict: an area stored as the string '1' doesn't match.
    if (native === 'pay' && isAndroid() && $baseInfo.area === CHINA) return true;
    return ALWAYS.includes(native) || AB.mgr.getPlugin(abToPlugin[name]).has(native);
  }
  isOpened(name: string): boolean {
    return this.has(name);
  }
  isEnabled(name: string): boolean {
    return this.has(name) && this.isOpened(name);
  }
  run(name: string, options: ApiOptions = {}, done: Done = () => {}): void {
    this.api.run(name, options, done);
  }

  /** Stores the configuration, then asks the account server for the available login and payment methods. */
  setInitConfig(config: Partial<InitConfig>, done: Done = () => {}): void {
    setConfig({ host: config.servHost ?? '', isHttp: !!config.servIsHttp });
    this.initUrl();
    $serverCfg.sdkApiHost = `${config.sdkIsHttps ? 'https' : 'http'}://${config.sdkApiHost}`;
    Object.assign($payCfg, {
      adapterName: config.adapterName ?? '',
      dfAdapterList: config.dfAdapterList ?? [],
      payReferer: config.payReferer ?? '',
    });
    const { appId = '', clid = '', area = 0, pkVersion = '', lang = '' } = config;
    Object.assign($baseInfo, { appId, clid, area, pkVersion, lang });
    if (config.oneClickLoginCfg) initOneClickConfig(config.oneClickLoginCfg);
    this.login.reset();
    TOOL.getClientIP();
    const { appInfo } = AB.mgr;
    if (!isAndroid() && !appInfo.deviceId && config.deviceId) appInfo.deviceId = config.deviceId;

    CHAIN.begin()
      .parallel([
        (next) =>
          queryLoginTypes(this.server, (types) => {
            if (types.length) $oneClickLoginCfg.loginTypes = types;
            next();
          }),
        (next) =>
          queryPayTypes(this.server, (types) => {
            // Unlike the login types, an empty list also replaces what the configuration gave;
            // Payment then has only adapterName to find a channel by.
            $payCfg.dfAdapterList = types;
            next();
          }),
      ])
      .end(() => {
        // The check comes last, so a config without appId still has its other values stored and
        // both queries made; done then gets an error text.
        const missing = REQUIRED.filter((key) => !Object.hasOwn(config, key));
        if (missing.length) log.error('Init需要的配置参数：', missing);
        done(missing.length ? 'Init配置参数缺少' : undefined, {});
      });
  }

  /** Stores who has logged in, before anything that acts for this user starts. */
  setBaseConfig(
    { token = '', channelId = '', gameId = '' }: Record<string, string | undefined>,
    done: Done = () => {},
  ): void {
    session.token = token;
    Object.assign($clientInfo, { channelId, gameId });
    this.login.reset();
    // The result isn't awaited, so done is called even while the store is still listing purchases.
    this.payment.queryPurchasesAndHandle({}, () => {});
    done(undefined, {});
  }

  /** For pages on which users look for what they have bought. */
  lookForPurchases(): void {
    this.payment.lookForAllowed();
  }
  setAdapterName(name: unknown): void {
    if (typeof name === 'string') $payCfg.adapterName = name;
  }
  getPayInfo(): { curPayType: string; payTypes: string[] } {
    return { curPayType: $payCfg.adapterName, payTypes: $payCfg.dfAdapterList };
  }

  override dtor_b(): void {
    super.dtor_b();
    this.server.netMgr.destroy();
  }

  // For code outside this repository

  setAdapterList(list: string[]): void {
    // The order matters: the first entry is the channel used when adapterName matches none. The
    // next setInitConfig replaces the list.
    $payCfg.dfAdapterList = list;
  }
  /** Raises the event again on the framework bus, after the next server data about accounts has arrived. */
  registerEventAfterSync(source: Emitter, event: string, busEvent: string): void {
    source.on(event, this.accounts.afterSync.keep(busEvent));
  }
}

/** Takes only the options that have a default, where there are any. */
const basic =
  (api: Exclude<keyof typeof BASIC, 'commonHandle'>, defaults?: ApiOptions): Stage =>
  (_name, { adapterName, ...options }, done) => {
    // With { url: '', packageName: '' } as defaults, the options { url: 'x', size: 1 } become {
    // url: 'x', packageName: '' }. A null value also gives way to the default.
    const known = Object.entries(defaults ?? {}).map(([key, value]) => [key, options[key] ?? value]);
    BASIC[api](defaults ? Object.fromEntries(known) : options, done as AnswerDone, adapterName as string | undefined);
  };

const onMap =
  (api: keyof typeof MAP, tip: string, defaults?: ApiOptions): Stage =>
  (_name, options, done) => {
    // Without defaults the caller's options are dropped and the request is empty; an empty
    // defaults object lets them through. For search, { page: 2 } becomes { page: 2, offset: 10 },
    // written into the caller's own object.
    const request = defaults ? Object.assign(options, { ...defaults, ...options }) : {};
    MAP[api](request, (_error, answer = {}) => {
      if (!answer.err && Number(answer.state) === 1) return done(undefined, { status: 1, data: answer.data });
      const { platform, deviceId } = AB.mgr.appInfo;
      TOOL.clientLogReport(tip, { platform, deviceId, err: answer.err, res: answer });
      // The error may be undefined here, for example when only state differs from 1, so callers
      // must look at status.
      done(answer.err, { status: 0 });
    });
  };

const permission =
  (
    ask: typeof PERMISSION.checkPermis,
    missing: string,
    answer: (error: unknown, result: ApiOptions) => ApiOptions,
  ): Stage =>
  (_name, { name }, done) => {
    if (!name) return done(undefined, { status: 0, msg: missing });
    ask(String(name), (error, result = {}) => done(error, answer(error, result)));
  };

/**
 * Accepts an error record or a bare value: 'denied' gives { status: 0, msg: 'denied' }. A record's
 * code is kept, even if it is 0.
 */
const refusal = (error: unknown): ApiOptions => {
  const { msg, code } = (typeof error === 'object' ? error : { msg: error }) as ApiOptions;
  return { status: 0, msg, ...(code !== undefined && { code }) };
};

const STEPS: Readonly<Record<string, Stage>> = {
  storeReview: basic('storeReview', {}),
  jumpToAppStore: basic('jumpToAppStore', { url: '', packageName: '' }),
  queryFont: basic('queryFont', { fontFamily: '' }),
  queryLocation: basic('queryLocation'),
  jumpLocation: basic('jumpLocation'),
  vibrate: (_name, { ms = 1000, mode = 0, shockproofness = 0 }, done) =>
    BASIC.vibrate(isAndroid() ? { ms } : { ms, mode, shockproofness }, done as AnswerDone),
  location: onMap('location', 'keacLocationError'),
  stopLocation: onMap('stopLocation', 'keacStopLocationError'),
  search: onMap('search', 'keacStopLocationError', { page: 1, offset: 10 }),
  distance: onMap('distance', 'keacStopLocationError', {}),
  checkPermission: permission(PERMISSION.checkPermis, '请输入要检测的权限功能名称', (error) =>
    isError(error) ? refusal(error) : { status: 1 },
  ),
  requestPermission: permission(PERMISSION.pullPermis, '请输入要拉起的权限功能名称', (error, { status }) => {
    // An error gives status 0 and a cancelled request -1; any other answer counts as granted, even
    // one without a status.
    if (isError(error)) return refusal(error);
    return status === -1 ? { status: -1, msg: '取消授权' } : { status: 1 };
  }),
  send: (_name, options, done) => REPORT.send(options, done as AnswerDone),
  get: (_name, options, done) =>
    REPORT.get(options, (error, result = {}) => {
      if (isError(error)) return done(error, { status: 0 });
      // A reply without an error but with a state other than 1 gives status 0 and no data.
      done(undefined, Number(result.state) === 1 ? { status: 1, data: result.data } : { status: 0 });
    }),
  recognition: (_name, options, done) => FACERECOGNITION.recognition(options, done as AnswerDone),
  simpleOAuth: (_name, options, done) =>
    OAUTH.simpleOAuth(options, host().deployment.keys.oauthPage ?? '', done as AnswerDone),
};
