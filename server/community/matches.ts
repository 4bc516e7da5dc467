import { anyOf } from '../anyOf';
import { ownProfile } from './accountRecords';
import { Daily } from './daily';
import { isPreferred, speaking } from './preferences';
import type { Account, World } from './world';

const A_DAY = 20;
/** With fewer candidates, the app discards the first result and searches again. */
const ENOUGH = 10;

/** Matches strangers for a chat, at random within their preferences. */
export class Matches {
  private readonly today: Daily<'match'>;
  constructor(private readonly world: World) {
    this.today = new Daily(() => world.now());
  }

  left({ id }: Account): number {
    return Math.max(0, A_DAY - this.today.count(id, 'match'));
  }
  /** Also those with whom only an anonymous chat is blocked: who is missing would be the one behind the mask. */
  strangersTo(me: Account, preference: unknown = me.preferences.likeType): Account[] {
    const { accounts, talks, follows } = this.world;
    const known = new Set([me.id, ...follows.friendsOf(me.id)]);
    const mayMeet = (other: Account) => !known.has(other.id) && !!other.sex && talks.mayMeet(me.id, other.id);
    return [...accounts.values()].filter((other) => mayMeet(other) && isPreferred(other, preference));
  }
  /** Only a result that the app accepts counts as a match. */
  find(me: Account, preference: unknown, isAgain: boolean): { partner?: Account; among: number } {
    if (!this.left(me)) return { among: 0 };
    const found = this.strangersTo(me, preference);
    const suitable = found.filter(({ id }) => this.world.talks.mayMatch(me.id, id));
    const partner = anyOf(speaking(suitable, me.preferences, (other) => [ownProfile(other).signature, other]));
    if (partner && (isAgain || found.length >= ENOUGH)) this.today.add(me.id, 'match');
    return { partner, among: found.length };
  }
}
