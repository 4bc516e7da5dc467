/**
 * Answers and notices overtake each other. Every telling of the server says as of when it is true, by a number that
 * grows with each of them; a record takes nothing back that it knows better by now.
 */

/** Of what is being told right now. */
let telling: number | undefined;
/** The newest of all so far: what the user does here comes after it. */
let newest = 0;
const toldAt = new WeakMap<object, Record<string, number>>();

/** Whatever records learn from `tell` is as new as the server's telling. */
export function tellAsOf(asOf: number | undefined, tell: () => void): void {
  const outer = telling;
  telling = asOf;
  newest = Math.max(newest, asOf ?? 0);
  try {
    tell();
  } finally {
    telling = outer;
  }
}

/** What the record doesn't know better by now. */
export function withoutOld<Part extends object>(record: object, part: Part): Part {
  const asOf = telling ?? newest;
  const known = toldAt.get(record) ?? {};
  toldAt.set(record, known);
  let recent = part;
  for (const field in part) {
    if ((known[field] ?? 0) <= asOf) known[field] = asOf;
    else {
      if (recent === part) recent = { ...part };
      delete recent[field];
    }
  }
  return recent;
}
