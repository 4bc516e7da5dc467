import { SECOND_MS } from '../../src/data/durations';
import type { Party } from '../community/parties';
import { announceLevels } from '../community/partyGifts';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';

const CHAT_LINE = 2;
const ENTRANCE = 3;
/** With more people than this in a party, including the owner, one leaves instead of another joining. */
const CROWD = 7;
const FREE = 0;

const LINES: Readonly<Record<string, readonly string[]>> = {
  en: [
    'Long day, but this room makes up for it.',
    'Who picks the next song?',
    'I could listen to this all night.',
    'Anybody else having noodles right now?',
    'Haha, exactly!',
    'My cat has just sat down on the keyboard.',
    'One more song and then I really go to bed.',
    'Same here.',
    'Has anybody seen the moon tonight?',
    'That was lovely 👏',
    'Sorry, I was away for a moment. What did I miss?',
    'Let us play a round of dice later.',
  ],
  zh: [
    '今天也辛苦了',
    '下一首谁来点？',
    '这首我可以循环一整晚',
    '哈哈哈真的',
    '有人在吃夜宵吗',
    '再聊五分钟就去睡',
    '太好听了 👏',
    '我也是',
  ],
  spa: [
    '¡Qué buena canción!',
    '¿Alguien más toma café a estas horas?',
    'Jajaja, totalmente.',
    'Una más y me voy a dormir.',
  ],
};
const WELCOME: Readonly<Record<string, string>> = {
  en: 'Welcome, ${name}!',
  zh: '欢迎 ${name}！',
  spa: '¡Hola, ${name}!',
};
/** Gifts for parties; the last is a surprise box. */
const PRESENTS = [10001, 10015, 10004, 10006, 10001, 1014];
const ALLOWANCE = { gold: 1000, bean: 100, dmd: 200 };

const anyOf = <Thing>(things: readonly Thing[]): Thing | undefined => things[Math.floor(Math.random() * things.length)];
const greeted = new WeakMap<Party, Set<number>>();
const turns = new WeakMap<Party, number>();
/** Avoids repeating somebody else's last message. */
function nextLine(room: Party, lines: readonly string[]): string | undefined {
  const turn = turns.get(room) ?? room.id;
  turns.set(room, turn + 1);
  return lines[turn % lines.length];
}
/** Real users who were offline at the last check. */
const missed = new WeakSet<Account>();

/** Parties with real users, and the simulated users inside. */
function watched(world: World): { room: Party; here: Account[]; users: Account[] }[] {
  return [...world.parties.rooms.values()].flatMap((room) => {
    const ids = [...room.seats.filter((id) => id > 0), ...room.audiences];
    const everybody = ids.flatMap((id) => world.accounts.get(id) ?? []);
    const users = everybody.filter((account) => world.isReal(account));
    return users.length ? [{ room, users, here: everybody.filter((account) => !users.includes(account)) }] : [];
  });
}

function say(world: World, room: Party, by: Account, type: number, text: string): void {
  const { id, uid, nickname, headImage, sex } = by;
  const kind = type === ENTRANCE ? 'VOICECHAT_GROUP_MESSAGE_JOIN' : 'VOICECHAT_GROUP_MESSAGE';
  const userInfo = { accountId: String(id), uid, nickname, headImage, sex };
  world.parties.tell(room, kind, { type, accountId: String(id), userInfo, message: { text } });
}

/** The real user's language if it is one of the party's. */
function languageOf(world: World, { langs }: Party): string {
  const wanted = world.language ?? 'en';
  return langs.includes(wanted) ? wanted : (langs[0] ?? 'en');
}

export const PARTYING = {
  /** Greets newcomers, otherwise writes something into the chat. */
  chatInParties: {
    everyMs: 9 * SECOND_MS,
    act(world) {
      for (const { room, here, users } of watched(world)) {
        const speaker = anyOf(here.filter(({ id }) => !room.silenced.has(id)));
        if (!speaker) continue;
        const known = greeted.get(room) ?? new Set();
        greeted.set(room, known);
        const newcomer = users.find(({ id }) => !known.has(id) && id !== room.ownerId);
        const language = languageOf(world, room);
        const text = newcomer
          ? WELCOME[language]?.replace('${name}', newcomer.nickname)
          : nextLine(room, LINES[language] ?? LINES.en ?? []);
        if (newcomer) known.add(newcomer.id);
        if (text) say(world, room, speaker, CHAT_LINE, text);
      }
    },
  },
  /** A listener takes a seat, somebody joins, or somebody leaves. Games are not disturbed. */
  moveInParties: {
    everyMs: 40 * SECOND_MS,
    act(world) {
      const { parties } = world;
      const inSight = new Set(watched(world).flatMap(({ here }) => here.map(({ id }) => id)));
      // Hosts stay in their party and players in their game; only guests move between parties.
      const isBusy = (id: number): boolean => {
        const place = parties.withUser(id);
        return (
          inSight.has(id) ||
          !!(parties.ownedBy(id) || world.games.castle.hallOf(id) || (place && parties.gameOf(place)))
        );
      };
      for (const { room, here, users } of watched(world)) {
        if (parties.gameOf(room)) continue;
        const guests = here.filter(({ id }) => id !== room.ownerId);
        const listener = guests.find(({ id }) => room.audiences.has(id) && !room.silenced.has(id));
        const seat = room.seats.indexOf(FREE, 1);
        const comer = anyOf(
          [...world.accounts.values()].filter(
            (account) =>
              !(
                world.isReal(account) ||
                account.isUserAdmin ||
                isBusy(account.id) ||
                !parties.isWelcome(room, account.id)
              ),
          ),
        );
        if (here.length + users.length > CROWD) parties.leave(room, anyOf(guests)?.id ?? 0);
        // The last free seats are left to real users.
        else if (listener && seat > 0 && room.seats.indexOf(FREE, seat + 1) > 0) parties.sit(room, listener.id, seat);
        else if (comer) {
          parties.enter(room.id, comer);
          say(world, room, comer, ENTRANCE, 'Enter the party');
        } else if (guests.length > 1) parties.leave(room, guests.at(-1)?.id ?? 0);
        parties.announceState(room);
      }
    },
  },
  /** Real users who have lost their connection keep their seat for a while. */
  missInParties: {
    everyMs: 90 * SECOND_MS,
    act(world) {
      for (const { room, users } of watched(world)) {
        const away = users.filter(({ id }) => !world.isConnected(id));
        const gone = away.filter((user) => missed.has(user));
        for (const user of users) missed.delete(user);
        for (const user of away) missed.add(user);
        for (const { id } of gone) world.parties.leave(room, id);
        if (gone.length) world.parties.announceState(room);
      }
    },
  },
  /** Sends a small gift to somebody on a seat, preferably a real user. */
  giveInParties: {
    everyMs: 150 * SECOND_MS,
    act(world) {
      for (const { room, here, users } of watched(world)) {
        const seated = [...users, ...here].filter(({ id }) => room.seats.includes(id));
        const giver = anyOf(here);
        const receiver = seated.find((account) => account !== giver);
        if (!giver || !receiver) continue;
        giver.wallet = { ...ALLOWANCE };
        const given = world.gifts.give(giver, [receiver], anyOf(PRESENTS) ?? 0, 1, { roomId: room.id });
        world.parties.receiveGifts(room, giver, given);
        announceLevels(world, giver, given);
        world.gifts.bringCloser(given);
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
