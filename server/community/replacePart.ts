/** A function takes only so many arguments. */
const MOST_AT_ONCE = 10_000;

/** Like `splice`, for any number of new elements. */
export function replacePart(list: unknown[], start: number, count: number, come: readonly unknown[]): void {
  list.splice(start, count);
  for (let at = 0; at < come.length; at += MOST_AT_ONCE) {
    list.splice(start + at, 0, ...come.slice(at, at + MOST_AT_ONCE));
  }
}
