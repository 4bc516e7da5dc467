/** What somebody was told last, by name. */
type Heard = ReadonlyMap<string, string>;

/** Of everything that could be told now, what is new or has changed since; and what has been heard once that is told. */
function newsSince<Told extends object>(heard: Heard | undefined, now: Told): { news: Partial<Told>; heard: Heard } {
  const next = new Map(Object.entries(now).map(([name, value]) => [name, JSON.stringify(value)]));
  const news = Object.entries(now).filter(([name]) => next.get(name) !== heard?.get(name));
  return { news: Object.fromEntries(news) as Partial<Told>, heard: next };
}

interface Gathering {
  id?: unknown;
  accountInfoMap?: object;
}
/** Remembers what each listener was last told of a party: phones keep it, and a full party has hundreds of guests. */
export class PartyNews<Listener extends object> {
  private readonly known = new WeakMap<Listener, { party: Heard; people: Heard }>();

  forget(listener: Listener): void {
    this.known.delete(listener);
  }
  /** The fields that are new to the listener, and the people; undefined if nothing is. */
  for<Party extends Gathering>(
    listener: Listener,
    { accountInfoMap = {}, ...rest }: Party,
  ): Partial<Party> | undefined {
    const last = this.known.get(listener);
    const party = newsSince(last?.party, rest);
    const people = newsSince(last?.people, accountInfoMap);
    this.known.set(listener, { party: party.heard, people: people.heard });
    if (!Object.keys({ ...party.news, ...people.news }).length) return undefined;
    return { ...party.news, id: rest.id, accountInfoMap: people.news } as Partial<Party>;
  }
}
