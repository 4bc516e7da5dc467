import type { Words } from '../community/words';
import {
  ANSWERS,
  ASKED,
  CARDS,
  COMMENTS,
  DANGER,
  FAREWELL,
  GREETING,
  LISTENING,
  LOOKS,
  MANNERS,
  QUESTIONS,
  REACTIONS,
  REMARKS,
  SORROW,
  type Topic,
  TURNS,
  type Turn,
} from './smallTalk';

/** A message from a user: its text, or the kind of a card. */
export interface Said {
  text?: string;
  kind: string;
}
/** What somebody can see of a conversation when it is their turn. */
export interface Conversation {
  /** The number of the one who speaks. */
  speaker: number;
  /** What they said last. */
  last?: string;
  /** When the reader last got a text from anybody, or 0. */
  readAt(text: string): number;
}

const wordsOf = ([zh, en]: readonly [string, string, ...unknown[]]): Words<string> => ({ zh, en });

/** People answer in the language in which somebody has written to them; a sign or a picture has none. */
export function languageIn(said: readonly Pick<Said, 'text'>[], { lang }: { lang?: string }): { lang?: string } {
  const text = said.findLast((one) => one.text && /\p{Script=Han}|\p{L}{2}/u.test(one.text))?.text ?? '';
  if (/\p{Script=Han}/u.test(text)) return { lang: 'zh' };
  return { lang: /[a-z]{2,}\W+[a-z]/i.test(text) ? 'en' : lang };
}

/** What follows a line when it was answered. */
const THEN = new Map(
  TURNS.flatMap(([zh, en, thenZh, thenEn]) => {
    const then = thenZh && thenEn ? wordsOf([thenZh, thenEn]) : undefined;
    return then ? [zh, en].map((text) => [text, then] as const) : [];
  }),
);
/** Lines that leave the next word to the speaker: nobody could answer them. */
const OPEN = new Set([
  ...[...THEN.values()].flatMap(({ zh, en }) => [zh, en]),
  ...[...REMARKS.flatMap(({ turns }) => turns), ...REACTIONS].flatMap(([zh, en, then]) => (then ? [] : [zh, en])),
]);

const MARKED = /[?？]/;
/** Many write questions without the mark. */
const ASKING =
  /^why\b|^((hi|hey|hello|ok|so|and|but)\W+)?(what|which|who|where|when|how)\b.*\b(are|r|do|did|does|would|can|is|were) (you|u|your|it|that)\b|^(do|did|are|can|will|would|have) (you|u)\b|吗[~～\s]*$|^(?!.*(没|不知道|都|随便)).*(什么|哪|谁|怎么样|几点|多少|干嘛|为啥)/i;
/** "And you?" gives the word back, and asks nothing new. */
const RETURNED = /(^|[,.!…]\s*|\b(and|about)\s+)(you|yours|u)\s*[?？]*\s*$|你们?呢[?？~～\s]*$/i;
export const isQuestion = (text: string): boolean =>
  (MARKED.test(text) || ASKING.test(text)) && !RETURNED.test(text) && !GREETING.heard.test(text);
/** Not the writer's own sorrow: they ask about somebody's, or cry with laughter. */
const UNHURT = /[?？😂🤣]/u;
/** What comforts the author of a text, if they need it. */
function comfortFor(text = ''): Topic | undefined {
  if (DANGER.heard.test(text)) return DANGER;
  const sentences = text.split(/(?<=[.!。！?？])/);
  return sentences.some((one) => SORROW.heard.test(one) && !UNHURT.test(one)) ? SORROW : undefined;
}
const isSad = ({ text }: Pick<Said, 'text'>): boolean => !!comfortFor(text);

/** The first that the reader doesn't know yet, or else the one that they haven't read for the longest time. */
function freshest(turns: readonly Turn[], { readAt }: Conversation): Words<string> {
  const lastRead = ({ zh, en }: Words<string>) => Math.max(readAt(zh), readAt(en));
  return turns.map(wordsOf).reduce((best, one) => (lastRead(one) < lastRead(best) ? one : best));
}
/** Of lines for everybody, each speaker prefers those in their own manner. */
function choose(turns: readonly Turn[], conversation: Conversation, isFit = (_: Turn) => true): Words<string> {
  const isOwn = (_: Turn, at: number) => at % MANNERS === conversation.speaker % MANNERS;
  return freshest([...turns.filter(isOwn), ...turns].filter(isFit), conversation);
}

const answersTo = (question: string): readonly Turn[] =>
  QUESTIONS.find(({ heard }) => heard.test(question))?.turns ?? ANSWERS;
/** An answer to a question, which it may give back to the user. */
const answerTo = (question: string, conversation: Conversation): Words<string> =>
  choose(answersTo(question), conversation);
/** An answer for a place where nobody waits for another: it gives nothing back. */
export const plainAnswerTo = (question: string, conversation: Conversation): Words<string> =>
  choose(answersTo(question), conversation, ([, , then]) => !then);

/** A comment on a post; its text counts more than its pictures if it asks something or is sad. */
export function commentOn(
  { text, shows }: { text: string; shows?: 'voice' | 'video' | 'photo' },
  conversation: Conversation,
): Words<string> {
  const comfort = comfortFor(text);
  if (comfort) return choose(comfort.turns, conversation);
  return choose(COMMENTS[isQuestion(text) ? 'question' : (shows ?? 'words')], conversation);
}

/** What somebody answers to the latest messages of a user, of which the last `news` are new to them. */
export function reply(said: readonly Said[], news: number, conversation: Conversation): Words<string> {
  const fresh = said.slice(-news);
  const texts = fresh.map(({ text = '' }) => text);
  const isAbout = ({ heard }: Topic) => texts.some((text) => heard.test(text));
  const comfort = comfortFor(texts.join('. '));
  if (comfort === DANGER) return choose(comfort.turns, conversation);
  if (isAbout(FAREWELL)) return choose(FAREWELL.turns, conversation);
  if (comfort) return choose(comfort.turns, conversation);
  const card = fresh.findLast(({ kind }) => CARDS[kind]);
  const turns = card && CARDS[card.kind];
  // A picture after sad news belongs to them.
  if (turns && (turns !== LOOKS || !said.some(isSad))) return choose(turns, conversation);
  const question = texts.findLast(isQuestion);
  if (question) return answerTo(question, conversation);
  const { last } = conversation;
  const then = last === undefined ? undefined : THEN.get(last);
  if (then) return then;
  const remark = last === undefined || isAbout(GREETING) ? GREETING : REMARKS.find(isAbout);
  return choose(remark?.turns ?? (said.some(isSad) ? LISTENING : REACTIONS), conversation);
}

/** How somebody goes on by themselves after the user's latest messages; undefined if it is the user's turn. */
export function goOn(said: readonly Said[], conversation: Conversation): Words<string> | undefined {
  const { speaker, last = '' } = conversation;
  if (!OPEN.has(last) || said.some(isSad)) return undefined;
  return freshest([...(ASKED[speaker % MANNERS] ?? []), ...ASKED.flat()], conversation);
}
