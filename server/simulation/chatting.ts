import { SECOND_MS } from '../../src/data/durations';
import type { Party } from '../community/parties';
import { inLanguageOf } from '../community/words';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';
import { anyOf, companyIn, watched } from './company';
import { conversationIn, welcomesIn } from './conversations';

const CHAT_LINE = 2;
const ENTRANCE = 3;
/** How many lines newcomers see of what was said before them. */
const EARLIER = 12;

const greeted = new WeakMap<Party, Set<number>>();
/** How many lines have been said. */
const turns = new WeakMap<Party, number>();
const turnOf = (room: Party): number => turns.get(room) ?? EARLIER;

function lineBy({ id, uid, nickname, headImage, sex }: Account, type: number, text: string, msgId?: string): object {
  const userInfo = { accountId: String(id), uid, nickname, headImage, sex };
  return { type, accountId: String(id), userInfo, message: { text }, ...(msgId && { msgId }) };
}
export function announceEntrance(world: World, room: Party, by: Account): void {
  world.parties.tell(room, 'VOICECHAT_GROUP_MESSAGE_JOIN', lineBy(by, ENTRANCE, 'Enter the party'));
}

/** The party's language, if the reader speaks it. */
function languageFor({ langs }: Party, { lang = 'en' }: Account): string {
  const wanted = langs.includes(lang) ? lang : inLanguageOf({ lang }, { zh: 'zh', en: 'en' });
  return langs.includes(wanted) ? wanted : (langs[0] ?? wanted);
}
/** The line that is due at that turn. The same line has the same id, so that nobody reads it twice. */
function lineAt(room: Party, turn: number, here: readonly Account[], reader: Account): object | undefined {
  const remarks = conversationIn(languageFor(room, reader), room.look);
  const { by = turn, text } = remarks[turn % remarks.length] ?? { text: '' };
  const speakers = here.filter(({ id }) => !room.silenced.has(id));
  const speaker = speakers[by % speakers.length];
  return speaker && lineBy(speaker, CHAT_LINE, text, `${room.id}-${turn}`);
}

/** The last lines before somebody came, in their language. */
export function earlierLines(world: World, room: Party, reader: Account): object[] {
  const { here } = companyIn(world, room);
  const turn = turnOf(room);
  return Array.from({ length: EARLIER }, (_, at) => turn - EARLIER + at).flatMap(
    (at) => lineAt(room, at, here, reader) ?? [],
  );
}

export const CHATTING = {
  /** Greets newcomers, otherwise continues the conversation. */
  chatInParties: {
    everyMs: 7 * SECOND_MS,
    act(world) {
      for (const { room, here, users } of watched(world)) {
        const known = greeted.get(room) ?? new Set();
        greeted.set(room, known);
        const newcomer = users.find(({ id }) => !known.has(id) && id !== room.ownerId);
        const reader = newcomer ?? users[0];
        if (!reader) continue;
        const host = anyOf(here.filter(({ id }) => !room.silenced.has(id)));
        const turn = turnOf(room);
        const welcome = newcomer && anyOf(welcomesIn(languageFor(room, newcomer)));
        const line = welcome
          ? host && lineBy(host, CHAT_LINE, welcome.replace('${name}', newcomer.nickname))
          : lineAt(room, turn, here, reader);
        if (newcomer) known.add(newcomer.id);
        else turns.set(room, turn + 1);
        if (line) world.parties.tell(room, 'VOICECHAT_GROUP_MESSAGE', line);
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
