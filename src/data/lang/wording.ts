import { FAMILIES, LANG, type TextKey } from '.';
import { ENGLISH } from './english';
import { ENGLISH_LABELS, LABELS } from './labels';
import { LANGUAGES, type Translations } from './languages';

const ORIGINALS = { ...LANG };
/** The text in every language, to recognise it in what users of other languages have copied. */
export const inAllLanguages = (key: TextKey): readonly string[] => [
  ORIGINALS[key],
  ...Object.values(LANGUAGES).flatMap(({ texts }) => texts?.[key] ?? []),
];

/** Until the language is known, texts stay in their original language. */
let spoken: Translations = { words: {}, keepsOriginals: true };

export const inEnglish = (text: string): string => ENGLISH[text] ?? text;

/** The text in the user's language, else in English. */
export function worded(text: string, english = inEnglish(text)): string {
  return spoken.words[text] ?? (spoken.keepsOriginals ? text : english);
}

/** The title of an agreement within a sentence, with the quotation marks that Chinese uses. */
export const cited = (title: string): string => (/[\u4e00-\u9fff]/.test(title) ? `《${title}》` : title);

/** A name within a sentence, in the brackets that Chinese uses. Nothing for a gift that this version doesn't know yet. */
export const bracketed = (name: string): string => name && worded(`【${name}】`, name);

export const inParentheses = (text: string): string => worded(`（${text}）`, `(${text})`);
export const labelled = (label: string, value: unknown): string => worded(`${label}：${value}`, `${label}: ${value}`);

/** Sets the language of all texts. */
export function setTextLanguage(language = ''): void {
  spoken = LANGUAGES[language] ?? LANGUAGES.en;
  const texts: Record<string, string> = LANG;
  for (const family of Object.values(FAMILIES)) {
    for (const key in family) {
      texts[key] = spoken.texts?.[key as TextKey] ?? worded(family[key as keyof typeof family]);
    }
  }
  for (const key of Object.keys(ENGLISH_LABELS) as (keyof typeof ENGLISH_LABELS)[]) {
    LABELS[key] = worded(ENGLISH_LABELS[key]);
  }
}
