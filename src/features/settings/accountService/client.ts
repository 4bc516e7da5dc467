import { worded } from '../../../data';
import { G, ke } from '../../../framework';
import { type AccountPath, addressOf } from './paths';
import { ToastMap } from './refusals';

export interface AccountReply<Data = unknown> {
  /** 0 is success. */
  status: number;
  msg?: ke.Subject;
  data?: Data;
}
type Body = Readonly<Record<string, unknown>>;

const TIMEOUT_MS = 10_000;
const BUSY = '系统繁忙，请稍候重试或联系客服';
/** Outcomes that no server has answered with. */
const NO_BODY = { status: 1, msg: BUSY };
const TIMED_OUT = { status: 444, msg: '网络连接超时，请重试' };
const NOT_REACHED = { status: 455, msg: BUSY };

function headers(token: string): Record<string, string> {
  const { deviceId = '', packName: packageName = '' } = G.appInfo;
  return { token, deviceId, appId: G.sdkCfg.appId ?? '', packageName };
}

/** Where the user reads of a refusal: over the page, or beside a field. */
export type Tell = (notice: string) => void;
const overThePage: Tell = (notice) => void ke.MSG.show(notice);

interface Answer<Data> {
  error?: ke.NetError;
  reply?: AccountReply<Data>;
}
/** Rejects only where the phone has no network. */
function send<Data>(path: AccountPath, body: Body, head: Record<string, string>): Promise<Answer<Data>> {
  return new Promise((resolve, reject) => {
    if (!G.NetInfoUtil.isConnected()) {
      const failure: ke.NetError = { code: ke.NO_ANSWER };
      ke.tellFailure(failure, () => ke.MSG.show(G.CFG_ID.c_msgCode.NETWORK_DISCONNECTED_1));
      return reject(failure);
    }
    const options = { headers: head, timeout: TIMEOUT_MS };
    ke.NET.requestHttp(addressOf(path), options, body, (error, text) => resolve({ error, reply: ke.fromJson(text) }));
  });
}

/** Asks as the logged-in user. Refusals that have a text are told here; without any answer it rejects, and tells that. */
export async function getNetData<Data>(
  path: AccountPath,
  body: Body = {},
  tell = overThePage,
): Promise<AccountReply<Data>> {
  const lang = G.appInfo.language ?? '';
  const { error, reply } = await send<Data>(path, body, { ...headers(G.accCtrl.token ?? ''), lang });
  if (error || !reply) {
    const failure = error ?? { code: ke.BAD_ANSWER };
    ke.tellFailure(failure, () => ke.MSG.show(G.LANG.network_error_please_try_again));
    throw failure;
  }
  const notice = ToastMap[reply.status] || G.limitNotice(reply);
  if (notice) tell(worded(notice));
  return reply;
}

/** Asks with a token of the caller's; every outcome but a missing network is a reply, and nothing is told. */
export async function getDataFromNet<Data>(
  path: AccountPath,
  token: string,
  body: Body = {},
): Promise<AccountReply<Data>> {
  const { error, reply } = await send<Data>(path, body, headers(token));
  if (error?.timedOut) return TIMED_OUT;
  if (error?.code === ke.NO_ANSWER) return NOT_REACHED;
  return error || !reply ? NO_BODY : reply;
}
