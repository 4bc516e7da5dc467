/** What somebody was told last, by name. */
export type Heard = ReadonlyMap<string, string>;

/** Of everything that could be told now, what is new or has changed since; and what has been heard once that is told. */
export function newsSince<Value>(
  heard: Heard | undefined,
  now: Readonly<Record<string, Value>>,
): { news: Record<string, Value>; heard: Heard } {
  const next = new Map(Object.entries(now).map(([name, value]) => [name, JSON.stringify(value)]));
  const news = Object.entries(now).filter(([name]) => next.get(name) !== heard?.get(name));
  return { news: Object.fromEntries(news), heard: next };
}
