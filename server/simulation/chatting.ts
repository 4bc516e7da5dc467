import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../src/data/config/rooms';
import { MINUTE_MS, SECOND_MS } from '../../src/data/durations';
import type { PartyMessage } from '../../src/data/requests/partyMessages';
import { anyOf } from '../anyOf';
import type { Message } from '../community/messages';
import { conversationOf, type Party } from '../community/parties';
import { guestFace } from '../community/partyGifts';
import { COMMENT } from '../community/partyLines';
import { EVERYBODY } from '../community/reader';
import { inLanguageOf } from '../community/words';
import type { Account, EarlierLine, World } from '../community/world';
import type { SimulatedAction } from '.';
import { asksForWords, isUrgent, languageIn, reply } from './answering';
import { companyIn, watched } from './company';
import { conversationIn, type Remark, thanksIn, welcomesIn } from './conversations';
import { IN_PARTIES } from './smallTalk';

/** How many lines newcomers see of what was said before them. */
const EARLIER = 12;
/** The time between lines that were said before anybody listened. */
const BETWEEN_LINES_MS = 15 * SECOND_MS;

/** Newcomers are greeted, and gifts are noticed, after this time: a series of gifts gets a single answer. */
const NOTICED_MS = 4 * SECOND_MS;
/**
 * Pauses before a line: somebody without company has little to say, and what answers nobody can wait, so that the conversation
 * doesn't soon begin again.
 */
const PAUSES = { alone: MINUTE_MS, answer: 7 * SECOND_MS, remark: 25 * SECOND_MS };

/** How many lines have been said. */
const turns = new WeakMap<Party, number>();
/** Parties of simulated users have begun long before anybody listens. */
const turnOf = (world: World, room: Party): number =>
  turns.get(room) ?? (world.isReal({ id: room.ownerId }) ? 0 : EARLIER);

function lineBy(world: World, by: Account, type: number, text: string, msgId?: string) {
  const userInfo = { ...guestFace(world, by), sex: by.sex };
  return { type, accountId: String(by.id), userInfo, message: { text }, ...(msgId && { msgId }) };
}
export function announceEntrance(world: World, room: Party, by: Account): void {
  world.parties.tell(
    room,
    'VOICECHAT_GROUP_MESSAGE_JOIN',
    lineBy(world, by, LINE.ENTER_ROOM_MESSAGE_V2, 'entered the party'),
  );
}

/** The party's language, if the reader speaks it. */
function languageFor({ langs }: Party, { lang = 'en' }: Account): string {
  const wanted = langs.includes(lang) ? lang : inLanguageOf({ lang }, { zh: 'zh', en: 'en' });
  return langs.includes(wanted) ? wanted : (langs[0] ?? wanted);
}

interface Chat {
  /** When the last line was written, and when each user was first seen in the chat. */
  saidAt: number;
  seenAt: Map<number, number>;
  greeted: Set<number>;
  /** The last gift of each user that was thanked for, and the index of the last line that was read. */
  thanked: Map<number, number>;
  heard: number;
  /** When each answer was given. */
  answers: Map<string, number>;
  /** Who said the latest lines, by their turn, and when: users who reconnect get them again, unchanged. */
  latest: Map<number, { speaker: Account; saidAt: number }>;
}
const chats = new WeakMap<Party, Chat>();
function chatIn(room: Party): Chat {
  const chat = chats.get(room) ?? {
    saidAt: 0,
    seenAt: new Map(),
    greeted: new Set(),
    thanked: new Map(),
    heard: 0,
    answers: new Map(),
    latest: new Map(),
  };
  chats.set(room, chat);
  return chat;
}

function remarkAt(room: Party, turn: number, reader: Account): Remark {
  const remarks = conversationIn(languageFor(room, reader), room.look);
  return remarks[turn % remarks.length] ?? { text: '' };
}
/** The turn of the next line: somebody without company passes over what is said in a dialogue. */
function nextTurn(world: World, room: Party, here: readonly Account[], reader: Account): number {
  let turn = turnOf(world, room);
  while (here.length < 2 && remarkAt(room, turn, reader).isForCompany) turn++;
  return turn;
}
function pauseBefore({ by }: Remark, here: readonly Account[]): number {
  if (here.length < 2) return PAUSES.alone;
  return by === undefined ? PAUSES.remark : PAUSES.answer;
}

/** The line of that turn. The same line has the same id, so that nobody reads it twice. */
function lineAt(
  world: World,
  room: Party,
  turn: number,
  here: readonly Account[],
  reader: Account,
  time = world.now(),
): EarlierLine | undefined {
  const { by = turn, text } = remarkAt(room, turn, reader);
  const speakers = here.filter(({ id }) => !world.parties.isSilenced(room, id));
  const { latest } = chatIn(room);
  const { speaker, saidAt } = latest.get(turn) ?? { speaker: speakers[by % speakers.length], saidAt: time };
  if (!speaker) return undefined;
  latest.set(turn, { speaker, saidAt });
  latest.delete(turn - EARLIER);
  return { saidAt, line: lineBy(world, speaker, LINE.CHAT_MESSAGE, text, `${room.id}-${turn}`) };
}

/** The last lines before somebody came, in their language; somebody without company has said nothing. */
export function earlierLines(world: World, room: Party, reader: Account): EarlierLine[] {
  const { here } = companyIn(world, room);
  if (here.length < 2) return [];
  const turn = turnOf(world, room);
  // Of a short conversation only a part, as it soon begins again.
  const half = conversationIn(languageFor(room, reader), room.look).length / 2;
  const length = Math.min(turn, EARLIER, Math.floor(half));
  return Array.from({ length }, (_, at) => length - at).flatMap(
    (ago) => lineAt(world, room, turn - ago, here, reader, world.now() - ago * BETWEEN_LINES_MS) ?? [],
  );
}

/** A line for one of the users, whose name it may contain. */
function lineTo(world: World, { id }: Account, by: Account, text = '') {
  const name = world.faceFor(EVERYBODY, id).nickname;
  return lineBy(
    world,
    by,
    LINE.CHAT_MESSAGE,
    text.replace('${name}', () => name),
  );
}
/** What a user has written into the chat; empty for dice, notices and pictures. */
function writtenIn({ data }: Pick<Message, 'data'>): string {
  const [{ type = '', value = '' } = {}] = (data as { contents?: { type?: string; value?: string }[] }).contents ?? [];
  return type === COMMENT ? ((JSON.parse(value) as PartyMessage).message?.text ?? '') : '';
}

/** A greeting for the first newcomer who has been there long enough for their entrance to be read. */
function greetingIn(world: World, room: Party, here: readonly Account[], users: readonly Account[]) {
  const { seenAt, greeted } = chatIn(room);
  const now = world.now();
  for (const { id, uid } of users) {
    if (!seenAt.has(id) && world.messages.isInside(uid, conversationOf(room))) seenAt.set(id, now);
  }
  const isNew = ({ id }: Account) =>
    !greeted.has(id) && id !== room.ownerId && now - (seenAt.get(id) ?? now) >= NOTICED_MS;
  const newcomer = users.find(isNew);
  const host = anyOf(here.filter(({ id }) => !world.parties.isSilenced(room, id)));
  if (!newcomer || !host) return undefined;
  greeted.add(newcomer.id);
  return lineTo(world, newcomer, host, anyOf(welcomesIn(languageFor(room, newcomer))));
}

/** Thanks for the gifts that a guest has given here, by somebody who got one. */
function thanksFor(world: World, room: Party, here: readonly Account[], users: readonly Account[]) {
  const { thanked } = chatIn(room);
  for (const user of users) {
    const cameAt = world.parties.cameAt(room, user);
    const given = world.gifts
      .inParty(room.id)
      .filter(({ id, from, time }) => from === user.id && time >= cameAt && id > (thanked.get(from) ?? 0));
    const latest = given.at(-1);
    if (!latest || world.now() - latest.time < NOTICED_MS) continue;
    thanked.set(user.id, latest.id);
    const receiver = here.find(({ id }) => given.some(({ to }) => to === id) && !world.parties.isSilenced(room, id));
    if (receiver) return lineTo(world, user, receiver, anyOf(thanksIn(languageFor(room, user))));
  }
  return undefined;
}

/**
 * An answer to what no other user has taken up: a question, what moves somebody, or a word to one of those who are there. In games
 * it may be a guess. Whoever may be in danger gets one everywhere and at once.
 */
function answerIn(world: World, room: Party, here: readonly Account[], users: readonly Account[]) {
  const chat = chatIn(room);
  const [reader] = users;
  const speakers = here.filter(({ id }) => !world.parties.isSilenced(room, id));
  if (!reader || !speakers.length) return undefined;
  const lines = world.messages
    .history(reader.uid, conversationOf(room))
    .filter(({ from, idx }) => from && idx > chat.heard)
    .map(({ from, sms, idx, data }) => ({ from, sms, idx, text: writtenIn({ data }) }));
  const latest = lines.at(-1);
  const urgent = lines.findLast(({ text }) => isUrgent([{ text }]));
  if (!latest || (!urgent && world.now() - latest.sms < PAUSES.answer)) return undefined;
  chat.heard = latest.idx;
  const isMeant = (text: string, { id }: Account) => {
    const { nickname } = world.faceFor(EVERYBODY, id);
    return text.includes(`@${id} `) || (!!nickname && text.startsWith(nickname));
  };
  const asked = lines.findLast(({ text }) => asksForWords(text) || speakers.some((one) => isMeant(text, one)));
  const isTakenUp =
    !!world.parties.gameOf(room) ||
    lines.some(({ from, idx }) => asked && idx > asked.idx && from !== asked.from) ||
    users.some((other) => asked && other.uid !== asked.from && isMeant(asked.text, other));
  const { from, text = '' } = urgent ?? (isTakenUp ? undefined : asked) ?? {};
  const user = users.find(({ uid }) => uid === from);
  const lang = user && languageFor(room, user);
  // The answers exist in these two.
  if (!user || !(urgent || lang === 'zh' || lang === 'en')) return undefined;
  const speaker = speakers.find((one) => isMeant(text, one)) ?? speakers[0];
  if (!speaker) return undefined;
  const readAt = (line: string) => chat.answers.get(line) ?? 0;
  const answer = reply([{ text }], { speaker: speaker.id, readAt, here: IN_PARTIES });
  for (const line of Object.values(answer)) chat.answers.set(line, world.now());
  return lineTo(world, user, speaker, `@\${name} ${inLanguageOf(languageIn([{ text }], { lang }), answer)}`);
}

export const CHATTING = {
  /** Greets newcomers, and continues the conversation. */
  chatInParties: {
    everyMs: SECOND_MS,
    act(world) {
      for (const { room, here, users } of watched(world)) {
        const chat = chatIn(room);
        const [reader] = users;
        const reaction =
          greetingIn(world, room, here, users) ??
          thanksFor(world, room, here, users) ??
          answerIn(world, room, here, users);
        if (!reader) continue;
        const turn = nextTurn(world, room, here, reader);
        const isDue = world.now() - chat.saidAt >= pauseBefore(remarkAt(room, turn, reader), here);
        if (!reaction && !isDue) continue;
        const line = reaction ?? lineAt(world, room, turn, here, reader)?.line;
        // Newcomers read the last turns as what was said before, so only spoken ones count.
        if (!line) continue;
        if (!reaction) turns.set(room, turn + 1);
        chat.saidAt = world.now();
        world.parties.tell(room, 'VOICECHAT_GROUP_MESSAGE', line);
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
