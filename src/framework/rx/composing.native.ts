import { SYS } from '../core';

/**
 * Syllables of up to six letters, between which iPhones put a narrow blank. A single one counts if it stands alone or behind
 * Chinese: whoever has written other Latin letters may have a keyboard for these.
 */
const SOUNDS = /(?:(?:^|[\u3040-\u30ff\u3400-\u9fff])[^\p{L}]*|[a-zü]\u2006)[a-zü]{1,6}(?:['\u2006][a-zü]{1,6})*$/u;

/**
 * Whether the keyboard may still replace what was just written, as pinyin by Chinese. iPhones don't say so, but have its
 * letters in the field; Android's fields let a word be finished by themselves.
 */
export const isUnfinished = (_event: object, written: string): boolean => SYS.isIOS && SOUNDS.test(written);
