import * as core from '../core';
import type { AccountAnswer } from '../requests/account';
import { $baseInfo, session } from './state';
import { jsonParse, type Reply } from './tool';

/** The account server's address. */
export const $config: { host: string | null; isHttp?: boolean; port?: number } = { host: null };
export function setConfig(config: Partial<typeof $config>): void {
  Object.assign($config, { host: null, isHttp: undefined, port: undefined }, config);
}

export class HttpReqHandler extends core.HttpReqHandler {
  static override __className = 'ke.AC.HttpReqHandler';
  static override _urlTranserMap: Record<string, core.UrlTranser> = {};
  override _getReqOpt(): core.HttpOptions {
    return { headers: { token: session.token, lang: $baseInfo.lang } };
  }
}

export class HttpNet extends core.HttpNet {
  static override __className = 'ke.AC.HttpNet';
  override ctor_b(): void {
    super.ctor_b();
    this._handlerClass = HttpReqHandler;
    this.parsesReplies = false;
  }
  override _washRsp(body: unknown): core.Washed {
    return { value: body };
  }
}

const UNREACHABLE = -1;
const RETRY_DELAY_MS = 1500;

/** HTTP client of the account server. A request without an answer ends as a reply with a status other than 0. */
export class AccountServer {
  readonly netMgr = new core.NetMgr();

  /** Reads the address again from the settings. */
  initUrl(): void {
    const net = new HttpNet();
    const { host, isHttp, port } = $config;
    net.url = `${isHttp ? 'http' : 'https'}://${host}${port ? `:${port}` : ''}`;
    this.netMgr.net = net;
  }

  /**
   * The caller reports failures. Allow several `attempts` only for requests that may arrive twice: a lost answer looks
   * like a lost request.
   */
  request<Path extends string>(
    path: Path,
    args: object,
    done: (reply: Reply<AccountAnswer<Path>>) => void,
    attempts = 1,
  ): void {
    core.UT.retry(
      { count: attempts, delay: RETRY_DELAY_MS },
      (_state, next) => this.netMgr.requestWithErr<unknown>(path, args, (body) => next(undefined, body), next),
      (failure, body) => {
        if (core.isError(failure)) done({ status: UNREACHABLE });
        else
          done(
            core.nullsToUndefined((typeof body === 'string' ? jsonParse(body) : body) as Reply<AccountAnswer<Path>>),
          );
      },
    );
  }
}
