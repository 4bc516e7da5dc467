import { ownProfile } from './accountRecords';
import { dayOf } from './calendar';
import type { World } from './world';

interface Player {
  accountId: number;
  value: number;
  /** In per cent. */
  winRate: number;
}
interface Tally {
  played: number;
  won: number;
}
const POINTS = 20;
const NOTHING: Tally = { played: 0, won: 0 };

/** Who has won how many nights of the partner game, by day. */
export class Plays {
  /** The real users' games, by day and account. */
  private readonly tallies = new Map<string, Tally>();

  constructor(private readonly world: World) {}

  private get today(): number {
    return dayOf(this.world.now());
  }
  note(accountId: number, hasWon: boolean): void {
    const key = `${this.today} ${accountId}`;
    const { played, won } = this.tallies.get(key) ?? NOTHING;
    this.tallies.set(key, { played: played + 1, won: won + Number(hasWon) });
  }
  /** The winners of a day, the best first. */
  best(daysAgo: number): Player[] {
    const day = this.today - daysAgo;
    return [...this.world.accounts.values()]
      .filter((account) => !this.world.isGone(account.id) && ownProfile(account).nickname)
      .map((account) => {
        const { id } = account;
        const isReal = this.world.isReal(account);
        const { played, won } = isReal ? (this.tallies.get(`${day} ${id}`) ?? NOTHING) : simulated(id, day);
        return { accountId: id, value: won * POINTS, winRate: won && Math.round((100 * won) / played) };
      })
      .filter(({ value }) => value)
      .sort((a, b) => b.value - a.value);
  }
}

/** Simulated users have no real results, so theirs are derived from the date and the user. */
function simulated(id: number, day: number): Tally {
  const played = 8 + ((id * 7 + day * 13) % 31);
  return { played, won: Math.ceil((played * (40 + ((id * 11 + day * 5) % 50))) / 100) };
}
