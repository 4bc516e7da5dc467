/** What browsers from Chromium 88 and Safari 16 on may lack. Must be loaded before everything else. */

const add = (owner: object, methods: Readonly<Record<string, unknown>>): void => {
  for (const [name, value] of Object.entries(methods)) {
    // As the engine's own ones: not listed among an object's properties.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
  }
};
type Test = (value: unknown, index: number, all: readonly unknown[]) => unknown;

/**
 * These work through `this`, as they are installed on a prototype. They call each other through
 * `lists`, not through the array, where the engine's own version may be in place.
 */
const lists = {
  at(this: readonly unknown[], place: number) {
    // A negative place counts from the end: -1 in a list of 3 reads index 2. Outside the list the
    // result is undefined.
    return this[place < 0 ? this.length + place : place];
  },
  findLastIndex(this: readonly unknown[], test: Test) {
    for (let index = this.length - 1; index >= 0; index--) if (test(this[index], index, this)) return index;
    return -1;
  },
  findLast(this: readonly unknown[], test: Test) {
    // Without a match the index is -1, which reads as undefined.
    return this[lists.findLastIndex.call(this, test)];
  },
  toReversed(this: readonly unknown[]) {
    // `reverse` and `sort` change their array, so both methods work on a copy.
    return [...this].reverse();
  },
  toSorted(this: readonly unknown[], compare?: (one: unknown, other: unknown) => number) {
    return [...this].sort(compare);
  },
};
const sets = {
  union<Item>(this: ReadonlySet<Item>, other: ReadonlySet<Item>) {
    return new Set([...this, ...other]);
  },
  intersection<Item>(this: ReadonlySet<Item>, other: ReadonlySet<Item>) {
    return new Set([...this].filter((item) => other.has(item)));
  },
  difference<Item>(this: ReadonlySet<Item>, other: ReadonlySet<Item>) {
    return new Set([...this].filter((item) => !other.has(item)));
  },
};
add(Array.prototype, lists);
add(Set.prototype, sets);
// Strings have a length and indexes like arrays, so the same function serves both.
add(String.prototype, { at: lists.at as unknown as (this: string, place: number) => string });
add(Object, {
  hasOwn: (owner: object, name: PropertyKey) => Object.getOwnPropertyDescriptor(owner, name) !== undefined,
});
// The app copies only plain data.
add(globalThis, { structuredClone: (data: unknown) => JSON.parse(JSON.stringify(data)) });
add(AbortSignal, {
  timeout(ms: number) {
    // Stands in for the built-in timeout that downloads use; the timer runs on after a finished
    // request, where aborting has no effect.
    const control = new AbortController();
    setTimeout(() => control.abort(), ms);
    return control.signal;
  },
});
