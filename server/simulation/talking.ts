import { SECOND_MS } from '../../src/data/durations';
import { anyOf } from '../anyOf';
import { ANONYMOUS, type Message, peopleOf, typeOf } from '../community/messages';
import { translate } from '../community/phrasebook';
import { REVEAL, REVEAL_STEP } from '../community/talks';
import { inLanguageOf } from '../community/words';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';
import { realUsers } from './company';

/** Other users may catch a star first. */
const STAR_FLIES_MS = 30 * SECOND_MS;
const STAR_ANSWER = 'Your star landed right in front of me ✨ Tell me more?';

/** Waits this long before answering, as users often write several messages in a row. */
const PAUSE_MS = 4 * SECOND_MS;
/** Notices in a conversation that need no answer. */
const NOTICES = ['SYSTEM_Msg', 'GIFT_SYSTEM', 'STAR_MSG', 'HIDECHAT_ENTER'];
const LINES = [
  'Hi! Nice to hear from you 😊 How is your day?',
  'Haha, tell me more!',
  'I know exactly what you mean.',
  'What are you up to tonight?',
  'That made me smile 😄',
  'Good question. What would you say?',
  'Shall we meet in a party later?',
];

const isSaid = ({ data }: Message): boolean => {
  const [{ type = '' } = {}] = (data as { contents?: { type?: string }[] }).contents ?? [];
  return !NOTICES.includes(type);
};

const inTheirLanguage = (line: string, reader: Account): string =>
  translate(line, inLanguageOf(reader, { en: 'en', zh: 'zh' })) ?? line;

/** Answers a user's message. */
function answer(world: World, peer: Account, user: Account, roomId: string): void {
  const said = world.messages.history(user.uid, roomId).filter(isSaid);
  const last = said.at(-1);
  if (last?.from !== user.uid || last.isHidden || world.now() - last.sms < PAUSE_MS) return;
  const line = LINES[said.filter(({ from }) => from === peer.uid).length % LINES.length] ?? '';
  const type = Number(typeOf(roomId));
  world.talks.write(peer, user, 'TEXT', inTheirLanguage(line, user), type);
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
        const isWaiting = star.heldBy === undefined && world.now() - star.time >= STAR_FLIES_MS;
        if (!author || !world.isReal(author) || !isWaiting) continue;
        const strangers = world.matches.strangersTo(author, author.preferences.starrySkyLikeType);
        const finder = anyOf(strangers.filter((other) => !world.isReal(other) && !world.talks.haveMet(author, other)));
        if (!finder) continue;
        Object.assign(star, { heldBy: finder.id, isAnswered: true });
        world.talks.write(finder, author, 'STAR_MSG', star.content, ANONYMOUS);
        world.talks.write(finder, author, 'TEXT', inTheirLanguage(STAR_ANSWER, author), ANONYMOUS);
      }
    },
  },
  /** Simulated users answer messages, and reveal their identity in anonymous chats when asked. */
  answerInChats: {
    everyMs: 3 * SECOND_MS,
    act(world) {
      for (const user of realUsers(world)) {
        for (const { id } of world.messages.of(user.uid)) {
          const peer = world.findByUid(peopleOf(id).find((uid) => uid !== user.uid));
          if (!peer || world.isReal(peer) || !world.talks.mayAnswer(user.id, peer.id)) continue;
          answer(world, peer, user, id);
          const { hideStatus, anHideStatus } = world.talks.revealStatus(peer.id, user.id);
          const isAsked = anHideStatus === REVEAL.willing && hideStatus === REVEAL.nothing;
          if (isAsked) world.talks.openUp(peer, user, REVEAL_STEP.agree);
        }
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
