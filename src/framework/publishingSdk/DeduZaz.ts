import { type ApiOptions, type Done, isError, SYS } from '../core';
import type { BaseAdapter } from './BaseAdapter';
import { Heartbeat } from './heartbeat';
import { getOption } from './options';
import { BaseApiClass } from './Registries';
import { $clientInfo, $URL_HOST, $userInfo, type AccountInfo, app, emitter, log, type Options } from './state';
import { TOOL } from './TOOL';
import { ERR_CODE } from './tables';

const { COMMON, LOGIN } = ERR_CODE;
const LOGIN_LASTS_MS = 86_400_000;
const PENDING_CHECK_LASTS_MS = 300_000;
const ALWAYS_ENABLED = ['oldCertification', 'newCertification', 'setCache', 'getCache', 'jumpToAppStore'];
/** Queries whose last answer serves until an operation makes it old. */
const CACHED = ['certification', 'bindPhone'];
const OLD_AFTER: Readonly<Record<string, string>> = { showAppAgreement: 'appAgreement' };
const LANGUAGES: Readonly<Record<string, string>> = { kr: 'kor', tw: 'cht' };
/** What the proof of a login may add to the account's record. */
const TOLD_BY_LOGIN = ['inviter', 'gift', 'birthDate', 'deviceId', 'shareExt', 'enterByGroup', 'deepLink'];
const LOGIN_KINDS = ['login', 'tryLogin', 'loginByKesuAccount'];

/** The platform's proof of a login, and what its adapter wants done with the outcome. */
export interface LoginProof extends Options {
  url?: string;
  token?: string;
  /** Looks at the proof before the server does; nothing ends the login quietly, `canceled` ends it as cancelled. */
  checkRes?: (proof: LoginProof) => { canceled?: boolean } | undefined;
  handlerRes?: (account: AccountInfo) => unknown;
  handlerCb?: (account: AccountInfo, done: (result: unknown) => void) => void;
}

export type Hosts = Partial<
  Record<
    | 'host_sdk_api'
    | 'host_sdk_report'
    | 'host_log_report'
    | 'host_customer_ws'
    | 'host_customer_resource'
    | 'host_customer_api'
    | 'env',
    string
  >
> & { isHttps?: boolean };

type BeforeLogout = (next: (error?: unknown) => void) => void;

const isLoginFresh = (): boolean => $clientInfo.loggedIn && Date.now() <= $clientInfo.loginTime + LOGIN_LASTS_MS;

/** The driver: registers the SDK's operations, keeps its state, and hands what belongs to the platform to its adapter. */
export class DeduZaz extends BaseApiClass {
  static override __className = 'deduzaz.DeduZaz';
  adapter!: BaseAdapter;
  private cache!: Map<string, { result: Options; time: number }>;
  private takeOver!: boolean;
  private heartbeat!: Heartbeat;
  readonly logoutList!: Map<string, BeforeLogout>;

  /** Each driver brings the adapter of its platform. */
  _createAdapter(): BaseAdapter {
    throw new Error(`${this.className} has no adapter`);
  }

  override ctor_b(): void {
    super.ctor_b();
    Object.defineProperty(this, 'logoutList', { value: new Map() });
    this.cache = new Map();
    this.heartbeat = new Heartbeat();
    this.adapter = this._createAdapter();
    this.adapter.sdk = this;
    this.takeOver = !!getOption('takeOver');

    this.api_has.registerHas('*', (name) => this.adapter.has(name));
    this.api_has.registerHas('custService', true);
    this.api_isOpened.registerHas('*', (name) => this.adapter.isOpened(name));
    this.api_isEnabled.registerHas('*', (name) => ALWAYS_ENABLED.includes(name) || this.adapter.isEnabled(name));
    this.api_run.register('*', { default: (name, options, done) => this.runOnAdapter(name, options, done) });
    this.api_query.register('*', { default: (name, options, done) => this.askAdapter(name, options, done) });
    this.registerInit();
    this.registerLogin();
    this.registerReports();
  }

  private runOnAdapter(name: string, options: Options, done: Done): void {
    this.adapter.run(name, options, (error, result) => {
      if (!isError(error)) this.cache.delete(OLD_AFTER[name] ?? name);
      done(error, result);
    });
  }
  private askAdapter(name: string, options: Options, done: Done): void {
    const kept = this.cache.get(name);
    const isPending = name === 'certification' && Number(kept?.result.status) === 2;
    const isOld = isPending && Date.now() - (kept?.time ?? 0) > PENDING_CHECK_LASTS_MS;
    if (kept && !isOld) return done(undefined, { ...kept.result });
    this.adapter.query(name, options, (error, result = {}) => {
      if (!isError(error) && CACHED.includes(name))
        this.cache.set(name, { result: result as Options, time: Date.now() });
      done(error, result);
    });
  }

  private registerInit(): void {
    this.api_run.register('init', {
      before: (_name, options, next) => {
        $userInfo.USER_PARAMS = {};
        Object.assign($clientInfo, { deepLinkData: {}, biFilterEvent: [] });
        this.cache.clear();
        if (this.takeOver) return next({ code: COMMON.takeOver });
        if (options.gameVersion) {
          $clientInfo.gameVersion = String(options.gameVersion);
          $clientInfo.equipmentInfo.gameVersion = options.gameVersion;
        }
        if (options.gameId) $clientInfo.gameId = String(options.gameId);
        next();
      },
      default: (_name, options, done) => {
        if ($clientInfo.env) options.mode = $clientInfo.env;
        this.adapter.run('init', options, done);
      },
    });
    this.api_run.registerFilter('init', {
      success: (_name, _options, _error, result, next) => {
        const { url, userParams } = (result ?? {}) as { url?: string; userParams?: Options };
        if (url) $clientInfo.GAME_URL = url;
        if (userParams && Object.keys(userParams).length) takeParams(userParams);
        this._queryInitParams((error) => next(error, {}));
      },
      failure: (_name, _options, error, _result, next) => {
        // Whatever went wrong, the user can still reach customer service.
        $userInfo.USER_PARAMS = { custService: 1 };
        next(error);
      },
      finally: (_name, options, error, result, next) => {
        const failed = isError(error) && (error as { code?: number }).code !== COMMON.takeOver;
        if (!failed) $clientInfo.initialized = true;
        $clientInfo.env = String(getOption('env') || $clientInfo.env);
        next(failed ? error : undefined, result);
        if (options.session0Info) reportSession0(options.session0Info);
      },
    });
    this.api_run.register('resetSession1', {
      default: (_name, _options, done) => {
        const change = TOOL.renewSession1();
        if (!change) return done(undefined, { status: 0 });
        TOOL.newSend('resetSession1', { oldSession1: change.old, newSession1: change.now }, (error, { status }) =>
          done(undefined, { status: !isError(error) && status === 1 ? 1 : 0 }),
        );
      },
    });
  }

  _queryInitParams(done: (error?: unknown) => void): void {
    const uuid = getOption('uuid');
    if (!uuid || Object.keys($userInfo.USER_PARAMS).length) return done();
    TOOL.newSend('queryInitParams', { uuid }, (error, { data, msg }) => {
      if (!isError(error) && data) takeParams(data);
      done(isError(error) ? error : !data && msg ? { msg } : undefined);
    });
  }

  private registerLogin(): void {
    for (const name of LOGIN_KINDS) {
      this.api_run.register(name, {
        before: (_name, _options, next) => {
          if (isLoginFresh()) return next({ code: LOGIN.sdk_Logged, msg: '已登录' });
          $clientInfo.loggedIn = false;
          next();
        },
        default: (_name, options, done) => this.adapter.run(name, options, done),
      });
      this.api_run.registerFilter(name, {
        success: (_name, options, _error, result, next) => this.enter((result ?? {}) as LoginProof, options, next),
      });
    }
    this.api_run.registerFilter('logout', {
      success: (_name, _options, error, result, next) => {
        Object.assign($clientInfo, { loggedIn: false, initialized: false, env: '' });
        $userInfo.accountInfo = undefined;
        this.heartbeat.stop();
        next(error, result);
      },
    });
  }

  /** Takes the platform's proof to the publishing server and makes the account's record of the answer. */
  private enter(proof: LoginProof, options: Options, done: Done): void {
    const { checkRes, handlerRes, handlerCb, ...body } = proof;
    if (checkRes) {
      const verdict = checkRes(proof);
      if (!verdict || verdict.canceled) return done(undefined, verdict);
    }
    const open = (url: string, data: Options = {}): void => {
      $clientInfo.GAME_URL = url;
      const account = accountOf(proof, options, data);
      if (!account) return done({ code: COMMON.httpRsp_Param });
      Object.assign($clientInfo, { loggedIn: true, loginTime: Date.now() });
      $userInfo.accountInfo = account;
      const ready = (): void => {
        this.heartbeat.start();
        emitter.emit('onHasReady');
        const result = handlerRes ? handlerRes(account) : account;
        if (handlerCb) handlerCb(account, (last) => done(undefined, last));
        else done(undefined, result);
      };
      if (data.userParams && Object.keys(data.userParams).length) {
        $userInfo.USER_PARAMS = data.userParams as Options;
        ready();
      } else this._queryLoginParams(proof.token, ready);
    };
    if (proof.url) return open(proof.url);
    TOOL.newSend('login', body, (error, { url, data }) => {
      if (isError(error) || !url) done(isError(error) ? error : { code: COMMON.httpRsp_Param });
      else open(url, data);
    });
  }

  _queryLoginParams(token: unknown, done: (error?: unknown) => void): void {
    if (!getOption('uuid')) return done();
    $userInfo.USER_PARAMS.token = token;
    TOOL.newSend('queryLoginParams', {}, (error, { data }) => {
      if (!isError(error) && data) $userInfo.USER_PARAMS = data;
      const failure = isError(error) ? error : data ? undefined : { code: COMMON.param };
      if (failure) log.warn('queryLoginParams', failure);
      done(failure);
    });
  }

  private registerReports(): void {
    const takeAccount = (_name: string, options: ApiOptions, next: Done): void => {
      if (options.accountid) $userInfo.accountId = options.accountid as string;
      next();
    };
    const unlessTakenOver =
      (step: typeof takeAccount): typeof takeAccount =>
      (name, options, next) =>
        this.takeOver ? next({ code: COMMON.takeOver }) : step(name, options, next);
    this.api_run.register('accountCreate', { before: takeAccount });
    this.api_run.register('accountLogin', { before: unlessTakenOver(takeAccount) });
    this.api_run.register('roleCreate', { before: takeRole });
    this.api_run.register('roleLogin', { before: unlessTakenOver(takeRole) });
  }

  /** Runs after an operation has succeeded and its caller knows. */
  after(_name: string, _options: Options, _result: unknown): void {}

  getInitData(): Options {
    const wanted = {
      area: getOption('area'),
      appVersion: getOption('appVersion'),
      gameVersion: getOption('gameVersion'),
    };
    const packageId = Number(getOption('packageId'));
    $clientInfo.env ||= String(getOption('env'));
    return {
      gameid: TOOL.getGameID(),
      channelid: TOOL.getChannelId(),
      ...(Number(getOption('maintain')) === 1 && { maintain: 1 }),
      ...($clientInfo.env && { env: $clientInfo.env }),
      ...(packageId && { packageId }),
      ...Object.fromEntries(Object.entries(wanted).filter(([, value]) => value)),
    };
  }
  /** Read once, after the host has answered that it is ready. */
  getAppInfo(): Options {
    if (!app.info) {
      const language = SYS.appInfo.channelLanguage?.toLowerCase() ?? '';
      app.info = { ...SYS.appInfo, channelLanguage: LANGUAGES[language] ?? language };
    }
    return app.info;
  }
  getAccountInfo(): AccountInfo | undefined {
    if ($userInfo.accountInfo && isLoginFresh()) return $userInfo.accountInfo;
    log.error('user Not logged in');
    return undefined;
  }
  getLoginData(): { token: string | number } {
    return { token: getOption('token') };
  }
  getTodayMin(): number {
    return $userInfo.todayMin;
  }

  onBeforeLogout(hook: BeforeLogout): string {
    const id = TOOL.createRandomId();
    this.logoutList.set(id, hook);
    return id;
  }
  offBeforeLogout(id: string): boolean {
    return this.logoutList.delete(id);
  }

  /** For adapters without an answer of their own. */
  init(_options: Options, done: (result: Options) => void): void {
    done({ status: 1 });
  }
  login(_options: Options, done: (result: Options) => void): void {
    const token = getOption('token');
    done(token ? { token, status: 1 } : { status: 0 });
  }

  override dtor_b(): void {
    super.dtor_b();
    this.heartbeat.stop();
  }
}

function takeParams({ bi_filter_event, ...params }: Options): void {
  $clientInfo.biFilterEvent = (bi_filter_event as string[] | undefined) ?? [];
  $userInfo.USER_PARAMS = params;
}

function accountOf(proof: LoginProof, options: Options, { content, userPrototype }: Options): AccountInfo | undefined {
  const [token, open_id] = [String(getOption('token')), String(getOption('open_id'))];
  if (!token || !open_id) return undefined;
  const account: AccountInfo = { token, open_id };
  if (userPrototype) {
    const told = TOOL.jsonParse(String(userPrototype)) as { hotCloudData?: unknown };
    account.reportDataGeted = { reyun: told.hotCloudData ?? {} };
  }
  if (Object.keys($clientInfo.deepLinkData).length) account.deepLinkData = $clientInfo.deepLinkData;
  if (content) account.content = content;
  for (const key of TOLD_BY_LOGIN) if (proof[key]) account[key] = proof[key];
  if ('isAnonymous' in proof) account.isAnonymous = proof.isAnonymous;
  const appVersion = options.appVersion || getOption('appVersion');
  const packageId = options.packageId || Number(getOption('packageId'));
  if (appVersion) account.appVersion = appVersion;
  if (packageId) account.packageId = packageId;
  return account;
}

const ROLE_FIELDS = {
  serverId: 'serverid',
  serverIndex: 'serverindex',
  serverName: 'servername',
  accountId: 'accountid',
  roleId: 'roleid',
  roleName: 'rolename',
  roleLevel: 'rolelevel',
  vip: 'vip',
} as const;

function takeRole(_name: string, options: ApiOptions, next: Done): void {
  for (const [field, option] of Object.entries(ROLE_FIELDS)) {
    if (options[option]) Object.assign($userInfo, { [field]: options[option] });
  }
  next();
}

function reportSession0(info: unknown): void {
  const session0 = $clientInfo.session0 || TOOL.uuid(32);
  const session0Info = typeof info === 'object' ? JSON.stringify(info) : info;
  TOOL.newSend(
    'reportSession0',
    { session0, session0Info },
    (error) => {
      if (!isError(error)) $clientInfo.session0 = session0;
    },
    { attempts: 2 },
  );
}

/** Where the platform's servers are; the first call holds for the whole run. */
export function takeHosts(hosts: Hosts): void {
  if ($URL_HOST.API_HOST) return;
  if (hosts.env) $clientInfo.env = hosts.env;
  const [http, socket] = hosts.isHttps === false ? ['http://', 'ws://'] : ['https://', 'wss://'];
  const hostOf = (key: keyof Hosts): string => {
    if (!hosts[key]) log.error(`${key}缺失`);
    return String(hosts[key] ?? '');
  };
  Object.assign($URL_HOST, {
    API_HOST: http + hostOf('host_sdk_api'),
    REPORT_HOST: hostOf('host_sdk_report'),
    LOG_HOST: http + hostOf('host_log_report'),
    CUSTOMER_WS: `${socket}${hostOf('host_customer_ws')}/ws`,
    CUSTOMER_RESOURCE: http + hostOf('host_customer_resource'),
    CUSTOMER_API: http + hostOf('host_customer_api'),
  });
  TOOL.getClientIP();
}
