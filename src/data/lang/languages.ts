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
}

const chinese: Translations = {
  get texts() {
    return chineseTexts();
  },
  words: CHINESE_WORDS,
  keepsOriginals: true,
};

/**
 * The languages that the app itself speaks, by the app's own codes: some differ from the standard ones, like `fra` and
 * `kor` (`src/data/locale/languageCodes.ts`). Users can choose from more, those of `supportLanguageNames`: dates, names of
 * countries and translations follow any choice.
 */
export const LANGUAGES: Readonly<Record<string, Translations>> & { readonly en: Translations } = {
  zh: chinese,
  cht: chinese,
  en: { words: ENGLISH },
};
