/*
 * Adapts layout and wording to the language. The yes-or-no checks read the app's language from the
 * shared configuration, whereas `topTabWidth` is given a language and recognises a tab by its
 * displayed title. `pluralAdapter` chooses among three forms of a text in LANG, so it follows the
 * language set last. Customer service goes by the phone's language instead, which can differ from
 * that of the app.
 */
import { G, ke } from '../../framework';

export { recognizeLang } from './recognizeLang';

import { LANG, type TextKey } from '../lang';

const SHORT = ['zh', 'cht', 'kor'];
const LONG = ['ru'];
const CHINESE = ['zh', 'cht'];

/**
 * Reads the configuration at each call, so a changed language takes effect without a reload of
 * this module.
 */
const isOneOf = (languages: readonly string[]): boolean => languages.includes(G.sdkCfg.appConfigData.rnLang ?? '');

/** Languages with short words, and further ones that the caller's layout treats the same. */
export const isShortLang = (others: readonly string[] = []): boolean => isOneOf([...SHORT, ...others]);
export const isLongLang = (others: readonly string[] = []): boolean => isOneOf([...LONG, ...others]);
/**
 * Tells whether the app's language is one of the two Chinese ones, not where the user is.
 */
export const isChina = (): boolean => isOneOf(CHINESE);

interface TabWidths {
  titles?: { [Title in 'newest' | 'circle' | 'personal_homepage_following' | 'discover']?: number };
  others: number;
}
/**
 * The keys are the app's own codes: `fra` has an entry, but the standard `fr` would fall through
 * to the width for other languages. The numbers are widths before `transformSize`.
 */
const TAB_WIDTHS: Readonly<Record<string, TabWidths>> = {
  ru: { titles: { newest: 250, circle: 135 }, others: 210 },
  en: { titles: { circle: 114 }, others: 200 },
  de: { titles: { circle: 140, newest: 190 }, others: 240 },
  fra: { titles: { circle: 120, newest: 290, personal_homepage_following: 190 }, others: 180 },
  spa: { titles: { personal_homepage_following: 160, newest: 274 }, others: 180 },
  pt: { titles: { discover: 170 }, others: 148 },
  th: { titles: { newest: 230 }, others: 150 },
  idn: { titles: { personal_homepage_following: 90, newest: 138 }, others: 190 },
  kor: { titles: { personal_homepage_following: 120 }, others: 100 },
};
const OTHER_LANGUAGES: TabWidths = { others: 100 };

/**
 * The title must be the text as LANG holds it now, not its name. With `ru`, the text of `newest`
 * gives 250 and an unlisted title 210; a language without an entry gives 100 for any title. The
 * result is that number after scaling.
 */
export function topTabWidth(language: string, title: string): number {
  const { titles = {}, others } = TAB_WIDTHS[language] ?? OTHER_LANGUAGES;
  const own = Object.entries(titles).find(([key]) => LANG[key as TextKey] === title);
  return G.transformSize(own?.[1] ?? others);
}

/** Texts with three forms, depending on the number. */
type CountedKey = 'more_reply' | 'from_day' | 'candy_num';

export function pluralAdapter(count: number | string, key: CountedKey): string {
  const num = Number(count);
  // 0 and 1 take the plain name, 2 to 4 the form `_1`, and 5 or more the form `_2`, so 21 also
  // gets `_2`. A count that isn't a number fails every comparison and ends in `_2` as well.
  const form = num < 2 ? key : num >= 2 && num <= 4 ? (`${key}_1` as const) : (`${key}_2` as const);
  return ke.STR.placeholder(LANG[form], { num });
}

/** The language of customer service by the phone's language; the first match counts. */
const SERVICE_LANGUAGES = [
  ['th', 'th'],
  ['zh', 'zh_cn'],
  ['ru', 'ru'],
  ['es-', 'es'],
  ['ko-', 'ko'],
  ['de-', 'de'],
  ['fr-', 'fr'],
  ['id-', 'id'],
  ['pt-', 'pt'],
] as const;
/**
 * The search is case-sensitive and looks anywhere in the code. `pt-BR` gives `pt`, but a bare `pt`
 * lacks the hyphen that its rule needs and gives `en`, as does a missing language.
 */
export const customerLangAdapter = (phoneLanguage = ''): string =>
  SERVICE_LANGUAGES.find(([part]) => phoneLanguage.includes(part))?.[1] ?? 'en';
