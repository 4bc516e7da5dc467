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

const TRADITIONAL = /^zh\b(?!-hans).*-(hant|tw|hk|mo)\b/;
/** Phones also name a language with its script and country, like `zh-Hans-CN` and `pt_BR`. */
export function appCode(given: string): string {
  const name = given.toLowerCase().replaceAll('_', '-');
  const standard = TRADITIONAL.test(name) ? 'zh-hant' : (name.split('-')[0] ?? name);
  return Object.keys(STANDARD).find((language) => STANDARD[language] === standard) ?? standard;
}
