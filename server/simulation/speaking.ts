import { SECOND_MS } from '../../src/data/durations';
import { anyOf } from '../anyOf';
import type { Party, PartyLook } from '../community/parties';
import type { RecordingKind } from '../community/recordings';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';
import { watched } from './company';

/** What is heard in a party: the host's music, if there is any, and what everybody says in turn. */
interface Programme {
  music?: RecordingKind;
  turns: readonly RecordingKind[];
}
const TALK: Programme = { turns: ['murmur'] };
const PROGRAMMES: Partial<Record<PartyLook, Programme>> = {
  radio: { music: 'guitar', turns: ['murmur'] },
  singing: { turns: ['humming', 'murmur', 'humming'] },
  studying: { music: 'guitar', turns: [] },
};
/** How long nobody speaks after a turn; longer where real users may want to say something. */
const PAUSES = { alone: 1.5 * SECOND_MS, together: 7 * SECOND_MS };

interface Turn {
  number: number;
  by?: number;
  /** When the next one may begin. */
  endsAt: number;
}
const turns = new WeakMap<Party, Turn>();

function speakIn(world: World, room: Party, here: readonly Account[], users: readonly Account[]): void {
  const { music, turns: kinds } = PROGRAMMES[room.look ?? 'talking'] ?? TALK;
  const heard = (id: number) => !!world.stages.placeOf(room.code, id)?.heard.voice;
  const speakers = here.filter(({ id }) => heard(id));
  const host = speakers.find(({ id }) => id === room.ownerId);
  const playing = world.recordings.heardIn(room.code);
  const hasSong = !!room.music?.playStatus;
  if (music && host && !hasSong && !playing.some(({ isLooped }) => isLooped)) {
    world.recordings.start(room.code, host, music, room.id);
  }
  const last = turns.get(room) ?? { number: 0, endsAt: 0 };
  if (last.endsAt > world.now()) return;
  const free = speakers.filter((one) => !(music && one === host));
  const others = free.filter(({ id }) => id !== last.by);
  const next = anyOf(others.length ? others : free);
  const kind = kinds[last.number % kinds.length];
  if (!next || !kind) return;
  const endsAt = world.recordings.start(room.code, next, kind, last.number);
  const pause = users.some(({ id }) => heard(id)) ? PAUSES.together : PAUSES.alone;
  turns.set(room, { number: last.number + 1, by: next.id, endsAt: endsAt + pause });
}

export const SPEAKING = {
  /** Simulated users on seats talk, sing or play, one after the other. */
  speakInParties: {
    everyMs: SECOND_MS,
    act(world) {
      for (const { room, here, users } of watched(world)) speakIn(world, room, here, users);
    },
  },
} satisfies Record<string, SimulatedAction>;
