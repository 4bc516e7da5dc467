import type { Habit } from '.';

const MINUTE_MS = 60_000;

export const ANNOUNCING = {
  /** The company has something to say to everybody; they see it when they next open the app. */
  announce: {
    everyMs: 2 * MINUTE_MS,
    act(world) {
      world.isAnnouncing = true;
    },
  },
} satisfies Record<string, Habit>;
