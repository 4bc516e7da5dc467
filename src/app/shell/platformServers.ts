import { G, ke } from '../../framework';

const RETRY_MS = 800;
const ATTEMPTS = 11;
/** A server that takes connections and never answers must not hold the start for all attempts. */
const GIVE_UP_MS = 12_000;

type Body = Record<string, unknown> & { $headers?: Record<string, string> };
export type PlatformReply = Record<string, unknown>;
export type OnPlatformReply<Reply = PlatformReply> = (error: ke.NetError | undefined, reply?: Reply) => void;

const addressOf = (host: string | undefined, path: string): string => ke.NET.joinUrl(`${G.CHttp}://${host}`, path);

/** Asks the server of the publishing platform, again and again while nothing answers. */
export function postSdk<Reply = PlatformReply>(path: string, data: Body, done: OnPlatformReply<Reply>): void {
  const url = addressOf(G.sdkCfg.host, path);
  const start = Date.now();
  ke.UT.retry(
    { count: ATTEMPTS, delay: RETRY_MS },
    (state, next) => {
      ke.NET.postJson(url, data, (error, reply) => {
        if (Date.now() - start > GIVE_UP_MS) state.isLast = true;
        next(error, reply);
      });
    },
    (error, reply) => done(error as ke.NetError | undefined, reply as Reply | undefined),
  );
}

export interface AccountReply<Data = unknown> {
  /** 0 is success. */
  status: number;
  msg?: ke.Subject;
  data?: Data;
}

/** The package by which the account server knows the app. */
function packageIdentity(): string | undefined {
  const { packName, packChannelName } = G.appInfo;
  return ke.SYS.isIOS ? packName : packChannelName || packName;
}

const numberIn = (msg: unknown): unknown => (typeof msg === 'object' ? ke.OBJ.getValue(msg, 'number') : msg);

/** Limits of the registration that the user is told of right here. */
export function limitNotice({ status, msg }: AccountReply): string | undefined {
  if (status === 3004) return ke.STR.placeholder(G.LANG.registration_limit_device, { number: numberIn(msg) });
  if (status === 3009) return ke.STR.placeholder(G.LANG.register_frequently, { number: numberIn(msg) });
  if (status === 3012) return ke.STR.placeholder(G.LANG.registration_restrictions_ip, { num: msg });
  return undefined;
}

/**
 * Asks the account server. The user hears by itself that no answer has come, and of the limits of the registration; the
 * callback always runs, so that a caller can end its waiting.
 */
export function postSdkAc<Data = unknown>(
  path: string,
  { $headers, ...data }: Body,
  done: OnPlatformReply<AccountReply<Data>> = () => {},
): void {
  const { deviceId = '', clid = '' } = G.appInfo;
  const packageName = packageIdentity() ?? '';
  const isAccess = /\/(login|register)/.test(path);
  const identity = isAccess && { deviceId, appId: G.sdkCfg.appId ?? '', clid, packageName };
  const body = { ...data, packageName, clid, $headers: { ...$headers, ...identity } };
  ke.NET.postJson(addressOf(G.sdkCfg.host_ac, path), body, (error, reply) => {
    if (error) ke.tellFailure(error, () => ke.MSG.show(G.LANG.network_error_please_try_again));
    const answer = reply as AccountReply<Data> | undefined;
    const notice = answer && limitNotice(answer);
    if (notice) ke.MSG.show(notice);
    done(error, answer);
  });
}
