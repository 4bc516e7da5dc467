import { onListenerError } from './events';
import { whenIdle } from './time';

export interface Logger {
  log(...parts: unknown[]): void;
  info(...parts: unknown[]): void;
  warn(...parts: unknown[]): void;
  error(...parts: unknown[]): void;
}

/** Fields whose values are never logged, in any record. */
const SECRET =
  /token|password|passwd|^pass$|^pwd|secret|signature|^(pay)?sign$|checkstr|idcard|idnum|identity|realname|cardno|^cert(name|no)$|^username$|logonid|credential|appkey|session/i;
/** Named like an error code, but digits in it are a code that the user typed from a text message. */
const TYPED_CODE = /^\d{4,8}$/;
const MASK = '***';
const MAX_DEPTH = 6;

const isSecret = (key: string, value: unknown): boolean =>
  (SECRET.test(key) && !!value) || (/code$/i.test(key) && typeof value === 'string' && TYPED_CODE.test(value));

/** The value as it may be logged: secrets are masked, also inside nested records and JSON text. */
export function masked(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return maskedText(value, depth);
  if (typeof value !== 'object' || value === null || value instanceof Error) return value;
  if (depth > MAX_DEPTH) return '…';
  if (Array.isArray(value)) return value.map((item) => masked(item, depth + 1));
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, isSecret(key, item) ? MASK : masked(item, depth + 1)]),
  );
}

function maskedText(text: string, depth: number): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(masked(JSON.parse(text), depth + 1));
    } catch {
      // It was not JSON after all.
    }
  }
  return text.replace(/([?&](?:token|sign|password|code|signature)=)[^&#\s]+/gi, `$1${MASK}`);
}

/** Info lines are written while the phone is idle: writing one costs as much as a request. */
const news: (() => void)[] = [];
function writeNext(): void {
  news.shift()?.();
  if (news.length) whenIdle(writeNext);
}
function writeLater(write: () => void): void {
  if (!news.length) whenIdle(writeNext);
  news.push(write);
}

const WARN_LEVEL = 2;
const levels = new Map<string, number>();

export const LOG = {
  /** The log level of a tag: 1 errors, 2 warnings, 3 info, from 4 everything. */
  setLvl(tag: string, level: number): void {
    levels.set(tag, level);
  },

  create(tag: string): Logger {
    const write =
      (level: number, method: 'log' | 'info' | 'warn' | 'error') =>
      (...parts: unknown[]) => {
        if (level > (levels.get(tag) ?? WARN_LEVEL)) return;
        const shown = parts.map((part) => masked(part));
        const line = () => console[method](`[${tag}]`, ...shown);
        if (level > WARN_LEVEL) return writeLater(line);
        for (const each of [...news.splice(0), line]) each();
      };
    return { error: write(1, 'error'), warn: write(2, 'warn'), info: write(3, 'info'), log: write(4, 'log') };
  },

  /** Gives a namespace its own logger. */
  initLogger<Namespace extends object>(namespace: Namespace, tag: string): Namespace & Logger {
    return Object.assign(namespace, LOG.create(tag));
  },
};

const logger = LOG.create('ke');
onListenerError((event, error) => logger.error(`A listener of "${event}" failed`, error));
