/*
 * Passes named operations from the app to the platform SDK and carries a login on to the
 * community's own server. Four Api tables do the routing: offers and switches tell whether an
 * operation is available, while runs and queries rely on both and forward to the platform by
 * default. Init and login have extra steps before and after the platform's call, which set state,
 * emit events and announce phases. A login then goes through _loginServer, and enter or refuse
 * turns its outcome into what the caller gets. The two network managers are assigned from outside,
 * after construction.
 */
import {
  Api,
  type ApiOptions,
  AsyncStorage,
  chgNetStatus,
  DATE,
  type Done,
  Emitter,
  isError,
  LOG,
  loading,
  MSG,
  NET,
  type NetError,
  type NetMgr,
  PROJ,
  SYS,
  send,
  setTimeout,
  showLoading,
} from '../core';
import * as deduzaz from '../publishingSdk';
import type { SdkFacade } from '../records';
import { Delivery } from './Delivery';
import { type RechargeRequest, recharge } from './recharge';

const log = LOG.create('ke.SDK');
const LOGIN_ATTEMPTS = 3;
/**
 * Time between the starts of two attempts. It cancels nothing, so an earlier request may still be
 * answered while a later one is open.
 */
const ATTEMPT_MS = 5000;
const RESTART_NEEDED = '999999';

/** What this layer reads of the login's reply, whose row is `PLATFORM.enter` (`server/rowTypes.test.ts` compares them). */
export interface LoginReply {
  token?: string;
  accTot?: { data?: { id?: number | string; createTime?: number | string }; isNew?: number };
  $other?: { ms?: number };
}
/** Other servers may name some of it otherwise. */
interface GatewayReply extends LoginReply {
  acc?: { id?: number | string; createTime?: number | string; cTime?: number | string };
  isNewAcc?: number;
  $other?: { ms?: number; ms_sto?: number; token?: string; isNewAcc?: number };
}

/** A player's role under the app's field names; the platform uses others. */
export interface Role {
  aid?: number | string;
  uid?: number | string;
  nick?: string;
  gsId?: number | string;
  gsIdx?: number | string;
  gsName?: string;
  createTime?: number | string;
  lvl?: number | '';
  vip?: number | '';
}

/** A step of the way into the app, which has begun (null), failed (0) or succeeded (1). */
export interface PhaseNews {
  phase: 'initSdk' | 'loginSdk' | 'loginGw';
  state: null | 0 | 1;
}
const tell = (phase: PhaseNews['phase'], state: PhaseNews['state']): void => send('tagPhase', { phase, state });

/** The SDK below the facade. */
export interface Platform {
  readonly emitter: Emitter;
  has(name: string): boolean;
  isOpened(name: string): boolean;
  run(name: string, options?: ApiOptions, done?: Done): void;
  query(name: string, options?: ApiOptions, done?: Done): void;
  getInitData(): Record<string, unknown> | undefined;
  getAppInfo(): Record<string, unknown>;
  getAccountInfo(): Record<string, unknown> | undefined;
  getTodayMin(): number | undefined;
}

/** The app's single entry point to the publishing SDK; it also logs in to the community's server after the platform. */
export class Sdk extends Emitter implements SdkFacade {
  static override __className = 'ke.SDK.Sdk';
  sdkId!: number;
  /**
   * Undefined from the start of a login until enter stores the server's answer, so a failed login
   * leaves no token of the previous user.
   */
  token?: string;
  /** With it the app finds out whether the community's server accepts logins again. */
  loginRequest?: typeof NET.sent;
  inited!: boolean;
  canPay!: boolean;
  gwNetMgr?: NetMgr;
  gsNetMgr?: NetMgr;
  gwStorage!: AsyncStorage;
  gsStorage!: AsyncStorage;
  storage!: AsyncStorage;
  roleInfo!: Role;
  delivery!: Delivery;
  private offers!: Api;
  private switches!: Api;
  private runs!: Api;
  private queries!: Api;

  /**
   * The class reaches the platform through this method alone, so an override can put another SDK
   * below it. ctor_b keeps the object in its closures, while getInitData and the other getters ask
   * anew.
   */
  _getMD(): Platform {
    return deduzaz;
  }

  override ctor_b(): void {
    super.ctor_b();
    const platform = this._getMD();
    this.inited = false;
    this.canPay = true;
    this.roleInfo = {};
    for (const name of ['gwStorage', 'gsStorage', 'storage'] as const) this[name] = new AsyncStorage();
    // Delivery gets a function for gsNetMgr because the manager is assigned after construction;
    // passing the field here would hand over undefined for good.
    this.delivery = new Delivery(
      this.storage,
      () => this.gsNetMgr,
      (reply) => this.emit('ON_SEND_GOODS', reply),
    );
    this.offers = new Api();
    this.offers.registerHas('*', (name) => platform.has(name));
    this.switches = new Api();
    this.switches.registerHas('*', (name) => platform.isOpened(name));
    this.runs = new Api();
    this.queries = new Api();
    // Both tables share one check, so an operation has to be offered and switched on before it is
    // run or queried.
    for (const api of [this.runs, this.queries]) api.registerHas('*', (name) => this.isEnabled(name));
    this.runs.register('*', { default: (name, options, done) => platform.run(name, options, done) });
    this.queries.register('*', { default: (name, options, done) => platform.query(name, options, done) });
    this.runs.register('init', { before: (_name, options, next) => this.beforeInit(options, next) });
    // afterInit runs before next, so inited is set and ON_INITED emitted by the time the result is
    // passed on.
    this.runs.registerFilter('init', (_name, _options, error, result, next) => {
      this.afterInit(error);
      next(error, result);
    });
    this.runs.register('login', { before: (_name, options, next) => this.beforeLogin(options, next) });
    this.runs.registerFilter('login', (_name, options, error, result, next) =>
      this.afterLogin(options, error, result, next),
    );
    this.runs.registerFilter('roleLogin', (_name, _options, _error, _result, next) => next());

    this.onEmitter(
      platform.emitter,
      'ON_EVENT',
      (name: string, data: { isConnected: boolean; networkType: string }) => {
        // The core's network state changes first, so that listeners of the forwarded event already
        // see the new one.
        if (name === 'netChanged') chgNetStatus(data.isConnected, data.networkType);
        this.emit(name, data);
      },
    );
    this.onEmitter(platform.emitter, 'onHasReady', () => this.emit('ON_HAS_READY'));
  }

  has(name: string): boolean {
    return this.offers.has(name);
  }
  isOpened(name: string): boolean {
    return this.switches.has(name);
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
  /** `$jh` in the options shows the loading indicator until the answer arrives; `$jhType` chooses another indicator. */
  private call(api: Api, name: string, given: ApiOptions | null | undefined, done?: Done, context?: unknown): void {
    // The two $ options are taken out and don't reach the platform: { $jh: true, vip: 3 } shows
    // 'default' and passes on { vip: 3 }. The rest is a new object, so steps such as beforeInit
    // can write to it without changing the caller's.
    const { $jh, $jhType = $jh ? 'default' : undefined, ...options } = given ?? {};
    const hideLoading = $jhType ? showLoading(String($jhType)) : undefined;
    api.run(name, options, (error, result) => {
      hideLoading?.();
      if (done) done.call(context, error, result);
      else if (isError(error)) log.error(`${name} failed`, error);
    });
  }

  private beforeInit(options: ApiOptions, next: Done): void {
    this.emit('ON_INITING');
    this.inited = false;
    tell('initSdk', null);
    const wanted = { gameId: PROJ.reroVureId, gameName: PROJ.sdkGameName, gameVersion: PROJ.version };
    // Written into the given object, as next() carries no options. Values that are empty in PROJ
    // are filtered out first; otherwise they would replace what the caller has given.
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
    tell('initSdk', isError(error) ? 0 : 1);
  }

  private beforeLogin(options: ApiOptions, next: Done): void {
    this.token = undefined;
    this.loginRequest = undefined;
    options.msBeforeLogin = DATE.now();
    const { chnId } = this.getInitData();
    this.emit('ON_BEFORE_SDK_LOGIN', { sdkId: this.sdkId, chnId, msBeforeLogin: options.msBeforeLogin });
    tell('loginSdk', null);
    next();
  }

  /** The platform has accepted the user: now the community's own server logs them in. */
  private afterLogin({ msBeforeLogin }: ApiOptions, error: unknown, result: unknown, done: Done): void {
    tell('loginSdk', isError(error) ? 0 : 1);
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
    loading.reset();
    const hideLoading = showLoading();
    tell('loginGw', null);
    this._loginServer(request, (refused, reply) => {
      hideLoading();
      if (!this.destroyed) done(refused ? this.refuse() : this.enter(reply));
    });
  }

  private refuse(): string {
    this.emit('ON_LOGIN_FAIL');
    tell('loginGw', 0);
    return '游戏账号登录失败！';
  }

  /**
   * Returns the error for the login's done, undefined meaning success. Without a reply or its
   * accTot it gives RESTART_NEEDED, and an account that is missing or {} counts as refused.
   */
  private enter(reply: GatewayReply | undefined): string | undefined {
    const { accTot, acc, isNewAcc } = reply ?? {};
    const $other = reply?.$other ?? {};
    if (!reply || !accTot) return RESTART_NEEDED;
    const account: GatewayReply['acc'] = accTot.data ?? acc;
    if ($other.ms) DATE.setServerTime(Number($other.ms), $other.ms_sto);
    if (!account || !Object.keys(account).length) return this.refuse();
    // Stored before ON_LOGIN_RESULT and the reports, since requests that follow may read it from
    // the facade. A token in $other wins over the one beside it.
    this.token = $other.token ?? reply.token;
    this.emit('ON_LOGIN_RESULT', reply);
    const createTime = account.createTime ?? account.cTime;
    if (accTot.isNew || $other.isNewAcc || isNewAcc) this.run('accountCreate', { accountid: account.id, createTime });
    this.run('accountLogin', { accountid: account.id, createTime });
    if (account.id !== undefined) this.delivery.resume(account.id);
    this.emit('ON_LOGIN_SUCCESS', reply);
    tell('loginGw', 1);
    return undefined;
  }

  /** Retries while no server answers; the first answer counts, whichever attempt it belongs to. */
  private _loginServer(request: object, done: (refused: boolean, reply?: GatewayReply) => void): void {
    let isAnswered = false;
    // Requests sent and not yet failed. A refusal ends the login only when this is back at 0.
    let open = 0;
    // Three outcomes pass here: a refusal, a reply, or neither, as when the attempts have run out.
    // The last one emits ON_SERVER_LOGIN_FAIL, and enter turns the missing reply into
    // RESTART_NEEDED.
    const answer = (refused: boolean, reply?: GatewayReply): void => {
      if (isAnswered) return;
      isAnswered = true;
      if (!refused && !reply) this.emit('ON_SERVER_LOGIN_FAIL');
      done(refused, reply);
    };
    const refuse = ({ code, param }: NetError): void => {
      MSG.show(code, param);
      answer(true);
    };
    /** What a server has said that still seems to be restarting. */
    let excuse: NetError | undefined;
    const onError = (error: NetError): void => {
      open--;
      excuse = error.httpStatus ? error : undefined;
      // A second attempt may be refused only because the first one has just succeeded.
      if (error.mayPass || open || isAnswered) return log.warn('gateway login', error);
      refuse(error);
    };
    // Starts a request and plans the next start without waiting for the answer. With 3 attempts,
    // requests leave at 0, 5000 and 10000 ms, and the call at 15000 ms, with left at 0, gives up.
    // The timers aren't cancelled; the first check stops them after an answer.
    const attempt = (left: number): void => {
      if (isAnswered || this.destroyed) return;
      if (!left) return excuse ? refuse(excuse) : answer(false);
      open++;
      this.gwNetMgr?.requestWithErr<GatewayReply>('gw.index.login', request, (reply) => answer(false, reply), onError);
      setTimeout(() => attempt(left - 1), ATTEMPT_MS);
    };
    attempt(PROJ.loginRetryCount || LOGIN_ATTEMPTS);
    // The first, as later attempts may still succeed after the login has failed.
    this.loginRequest = NET.sent;
  }

  /**
   * Before the platform has init data there is just the sdkId. Afterwards channelid '459' also
   * appears as the number 459 in chnId, and env comes last so that PROJ.sdk_env replaces the
   * platform's env under takeOver.
   */
  getInitData(): Record<string, unknown> {
    const { gameid, channelid, ...data } = this._getMD().getInitData() ?? {};
    if (gameid === undefined) return { sdkId: this.sdkId };
    return {
      gameId: gameid,
      sdkId: this.sdkId,
      chnId: Number.parseInt(String(channelid), 10),
      gameid,
      channelid,
      ...data,
      ...(PROJ.takeOver && PROJ.sdk_env && { env: PROJ.sdk_env }),
    };
  }

  pay(request: RechargeRequest, done: Done = () => {}): void {
    recharge(this, request, done);
  }
  /** Polls for paid goods, at growing intervals, until all have arrived. */
  startPolling(once?: boolean, orders?: readonly (string | number)[], force?: boolean): void {
    this.delivery.start(once, orders, force);
  }
  fetchGoods(): void {
    this.delivery.fetch();
  }

  report_roleCreate(role: Role): void {
    this.run('roleCreate', roleOptions(role));
  }
  report_roleLogin(role: Role): void {
    this.roleInfo = role;
    this.run('roleLogin', { ...roleOptions(role), rolelevel: role.lvl, vip: role.vip });
  }

  override dtor_b(): void {
    super.dtor_b();
    // The polling has to end with the facade, or it could ask for goods after a logout.
    this.delivery.end();
  }

  // For code outside this repository

  /** Lets the app decide whether an operation is available, instead of the platform. */
  checkHas(name: string, check: (name: string) => boolean): void {
    this.offers.registerHas(name, check);
  }
  checkOpened(name: string, check: (name: string) => boolean): void {
    this.switches.registerHas(name, check);
  }
  /** Lets the program that controls the SDK log in, where there is one. */
  checkLogin(done?: Done): void {
    // Without takeOver this is a plain login. With it, done is handed on in the event, and whoever
    // receives SdkTakeOverScene has to call it.
    if (!PROJ.takeOver) return this.run('login', {}, done);
    SYS.api.run('closeLoading', {});
    send('SdkTakeOverScene', { sdk: this, done });
  }
  setVip(vip: number): void {
    this.run('setRoleVip', { vip });
  }
  getAppInfo(): Record<string, unknown> {
    return this._getMD().getAppInfo();
  }
  getLoginData(): Record<string, unknown> {
    const account = this._getMD().getAccountInfo();
    return { sdkToken: account?.token, inviter: {}, ...account };
  }
  getTodayMin(): number | undefined {
    return this._getMD().getTodayMin();
  }
  setLvl(level: number): void {
    this.run('setRoleLevel', { level });
  }
}

/**
 * Renames a role's fields to the platform's names. Level and vip are left out, so report_roleLogin
 * adds them itself; a field the role lacks is passed as undefined.
 */
const roleOptions = ({ aid, uid, nick, gsId, gsIdx, gsName, createTime }: Role): ApiOptions => ({
  accountid: aid,
  roleid: uid,
  rolename: nick,
  serverid: gsId,
  serverindex: gsIdx,
  servername: gsName,
  createTime,
});
