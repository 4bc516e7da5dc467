import { DAY_MS } from '../../src/data/durations';
import type { World } from './world';

interface Player {
  accountId: number;
  value: number;
  /** In per cent. */
  winRate: number;
}
const POINTS = 20;
const BEST = 20;

/** The best game players of a day. These are not real statistics, but derived from the date and the user. */
export function bestPlayers(world: World, daysAgo: number): Player[] {
  const day = Math.floor(world.now() / DAY_MS) - daysAgo;
  return [...world.accounts.values()]
    .filter((account) => account.nickname && !world.isReal(account))
    .map(({ id }) => {
      const played = 8 + ((id * 7 + day * 13) % 31);
      const won = Math.ceil((played * (40 + ((id * 11 + day * 5) % 50))) / 100);
      return { accountId: id, value: won * POINTS, winRate: Math.round((100 * won) / played) };
    })
    .sort((a, b) => b.value - a.value)
    .slice(0, BEST);
}
