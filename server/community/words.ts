/** Words that nobody here wants to read. */
export const isRude = (text: unknown): boolean => /傻逼|fuck/i.test(String(text ?? ''));

const CHINESE = /[\u4e00-\u9fff]/;
/** The language of a text, as far as people here write. */
export const languageOf = (text: string): 'zh' | 'en' => (CHINESE.test(text) ? 'zh' : 'en');

export type Words<Text> = Readonly<Record<'zh' | 'en', Text>>;
/** Chinese for those whose app speaks it, and English for everybody else. */
export const inWordsOf = <Text>({ lang }: { lang?: string }, words: Words<Text>): Text =>
  words[lang === 'zh' || lang === 'cht' ? 'zh' : 'en'];
