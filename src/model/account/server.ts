import { ACCOUNT_REFUSAL } from '../../data/config/accountRefusals';
import { G, ke } from '../../framework';
import type { AccountAnswer } from '../../framework/requests/account';
import { isRepeatable, RETRY_DELAYS_MS } from '../repeatable';

export interface AccountReply<Data = unknown> {
  /** 0 is success. */
  status: number;
  msg?: ke.Subject;
  data?: Data;
}
export type Answer<Data = unknown> = (error?: unknown, reply?: AccountReply<Data>) => void;
/** `$headers` are sent as headers. */
export type Body = Record<string, unknown> & { $headers?: Record<string, string> };

/** The account server's template for text messages with a code. */
export const SMS_TEMPLATE = 'PHONE_QG';

/** The data about the phone and the app that requests carry. */
export function phone() {
  const { platform = 'ios', packVersion = '', deviceId = '', packName = '', clid = '' } = G.appInfo;
  return { platform, version: packVersion, deviceId, packageName: packName, clid };
}
export const language = (): string => G.appInfo.language || 'zh';

const { tooManyOnDevice, registersTooOften, tooManyFromAddress } = ACCOUNT_REFUSAL;
const numberIn = (msg: unknown): unknown => (typeof msg === 'object' ? ke.OBJ.getValue(msg, 'number') : msg);

/** The message for a server limit on registrations. */
export function limitNotice({ status, msg }: AccountReply): string | undefined {
  if (status === tooManyOnDevice)
    return ke.STR.placeholder(G.LANG.registration_limit_device, { number: numberIn(msg) });
  if (status === registersTooOften) return ke.STR.placeholder(G.LANG.register_frequently, { number: numberIn(msg) });
  if (status === tooManyFromAddress) return ke.STR.placeholder(G.LANG.registration_restrictions_ip, { num: msg });
  return undefined;
}

/**
 * Sends a request to the account server. If there is no answer, the user is told automatically; the callback always
 * runs, so that callers can hide their loading indicator.
 */
export function askAccountServer<Path extends string>(
  path: Path,
  body: Body,
  done: Answer<AccountAnswer<Path>>,
  timeout?: number,
  pauses: readonly number[] = RETRY_DELAYS_MS,
): void {
  const url = ke.NET.joinUrl(`${G.httpScheme}://${G.sdkCfg.host_ac}`, path);
  const answered = (error?: ke.NetError, reply?: Record<string, unknown>) => {
    const [pause, ...later] = pauses;
    if (pause && error?.mayPass && isRepeatable(path)) {
      ke.setTimeout(() => askAccountServer(path, body, done, timeout, later), pause);
      return;
    }
    const message = error?.code === ke.NO_ANSWER ? G.LANG.network_error_please_try_again : error?.code;
    if (error) ke.showFailureOnce(error, () => ke.MSG.show(message));
    done(error, reply as AccountReply<AccountAnswer<Path>> | undefined);
  };
  ke.NET.postJson(url, body, answered, timeout);
}
