import { AES, type Answer, DATE, Emitter, GetterMgr, MD5 } from '../core';
import type { MiniApp } from './MiniApp';
import { ERROR, type MiniAppConfig } from './types';

type Data = Record<string, unknown>;
type Handler = (miniApp: MiniApp, data: Data, reply: Answer) => void;
type AfterHandler = (miniApp: MiniApp, data: Data, result: unknown, reply: Answer) => void;
type CfgGetter = (
  query: { appId?: string; env?: string },
  reply: (error?: unknown, cfg?: MiniAppConfig) => void,
) => void;

const ON_NOTIFY = 'ON_NOTIFY';

/** Connects mini-apps with the app: answers requests from their pages and sends events to all of them. */
export class Mgr extends Emitter {
  static override __className = 'ke.MA.Mgr';
  static readonly ON_NOTIFY = ON_NOTIFY;
  readonly getterMgr!: GetterMgr;
  private handlers!: Map<string, Handler>;
  private afterHandlers!: Map<string, AfterHandler>;
  private cfgGetter?: CfgGetter;
  private infoMapGetter?: (miniApp: MiniApp, reply: Answer) => void;

  override ctor_b(): void {
    super.ctor_b();
    Object.assign(this, { getterMgr: new GetterMgr() });
    this.handlers = new Map();
    this.afterHandlers = new Map([['login', handOver]]);
  }

  get userId(): string {
    return this.getterMgr.get('userId');
  }
  get lang(): string {
    return this.getterMgr.get('lang');
  }

  registerHandler(name: string, handler: Handler): void {
    this.handlers.set(name, handler);
  }
  handle(miniApp: MiniApp, name: string, data: Data, reply: Answer): void {
    const handler = this.handlers.get(name);
    if (handler) handler(miniApp, data, reply);
    else reply(ERROR.noHandler);
  }
  /** Changes an answer before the page gets it. */
  $handleAfter(miniApp: MiniApp, name: string, data: Data, result: unknown, reply: Answer): void {
    const handler = this.afterHandlers.get(name);
    if (handler) handler(miniApp, data, result, reply);
    else reply(undefined, result);
  }

  registerCfgGetter(getter: CfgGetter): void {
    this.cfgGetter = getter;
  }
  getCfg(query: { appId?: string; env?: string } = {}, reply: (error?: unknown, cfg?: MiniAppConfig) => void): void {
    this.cfgGetter?.(query, reply);
  }
  setInfoMapGetter(getter: (miniApp: MiniApp, reply: Answer) => void): void {
    this.infoMapGetter = getter;
  }
  getInfoMap(miniApp: MiniApp, reply: Answer): void {
    if (this.infoMapGetter) this.infoMapGetter(miniApp, reply);
    else reply('Please set infoMapGetter!');
  }

  /** Sends an event to the pages of all running mini-apps. */
  notify(name: string, data: unknown): void {
    this.emit(ON_NOTIFY, name, data);
  }

  // For code outside this repository

  $registerInner_afterHandler(name: string, handler: AfterHandler): void {
    this.afterHandlers.set(name, handler);
  }
}

/**
 * Sends the user's identity to the mini-app's own servers, encrypted, so that the page that transports it can neither
 * read nor change it.
 */
function handOver({ appId, cfg }: MiniApp, _data: Data, result: unknown, reply: Answer): void {
  const { appKey, cryptoKey } = cfg;
  if (!appKey) return reply(ERROR.noAppKey);
  if (!cryptoKey) return reply(ERROR.noCryptoKey);
  const { user } = result as { user?: unknown };
  AES.encode(JSON.stringify(user), cryptoKey).then(
    (content) => {
      // Servers refuse old identities, and the phone's own clock may be wrong.
      const ms = DATE.now();
      reply(undefined, { content, ms, sign: MD5.encode(`${appId}|${appKey}|content=${content}&ms=${ms}`) });
    },
    () => reply(ERROR.common),
  );
}
