import { MINUTE_MS } from '../../src/data/durations';
import type { Habit } from '.';

export const ANNOUNCING = {
  /** The company has something to say to everybody; they see it when they next open the app. */
  announce: {
    everyMs: 2 * MINUTE_MS,
    act(world) {
      world.isAnnouncing = true;
    },
  },
} satisfies Record<string, Habit>;
