import { worded } from '../../../data';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { refusalOf, ToastMap } from '../../../model/account/refusals';
import { type AccountReply, askAccountServer, language, limitNotice, phone } from '../../../model/account/server';

type Body = Readonly<Record<string, unknown>>;

const TIMEOUT_MS = 10_000;
const BUSY = '系统繁忙，请稍候重试或联系客服';
/** Replies for failures without an answer from the server. */
const NO_BODY = { status: 1, msg: BUSY };
const TIMED_OUT = { status: 444, msg: '网络连接超时，请重试' };
const NOT_REACHED = { status: 455, msg: BUSY };

/** Shows an error: over the page, or beside a field. */
export type Tell = (notice: string) => void;
const overThePage: Tell = (notice) => void ke.MSG.show(notice);

function send<Data>(path: string, body: Body, head: Record<string, string>): Promise<AccountReply<Data>> {
  const { deviceId, packageName } = phone();
  const $headers = { ...head, deviceId, appId: G.sdkCfg.appId ?? '', packageName };
  return new Promise((resolve, reject) => {
    if (!G.NetInfoUtil.state.isConnected) {
      const failure: ke.NetError = { code: ke.NO_ANSWER };
      ke.showFailureOnce(failure, () => ke.MSG.show(CFG_ID.c_msgCode.NETWORK_DISCONNECTED_1));
      return reject(failure);
    }
    const done = (error?: unknown, reply?: AccountReply<Data>) => (reply ? resolve(reply) : reject(error));
    askAccountServer<Data>(path, { ...body, $headers }, done, TIMEOUT_MS);
  });
}

/**
 * Sends a request as the logged-in user. Known errors are shown here; it rejects if there is no answer, which is shown
 * too.
 */
export async function getNetData<Data>(path: string, body: Body = {}, tell = overThePage): Promise<AccountReply<Data>> {
  const reply = await send<Data>(path, body, { token: G.accCtrl.token ?? '', lang: language() });
  const notice = ToastMap[reply.status] ? refusalOf(reply) : limitNotice(reply);
  if (notice) tell(worded(notice));
  return reply;
}

/** Sends a request with the caller's token. Everything except a missing network resolves, and nothing is shown. */
export async function getDataFromNet<Data>(path: string, token: string, body: Body = {}): Promise<AccountReply<Data>> {
  try {
    return await send<Data>(path, body, { token });
  } catch (error) {
    if (!G.NetInfoUtil.state.isConnected) throw error;
    ke.quietly(error);
    const { timedOut, code } = error as ke.NetError;
    if (timedOut) return TIMED_OUT;
    return code === ke.NO_ANSWER ? NOT_REACHED : NO_BODY;
  }
}
