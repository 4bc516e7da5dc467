import type { TextKey } from '.';
import { chineseTexts } from './chinese';
import { CHINESE_WORDS } from './chinese/byOriginal';
import { ENGLISH } from './english';

/** What a language says; the rest appears in English. */
export interface Translations {
  /** By the names of the texts. */
  texts?: Readonly<Partial<Record<TextKey, string>>>;
  /** By the original, for what has no name: messages, items, and texts that stand in the code. */
  words: Readonly<Record<string, string>>;
  /** The rest appears as it was written, in English or Chinese. */
  keepsOriginals?: boolean;
  /** Set once users find no English in it, of which `english.test.ts` then names the rest; until then it is only begun. */
  isWhole?: boolean;
}

const chinese: Translations = {
  get texts() {
    return chineseTexts();
  },
  words: CHINESE_WORDS,
  keepsOriginals: true,
  isWhole: true,
};

/**
 * The languages of the app itself, by its own codes: some differ from the standard ones, like `fra` and `kor`
 * (`src/data/locale/languageCodes.ts`). Users can choose from more, those of `supportLanguageNames`: dates, names of
 * countries and translations follow any choice.
 */
export const LANGUAGES: Readonly<Record<string, Translations>> & { readonly en: Translations } = {
  zh: chinese,
  cht: chinese,
  en: { words: ENGLISH, isWhole: true },
};

/** Whether the app speaks a language throughout. */
export const isSpoken = (language = ''): boolean => !!LANGUAGES[language]?.isWhole;
