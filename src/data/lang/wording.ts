import { FAMILIES, LANG, type TextKey } from '.';
import { CHINESE } from './chinese';
import { CHINESE_WORDS } from './chineseWords';
import { ENGLISH } from './english';

const READ_CHINESE = ['zh', 'cht'];
/** Until it is known, everybody gets the texts as they are given. */
let reader: 'unknown' | 'chinese' | 'other' = 'unknown';

export const inEnglish = (text: string): string => ENGLISH[text] ?? text;

/** A text for the reader: as it is given, or in English for somebody who has chosen another language than Chinese. */
export function worded(text: string, english = inEnglish(text)): string {
  if (reader === 'chinese') return CHINESE_WORDS[text] ?? text;
  return reader === 'other' ? english : text;
}

/** The title of an agreement within a sentence: Chinese has brackets of its own for it. */
export const cited = (title: string): string => (/[\u4e00-\u9fff]/.test(title) ? `《${title}》` : title);

/** Settles the wording of all texts. */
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
