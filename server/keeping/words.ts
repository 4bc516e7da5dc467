import type { Versions } from '../community/reader';

/** What is stored by its own number: records in a row, collections with a row for each part. */
export type Kind = 'record' | 'list' | 'map' | 'set';

/** How a value stands in the file: texts, numbers and the like as they are, everything else with what it is. */
export type Word =
  | string
  | number
  | boolean
  | null
  | { record: number }
  | { list: number }
  | { map: number }
  | { set: number }
  /** By its path from the world. */
  | { store: string }
  /** Data that never changes. */
  | { value: unknown }
  | { bytes: string }
  | { versions: Versions }
  | { number: string }
  | { nothing: true };

/** How the file calls the world itself. */
export const WORLD = 'world';
const names = new Map<string, string>();
/** What something is called by where it was found, such as "posts.comments"; the parts of a collection like itself. */
export function nameIn(owner: string, field?: string): string {
  if (field === undefined || owner === WORLD) return field ?? owner;
  const name = `${owner}.${field}`;
  // The same text for all: there are hundreds of thousands of things, and a few hundred names.
  const known = names.get(name) ?? name;
  names.set(name, known);
  return known;
}

const isPlain = (value: object): boolean => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};
export function kindOf(value: object): Kind | undefined {
  if (Array.isArray(value)) return 'list';
  if (value instanceof Map) return 'map';
  if (value instanceof Set) return 'set';
  return isPlain(value) ? 'record' : undefined;
}
/** Functions and everything else that isn't plain data, such as a connection. */
export const isRunning = (value: unknown): boolean =>
  typeof value === 'function' ||
  (typeof value === 'object' && value !== null && !kindOf(value) && !(value instanceof Uint8Array));

/** Whether a new community has put something there that can't be stored, such as the halls of a game. */
export const holdsRunning = (value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  [...(value instanceof Map || value instanceof Set ? value.values() : Object.values(value))].some(isRunning);

/** Timers, connections and what only exists as long as something else are no stores, also where stores have them. */
const isStore = (value: unknown): value is object =>
  typeof value === 'object' &&
  isRunning(value) &&
  !(value instanceof WeakMap || value instanceof WeakSet || value instanceof Promise || 'unref' in Object(value));

/** The world and all of its stores, by their names. */
export function storesIn(world: object): Map<string, object> {
  const stores = new Map([[WORLD, world]]);
  const known = new Set([world]);
  for (const [owner, store] of stores) {
    for (const [field, value] of Object.entries(store)) {
      if (!isStore(value) || known.has(value)) continue;
      stores.set(nameIn(owner, field), value);
      known.add(value);
    }
  }
  return stores;
}
