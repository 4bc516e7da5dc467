/*
 * Pairs each request with its answer by a key, `uk`, over channels that only carry messages one
 * way. `request` stores the callback under a new key and hands the message to a registered sender;
 * the other end's reply comes back through `receive`, which finds the callback by that key.
 * Incoming requests go to a handler by name, or to the one under "*". A callback without an answer
 * stays stored, as there is no timeout here.
 */
import { recordFromJson } from './json';
import { genUk } from './STR';

export interface BridgeMessage {
  type?: string;
  event?: string;
  data?: unknown;
  uk?: string;
  err?: unknown;
}
export type Answer = (error?: unknown, data?: unknown) => void;
export type Sender = (type: string, name: string, message: BridgeMessage, options?: unknown) => void;
type RequestHandler = (name: string, message: BridgeMessage, reply: Answer) => void;

const ANY = '*';

/** Matches requests with their answers between two ends that can only send messages to each other. */
export class MsgBridge {
  private readonly senders = new Map<string, Sender>();
  private readonly handlers = new Map<string, RequestHandler>();
  private readonly open = new Map<string, Answer>();

  /** A sender for the exact type and name takes precedence over one for any type or any name. */
  registerSender(type: string, name: string, sender: Sender): void {
    this.senders.set(`${type} ${name}`, sender);
  }
  onRequest(name: string, handler: RequestHandler): void {
    this.handlers.set(name, handler);
  }

  receive(message: BridgeMessage | string, options?: unknown): void {
    const {
      type,
      event = '',
      uk = '',
      err,
      data,
    } = typeof message === 'string' ? recordFromJson<BridgeMessage>(message) : message;
    if (type !== 'request') {
      const answer = this.open.get(uk);
      // Removed before the call, so a repeated answer finds no callback.
      this.open.delete(uk);
      answer?.(err, data);
      return;
    }
    const handler = this.handlers.get(event) ?? this.handlers.get(ANY);
    let replied = false;
    const reply: Answer = (error, result) => {
      if (replied) return;
      replied = true;
      // Only null and undefined mean success; an error of 0 or an empty string is still sent as
      // `err`.
      const failed = error !== undefined && error !== null;
      this.send('response', event, failed ? { uk, err: error } : { uk, data: result }, options);
    };
    if (handler) handler(event, { type, event, uk, data }, reply);
    else reply({ code: 'not_supported', msg: `Nothing answers "${event}"` });
  }

  notify(name: string, data?: unknown): void {
    this.send('notify', name, { type: 'notify', event: name, data });
  }

  /** Without a callback no answer is expected: the other end may not support requests at all. */
  request(name: string, data: unknown, answer?: Answer): string {
    const uk = genUk('request');
    if (answer) this.open.set(uk, answer);
    if (!this.send('request', name, { type: 'request', event: name, data, uk })) {
      // Without a type, this takes the answer path in `receive`, so the callback runs before the
      // caller has the returned key.
      this.receive({ uk, err: { code: 'not_supported', msg: `Nothing takes "${name}"` } });
    }
    return uk;
  }

  isOpen(uk: string): boolean {
    return this.open.has(uk);
  }

  private send(type: string, name: string, message: BridgeMessage, options?: unknown): boolean {
    // For a request "login" the order is "request login", "request *", "* login", "* *".
    const keys = [`${type} ${name}`, `${type} ${ANY}`, `${ANY} ${name}`, `${ANY} ${ANY}`];
    const sender = keys.map((key) => this.senders.get(key)).find((found) => found);
    sender?.(type, name, message, options);
    return !!sender;
  }
}
