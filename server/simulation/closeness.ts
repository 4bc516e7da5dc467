import { MINUTE_MS } from '../../src/data/durations';
import type { SimulatedAction } from '.';
import { realUsers } from './company';

const CONFIDANT = 2;

/** Runs an action that may be refused; returns whether it succeeded. */
function isDone(deed: () => void): boolean {
  try {
    deed();
    return true;
  } catch {
    return false;
  }
}

export const CLOSENESS = {
  /** A simulated user accepts an invitation to a closer relation, if both still can. */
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
  /** The closest friend of a user sends them an invitation. */
  invite: {
    everyMs: 10 * MINUTE_MS,
    act(world) {
      for (const user of realUsers(world)) {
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
} satisfies Record<string, SimulatedAction>;
