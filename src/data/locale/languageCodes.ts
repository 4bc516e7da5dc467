/**
 * The standard codes, which phones use, of the languages that users can choose and that have another code in the app. A new
 * language with a code of the app's own needs a line here, or phones that use it aren't recognised.
 */
const STANDARD: Readonly<Record<string, string>> = {
  cht: 'zh-hant',
  fra: 'fr',
  spa: 'es',
  idn: 'id',
  kor: 'ko',
  tur: 'tr',
};

export const standardCode = (language: string): string => STANDARD[language] ?? language;
export const appCode = (standard: string): string =>
  Object.keys(STANDARD).find((language) => STANDARD[language] === standard) ?? standard;
