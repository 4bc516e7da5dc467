import { DATE } from './time';

/** When the last key was made, or a little later. */
let latest = 0;

/**
 * Unique across restarts too, as stored message ids are made of it. Contains neither ":" nor ",". Keys sort in the order in
 * which they are made, also within one millisecond, and when the clock is set back.
 */
export function genUk(seed = ''): string {
  latest = Math.max(latest + 1, DATE.now());
  const random = Math.floor(Math.random() * 0xffffffff).toString(36);
  return `${seed.replace(/[:,]/g, '')}${latest.toString(36)}${random}`;
}

/** A random UUID, version 4. */
const uuid = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16);
    return (place === 'x' ? digit : 8 + (digit % 4)).toString(16);
  });

/** "Diamond(s)" becomes "Diamond" for a count of 1, else "Diamonds". */
const plural = (text: string, count: unknown): string => text.replaceAll('(s)', String(count) === '1' ? '' : 's');

/** Arabic, Hebrew and their relatives. */
const FROM_THE_RIGHT = /[\u0590-\u08ff\ufb1d-\ufefc]/;
/** A name within a sentence: written from the right, it would turn the sentence around, and exchange giver and receiver. */
export const isolated = (name = ''): string => (FROM_THE_RIGHT.test(name) ? `\u2068${name}\u2069` : name);
/**
 * The same for a name that is stored as a part of another one, where such marks are removed. This one at the beginning
 * stays.
 */
export const leftToRight = (text: string): string =>
  FROM_THE_RIGHT.test(text) ? `\u200e${text.replace(/[\u2068\u2069]/g, '')}` : text;

export const STR = {
  genUk,
  uuid,
  plural,

  /**
   * Replaces every "${name}" that the caller passes; an undefined value becomes an empty text. "(s)" follows the value
   * before it: "${num} day(s)" becomes "1 day" or "2 days".
   */
  placeholder(text: string, values: Readonly<Record<string, unknown>> = {}): string {
    let count: string | undefined;
    return text.replace(/\$\{([^}]+)\}|\(s\)/g, (whole, given?: string) => {
      if (given === undefined) return count === undefined ? whole : plural(whole, count);
      const name = given.trim();
      if (!Object.hasOwn(values, name)) return whole;
      // A name with line breaks would push a question's buttons off the screen.
      count = String(values[name] ?? '').replace(/[\n\r\u2028\u2029]+/g, ' ');
      return isolated(count);
    });
  },

  /** Pads "7" with the pattern "00000" to "00007". */
  fill(value: string | number, pattern: string, _left?: boolean): string {
    return String(value).padStart(pattern.length, '0');
  },

  /** Converts "1.2.8" or "v1.2.8" to 1002008. */
  getVerNum(version: string): number {
    const [major = 0, minor = 0, patch = 0] = version
      .replace(/^v/i, '')
      .split('.')
      .map((part) => Number.parseInt(part, 10) || 0);
    return major * 1_000_000 + minor * 1000 + patch;
  },
};
