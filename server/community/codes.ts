import { randomInt, randomUUID } from 'node:crypto';
import { addressOf } from './numbers';

const TRIES = 5;
const CODE_MS = 5 * 60_000;

interface Sms {
  /** With the code of its country. */
  phone: string;
  text: string;
  time: number;
}
type Listener = (sms: Sms) => void;

/**
 * Codes that prove who has a phone or an address, and the pictures that keep machines from asking for them. Numbers come
 * with the code of their country.
 */
export class Codes {
  /** What has been sent, the latest first. */
  readonly inbox: Sms[] = [];
  private readonly sent = new Map<string, { code: string; triesLeft: number; until: number }>();
  private readonly pictures = new Map<string, { answer: string; phone: string }>();
  private readonly listeners = new Set<Listener>();
  constructor(private readonly now: () => number) {}

  askPicture(phone: string, answer: string): string {
    const sign = randomUUID();
    this.pictures.set(sign, { answer, phone });
    return sign;
  }
  /** What the last picture for that phone asks for. */
  lastAnswer(phone: string, countryCode?: string): string | undefined {
    const address = addressOf(phone, countryCode);
    return [...this.pictures.values()].findLast((asked) => asked.phone === address)?.answer;
  }
  /** A picture can be answered once, right or wrong. */
  answerPicture(sign: string, phone: string, answer: string): boolean {
    const asked = this.pictures.get(sign);
    this.pictures.delete(sign);
    return asked?.phone === phone && asked.answer === answer.trim();
  }

  send(phone: string): void {
    const code = String(randomInt(100_000, 1_000_000));
    this.sent.set(phone, { code, triesLeft: TRIES, until: this.now() + CODE_MS });
    const sms = { phone, text: `【Vimbo】${code} is your login code. It works for 5 minutes.`, time: this.now() };
    this.inbox.unshift(sms);
    for (const listener of this.listeners) listener(sms);
  }
  /** A code is good for one login that succeeds; after too many guesses, or minutes, it is void. */
  take(phone: string, code: string, isKept = false): boolean {
    const sent = this.sent.get(phone);
    if (!sent || sent.until <= this.now() || sent.triesLeft-- <= 0 || sent.code !== code) return false;
    if (!isKept) this.sent.delete(phone);
    return true;
  }
  last(phone: string, countryCode?: string): string | undefined {
    return this.sent.get(addressOf(phone, countryCode))?.code;
  }
  onSent(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
}
