import { randomInt, randomUUID } from 'node:crypto';
import { ACCOUNT_REFUSAL } from '../../src/data/config/accountRefusals';
import { LIMITS } from '../../src/data/config/limits';
import { HOUR_MS, MINUTE_MS, SECOND_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { MESSAGES } from '../../src/data/messages/table';
import { Refusal } from '../router';
import { addressOf, loginKey } from './numbers';
import { inReadersLanguage } from './reader';

/** Wrong codes that somebody may enter, and all together: otherwise strangers could use up a code from outside. */
const TRIES = { each: 5, all: 30 };
const CODE_MS = 5 * MINUTE_MS;

/** Codes cost money and annoy their owner, and each allows some guesses. */
const PAUSE_MS = LIMITS.codePause * SECOND_MS;
const MOST_AN_HOUR = { each: 6, all: 18 };

/** The login page has no table of messages. */
const [, , USED_UP] = MESSAGES[CFG_ID.c_msgCode.CODE_USED_UP];

interface Sms {
  /** Including the country code. */
  phone: string;
  text: string;
  time: number;
}
interface Deed {
  time: number;
  /** A network address, or a phone on which the account has been in use. */
  by: string;
}
/** On such a phone only its own deeds count: otherwise many strangers together could keep the account's owner out. */
interface Asking extends Pick<Deed, 'by'> {
  isAtHome?: boolean;
}
interface Sent {
  code: string;
  /** Wrong codes that were entered. */
  wrong?: readonly Deed[];
  until: number;
  /** The phone that has used it, and may do so again. */
  usedOn?: string;
  /** Who has asked for codes in the last hour. */
  asked?: readonly Deed[];
}
type Listener = (sms: Sms) => void;

const isSpent = (deeds: readonly Deed[], who: Asking, most: { each: number; all: number }): boolean =>
  (!who.isAtHome && deeds.length >= most.all) || deeds.filter(({ by }) => by === who.by).length >= most.each;

/**
 * Verification codes for phone numbers and addresses, and the captchas that protect them from bots. Numbers include the
 * country code.
 */
export class Codes {
  /** The codes that were sent, the latest first. */
  readonly inbox: Sms[] = [];
  private readonly sent = new Map<string, Sent>();
  private readonly captchas = new Map<string, { answer: string; phone: string }>();
  private readonly listeners = new Set<Listener>();
  constructor(private readonly now: () => number) {}

  createCaptcha(phone: string, answer: string): string {
    const sign = randomUUID();
    this.captchas.set(sign, { answer, phone });
    return sign;
  }
  /** The solution of the last captcha for that phone. */
  lastCaptchaAnswer(phone: string, countryCode?: string): string | undefined {
    const address = addressOf(phone, countryCode);
    return [...this.captchas.values()].findLast((asked) => asked.phone === address)?.answer;
  }
  /** Each captcha can be answered only once, right or wrong. */
  checkCaptcha(sign: string, phone: string, answer: string): boolean {
    const asked = this.captchas.get(sign);
    this.captchas.delete(sign);
    return asked?.phone === phone && asked.answer === answer.trim();
  }

  /** False if too many codes were sent there. One that is still on its way isn't sent again. */
  send(phone: string, who: Asking = { by: '' }): boolean {
    const key = loginKey(phone);
    const now = this.now();
    const last = this.sent.get(key);
    const asked = (last?.asked ?? []).filter(({ time }) => now - time < HOUR_MS);
    const isRecent = asked.some(({ time }) => now - time < PAUSE_MS);
    if (isRecent && last?.usedOn === undefined) return !isSpent(last?.wrong ?? [], who, TRIES);
    if (isSpent(asked, who, MOST_AN_HOUR)) return false;
    const code = String(randomInt(100_000, 1_000_000));
    this.sent.set(key, { code, until: now + CODE_MS, asked: [...asked, { time: now, by: who.by }] });
    const text = inReadersLanguage({
      en: `【Zirvol】${code} is your code. It works for 5 minutes.`,
      zh: `【晴果】验证码：${code}，5分钟内有效。`,
    });
    const sms = { phone, text, time: now };
    this.inbox.unshift(sms);
    for (const listener of this.listeners) listener(sms);
    return true;
  }
  /**
   * A code belongs to the phone that uses it first: the answer may be lost, or a question that its user has to answer. It
   * expires after some minutes or too many wrong attempts. Then the refusal says that a new one is needed.
   */
  take(phone: string, code: string, who: Asking & { device: string }): boolean {
    const sent = this.sent.get(loginKey(phone));
    if (!sent) return false;
    const isRight = sent.code === code;
    const { wrong = [] } = sent;
    const { device, by } = who;
    if (!isRight && !isSpent(wrong, who, TRIES)) sent.wrong = [...wrong, { time: this.now(), by }];
    if (sent.until <= this.now() || isSpent(sent.wrong ?? [], who, TRIES))
      throw new Refusal(ACCOUNT_REFUSAL.wrongCode, USED_UP);
    if (!isRight) return false;
    if (sent.usedOn !== undefined) return !!device && sent.usedOn === device;
    sent.usedOn = device;
    return true;
  }
  last(phone: string, countryCode?: string): string | undefined {
    return this.sent.get(loginKey(addressOf(phone, countryCode)))?.code;
  }
  onSent(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
}
