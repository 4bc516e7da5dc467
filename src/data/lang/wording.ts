import { FAMILIES, LANG } from '.';
import { ENGLISH } from './english';

const CHINESE = ['zh', 'cht'];
let isGivenText = true;

export const inEnglish = (text: string): string => ENGLISH[text] ?? text;

/** A text for the reader: as it is given, or in English for somebody who has chosen another language than Chinese. */
export const worded = (text: string): string => (isGivenText ? text : inEnglish(text));

/** Settles the wording of all texts. */
export function wordFor(language = ''): void {
  isGivenText = CHINESE.includes(language);
  const texts: Record<string, string> = LANG;
  for (const family of Object.values(FAMILIES)) {
    for (const key in family) texts[key] = worded(family[key as keyof typeof family]);
  }
}
