import { AsyncLocalStorage } from 'node:async_hooks';
import { translate } from './phrasebook';
import { inLanguageOf, languageOf, type Words } from './words';

export interface Reader {
  lang?: string;
  isEverybody?: true;
}
/** Represents many readers at once, who may have different languages. */
export const EVERYBODY = { isEverybody: true } as const;

const reader = new AsyncLocalStorage<Reader>();
/** Everything that is read during `say` is in that user's language. */
export const speakingTo = <Result>(who: Reader, say: () => Result): Result => reader.run(who, say);

/** The one of both versions that the current reader understands. */
export const inReadersLanguage = (words: Words<string>): string => inLanguageOf(reader.getStore() ?? {}, words);

/** A text in both languages of the community, or a name in any languages; readers of others get the first. */
export type Versions = Words<string> | readonly { language: string; name: string }[];

/** The text in the current reader's language; undefined if it is for everybody. */
function read(versions: Versions): string | undefined {
  const who = reader.getStore();
  if (who === EVERYBODY) return undefined;
  if ('zh' in versions) return inLanguageOf(who ?? {}, versions);
  return (versions.find(({ language }) => language === who?.lang) ?? versions[0])?.name;
}
/**
 * The language of a text as its reader sees it. What simulated users write counts as the reader's own language if it is in
 * the one of the community's two that the reader gets: it can't be translated further. So does what isn't in the phrasebook.
 * Names of others may be in any language and don't count.
 */
export function languageRead(text: string, writer?: Reader, named: readonly { nickname: string }[] = []): string {
  const words = named.reduce((rest, { nickname }) => rest.replaceAll(`@${nickname}`, ''), text);
  const language = languageOf(words, writer);
  const { lang = language } = reader.getStore() ?? {};
  const readable = inLanguageOf({ lang }, { zh: 'zh', en: 'en' });
  if (language === lang || (!writer?.lang && language === readable)) return lang;
  // A title and a long text arrive as one; the app translates each part by itself.
  const isKnown = words.split(/<[^<>]*>/).some((part) => translate(part, readable) !== undefined);
  return isKnown ? language : lang;
}

const wordsOf = (text: string): Words<string> => ({
  zh: translate(text, 'zh') ?? text,
  en: translate(text, 'en') ?? text,
});

/**
 * The community's own content exists in both languages: these fields return the reader's version, until somebody
 * assigns a new text. In messages to everybody they are undefined, so that every phone keeps its own version.
 */
export function inBothLanguages<Thing extends object>(thing: Thing, ...fields: readonly (keyof Thing)[]): Thing {
  for (const field of fields) {
    if (typeof thing[field] === 'string') give(thing, field, wordsOf(thing[field]));
  }
  return thing;
}
/** The versions behind the fields that have some. */
const behind = new WeakMap<object, Map<PropertyKey, Versions>>();
export const hasVersions = (thing: object): boolean => behind.has(thing);
export const versionsOf = (thing: object, field: string): Versions | undefined => behind.get(thing)?.get(field);
/** The same for names, and for texts that are not in the phrasebook. */
export function give<Thing extends object>(thing: Thing, field: keyof Thing, versions: Versions): void {
  const fields = behind.get(thing) ?? new Map<PropertyKey, Versions>();
  behind.set(thing, fields.set(field, versions));
  const shown = { enumerable: true, configurable: true };
  Object.defineProperty(thing, field, {
    ...shown,
    get: () => read(versions),
    set: (value: unknown) => {
      fields.delete(field);
      Object.defineProperty(thing, field, { ...shown, writable: true, value });
    },
  });
}
