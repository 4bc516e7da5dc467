import { MINUTE_MS } from '../../src/data/durations';
import { anyOf } from '../anyOf';
import type { SimulatedAction } from '.';
import { realUsers } from './company';

export const NOTICES = {
  /** A friend of a real user makes progress in the partner game. */
  playWell: {
    everyMs: 7 * MINUTE_MS,
    act(world) {
      const friends = realUsers(world).flatMap(({ id }) => world.follows.friendsOf(id));
      const player = anyOf(friends.filter((id) => !world.isReal({ id })));
      if (player) world.games.castle.advance(player);
    },
  },
  /** Agencies invite new performers, and sometimes close. */
  scout: {
    everyMs: 11 * MINUTE_MS,
    act(world) {
      for (const { id } of realUsers(world)) world.agencies.goOn(id);
    },
  },
  /** Agencies pay their performers for the gifts that they have received. */
  payPerformers: {
    everyMs: 5 * MINUTE_MS,
    act(world) {
      for (const user of realUsers(world)) world.payouts.payPerformer(user);
    },
  },
} satisfies Record<string, SimulatedAction>;
