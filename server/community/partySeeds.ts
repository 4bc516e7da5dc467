import { partyCover } from '../prints/addresses';
import type { Parties, PartyLook } from './parties';
import { inBothLanguages } from './reader';
import type { World } from './world';

const NOBODY = -1;
/**
 * The community's own parties. Users are given by their position among the seeded ones; friends are in different parties.
 * Guests are listed by seat, with `NOBODY` on the free ones.
 */
const SEEDS: readonly (readonly [
  name: string,
  gameType: number,
  host: number,
  guests: readonly number[],
  listeners: readonly number[],
  look: PartyLook,
  langs?: readonly string[],
])[] = [
  ['Late Night Radio', 1, 1, [2, 10, NOBODY, 13, NOBODY, NOBODY, 8, 20], [], 'radio'],
  ['Sing one for me', 1, 6, [3, 11, NOBODY, 19], [], 'singing', ['en', 'zh', 'spa']],
  ['Draw me a cat', 2, 7, [9, 17], [], 'drawing'],
  ['Quick on the draw', 2, 12, [4], [], 'quickDrawing', ['en', 'zh']],
  ['Beat me if you can', 4, 5, [], [15], 'fiveInARow'],
  ['Study with us (quiet)', 1, 16, [18], [], 'studying', ['en', 'zh']],
  ['Beginners welcome', 4, 14, [], [], 'firstGames'],
  ['Dad jokes after dinner', 1, 21, [], [], 'jokes', ['en']],
];
/** A host who has not joined yet. */
const AWAY = 21;

export function seedParties(world: World, parties: Parties): void {
  const ids = [...world.accounts.keys()];
  const idOf = (position: number): number => ids[position] ?? 0;
  for (const [name, gameType, host, guests, listeners, look, langs] of SEEDS) {
    const room = inBothLanguages(
      parties.add({ ownerId: idOf(host), name, gameType, langs, cover: partyCover(look), look }),
      'name',
    );
    if (host === AWAY) room.seats[0] = 0;
    for (const [index, guest] of guests.entries()) room.seats[index + 1] = idOf(guest);
    for (const listener of listeners) room.audiences.add(idOf(listener));
    for (const guest of [...guests, ...listeners]) if (guest !== NOBODY) room.visitors.set(idOf(guest), room.openedAt);
  }
}
