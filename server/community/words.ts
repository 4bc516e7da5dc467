import { CFG_ID } from '../../src/data/messages';
import { Refusal } from '../router';

/** Signs that nobody sees: they turn the text around a name, make it look like another, or hide a rude word. */
const UNSEEN = String.raw`[\p{Default_Ignorable_Code_Point}\u2800]`;
/** Some belong to what stands around them. */
const NEEDED = [
  // Emoji made of several, and scripts whose letters change when they are joined.
  String.raw`(?<=[\p{M}\p{Script=Arabic}\p{Extended_Pictographic}\p{Emoji_Modifier}])[\u200c\u200d](?=[\p{L}\p{Extended_Pictographic}])`,
  // Emoji that are also letters or digits, and the flags of regions.
  String.raw`(?<=\p{Extended_Pictographic})\ufe0f|(?<=[\d#*])\ufe0f(?=\u20e3)`,
  String.raw`(?<=\u{1f3f4}[\u{e0020}-\u{e007f}]{0,6})[\u{e0020}-\u{e007f}]`,
  // The direction of a name that begins in another script.
  String.raw`^\u200e(?=.*[\p{Script=Arabic}\p{Script=Hebrew}])`,
].join('|');
const ALL_UNSEEN = new RegExp(UNSEEN, 'gu');
const NOT_NEEDED = new RegExp(`(${NEEDED})|${UNSEEN}`, 'gu');

const withoutUnseen = (text: string): string => text.replace(ALL_UNSEEN, '');
/** Detects rude words. */
export const isRude = (text: unknown): boolean => /傻逼|fuck/i.test(withoutUnseen(String(text ?? '')));

/** What users have entered, without the space that keyboards add after a word. */
export const tidied = (text: unknown): string =>
  String(text ?? '')
    .replace(NOT_NEEDED, '$1')
    .trim();
/** What users call themselves and their things. With several lines it would cover other people's screens. */
export const asName = (text: unknown): string => tidied(text).replace(/\s+/g, ' ');
/** What others will read; rude words are refused. */
export function decent(text: unknown): string {
  if (isRude(text)) throw new Refusal(CFG_ID.c_msgCode.SENSITIVE_WORD);
  return tidied(text);
}

/** Detects requests for money or codes, as swindlers make them. */
export const isSuspicious = (text: unknown): boolean =>
  /转账|汇款|银行卡|验证码|send (me )?(some )?money|bank (account|card)|verification code/i.test(
    withoutUnseen(String(text ?? '')),
  );

/** The app's language codes, with each language's own name. */
export const LANGUAGE_NAMES: Readonly<Record<string, string>> = {
  zh: '简体中文',
  cht: '繁體中文',
  en: 'English',
  de: 'Deutsch',
  fra: 'Français',
  spa: 'Español',
  pt: 'Português',
  ru: 'Русский',
  th: 'ไทย',
  idn: 'Bahasa Indonesia',
  kor: '한국어',
};
const SCRIPTS: readonly (readonly [script: RegExp, ...languages: string[]])[] = [
  [/\p{Script=Han}/u, 'zh', 'cht'],
  [/\p{Script=Hangul}/u, 'kor'],
  [/\p{Script=Thai}/u, 'th'],
  [/\p{Script=Cyrillic}/u, 'ru'],
  [/^/, 'en', 'de', 'fra', 'spa', 'pt', 'idn'],
];
/** The language of a text: that of its author's app, if the characters fit. */
export function languageOf(text: string, writer?: { lang?: string }): string {
  const [, usual = 'en', ...others] = SCRIPTS.find(([script]) => script.test(text)) ?? [];
  return others.find((language) => language === writer?.lang) ?? usual;
}

export type Words<Text> = Readonly<Record<'zh' | 'en', Text>>;
/** Chinese for users whose app is in Chinese, English for everybody else. */
export const inLanguageOf = <Text>({ lang }: { lang?: string }, words: Words<Text>): Text =>
  words[lang === 'zh' || lang === 'cht' ? 'zh' : 'en'];
