import { G, ke } from '../../framework';
import type { AccountAnswer, AccountBody } from '../../framework/requests/account';
import type { PlatformAnswer } from '../../framework/requests/platform';
import { type Answer, askAccountServer, type Body, limitNotice, phone } from '../../model/account/server';

const RETRY_MS = 800;
const ATTEMPTS = 11;
/** A server that accepts connections but never answers must not delay the start for all attempts. */
const GIVE_UP_MS = 12_000;

/** Sends a request to the publishing platform, with retries if there is no answer. */
export function postSdk<Path extends string>(
  path: Path,
  data: Body,
  done: (error: ke.NetError | undefined, reply?: PlatformAnswer<Path>) => void,
): void {
  const url = ke.NET.joinUrl(`${G.httpScheme}://${G.sdkCfg.host}`, path);
  const start = performance.now();
  ke.UT.retry(
    { count: ATTEMPTS, delay: RETRY_MS },
    (state, next) => {
      ke.NET.postJson(url, data, (error, reply) => {
        if (performance.now() - start > GIVE_UP_MS) state.isLast = true;
        next(error, reply);
      });
    },
    (error, reply) => done(error as ke.NetError | undefined, reply as PlatformAnswer<Path> | undefined),
  );
}

/**
 * Sends a request to the account server with this package's own data; the user is told about limits on registrations.
 */
export function postSdkAc<Path extends string>(
  path: Path,
  { $headers, ...data }: Body & AccountBody<Path>,
  done: Answer<AccountAnswer<Path>> = () => {},
  timeout?: number,
): void {
  const { deviceId, packageName: own, clid } = phone();
  const packageName = (!ke.SYS.isIOS && G.appInfo.packChannelName) || own;
  const isAccess = /\/(login|register)/.test(path);
  const identity = isAccess && { deviceId, appId: G.sdkCfg.appId ?? '', clid, packageName };
  askAccountServer<Path>(
    path,
    { ...data, packageName, clid, $headers: { ...$headers, ...identity } },
    (error, reply) => {
      const notice = reply && limitNotice(reply);
      if (notice) ke.MSG.show(notice);
      done(error, reply);
    },
    timeout,
  );
}
