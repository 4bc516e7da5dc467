import { PLATFORM } from '../data/requests/community';
import { ORDER } from '../data/requests/wallet';
import { G, ke } from '../framework';
import { LastWish } from './lastWish';
import { handleLockout } from './lockout';
import { checkForDeletedPost } from './posts/deletedPosts';
import { isAsOldAsAsked } from './questions';

/** Requests to the publishing platform instead of the community; their replies contain no records. */
const PLATFORM_PREFIX = 'gw.sdk.';

/** The headers of every request by a logged-in user: they describe the app and the phone. */
function appHeaders(): Record<string, string> {
  const { appVersion = '', platform = '', packName = '', deviceId = '' } = G.appInfo;
  return { lang: ke.lang, rnVersion: ke.PROJ.rnVersion ?? '', appVersion, platform, packageName: packName, deviceId };
}

export class HttpReqHandler extends ke.HttpReqHandler {
  static override __className = 'G.HttpReqHandler';
  /** SDK operations that have their own gateway paths; every other name is already a path. */
  static override _urlTranserMap: Record<string, ke.UrlTranser> = {
    'gw.sdk.login': PLATFORM.login.path,
    'gw.sdk.register': PLATFORM.register.path,
    'gw.index.login': PLATFORM.enter.path,
    'gs.sdk.checkRchg': ORDER.create.path,
    'gs.sdk.sendGoods': ORDER.sendItem.path,
  };
  override _getReqOpt(): ke.HttpOptions {
    const token = ke.getGMgr()?.sdk?.token;
    return token ? { headers: { token, ...appHeaders() } } : super._getReqOpt();
  }
}

interface Reply {
  m?: ke.NetError;
  msg?: ke.NetError;
  data?: unknown;
  asOf?: number;
}

/** Some servers send the code as text; whoever waits for a certain one compares numbers. */
function withNumber(error: ke.NetError | undefined): ke.NetError | undefined {
  const code = Number(error?.code);
  return error && code ? { ...error, code } : error;
}

const lastWish = new LastWish<ke.Washed>(({ errMsg, asOf }) => ({ isDone: !errMsg, mayPass: !!errMsg?.mayPass, asOf }));

/** The client of the community's gateway, whose replies contain records. */
export class HttpNet extends ke.HttpNet {
  static override __className = 'G.HttpNet';
  override ctor_b(): void {
    super.ctor_b();
    this._handlerClass = HttpReqHandler;
  }
  override send(iface: string, arg: Record<string, unknown> | undefined, done: (washed: ke.Washed) => void): void {
    const token = ke.getGMgr()?.sdk?.token;
    const question = ke.noteQuestion();
    const ask = (sent: object | undefined, take: typeof done) => super.send(iface, { ...sent }, take);
    lastWish.send(iface, arg, ask, (washed) => {
      const { errMsg } = washed;
      if (errMsg) checkForDeletedPost(errMsg, errMsg.code, arg);
      if (errMsg && handleLockout(errMsg.code, token)) ke.quietly(errMsg);
      done({ ...washed, question: isAsOldAsAsked(iface, washed.asOf !== undefined) ? question : undefined });
    });
  }
  override _washRsp(reply: unknown, iface: string): ke.Washed {
    const { m, msg, data, asOf } = (reply ?? {}) as Reply;
    G.log.log(`reply to ${iface}`, reply);
    if (!ke.OBJ.isEmpty(m)) return { errMsg: withNumber(m), value: {} };
    // Some servers also send an empty message with a success.
    const errMsg = ke.OBJ.isEmpty(msg) ? undefined : withNumber(msg);
    if (iface.startsWith(PLATFORM_PREFIX)) return { errMsg, value: data ?? {} };
    return { errMsg, value: ke.DS.deCode(data ?? {}, 'G.ISyncData', true), dsName: 'G.ISyncData', asOf };
  }
}
