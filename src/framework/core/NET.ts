import { Class } from './Class';
import { Emitter } from './Emitter';
import type { Handler } from './events';
import { noteRefusal, showFailureOnce } from './failures';
import { host } from './host';
import { nullsToUndefined } from './json';
import { line } from './line';
import { MSG } from './MSG';
import { applyVersion } from './newness';
import { rememberPage } from './origin';
import { OBJ } from './values';
import { showLoading } from './waiting';

/** A request got no answer from a server: it timed out, or the connection failed. */
export const NO_ANSWER = 100001;
/** A server answered with something that can't be read. */
export const BAD_ANSWER = 100002;
const TIMEOUT_MS = 15_000;
/** A server that is just restarting, or the proxy in front of it. */
const RESTARTING: readonly number[] = [502, 503, 504];
/** The sign-in page of a hotel's network answers every request in the server's place, mostly as a success. */
const SIGN_IN_FIRST = 511;
const WEB_PAGE = /^\s*<(!doctype\s+html|html|head|meta|script)\b/i;
const FIRST_BYTES = 100;
/** Whether a downloaded file is such a page instead of the picture, sound or film that it should be. */
const isWebPage = (file: Uint8Array): boolean => WEB_PAGE.test(String.fromCharCode(...file.subarray(0, FIRST_BYTES)));

export interface NetError {
  code: number | string;
  param?: unknown;
  msg?: string;
  /** The HTTP status, when a server answered with an error. */
  httpStatus?: number;
  timedOut?: boolean;
  /** The same request may succeed soon. */
  mayPass?: boolean;
}

export interface HttpOptions {
  method?: string;
  headers?: Record<string, string>;
  timeout?: number;
}

export const joinUrl = (base: string, path: string): string =>
  `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;

/** A file that a phone sends from where it lies, without reading it into memory. */
export class StoredFile {
  constructor(readonly uri: string) {}
}
type Body = string | Blob | FormData | StoredFile;
const isReadyMade = (data: unknown): data is Body =>
  typeof data === 'string' || [Blob, FormData, StoredFile].some((kind) => data instanceof kind);

function parse(text: string | undefined): { value: unknown } | undefined {
  try {
    return { value: JSON.parse(text || '{}') };
  } catch {
    return undefined;
  }
}

/** What an answer says, but for its texts: a refusal may contain the time, or a number that is never the same. */
function gistOf(text: string | undefined): string {
  const reply = parse(text)?.value;
  const codes = ['status', 'code', 'm.code', 'msg.code'].map((path) => OBJ.getValue(reply, path));
  return JSON.stringify([...codes, OBJ.isEmpty(OBJ.getValue(reply, 'data'))]);
}

/** A request, and whether the same one is answered differently now, without an error. */
export interface Asked {
  isBetterNow: () => Promise<boolean>;
}
let sent: Asked | undefined;
let latest: Asked | undefined;

/** Sends a record as JSON; a text, file or form as it is. The result is a function that aborts the request. */
export function requestHttp(
  url: string,
  { method = 'POST', headers, timeout = TIMEOUT_MS }: HttpOptions,
  data: unknown,
  done: (error: NetError | undefined, text?: string) => void,
): () => void {
  const stop = new AbortController();
  let timedOut = false;
  const timer = globalThis.setTimeout(() => {
    timedOut = true;
    stop.abort();
  }, timeout);
  const returnToPage = rememberPage();
  const readyMade = isReadyMade(data);
  const body = method === 'GET' || data === undefined ? undefined : readyMade ? data : JSON.stringify(data);
  // A form sets its own content type, which includes the boundary between its fields.
  const type = readyMade && typeof data !== 'string' ? undefined : { 'Content-Type': 'application/json' };
  let answer: { error?: NetError; text?: string } = { error: { code: NO_ANSWER } };
  const request: Asked = {
    isBetterNow: () =>
      new Promise((tell) => {
        requestHttp(url, { method, headers, timeout }, data, (error, text) =>
          tell(!error && (!!answer.error || gistOf(text) !== gistOf(answer.text))),
        );
      }),
  };
  sent = request;
  fetch(url, { method, headers: { ...type, ...headers }, body: body as BodyInit, signal: stop.signal })
    .then(async (response) => {
      const text = await response.text();
      const { ok, status } = response;
      if (status === SIGN_IN_FIRST || (ok && WEB_PAGE.test(text))) throw new Error('The server was not reached');
      const error = { code: BAD_ANSWER, httpStatus: status, msg: `HTTP ${status}` };
      // A proxy that answers for a server doesn't end a silence, but begins none either: other servers may be fine.
      if (RESTARTING.includes(status)) return { error: { ...error, mayPass: true }, text };
      line.noteAnswer();
      return ok ? { text } : { error, text };
    })
    .catch(() => {
      if (timedOut || !stop.signal.aborted) line.noteSilence();
      return { error: { code: NO_ANSWER, timedOut, mayPass: true }, text: undefined };
    })
    .then((given: { error?: NetError; text?: string }) => {
      globalThis.clearTimeout(timer);
      answer = given;
      latest = request;
      returnToPage();
      done(answer.error, answer.text);
    });
  return () => stop.abort();
}

/** Posts a record as JSON; its `$headers` are sent as headers. */
export function postJson(
  url: string,
  data: Record<string, unknown> & { $headers?: Record<string, string> },
  done: (error: NetError | undefined, reply?: Record<string, unknown>) => void,
  timeout?: number,
): void {
  const { $headers, ...body } = data;
  requestHttp(url, { headers: $headers, timeout }, body, (error, text) => {
    if (error) return done(error);
    const reply = nullsToUndefined(parse(text)?.value);
    if (typeof reply === 'object') done(undefined, reply as Record<string, unknown>);
    else done({ code: BAD_ANSWER });
  });
}

/** The path of an interface, or a function that derives it from the name. */
export type UrlTranser = string | ((iface: string) => string);

/** One outgoing request: its address and its data. */
export class HttpReqHandler extends Class {
  static override __className = 'ke.NET.HttpReqHandler';
  /** Paths by interface, "*" for all others; without either the name is the path. Each subclass has its own table. */
  static _urlTranserMap: Record<string, UrlTranser> = {};

  iface!: string;
  arg?: Record<string, unknown>;
  url!: string;
  _getFinalUrl(): string {
    const { _urlTranserMap: transers } = this.constructor as typeof HttpReqHandler;
    const path = transers[this.iface] ?? transers['*'] ?? this.iface;
    return joinUrl(this.url, typeof path === 'function' ? path(this.iface) : path);
  }
  _getReqArg(): Record<string, unknown> | string {
    return this.arg ?? {};
  }
  _getReqOpt(): HttpOptions {
    return {};
  }

  // For code outside this repository

  static registerUrlTranser(iface: string, transer: UrlTranser): void {
    this._urlTranserMap[iface] = transer;
  }
}

/** A reply as the net manager reads it: a failure, or a value that may contain changes for records. */
export interface Washed {
  errMsg?: NetError;
  value?: unknown;
  dsName?: string;
  /** The server's version number of this reply, if it sends one. */
  asOf?: number;
  /** The number of the question, if the answer counts as old as that. */
  question?: number;
}

export class HttpNet extends Emitter {
  static override __className = 'ke.NET.HttpNet';
  url!: string;
  _handlerClass!: new () => HttpReqHandler;
  /** False for servers whose replies are read as text. */
  parsesReplies!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.url = '';
    this._handlerClass = HttpReqHandler;
    this.parsesReplies = true;
  }

  _washRsp(reply: unknown, _iface: string): Washed {
    return { value: reply };
  }

  send(iface: string, arg: Record<string, unknown> | undefined, done: (washed: Washed) => void): void {
    const handler = new this._handlerClass();
    Object.assign(handler, { iface, arg, url: this.url });
    requestHttp(handler._getFinalUrl(), handler._getReqOpt(), handler._getReqArg(), (error, text) => {
      if (error) return done({ errMsg: error });
      const reply = this.parsesReplies ? parse(text) : { value: text };
      if (!reply) return done({ errMsg: { code: BAD_ANSWER } });
      const washed = this._washRsp(reply.value, iface);
      noteRefusal(washed.errMsg);
      done(washed);
    });
  }
}

export type OnOk<Value = unknown> = (value: Value) => void;
export type OnError = (error: NetError) => void;

/** Sends requests by interface name over the configured transport, and raises server notices by channel. */
export class NetMgr extends Emitter {
  static override __className = 'ke.NET.NetMgr';
  net?: HttpNet;
  /** Counts the requests sent; each answer comes with the number of its request. */
  sent!: number;

  override ctor_b(): void {
    super.ctor_b();
    this.sent = 0;
  }

  /** The user is told of a failure in any case; `onError` does the rest. */
  request<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.run(iface, args, onOk, (error) => fail(error, onError));
  }
  /** The caller decides whether the user is told of a failure. */
  requestWithErr<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.run(iface, args, onOk, onError);
  }
  /** The same two, with the loading indicator shown. */
  wait<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.waitWithErr(iface, args, onOk, (error) => fail(error, onError));
  }
  waitWithErr<Value = unknown>(iface: string, args?: object | null, onOk?: OnOk<Value>, onError?: OnError): void {
    this.run(iface, args, onOk, onError, showLoading());
  }

  onNotify(channel: string, handler: Handler): void {
    this.on(`notify ${channel}`, handler);
  }
  notify(channel: string, payload: unknown): void {
    this.emit(`notify ${channel}`, payload);
  }

  /** The records in a reply are updated before the caller's callback runs. */
  private run<Value>(
    iface: string,
    args?: object | null,
    onOk?: OnOk<Value>,
    onError?: OnError,
    onAnswer?: () => void,
  ): void {
    const arg = (args ?? {}) as Record<string, unknown>;
    if (!this.net) {
      onAnswer?.();
      onError?.({ code: NO_ANSWER });
      return;
    }
    const request = ++this.sent;
    this.net.send(iface, arg, ({ errMsg, value = {}, dsName, asOf, question }) => {
      onAnswer?.();
      // An answer for one login must not reach the records of the next.
      if (this.destroyed) return;
      if (errMsg) {
        onError?.(errMsg);
        return;
      }
      const take = () => {
        if (dsName) this.emit(dsName, iface, arg, value, request);
        onOk?.(value as Value);
      };
      applyVersion(asOf, take, question);
    });
  }
}

/** Reports a failed request: first to the caller, who can undo its changes, then to the user. */
function fail(error: NetError, onError?: OnError): void {
  showFailureOnce(error, () => MSG.show(error.code, error.param));
  onError?.(error);
}

export const NET = {
  /** The last request that was sent. */
  get sent(): Asked | undefined {
    return sent;
  },
  /** The request whose answer is being handled, or was last. */
  get latest(): Asked | undefined {
    return latest;
  },
  HttpNet,
  HttpReqHandler,
  NetMgr,
  fail,
  isWebPage,
  joinUrl,
  requestHttp,
  postJson,
  getRealUrl: (url: string): string => url,
  openSocket: (url: string) => host().openSocket(url),
};
