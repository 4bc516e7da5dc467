import type { Party } from '../community/parties';
import type { Account, World } from '../community/world';

/** Everybody who has ever logged in. */
export const realUsers = (world: World): Account[] =>
  [...world.accounts.values()].filter((account) => world.isReal(account));

/** Everybody in a party, the host first, then by seat. */
export function companyIn(world: World, { seats, audiences }: Party): { users: Account[]; here: Account[] } {
  const everybody = [...seats.filter((id) => id > 0), ...audiences].flatMap((id) => world.accounts.get(id) ?? []);
  const users = everybody.filter((account) => world.isReal(account));
  return { users, here: everybody.filter((account) => !users.includes(account)) };
}
/** Parties with real users, and the simulated users inside. */
export function watched(world: World): { room: Party; here: Account[]; users: Account[] }[] {
  return [...world.parties.rooms.values()]
    .map((room) => ({ room, ...companyIn(world, room) }))
    .filter(({ users }) => users.length);
}
