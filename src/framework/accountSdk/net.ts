import { HttpNet, type HttpOptions, HttpReqHandler, NetMgr, type Washed } from '../core';
import { session } from './state';
import { jsonParse, type Reply } from './tool';

class AccountRequest extends HttpReqHandler {
  static override __className = 'ke.AC.HttpReqHandler';
  override _getReqOpt(): HttpOptions {
    return { headers: { token: session.token } };
  }
}

class AccountNet extends HttpNet {
  static override __className = 'ke.AC.HttpNet';
  override ctor_b(): void {
    super.ctor_b();
    this._handlerClass = AccountRequest;
    this.parsesReplies = false;
  }
  override _washRsp(body: unknown): Washed {
    return { value: body };
  }
}

const UNREACHABLE = -1;

/** The way to the account server. A request that gets no answer ends as a reply with a status other than 0. */
export class AccountServer {
  readonly netMgr = new NetMgr();

  setHost(host: string, plainHttp: boolean): void {
    const net = new AccountNet();
    net.url = `${plainHttp ? 'http' : 'https'}://${host}`;
    this.netMgr.net = net;
  }

  request(path: string, args: object, done: (reply: Reply) => void): void {
    this.netMgr.request<unknown>(
      path,
      args,
      (body) => done(typeof body === 'string' ? jsonParse(body) : (body as Reply)),
      () => done({ status: UNREACHABLE }),
    );
  }
}
