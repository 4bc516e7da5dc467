import { MINUTE_MS } from '../../src/data/durations';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';

const realPeople = (world: World): Account[] => [...world.accounts.values()].filter((one) => world.isReal(one));

export const NOTICES = {
  /** A friend of a real user makes progress in the partner game. */
  playWell: {
    everyMs: 7 * MINUTE_MS,
    act(world) {
      const friends = realPeople(world).flatMap(({ id }) => world.follows.friendsOf(id));
      const players = friends.filter((id) => !world.isReal({ id }));
      const player = players[Math.floor(Math.random() * players.length)];
      if (player) world.games.castle.remember(player);
    },
  },
  /** Agencies invite new performers, and sometimes close. */
  scout: {
    everyMs: 11 * MINUTE_MS,
    act(world) {
      for (const { id } of realPeople(world)) world.agencies.goOn(id);
    },
  },
  /** Agencies pay their performers for the gifts that they have received. */
  payPerformers: {
    everyMs: 5 * MINUTE_MS,
    act(world) {
      for (const user of realPeople(world)) world.payouts.payPerformer(user);
    },
  },
} satisfies Record<string, SimulatedAction>;
