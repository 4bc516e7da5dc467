import { FAMILIES, LANG, type TextKey } from '.';
import { CHINESE } from './chinese';
import { CHINESE_WORDS } from './chineseWords';
import { ENGLISH } from './english';

const READ_CHINESE = ['zh', 'cht'];
/** Until the language is known, texts stay in their original language. */
let reader: 'unknown' | 'chinese' | 'other' = 'unknown';

export const inEnglish = (text: string): string => ENGLISH[text] ?? text;

/** The text in the user's language: the original for Chinese, English for all others. */
export function worded(text: string, english = inEnglish(text)): string {
  if (reader === 'chinese') return CHINESE_WORDS[text] ?? text;
  return reader === 'other' ? english : text;
}

/** The title of an agreement within a sentence, with the quotation marks that Chinese uses. */
export const cited = (title: string): string => (/[\u4e00-\u9fff]/.test(title) ? `《${title}》` : title);

/** Sets the language of all texts. */
export function wordFor(language = ''): void {
  reader = READ_CHINESE.includes(language) ? 'chinese' : 'other';
  const texts: Record<string, string> = LANG;
  for (const family of Object.values(FAMILIES)) {
    for (const key in family) {
      const own = reader === 'chinese' ? CHINESE[key as TextKey] : undefined;
      texts[key] = own ?? worded(family[key as keyof typeof family]);
    }
  }
}
