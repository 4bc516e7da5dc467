import type { Party } from './parties';
import type { World } from './world';

/** What counts besides gifts. */
type Deed = 'message' | 'minute on a seat';
/** Each deed is worth one point; more of the same kind than this add nothing. */
const MOST = 50;
const SHOWN = 3;

/** What the guests of each party have added to it: gifts, messages and time on a seat. */
export class Contributions {
  private readonly deeds = new WeakMap<Party, Map<string, number>>();
  constructor(private readonly world: World) {}

  add(room: Party, people: readonly number[], deed: Deed): void {
    const leaders = () => String(this.best(room).map(([id]) => id));
    const before = leaders();
    const deeds = this.deeds.get(room) ?? new Map<string, number>();
    this.deeds.set(room, deeds);
    for (const id of people) deeds.set(`${id} ${deed}`, Math.min(this.count(room, id, deed) + 1, MOST));
    // Phones would otherwise learn who is ahead at different times.
    if (leaders() !== before) this.world.parties.announceState(room);
  }
  private count(room: Party, accountId: number, deed: Deed): number {
    return this.deeds.get(room)?.get(`${accountId} ${deed}`) ?? 0;
  }
  /** The users who are in the party now by their points, highest first. */
  ranking(room: Party): [accountId: number, points: number][] {
    const { gifts } = this.world;
    const given = new Map(gifts.ranking('from', () => true, gifts.inParty(room.id)));
    return [...room.seats.filter((id) => id > 0), ...room.audiences]
      .map((id): [number, number] => [
        id,
        (given.get(id) ?? 0) + this.count(room, id, 'message') + this.count(room, id, 'minute on a seat'),
      ])
      .filter(([, points]) => points > 0)
      .sort(([, a], [, b]) => b - a);
  }
  /** Those whom the party's screen shows. */
  best(room: Party): [accountId: number, points: number][] {
    return this.ranking(room).slice(0, SHOWN);
  }
}
