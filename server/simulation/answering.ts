import type { Words } from '../community/words';
import { CHEERS, GRAVE, SORROW, STAYING, URGENT } from './comfort';
import {
  ALOUD,
  ANYTHING,
  CARDS,
  LINES,
  type Line,
  NEWS,
  OFFERS,
  OPENINGS,
  QUESTIONS,
  REMARKS,
  STORIES,
  type Topic,
  UNKNOWN,
} from './smallTalk';

/** A message from a user: its text, or the kind of a card. */
export interface Said {
  text?: string;
  kind?: string;
}
/** What somebody can see of a conversation when it is their turn. */
export interface Conversation {
  /** The number of the one who speaks. */
  speaker: number;
  /** What they have said among the latest messages, the last directly before those that they answer. */
  earlier?: readonly string[];
  /** When the reader last got a text from anybody, or 0. */
  readAt(text: string): number;
}

/** People answer in the language in which somebody has written to them; a sign or a picture has none. */
export function languageIn(said: readonly Said[], { lang }: { lang?: string }): { lang?: string } {
  const text = said.findLast((one) => one.text && /\p{Script=Han}|\p{L}{2}/u.test(one.text))?.text ?? '';
  if (/\p{Script=Han}/u.test(text)) return { lang: 'zh' };
  return { lang: /[a-z]{2}\W+[a-z]/i.test(text) ? 'en' : lang };
}

/** How people write on phones, and the one spelling that the patterns know. */
const SIGNS: readonly (readonly [RegExp, string])[] = [
  [/[’'`]/g, ''],
  [/[😂🤣😄😆😁😅]/gu, ' haha '],
  [/[🎉🥳🎊]/gu, ' yay '],
  [/[👍👌]/gu, ' ok '],
];
const SPELLINGS: typeof SIGNS = [
  [/(\p{L})\1{2,}/gu, '$1'],
  [/\bwann?a\b/g, 'want to'],
  [/\bu\b/g, 'you'],
  [/\br\b/g, 'are'],
  [/\bur\b/g, 'your'],
  [/\bi (am|m)\b/g, 'im'],
  [/\b(do|did|could|would|is|was) not\b/g, '$1nt'],
  [/\bc(an ?no|n)t\b/g, 'cant'],
  [/\bdnt\b/g, 'dont'],
  [/\b(any|my) (more|self)\b/g, '$1$2'],
  [/\bpl[sz]\b/g, 'please'],
];
/** Only letters, digits and spaces, with each sentence on a line. */
function heardIn(text: string): string {
  const isEnd = (gap: string) => /[.!?。！？…\n]/.test(gap);
  const signs = SIGNS.reduce((heard, [usual, one]) => heard.replace(usual, one), text.toLowerCase());
  const words = signs.replace(/[^\p{L}\p{N}]+/gu, (gap) => (isEnd(gap) ? '\n' : ' ')).trim();
  return SPELLINGS.reduce((heard, [usual, one]) => heard.replace(usual, one), words);
}

const ASKING =
  /^((hey|hi|so|and|but|ok) )?((what|which|who|where|how)( (?!i )\w+)? (is|are|was|do|does|did|should|can|will|would|you|to)|(what|which)( \w+)?$|(huh|why|who|when|where|how)$|whats|whos|wheres|why|when (is|are|do|does|will)|do|does|did|are|is|am|can|could|should|would|will|have|has|recommend)( |$)|[吗么]$|(?<!没|知道.{0,6})(什么|谁|哪|几点|多[大高]|怎么|啥|咋)(?!.{0,2}[都也])|还是|(?<can>[是会能要好有])[不没]\k<can>|^推荐/m;
/** Many write questions without the mark. */
const isQuestion = (text: string): boolean => /[?？]/.test(text) || ASKING.test(heardIn(text));

/** Words that leave the talking to others. */
const LIGHT =
  /^((ha|he|hi|ja|xi)+h?|a+ha+|lo+l|lmf?ao|rofl|ok(ay)?|kk?|ye(s|p|ah)|yup|sure|cool|nice|good|great|fine|true|right|same|wow|oh|ah|h+m+|mh*m|really|idk|meh|nothing|nm|much|go|on|and|then|so|else|what|more|again|story|please|deal|perfect|h|[哈嘿嘻呵嗯哦噢喔额好的呀啊吧呢啦行可以是对棒赞懂真还有然后继续再来一个不知道诶吗么]+|笑死.?|6+|23+)$/;
/** Such questions aren't about the one who is asked. */
const NOT_THEM = /\b(i|im|ive|id|ill|me|my|mine)\b|^(is|why|should)\b|我|为什么/;
/** Up to this length words are taken for an answer to what was said last. */
const SHORT = 40;

const is = (texts: readonly string[], [zh, en]: Line): boolean => texts.includes(zh) || texts.includes(en);
/** Users break their sentences where they like. */
function find(text: string, topics: readonly Topic[]): readonly Line[] | undefined {
  const whole = text.replaceAll('\n', ' ');
  const isHeard = (one: RegExp) => one.test(text) || (whole !== text && one.test(whole));
  return topics.find(([heard]) => [heard].flat().some(isHeard))?.slice(1) as Line[] | undefined;
}

/** Of the lines that fit, the one that the reader hasn't read for the longest time. People begin at different ones. */
function choose(lines: readonly Line[], { speaker, readAt }: Conversation): Words<string> {
  const lastRead = ([zh, en]: Line) => Math.max(readAt(zh), readAt(en));
  const first = speaker % lines.length;
  const inTurn = [...lines.slice(first), ...lines.slice(0, first)];
  const [zh, en] = inTurn.reduce((best, one) => (lastRead(one) < lastRead(best) ? one : best));
  return { zh, en };
}

const textOf = (said: readonly Said[]): string => said.map(({ text = '' }) => text).join('\n');
/** Whether somebody may be in danger. */
export const isUrgent = (said: readonly Said[]): boolean => !!find(heardIn(textOf(said)), URGENT);
/** What comes before all small talk, wherever it is written. */
const wordsFor = (text: string, isStaying = false): readonly Line[] | undefined =>
  find(text, [...GRAVE, ...(isStaying ? STAYING : [...CHEERS, SORROW])]);
/** Whether somebody hopes for an answer from anybody. */
export const asksForWords = (text: string): boolean => isQuestion(text) || !!wordsFor(heardIn(text));
/** What people write below a post, or answer to a star. */
export const respond = (text: string, others: readonly Line[], conversation: Conversation): Words<string> =>
  choose(wordsFor(heardIn(text)) ?? others, conversation);

/** What somebody answers to the latest messages of a user. */
export function reply(said: readonly Said[], conversation: Conversation): Words<string> {
  const written = textOf(said);
  const text = heardIn(written);
  const { earlier = [] } = conversation;
  const isStaying = URGENT.some(([, ...lines]) => lines.some((line) => is(earlier, line)));
  const first = wordsFor(text, isStaying);
  if (first) return choose(first, conversation);
  const isLast = (line: Line) => is(earlier.slice(-1), line);
  const isAsked = isQuestion(written);
  const isAnswer = text.length <= SHORT && !ASKING.test(text);

  const opening = text.length <= SHORT && OPENINGS.find((one) => is(earlier, one.said));
  const onOpening =
    opening && find(text, [...opening.later, ...(isAnswer && isLast(opening.said) ? opening.next : [])]);
  if (onOpening) return choose(onOpening, conversation);
  if (!text) return choose(CARDS[said.at(-1)?.kind ?? ''] ?? ANYTHING, conversation);
  const isLight = text.split(/\s/).every((word) => LIGHT.test(word));
  if (isLight && [...STORIES, ...OFFERS].some(isLast)) return choose(STORIES, conversation);
  const remark = find(text, REMARKS);
  if (remark) return choose(remark, conversation);
  const [, , zh, en] = (isAnswer && LINES.find(isLast)) || [];
  if (zh && en) return { zh, en };
  if (isLight) return choose(OFFERS, conversation);
  const known = isAsked && !NOT_THEM.test(text) ? find(text, QUESTIONS) : find(text, NEWS);
  const unknown = /[!！]{2}/.test(written) ? ALOUD : ANYTHING;
  return choose(known ?? (isAsked ? UNKNOWN : unknown), conversation);
}
