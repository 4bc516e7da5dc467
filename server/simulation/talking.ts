import { MINUTE_MS, SECOND_MS } from '../../src/data/durations';
import type { Letter } from '../../src/data/requests/letters';
import { anyOf } from '../anyOf';
import { ANONYMOUS, type Message, peopleOf, typeOf } from '../community/messages';
import { REVEAL, REVEAL_STEP } from '../community/talks';
import { inLanguageOf } from '../community/words';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';
import { isUrgent, languageIn, reply, respond, type Said } from './answering';
import { realUsers } from './company';
import { STARS } from './smallTalk';

/** Other users may catch a star first. */
const STAR_FLIES_MS = 30 * SECOND_MS;

/** Waits this long before answering, as users often write several messages in a row. */
const PAUSE_MS = 3 * SECOND_MS;
/** How fast people type. A Chinese sign takes several keys. */
const TYPING = { letterMs: 90, signMs: 270, mostMs: 12 * SECOND_MS };
/** Only this long after somebody's last message may there be an older one without an answer: notices come in between. */
const TALK_MS = MINUTE_MS;
/** Notices in a conversation that need no answer. */
const NOTICES = ['SYSTEM_Msg', 'GIFT_SYSTEM', 'STAR_MSG', 'HIDECHAT_ENTER'];
/** How many messages somebody keeps in mind. */
const REMEMBERED = 20;

type Content = { type?: string; value?: unknown } | undefined;
const contentOf = ({ data }: Pick<Message, 'data'>): Content => (data as { contents?: Content[] }).contents?.[0];
const isSaid = (message: Message): boolean => !NOTICES.includes(contentOf(message)?.type ?? '');
const textOf = (message: Message): string | undefined => {
  const { type, value } = contentOf(message) ?? {};
  return type === 'TEXT' ? String(value) : undefined;
};

function typingMs(text: string): number {
  const signs = text.match(/\p{Script=Han}/gu)?.length ?? 0;
  return Math.min(signs * TYPING.signMs + (text.length - signs) * TYPING.letterMs, TYPING.mostMs);
}

/** When a user last got each text from somebody, so that they don't hear the same from several people. */
function readingOf(world: World, { uid }: Account): (text: string) => number {
  let read: Map<string, number> | undefined;
  const load = () => {
    const messages = world.messages.of(uid).flatMap(({ id }) => world.messages.history(uid, id));
    return new Map(messages.filter(({ from }) => from !== uid).map((one) => [textOf(one) ?? '', one.sms]));
  };
  return (text) => {
    read ??= load();
    return read.get(text) ?? 0;
  };
}

/** The states of a question that users send with their own answer: it waits for the other's, or this is the other's. */
const SWAP = { asked: '100', answered: '101' };
function questionIn({ data }: Message): string | undefined {
  const { type, value } = contentOf({ data }) ?? {};
  if (type !== 'ANSWER_SWAP' || (data as Partial<Letter>).param?.otherStatus !== SWAP.asked) return undefined;
  const card = typeof value === 'string' ? JSON.parse(value) : value;
  return String((card as { Quesstion?: unknown }).Quesstion);
}

/** Somebody answers such a question, too, and both may read the answers. */
function swap(world: World, peer: Account, user: Account, asked: Message, text: string): void {
  const type = Number(typeOf(asked.id));
  const param = { otherStatus: SWAP.answered };
  const { id: SendAccountid, sex } = peer;
  const card = { Quesstion: questionIn(asked), Answer: text, SendAccountid, isHide: type === ANONYMOUS, sex };
  world.messages.mark(peer.uid, asked.id, param);
  world.talks.write(peer, user, 'ANSWER_SWAP', card, type, param);
}

/** Answers a user's messages as soon as they can have been read and the answer typed; nobody in danger waits for that. */
function talk(world: World, peer: Account, user: Account, roomId: string): void {
  const said = world.messages.history(peer.uid, roomId).filter(isSaid);
  const own = said.findLastIndex(({ from }) => from === peer.uid) + 1;
  const news = said.slice(own);
  const [first] = news;
  const latest = news.at(-1);
  if (!first || !latest) return;
  const earlier = said.slice(Math.max(own - REMEMBERED, 0), own).filter(({ from }) => from === peer.uid);
  const conversation = {
    speaker: peer.id,
    earlier: earlier.map((one) => textOf(one) ?? ''),
    readAt: readingOf(world, user),
  };
  const wordsOf = (one: Message): Said => ({ text: questionIn(one) ?? textOf(one), kind: contentOf(one)?.type });
  const language = languageIn(said.filter(({ from }) => from === user.uid).map(wordsOf), user);
  const answerTo = (words: readonly Said[], seen = conversation) => inLanguageOf(language, reply(words, seen));

  const questions = news
    .filter(questionIn)
    .map((asked) => ({ asked, answer: answerTo([wordsOf(asked)], { ...conversation, earlier: [] }) }));
  const words = news.filter((one) => !questionIn(one)).map(wordsOf);
  const answer = words.length ? answerTo(words) : '';
  // They type while the user goes on writing, who might never stop.
  const isTypedAt = first.sms + PAUSE_MS + typingMs(answer + questions.map((one) => one.answer).join(''));
  if (!isUrgent(words) && world.now() < Math.max(latest.sms + PAUSE_MS, isTypedAt)) return;
  const type = Number(typeOf(roomId));
  for (const one of questions) swap(world, peer, user, one.asked, one.answer);
  if (answer) world.talks.write(peer, user, 'TEXT', answer, type);
  if (type === ANONYMOUS) return;
  world.bonds.heard(peer.id, user.id);
  world.bonds.wrote(peer.id, user.id);
}

export const TALKING = {
  /** Simulated users answer stars that nobody else has caught. */
  answerStars: {
    everyMs: 10 * SECOND_MS,
    act(world) {
      for (const star of world.stars.all) {
        const author = world.accounts.get(star.from);
        const said = [{ text: star.content }];
        const isWaiting = star.heldBy === undefined && (world.now() - star.time >= STAR_FLIES_MS || isUrgent(said));
        if (!author || !world.isReal(author) || !isWaiting) continue;
        const strangers = world.matches.strangersTo(author, author.preferences.starrySkyLikeType);
        const finder = anyOf(strangers.filter((other) => !world.isReal(other) && !world.talks.haveMet(author, other)));
        if (!finder) continue;
        Object.assign(star, { heldBy: finder.id, isAnswered: true });
        world.talks.write(finder, author, 'STAR_MSG', star.content, ANONYMOUS);
        const answer = respond(star.content, STARS, { speaker: finder.id, readAt: readingOf(world, author) });
        world.talks.write(finder, author, 'TEXT', inLanguageOf(languageIn(said, author), answer), ANONYMOUS);
      }
    },
  },
  /** Simulated users answer messages, and reveal their identity in anonymous chats when asked. */
  answerInChats: {
    everyMs: SECOND_MS,
    act(world) {
      const people = new Map([...world.accounts.values()].map((account) => [account.uid, account]));
      for (const user of realUsers(world)) {
        for (const { id, lastMsg } of world.messages.of(user.uid)) {
          const peer = people.get(peopleOf(id).find((uid) => uid !== user.uid) ?? '');
          if (!peer || world.isReal(peer) || !world.talks.mayAnswer(user.id, peer.id)) continue;
          const isOver = lastMsg?.from === peer.uid && world.now() - lastMsg.sms > TALK_MS;
          if (!isOver) talk(world, peer, user, id);
          const { hideStatus, anHideStatus } = world.talks.revealStatus(peer.id, user.id);
          const isAsked = anHideStatus === REVEAL.willing && hideStatus === REVEAL.nothing;
          if (isAsked) world.talks.openUp(peer, user, REVEAL_STEP.agree);
        }
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
