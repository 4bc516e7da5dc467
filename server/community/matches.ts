import { Daily } from './daily';
import { anyOf, isWished, speaking } from './wishes';
import type { Account, World } from './world';

const A_DAY = 20;

/** Strangers who would like to talk, put together by chance and by what they wish. */
export class Matches {
  private readonly today: Daily<'match'>;
  constructor(private readonly world: World) {
    this.today = new Daily(() => world.now());
  }

  left({ id }: Account): number {
    return Math.max(0, A_DAY - this.today.count(id, 'match'));
  }
  strangersTo(me: Account, wish: unknown = me.wishes.likeType): Account[] {
    const { accounts, talks } = this.world;
    const mayMeet = (other: Account) => other !== me && !!other.sex && !talks.areApart(me.id, other.id);
    return [...accounts.values()].filter((other) => mayMeet(other) && isWished(other, wish));
  }
  /** One search asks again when few people are there; it counts as one match all the same. */
  find(me: Account, wish: unknown, isAgain: boolean): { partner?: Account; among: number } {
    if (!isAgain && !this.left(me)) return { among: 0 };
    const found = this.strangersTo(me, wish);
    const partner = anyOf(speaking(found, me.wishes, (other) => [other.signature, other]));
    if (partner && !isAgain) this.today.add(me.id, 'match');
    return { partner, among: found.length };
  }
}
