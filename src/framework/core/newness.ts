/**
 * Answers and notices can arrive out of order. Each carries a version number that grows with every change on the
 * server; a record ignores a field for which it already has a newer version.
 */

/** The version number of the answer that is being applied right now. */
let telling: number | undefined;
/** The highest number so far; the user's own changes count as newer. */
let newest = 0;
const toldAt = new WeakMap<object, Record<string, number>>();

/** Everything that records store during `tell` gets this version number. */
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

/** The part without the fields for which the record already has newer values. */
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
