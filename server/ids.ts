/** Apps send the same id sometimes as a number, sometimes as text. */
export type Id = number | string;
export const isSame = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  a !== undefined && a !== null && String(a) === String(b);

/** The next id. By their count, one could be given twice after a damaged file has cost some. */
export function idAfter(ids: Iterable<number>, first = 1): number {
  let next = first;
  for (const id of ids) if (id >= next) next = id + 1;
  return next;
}
