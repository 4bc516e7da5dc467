import { AsyncLocalStorage } from 'node:async_hooks';
import { translate } from './phrasebook';
import { inWordsOf, type Words } from './words';

interface Reader {
  lang?: string;
}
/** Many people at once, who may read different languages. */
export const EVERYBODY = {};

const reader = new AsyncLocalStorage<Reader>();
/** Whatever is said meanwhile is said to that person. */
export const speakingTo = <Result>(who: Reader, say: () => Result): Result => reader.run(who, say);

/** What the community itself says, as whoever reads it now does; nothing when it is for everybody. */
const read = <Text>(words: Words<Text>): Text | undefined => {
  const who = reader.getStore();
  return who === EVERYBODY ? undefined : inWordsOf(who ?? {}, words);
};
const wordsOf = (text: string): Words<string> => ({
  zh: translate(text, 'zh') ?? text,
  en: translate(text, 'en') ?? text,
});

/**
 * What the community brings is given in both languages: each reader finds these fields in their own, until somebody
 * writes something else there. Where all are told at once the fields are left out, and every phone keeps what it has.
 */
export function inBoth<Thing extends object>(thing: Thing, ...fields: readonly (keyof Thing)[]): Thing {
  for (const field of fields) {
    if (typeof thing[field] === 'string') give(thing, field, wordsOf(thing[field]));
  }
  return thing;
}
/** The same for words that stand in no phrasebook. */
export function give<Thing extends object>(thing: Thing, field: keyof Thing, words: Words<string>): void {
  const shown = { enumerable: true, configurable: true };
  Object.defineProperty(thing, field, {
    ...shown,
    get: () => read(words),
    set: (value: unknown) => Object.defineProperty(thing, field, { ...shown, writable: true, value }),
  });
}
