/** The standard codes, which phones use, of the languages that have another one in the app. */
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
