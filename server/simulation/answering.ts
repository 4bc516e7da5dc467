import type { Words } from '../community/words';
import { GRAVE, SAD, URGENT } from './comfort';
import { heardIn, readIn } from './heard';
import {
  ANYTHING,
  CARDS,
  LINES,
  type Line,
  NEWS,
  OFFERS,
  OPENINGS,
  QUESTIONS,
  QUIET,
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
  /** What has answers of its own where this is written. */
  here?: readonly Topic[];
}

/** People answer in the language in which somebody has written to them; a sign or a picture has none. */
export function languageIn(said: readonly Said[], { lang }: { lang?: string }): { lang?: string } {
  const text = said.findLast((one) => one.text && /\p{Script=Han}|\p{L}{2}/u.test(one.text))?.text ?? '';
  if (/\p{Script=Han}/u.test(text)) return { lang: 'zh' };
  return { lang: /[a-z]{2}\W+[a-z]/i.test(text) ? 'en' : lang };
}

const ASKING =
  /^((hey|so|and|but|ok) )?((what|which|who|where|when|how)( \w+)? (is|are|do|does|did|should|can|will|would|you|to)|why|whats|whos|hows|do|does|did|are|is|am|can|could|should|would|will|have you|ever|got any|any good)\b|([吗么]|[了过].{0,4}没)(?!\S)|为什么|(什么|谁|哪|几点|怎么|啥|干嘛)\S{0,4}(?!\S)|推荐|你\S{2,8}还是|(?<one>.)不\k<one>|有没有/m;
/** Many write questions without the mark. */
const isQuestion = (text: string): boolean => /[?？]/.test(text) || ASKING.test(heardIn(text));

/** Words that leave the talking to others. */
const LIGHT =
  /^((ha|he|hi|ja)+h?|lo+l|lmf?ao|ok(ay)?|k|ye(s|p|ah)|sure|cool|nice|good|great|true|right|same|wow|oh|ah|h+m+|really|idk|nm|much|go|on|and|then|so|what|more|please|deal|h+|thats|omg|maybe|later|[哈嘿嘻呵嗯哦噢额啊好的呀吧呢啦行可以是对真还有然后继续再来一个不知道吗假你讲说了]+|笑死|yyds|6+)$/;
/** Such questions aren't about the one who is asked. */
const NOT_THEM = /\b(i|im|me|my)\b|我/;
/** Whoever says what others do may tell of anything, and isn't taking up what was said to begin a conversation. */
const OTHERS = /\b(he|hes|him|she|shes|they|theyre|someone|somebody)\b|[他她]|有人/;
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

/** What somebody repeats before they get an answer is heard once. */
const textOf = (said: readonly Said[]): string => readIn([...new Set(said.map(({ text = '' }) => text))].join('\n'));
/** What is asked in a text that may also tell something. */
function questionsIn(written: string): string {
  const sentences = written.split(/(?<=[.!?。！？…\n])/);
  return heardIn(sentences.filter((one) => /[?？]$/.test(one)).join('') || written);
}
/** Whether somebody may be in danger. */
export const isUrgent = (said: readonly Said[]): boolean => !!find(heardIn(textOf(said)), URGENT);
/** Whether somebody hopes for an answer from anybody. */
export const asksForWords = (text: string): boolean => isQuestion(text) || !!find(heardIn(text), GRAVE);
/** What people write below a post, or answer to a star. */
export const respond = (text: string, others: readonly Line[], conversation: Conversation): Words<string> =>
  choose(find(heardIn(text), GRAVE) ?? others, conversation);

/** What somebody answers to the latest messages of a user. */
export function reply(said: readonly Said[], conversation: Conversation): Words<string> {
  const written = textOf(said);
  const text = heardIn(written);
  const { earlier = [], here = [] } = conversation;
  const first = find(text, [...GRAVE, QUIET]);
  if (first) return choose(first, conversation);
  if (!text) return choose(CARDS[said.at(-1)?.kind ?? ''] ?? ANYTHING, conversation);
  // Then nobody is invited, nor told a story.
  const isSad = SAD.some(([, ...lines]) => lines.some((line) => is(earlier, line)));
  const isLast = (line: Line) => is(earlier.slice(-1), line);
  // Nobody says the same twice in a row of messages: then it is something else's turn.
  const findNew = (words: string, topics: readonly Topic[]) =>
    find(
      words,
      topics.filter(([, ...lines]) => !lines.every((line) => is(earlier, line))),
    );
  const isAsked = isQuestion(written);
  const isAnswer = text.length <= SHORT && !isAsked;

  const opening = !isSad && OPENINGS.find(({ said }) => is(earlier, said));
  const takesUp = opening && isLast(opening.said) && !isAsked && !OTHERS.test(text);
  const onOpening = opening && (findNew(text, opening.later) ?? (takesUp ? [opening.next] : undefined));
  if (onOpening) return choose(onOpening, conversation);
  // Whoever says thanks again gets the same answer again.
  const remark =
    (isAnswer ? find : findNew)(text, [...here, ...REMARKS]) ?? (opening && findNew(text, [opening.theme]));
  if (remark) return choose(remark, conversation);
  const asked = questionsIn(written);
  const onThem = isAsked && !NOT_THEM.test(asked) ? findNew(asked, QUESTIONS) : undefined;
  const known = onThem ?? findNew(text, NEWS);
  if (known) return choose(known, conversation);
  const [, , zh, en] = (isAnswer && LINES.find(isLast)) || [];
  if (zh && en) return { zh, en };
  if (text.split(/\s/).every((word) => LIGHT.test(word))) {
    const offers = [...STORIES, ...OFFERS].some(isLast) ? STORIES : OFFERS;
    return choose(isSad ? ANYTHING : offers, conversation);
  }
  // Whoever asks what to do now gets the other advice.
  const [, ...advice] = URGENT.find(([, ...lines]) => lines.some(isLast)) ?? [];
  const more = advice.filter((line) => !isLast(line));
  if (isAsked && more.length) return choose(more, conversation);
  return choose(isAsked ? UNKNOWN : ANYTHING, conversation);
}
