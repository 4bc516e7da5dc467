import { MINUTE_MS } from '../../src/data/durations';
import type { SimulatedAction } from '.';

export const ANNOUNCING = {
  /** Announces an event; users see it at the next start of the app. */
  announce: {
    everyMs: 2 * MINUTE_MS,
    act(world) {
      world.isAnnouncing = true;
    },
  },
} satisfies Record<string, SimulatedAction>;
