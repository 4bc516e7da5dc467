import { MINUTE_MS } from '../../src/data/durations';
import type { Account, World } from '../community/world';
import type { Habit } from '.';

const realPeople = (world: World): Account[] => [...world.accounts.values()].filter((one) => world.isReal(one));

export const NOTICES = {
  /** A friend of somebody real has spent the evening at the castle. */
  playWell: {
    everyMs: 7 * MINUTE_MS,
    act(world) {
      const friends = realPeople(world).flatMap(({ id }) => world.follows.friendsOf(id));
      const players = friends.filter((id) => !world.isReal({ id }));
      const player = players[Math.floor(Math.random() * players.length)];
      if (player) world.games.castle.remember(player);
    },
  },
  /** Agencies look for new voices, and don't last for ever. */
  scout: {
    everyMs: 11 * MINUTE_MS,
    act(world) {
      for (const { id } of realPeople(world)) world.agencies.goOn(id);
    },
  },
  /** Agencies pay their performers for the gifts that these got. */
  payPerformers: {
    everyMs: 5 * MINUTE_MS,
    act(world) {
      for (const user of realPeople(world)) world.payouts.payPerformer(user);
    },
  },
} satisfies Record<string, Habit>;
