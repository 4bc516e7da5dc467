import { worded } from '../../../data';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { AccountAnswer, AccountBody } from '../../../framework/requests/account';
import { refusalOf, ToastMap } from '../../../model/account/refusals';
import { type AccountReply, askAccountServer, language, limitNotice, phone } from '../../../model/account/server';

type Sent<Path> = Readonly<Record<string, unknown>> & AccountBody<Path>;

const TIMEOUT_MS = 10_000;
const BUSY = '系统繁忙，请稍候重试或联系客服';
/** Replies for failures without an answer from the server. */
const NO_BODY = { status: 1, msg: BUSY };
const TIMED_OUT = { status: 444, msg: '网络连接超时，请重试' };
const NOT_REACHED = { status: 455, msg: BUSY };

/** Shows an error: over the page, or beside a field. */
export type Tell = (notice: string) => void;
const overThePage: Tell = (notice) => void ke.MSG.show(notice);

function send<Path extends string>(
  path: Path,
  body: Sent<Path>,
  head: Record<string, string>,
): Promise<AccountReply<AccountAnswer<Path>>> {
  const { deviceId, packageName } = phone();
  const $headers = { ...head, deviceId, appId: G.sdkCfg.appId ?? '', packageName };
  return new Promise((resolve, reject) => {
    if (!G.NetInfoUtil.state.isConnected) {
      const failure: ke.NetError = { code: ke.NO_ANSWER };
      ke.showFailureOnce(failure, () => ke.MSG.show(CFG_ID.c_msgCode.NETWORK_DISCONNECTED_1));
      return reject(failure);
    }
    const done = (error?: unknown, reply?: AccountReply<AccountAnswer<Path>>) =>
      reply ? resolve(reply) : reject(error);
    askAccountServer(path, { ...body, $headers }, done, TIMEOUT_MS);
  });
}

/**
 * Sends a request as the logged-in user. Known errors are shown here; it rejects if there is no answer, which is shown
 * too.
 */
export async function getNetData<Path extends string>(
  path: Path,
  body: Sent<Path>,
  tell = overThePage,
): Promise<AccountReply<AccountAnswer<Path>>> {
  const reply = await send(path, body, { token: G.accCtrl.token ?? '', lang: language() });
  const notice = ToastMap[reply.status] ? refusalOf(reply) : limitNotice(reply);
  if (notice) tell(worded(notice));
  return reply;
}

/** Sends a request with the caller's token. Everything except a missing network resolves, and nothing is shown. */
export async function getDataFromNet<Path extends string>(
  path: Path,
  token: string,
  body: Sent<Path>,
): Promise<AccountReply<AccountAnswer<Path>>> {
  try {
    return await send(path, body, { token });
  } catch (error) {
    if (!G.NetInfoUtil.state.isConnected) throw error;
    ke.quietly(error);
    const { timedOut, code } = error as ke.NetError;
    if (timedOut) return TIMED_OUT;
    return code === ke.NO_ANSWER ? NOT_REACHED : NO_BODY;
  }
}
