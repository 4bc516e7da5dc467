import { MINUTE_MS } from '../../src/data/durations';
import type { SimulatedAction } from '.';
import { realUsers } from './company';

export const FOLLOWING = {
  /** A simulated user follows a real one. */
  follow: {
    everyMs: 3 * MINUTE_MS,
    act(world) {
      const everybody = [...world.accounts.values()];
      for (const user of realUsers(world)) {
        const fan = everybody.find(
          ({ id }) => !world.isReal({ id }) && !world.follows.has(id, user.id) && world.talks.mayMeet(id, user.id),
        );
        if (fan) world.follow(fan, user, true);
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
