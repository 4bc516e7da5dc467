import { MINUTE_MS } from '../../src/data/durations';
import type { Habit } from '.';

const CONFIDANT = 2;

/** The answer to whoever asks for what can't be; here it is just not done. */
function isDone(deed: () => void): boolean {
  try {
    deed();
    return true;
  } catch {
    return false;
  }
}

export const CLOSENESS = {
  /** Whoever lives here says yes to a user who wants to be more than a friend, if both are still free to. */
  sayYes: {
    everyMs: MINUTE_MS / 3,
    act(world) {
      const { invitations } = world;
      for (const { id, to } of invitations.waiting()) {
        if (world.isReal(to)) continue;
        if (!isDone(() => invitations.answer(to, id, true))) invitations.answer(to, id, false);
      }
    },
  },
  /** Whom a user is closest to asks for more. */
  invite: {
    everyMs: 10 * MINUTE_MS,
    act(world) {
      for (const user of [...world.accounts.values()].filter((account) => world.isReal(account))) {
        const friends = world.bonds.around(user.id).flatMap(({ people, type }) => {
          const friend = type ? undefined : world.accounts.get(people.find((id) => id !== user.id) ?? 0);
          return friend && !world.isReal(friend) ? friend : [];
        });
        friends.some((friend) =>
          isDone(() => world.invitations.send(friend, user, CONFIDANT, { card: true, seat: true })),
        );
      }
    },
  },
} satisfies Record<string, Habit>;
