import { DATE, type Done, isError } from '../../core';
import { getOption } from '../options';
import { $clientInfo, $userInfo, type AccountInfo, emitter, forgetUser, log, type Options } from '../state';
import { clearTagProcess, tagProcess } from '../stepLog';
import { type ReplyTo, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import type { DeduZaz } from './DeduZaz';
import { Heartbeat } from './heartbeat';
import { queryLimitPay } from './payment';

const { COMMON, LOGIN } = ERR_CODE;
const LOGIN_LASTS_MS = 86_400_000;
const LOGIN_ATTEMPTS = 3;
const PAUSE_MS = 500;
const LOGIN_KINDS = ['login', 'tryLogin', 'loginByKesuAccount'];
/** Fields of the login's credentials that are copied to the account's record. */
const TOLD_BY_LOGIN = ['inviter', 'gift', 'birthDate', 'deviceId', 'shareExt', 'enterByGroup', 'deepLink'];

/** The platform's credentials for a login, and how its adapter handles the result. */
export interface LoginProof extends Options {
  url?: string;
  token?: string;
  /**
   * Checks the credentials before the server does; nothing ends the login silently, `canceled` reports it as cancelled.
   */
  checkRes?: (proof: LoginProof) => { canceled?: boolean } | undefined;
  handlerRes?: (account: AccountInfo) => unknown;
  handlerCb?: (account: AccountInfo, done: (result: unknown) => void) => void;
}

/** Measured by the steady clock: the server's time, known only after this login, may be far from the phone's. */
let steadyLoginMs = 0;
export function noteLogin(): void {
  steadyLoginMs = performance.now();
  Object.assign($clientInfo, { loggedIn: true, loginTime: DATE.now() });
}
export const isLoginFresh = (): boolean => $clientInfo.loggedIn && performance.now() <= steadyLoginMs + LOGIN_LASTS_MS;

export function registerLogin(driver: DeduZaz): void {
  const { api_run } = driver;
  const heartbeat = new Heartbeat((redPoint) => driver.sendStationLetterRedDot(redPoint));
  for (const name of LOGIN_KINDS) {
    api_run.register(name, {
      before: (_name, _options, next) => {
        if (isLoginFresh()) return next({ code: LOGIN.sdk_Logged, msg: '已登录' });
        $clientInfo.loggedIn = false;
        next();
      },
      default: (_name, options, done) => {
        tagProcess(`sdk:${name}`, `base${name}`);
        driver.adapter.run(name, options, done);
      },
    });
    api_run.registerFilter(name, {
      success: (_name, options, _error, result, next) =>
        enter((result ?? {}) as LoginProof, options, next, () => {
          clearTagProcess(`sdk:${name}`);
          heartbeat.start();
        }),
    });
  }
  api_run.registerFilter('logout', {
    success: (_name, _options, error, result, next) => {
      forgetUser();
      $clientInfo.env = '';
      next(error, result);
    },
  });
  driver.operations.login = (_options, done) => {
    const token = getOption('token');
    done(token ? { token, status: 1 } : { status: 0 });
  };
}

/** Sends the platform's credentials to the publishing server and stores its answer as the account's record. */
function enter(proof: LoginProof, options: Options, done: Done, onEntered: () => void): void {
  const { checkRes, handlerRes, handlerCb, ...body } = proof;
  if (checkRes) {
    const verdict = checkRes(proof);
    if (!verdict || verdict.canceled) return done(undefined, verdict);
  }
  const open = (url: string, data: NonNullable<ReplyTo<'login'>['data']> = {}): void => {
    $clientInfo.GAME_URL = url;
    const account = accountOf(proof, options, data);
    if (!account) return done({ code: COMMON.httpRsp_Param });
    noteLogin();
    $userInfo.accountInfo = account;
    const ready = (): void => {
      queryLimitPay();
      onEntered();
      emitter.emit('onHasReady');
      const result = handlerRes ? handlerRes(account) : account;
      if (handlerCb) handlerCb(account, (last) => done(undefined, last));
      else done(undefined, result);
    };
    if (data.userParams && Object.keys(data.userParams).length) {
      $userInfo.USER_PARAMS = data.userParams;
      ready();
    } else queryLoginParams(proof.token, ready);
  };
  if (proof.url) return open(proof.url);
  const answered = (error: unknown, { url, data }: ReplyTo<'login'>): void => {
    if (isError(error) || !url) done(isError(error) ? error : { code: COMMON.httpRsp_Param });
    else open(url, data ?? {});
  };
  TOOL.newSend('login', body, answered, { attempts: LOGIN_ATTEMPTS, pauseMs: PAUSE_MS });
}

/** Loads the server's settings for this user; a failure is reported but need not stop the caller. */
export function queryLoginParams(token: unknown, done: (error?: unknown) => void): void {
  if (!getOption('uuid')) return done();
  $userInfo.USER_PARAMS.token = token;
  TOOL.newSend('queryLoginParams', {}, (error, { data }) => {
    if (!isError(error) && data) $userInfo.USER_PARAMS = data;
    const failure = isError(error) ? error : data ? undefined : { code: COMMON.param };
    if (failure) log.warn('queryLoginParams', failure);
    done(failure);
  });
}

function accountOf(
  proof: LoginProof,
  options: Options,
  { content, userPrototype }: NonNullable<ReplyTo<'login'>['data']>,
): AccountInfo | undefined {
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
