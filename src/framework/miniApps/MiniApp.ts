import {
  type Answer,
  type BridgeMessage,
  DATE,
  Emitter,
  fromJson,
  isError,
  LOG,
  MsgBridge,
  NET,
  OBJ,
  setTimeout,
} from '../core';
import { Fetcher } from './Fetcher';
import { Mgr } from './Mgr';
import { TextEntry } from './TextEntry';
import { ERROR, type MiniAppConfig } from './types';

/** The state of a running mini-app, for the screens that show it. */
interface State {
  /** Whether the loading cover is shown. */
  loading: boolean;
  /** Whether the page could not be loaded; the end of the load is reported then too. */
  failed: boolean;
  bootMs: number;
  webViewStartMs?: number;
  webViewEndMs?: number;
  /** The page's address; absent while the page is reloading. */
  url?: string;
  contentViewEnabled: boolean;
  appIco?: string;
  /** The script of a debug console inside the page. */
  vConsole?: string;
  closed: boolean;
}
export interface LogLine {
  logLvl: string;
  text: string;
}
type MsgSender = (message: BridgeMessage, options?: unknown) => void;
type Handler = (data: Record<string, unknown>, reply: Answer) => void;

const RELOAD_PAUSE_MS = 50;
const SITE = /^https?:\/\/[\w.:]+\//i;
const log = LOG.create('ke.MA');

export const mgr = new Mgr();

/** One running mini-app: its page, the requests of the page, and the events sent to it. */
export class MiniApp extends Emitter<State> {
  static override __className = 'ke.MA.MiniApp';
  static readonly ON_LOG = 'ON_LOG';
  static readonly ON_JS_ERROR = 'ON_JS_ERROR';
  /** The script that lets a page talk to the app, for pages that don't include it. */
  static platformScript = '';

  appId!: string;
  env?: string;
  /** Anything other than the game runtime is a web view. */
  mode?: 'EgretRuntime' | 'H5';
  width?: number;
  height?: number;
  logLvl?: number;

  cfg!: MiniAppConfig;
  infoMap!: Record<string, unknown>;
  preloadPath?: string | null;
  fetcher!: Fetcher;
  input!: TextEntry;
  private bridge!: MsgBridge;
  private send?: MsgSender;

  override ctor_b(): void {
    super.ctor_b();
    this.cfg = {};
    this.infoMap = {};
    this.bridge = new MsgBridge();
    this.fetcher = new Fetcher();
    this.input = new TextEntry();
    this.input.tell = (event, data) => this.notify(event, data);
    this.setData({ loading: false, failed: false, contentViewEnabled: false, closed: false });

    this.bridge.registerSender('*', '*', (type, _name, message, options) => this.deliver(type, message, options));
    this.bridge.onRequest('*', (name, { data }, reply) => this.askApp(name, OBJ.isEmpty(data) ? {} : data, reply));
    this.registerHandler('closeLoading', (_data, reply) => {
      this.setData({ loading: false });
      reply();
    });
    this.registerHandler('doJsReady', (_data, reply) => {
      this._onLoadEnd();
      const { apiHasMap, apiOpenedMap, keConsoleEnabled } = this.cfg;
      const { infoMap, logLvl } = this;
      reply(undefined, { isKEMA: true, apiHasMap, apiOpenedMap, keConsoleEnabled, infoMap, logLvl });
    });
    this.registerHandler('openInput', ({ inputId, value }, reply) => {
      if (inputId !== undefined) this.input.open(inputId as string, value ? String(value) : '');
      reply();
    });
    this.registerHandler('closeInput', ({ inputId }, reply) => {
      if (inputId !== undefined && inputId === this.input.data.inputId) this.input.close();
      reply();
    });
    this.onEmitter(mgr, Mgr.ON_NOTIFY, (name: string, data: unknown) => this.notify(name, data));
  }
  override dtor_b(): void {
    this.setData({ closed: true });
    super.dtor_b();
  }

  // Messages to and from the page

  /** The view that shows the page provides the function that sends messages to it. */
  setMsgSender(send: MsgSender): void {
    this.send = send;
  }
  private deliver(type: string, message: BridgeMessage, options: unknown): void {
    try {
      this.send?.(message, options);
    } catch (error) {
      if (type === 'request') this.bridge.receive({ uk: message.uk, err: { code: ERROR.common, msg: String(error) } });
      else log.error('The page did not get a message', error);
    }
  }
  receive(message: BridgeMessage | string, options?: unknown): void {
    this.bridge.receive(message, options);
  }
  notify(name: string, data: unknown): void {
    this.bridge.notify(name, data);
  }
  request(name: string, data?: unknown, done?: Answer): void {
    this.bridge.request(name, data, done);
  }

  /** Answers a request from this mini-app only. */
  registerHandler(name: string, handler: Handler): void {
    this.bridge.onRequest(name, (_name, { data }, reply) => {
      if (this.isClosedTo(name)) reply(ERROR.noHandler);
      else handler((data ?? {}) as Record<string, unknown>, reply);
    });
  }
  private askApp(name: string, data: unknown, reply: Answer): void {
    if (this.isClosedTo(name)) return reply(ERROR.noHandler);
    const given = data as Record<string, unknown>;
    mgr.handle(this, name, given, (error, result) => {
      if (error !== undefined && error !== null) reply(error, result);
      else mgr.$handleAfter(this, name, given, result, reply);
    });
  }
  private isClosedTo(name: string): boolean {
    const { apiOpenedMap = {} } = this.cfg;
    return Object.hasOwn(apiOpenedMap, name) && Number(apiOpenedMap[name]) === 0;
  }

  /** A line from the page's console; dropped unless logging is on. */
  doLog(line: unknown): void {
    if (!line || !this.cfg.keConsoleEnabled) return;
    this.emit(MiniApp.ON_LOG, typeof line === 'string' ? lineOf(line) : line);
  }

  // Lifecycle

  open(done: Answer = () => {}): void {
    this.start();
    mgr.getCfg({ appId: this.appId, env: this.env }, (error, cfg) => {
      if (this.destroyed) return;
      if (isError(error)) return done(error);
      this.cfg = cfg ?? {};
      const { folder, base, path } = this.place();
      mgr.getInfoMap(this, (infoError, infoMap) => {
        if (this.destroyed) return;
        if (isError(infoError)) return done(infoError);
        this.infoMap = (infoMap ?? {}) as Record<string, unknown>;
        const show = (): void => {
          if (this.destroyed) return;
          this.setData({ url: this.cfg.entry, contentViewEnabled: true });
          done();
        };
        if (this.mode !== 'EgretRuntime') this.loadConsole(show);
        else if (this.preloadPath && base) this.fetcher.fetchEntry(folder, this.cfg.cdnList ?? [], path, show);
        else show();
      });
    });
  }
  private start(): void {
    const times = { bootMs: DATE.now(), webViewStartMs: undefined, webViewEndMs: undefined };
    this.setData({ loading: true, failed: false, ...times });
  }

  /** Completes the configuration: the page's address, and the folder on the phone that belongs to this mini-app. */
  private place(): { folder: string; base: string; path: string } {
    const { cfg } = this;
    const { entry = '', cacheRootType = 'cache', fetcherDisabled, keyboardInputEnabled, appIco } = cfg;
    cfg.cdnList ??= [];
    const [own = ''] = SITE.exec(entry) ?? [];
    if (own && !cfg.cdnList.includes(own)) cfg.cdnList.push(own);
    const [base = ''] = cfg.cdnList;
    const path = entry.slice(own.length);
    if (base && (own || !/^https?:/i.test(entry))) cfg.entry = NET.joinUrl(base, path);
    const root = base.replace('://', '/');
    const folder = `${cacheRootType}://kema-cache/${this.appId}/${root.endsWith('/') ? root : `${root}/`}`;
    this.preloadPath = fetcherDisabled ? null : folder;

    const inputs = Number(keyboardInputEnabled === true);
    for (const map of ['apiHasMap', 'apiOpenedMap'] as const) {
      cfg[map] = Object.assign(cfg[map] ?? {}, { openInput: inputs, closeInput: inputs });
    }
    this.setData({ appIco });
    return { folder, base, path };
  }

  /** The script runs inside the page, so it must be loaded as securely as the page itself. */
  private loadConsole(next: () => void): void {
    const { vConsoleUrl, entry = '' } = this.cfg;
    if (!vConsoleUrl || (!/^https:/i.test(vConsoleUrl) && /^https:/i.test(entry))) return next();
    NET.requestHttp(vConsoleUrl, { method: 'GET' }, undefined, (error, vConsole) => {
      if (error) log.error(vConsoleUrl, error);
      else if (!this.destroyed) this.setData({ vConsole });
      next();
    });
  }

  /** Removes the page and opens it again, with a fresh configuration from the server. */
  reload(done?: Answer): void {
    this.start();
    this.setData({ url: undefined });
    setTimeout(() => !this.destroyed && this.open(done), RELOAD_PAUSE_MS);
  }
  close(): void {
    this.destroy();
  }

  // Events of the web view

  _onLoadStart(): void {
    this.setData({ webViewStartMs: DATE.now(), webViewEndMs: undefined });
  }
  _onLoad(): void {
    if (!this.data.webViewStartMs) this._onLoadStart();
  }
  _onError(error: { code?: number; msg?: string }): void {
    log.error(`Mini-app ${this.appId} did not load`, error);
    this.setData({ failed: true });
  }
  _onLoadEnd(): void {
    this.setData({ webViewEndMs: DATE.now(), loading: false });
  }
}

/** Text that isn't JSON becomes a log line as it is. */
function lineOf(text: string): unknown {
  const line = fromJson(text);
  return typeof line === 'object' ? line : ({ logLvl: 'LOG', text } satisfies LogLine);
}
