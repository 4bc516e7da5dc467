import { ke } from '../../framework';

type Callback = (error: unknown, reply: { code?: number; msg?: string }) => void;
interface Reply {
  code?: number;
  msg?: string;
  cbkey?: string;
  err?: unknown;
}

/** Exchanges commands and events with the page of a game. */
export class GamePage {
  webview?: { call(name: string, text: string): void } | null;
  private readonly callbacks = new Map<string, Callback>();
  private readonly news = new ke.Emitter();

  on<Data>(event: string, listener: (data: Data) => void): () => void {
    this.news.on(event, listener);
    return () => this.news.off(event, listener);
  }
  notify(API: string, data: unknown = null, callback?: Callback): void {
    let ms = ke.DATE.now();
    while (this.callbacks.has(`${API}_${ms}`)) ms++;
    const cbkey = `${API}_${ms}`;
    if (callback) this.callbacks.set(cbkey, callback);
    this.webview?.call('receiveMessageFromRN', JSON.stringify({ API, data, cbkey }));
  }
  doCb({ cbkey = '', err, code, msg }: Reply): void {
    const callback = this.callbacks.get(cbkey);
    this.callbacks.delete(cbkey);
    callback?.(err ?? null, { code, msg });
  }
  /** Handles a message from the page. */
  hear(text: unknown): void {
    const { API = '', data, ...reply } = ke.recordFromJson<Reply & { API?: string; data?: unknown }>(text);
    // Events contain their data as JSON text.
    const content = typeof data === 'string' ? ke.fromJson(data) : undefined;
    if (content === undefined && reply.cbkey) this.doCb(reply);
    else if (API) this.news.emit(API, content ?? data);
  }
  detach(): void {
    this.webview = undefined;
    this.callbacks.clear();
  }
}
