import {
  Api,
  type ApiOptions,
  AsyncStorage,
  chgNetStatus,
  DATE,
  type Done,
  Emitter,
  emitter,
  isError,
  JH,
  LOG,
  type NetMgr,
  PROJ,
  setTimeout,
} from '../core';
import * as deduzaz from '../publishingSdk';
import type { SdkFacade } from '../records';

const log = LOG.create('ke.SDK');
const LOGIN_ATTEMPTS = 3;
const ATTEMPT_MS = 5000;
const RESTART_NEEDED = '999999';

interface Account extends Record<string, unknown> {
  id?: number | string;
  createTime?: number | string;
  cTime?: number | string;
}
interface GatewayReply extends Record<string, unknown> {
  token?: string;
  accTot?: { data?: Account; isNew?: number };
  acc?: Account;
  isNewAcc?: number;
  $other?: { ms?: number; ms_sto?: number; token?: string; isNewAcc?: number };
}

/** A role as the app knows it; the platform has names of its own for the same things. */
export interface Role {
  aid?: number | string;
  uid?: number | string;
  nick?: string;
  gsId?: number | string;
  gsIdx?: number | string;
  gsName?: string;
  createTime?: number | string;
  lvl?: number;
  vip?: number;
}

/** The app's one door to the publishing SDK, with the login to the community behind the platform's. */
export class Sdk extends Emitter implements SdkFacade {
  static override __className = 'ke.SDK.Sdk';
  sdkId!: number;
  token?: string;
  inited!: boolean;
  canPay!: boolean;
  gwNetMgr?: NetMgr;
  gsNetMgr?: NetMgr;
  gwStorage!: AsyncStorage;
  gsStorage!: AsyncStorage;
  storage!: AsyncStorage;
  roleInfo!: Role;
  private runs!: Api;
  private queries!: Api;

  override ctor_b(): void {
    super.ctor_b();
    Object.assign(this, { inited: false, canPay: true, roleInfo: {} });
    for (const name of ['gwStorage', 'gsStorage', 'storage'] as const) this[name] = new AsyncStorage();
    this.runs = new Api();
    this.queries = new Api();
    for (const api of [this.runs, this.queries]) api.registerHas('*', (name) => this.isEnabled(name));
    this.runs.register('*', { default: (name, options, done) => deduzaz.run(name, options, done) });
    this.queries.register('*', { default: (name, options, done) => deduzaz.query(name, options, done) });
    this.runs.register('init', { before: (_name, options, next) => this.beforeInit(options, next) });
    this.runs.registerFilter('init', (_name, _options, error, result, next) => {
      this.afterInit(error);
      next(error, result);
    });
    this.runs.register('login', { before: (_name, options, next) => this.beforeLogin(options, next) });
    this.runs.registerFilter('login', (_name, options, error, result, next) =>
      this.afterLogin(options, error, result, next),
    );
    this.runs.registerFilter('roleLogin', (_name, _options, _error, _result, next) => next());

    this.onEmitter(deduzaz.emitter, 'ON_EVENT', (name: string, data: { isConnected: boolean; networkType: string }) => {
      if (name === 'netChanged') chgNetStatus(data.isConnected, data.networkType);
      this.emit(name, data);
    });
    this.onEmitter(deduzaz.emitter, 'onHasReady', () => this.emit('ON_HAS_READY'));
  }

  has(name: string): boolean {
    return deduzaz.has(name);
  }
  isOpened(name: string): boolean {
    return deduzaz.isOpened(name);
  }
  isEnabled(name: string): boolean {
    return this.has(name) && this.isOpened(name);
  }

  run(name: string, options?: ApiOptions | null, done?: Done, context?: unknown): void {
    this.call(this.runs, name, options, done, context);
  }
  query(name: string, options?: ApiOptions | null, done?: Done, context?: unknown): void {
    this.call(this.queries, name, options, done, context);
  }
  /** `$jh` in the options puts up the loading indicator until the answer comes; `$jhType` names another one. */
  private call(api: Api, name: string, given: ApiOptions | null | undefined, done?: Done, context?: unknown): void {
    const { $jh, $jhType = $jh ? 'default' : undefined, ...options } = given ?? {};
    const loading = $jhType ? JH.getCtrl(String($jhType))?.show() : undefined;
    api.run(name, options, (error, result) => {
      loading?.close();
      if (done) done.call(context, error, result);
      else if (isError(error)) log.error(`${name} failed`, error);
    });
  }

  private beforeInit(options: ApiOptions, next: Done): void {
    this.emit('ON_INITING');
    this.inited = false;
    phase('initSdk', null);
    const wanted = { gameId: PROJ.reroVureId, gameName: PROJ.sdkGameName, gameVersion: PROJ.version };
    Object.assign(options, Object.fromEntries(Object.entries(wanted).filter(([, value]) => value)));
    next();
  }
  private afterInit(error: unknown): void {
    PROJ.handleEnvCfg(this.getInitData().env as string | undefined);
    if (isError(error)) this.emit('ON_INIT_FAIL', error);
    else {
      this.inited = true;
      this.emit('ON_INITED');
    }
    phase('initSdk', isError(error) ? 0 : 1);
  }

  private beforeLogin(options: ApiOptions, next: Done): void {
    this.token = undefined;
    options.msBeforeLogin = DATE.now();
    const { chnId } = this.getInitData();
    this.emit('ON_BEFORE_SDK_LOGIN', { sdkId: this.sdkId, chnId, msBeforeLogin: options.msBeforeLogin });
    phase('loginSdk', null);
    next();
  }

  /** The platform knows the user: now the community's own server lets them in. */
  private afterLogin({ msBeforeLogin }: ApiOptions, error: unknown, result: unknown, done: Done): void {
    phase('loginSdk', isError(error) ? 0 : 1);
    if (isError(error)) {
      this.emit('ON_CLIENT_LOGIN_FAIL', { loginRsp: result, err: error });
      this.emit('ON_LOGIN_FAIL');
      return done('游戏SDK登录失败！');
    }
    const now = DATE.now();
    const params = { ...(result as object | undefined), $ms: now };
    const { chnId } = this.getInitData();
    const request = { sdkId: this.sdkId, chnId, params, msBeforeLogin, msAfterLogin: now };
    this.emit('ON_AFTER_SDK_LOGIN', request);
    JH.reset();
    const loading = JH.getCtrl('default')?.show();
    phase('loginGw', null);
    this._loginServer(request, (reply) => {
      loading?.close();
      if (this.destroyed) return;
      done(this.enter(reply));
    });
  }

  private enter(reply: GatewayReply | undefined): string | undefined {
    const { accTot, acc, $other = {}, isNewAcc } = reply ?? {};
    if (!reply || !accTot) return RESTART_NEEDED;
    const account = accTot.data ?? acc;
    if ($other.ms) DATE.setServerTime($other.ms, $other.ms_sto);
    if (!account || !Object.keys(account).length) {
      this.emit('ON_LOGIN_FAIL');
      phase('loginGw', 0);
      return '游戏账号登录失败！';
    }
    this.token = $other.token ?? reply.token;
    this.emit('ON_LOGIN_RESULT', reply);
    const createTime = account.createTime ?? account.cTime;
    if (accTot.isNew || $other.isNewAcc || isNewAcc) this.run('accountCreate', { accountid: account.id, createTime });
    this.run('accountLogin', { accountid: account.id, createTime });
    this.emit('ON_LOGIN_SUCCESS', reply);
    phase('loginGw', 1);
    return undefined;
  }

  /** Asks again while nothing answers; the first answer counts, whichever request it belongs to. */
  private _loginServer(request: object, done: (reply?: GatewayReply) => void): void {
    let answered = false;
    const answer = (reply?: GatewayReply): void => {
      if (answered) return;
      answered = true;
      if (!reply) this.emit('ON_SERVER_LOGIN_FAIL');
      done(reply);
    };
    const attempt = (left: number): void => {
      if (answered || this.destroyed) return;
      if (!left) return answer();
      this.gwNetMgr?.request<GatewayReply>('gw.index.login', request, answer, (failure) =>
        log.warn('gateway login', failure),
      );
      setTimeout(() => attempt(left - 1), ATTEMPT_MS);
    };
    attempt(LOGIN_ATTEMPTS);
  }

  getInitData(): Record<string, unknown> {
    const { gameid, channelid, ...data } = deduzaz.getInitData() ?? {};
    if (gameid === undefined) return { sdkId: this.sdkId };
    return {
      gameId: gameid,
      sdkId: this.sdkId,
      chnId: Number.parseInt(String(channelid), 10),
      gameid,
      channelid,
      ...data,
    };
  }
  getAppInfo(): Record<string, unknown> {
    return deduzaz.getAppInfo();
  }
  getLoginData(): Record<string, unknown> {
    const account = deduzaz.getAccountInfo();
    return { sdkToken: account?.token, inviter: {}, ...account };
  }
  getTodayMin(): number | undefined {
    return deduzaz.getTodayMin();
  }

  report_roleCreate(role: Role): void {
    this.run('roleCreate', roleOptions(role));
  }
  report_roleLogin(role: Role): void {
    this.roleInfo = role;
    this.run('roleLogin', { ...roleOptions(role), rolelevel: role.lvl, vip: role.vip });
  }
}

const roleOptions = ({ aid, uid, nick, gsId, gsIdx, gsName, createTime }: Role): ApiOptions => ({
  accountid: aid,
  roleid: uid,
  rolename: nick,
  serverid: gsId,
  serverindex: gsIdx,
  servername: gsName,
  createTime,
});

/** Tells how far the start has come: null begun, 0 failed, 1 done. */
function phase(name: 'initSdk' | 'loginSdk' | 'loginGw', state: null | 0 | 1): void {
  emitter.emit('tagPhase', name, state);
}
