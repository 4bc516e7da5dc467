/** Like `splice`, for any number of new elements: arguments have a limit. */
export function replacePart(list: unknown[], start: number, count: number, come: readonly unknown[]): void {
  const rest = list.slice(start + count);
  list.length = start;
  for (const part of [come, rest]) for (const value of part) list.push(value);
}
