import { type Versions, versionsOf } from '../community/reader';

/** What the fields of a thing hold: plain text and numbers as they are, everything else with what it is. */
export type Word =
  | string
  | number
  | boolean
  | null
  /** With its kind where it is mentioned for the first time. */
  | { thing: number; is?: Kind }
  | { value: unknown }
  | { bytes: string }
  | { file: string }
  | { versions: Versions }
  | { number: string }
  | { nothing: true };

/** A plain object or collection, or a store of the community, by its path from the world. */
export type Kind = 'object' | 'array' | 'map' | 'set' | { store: string };
/**
 * One thing that has changed: its number, what has left it, and what has come. A list says where and how much has left,
 * and what has come there; all others name keys, and what has come are keys with their values. The world is number 1.
 */
export type Change = [thing: number, left: Word[], ...come: Word[]];

interface Thing {
  readonly number: number;
  readonly kind: Kind;
  readonly self: object;
  /** Its content when it was last written. */
  keys: readonly unknown[];
  values: readonly unknown[];
  /** How many fields hold it; nothing can change it any more once none does. */
  holders: number;
}

/** Bytes from this size on have their own file. */
const LARGE = 4096;

const isPlain = (value: object): boolean => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};
function kindOf(value: object): Kind | undefined {
  if (Array.isArray(value)) return 'array';
  if (value instanceof Map) return 'map';
  if (value instanceof Set) return 'set';
  return isPlain(value) ? 'object' : undefined;
}
/** Functions and everything else that isn't plain data, such as a connection. */
export const isRunning = (value: unknown): boolean =>
  typeof value === 'function' ||
  (typeof value === 'object' && value !== null && !kindOf(value) && !(value instanceof Uint8Array));
/** Timers, connections and what only exists as long as something else are no stores, also where stores have them. */
const isStore = (value: object): boolean =>
  !(value instanceof WeakMap || value instanceof WeakSet || value instanceof Promise || 'unref' in value);
/** What is frozen throughout never changes, so it is written once and never looked at again. */
const isFixed = (value: unknown): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (Object.isFrozen(value) && (Array.isArray(value) || isPlain(value)) && Object.values(value).every(isFixed));

/** Whether the content is still the same; this runs for everything in the community, so it creates nothing. */
function isSame({ self, kind, keys, values }: Thing): boolean {
  let at = 0;
  if (kind === 'array') {
    const list = self as readonly unknown[];
    if (list.length !== values.length) return false;
    for (; at < list.length; at++) if (list[at] !== values[at]) return false;
    return true;
  }
  if (kind === 'set') {
    if ((self as Set<unknown>).size !== keys.length) return false;
    for (const key of self as Set<unknown>) if (key !== keys[at++]) return false;
    return true;
  }
  if (kind === 'map') {
    if ((self as Map<unknown, unknown>).size !== keys.length) return false;
    for (const [key, value] of self as Map<unknown, unknown>) {
      if (key !== keys[at] || value !== values[at]) return false;
      at++;
    }
    return true;
  }
  const record = self as Readonly<Record<string, unknown>>;
  for (const key in record) {
    if (key !== keys[at] || record[key] !== values[at]) return false;
    at++;
  }
  return at === keys.length;
}

/**
 * Knows everything in the community as it was last written, and finds what has changed since. So no store has to say
 * what it has changed. Functions, and what isn't plain data in a collection, belong to the running server: they are left
 * out, like private fields (`#name`) and weak collections.
 */
export class Ledger {
  private readonly things = new Map<object, Thing>();
  private lastNumber = 0;
  private readonly shapes = new Map<string, readonly string[]>();
  private lost: Thing[] = [];
  private isFirst = true;

  constructor(
    root: object,
    /** Stores bytes in a file; returns its name. */
    private readonly file: (bytes: Uint8Array) => string,
  ) {
    this.enter(root, { store: '' });
  }

  private enter(self: object, kind: Kind): Thing {
    const thing = { number: ++this.lastNumber, kind, self, keys: [], values: [], holders: 0 };
    this.things.set(self, thing);
    return thing;
  }

  /** All changes since the last call. What is found on the way joins the end of the round. */
  *changes(): Generator<Change> {
    for (const thing of this.things.values()) {
      if (!isSame(thing)) yield thing.kind === 'array' ? this.changeOfList(thing) : this.changeOf(thing);
    }
    this.isFirst = false;
    this.forgetLost();
  }
  private changeOfList(thing: Thing): Change {
    const { number, values: old } = thing;
    const list = [...(thing.self as readonly unknown[])];
    thing.values = list;
    const most = Math.min(old.length, list.length);
    let [start, end] = [0, 0];
    while (start < most && old[start] === list[start]) start++;
    while (end < most - start && old.at(-1 - end) === list.at(-1 - end)) end++;
    const come = list.slice(start, list.length - end).map((value) => this.hold(value));
    const left = old.slice(start, old.length - end);
    for (const value of left) this.release(value);
    return [number, [start, left.length], ...come];
  }

  /** New keys always come last, so whatever no longer stands in its place has left. */
  private changeOf(thing: Thing): Change {
    const { self, number, kind, keys: oldKeys, values: oldValues } = thing;
    if (typeof kind === 'object') this.findStores(self, kind.store);
    const entries: [unknown, unknown][] =
      self instanceof Map || self instanceof Set ? [...self.entries()] : Object.entries(self);
    thing.keys = kind === 'object' ? this.shapeOf(Object.keys(self)) : entries.map(([key]) => key);
    thing.values = kind === 'set' ? [] : entries.map(([, value]) => value);
    const left: Word[] = [];
    const come: Word[] = [];
    let at = 0;
    const leave = () => {
      const [key, value] = [oldKeys[at], oldValues[at]];
      at++;
      if (this.isLeftOut(key) || this.isLeftOut(value)) return;
      left.push(this.wordFor(key));
      this.release(key);
      this.release(value);
    };
    for (const [key, value] of entries) {
      while (at < oldKeys.length && oldKeys[at] !== key) leave();
      const isKnown = at < oldKeys.length;
      const old = oldValues[at++];
      if ((isKnown && (kind === 'set' || old === value)) || this.isLeftOut(key) || this.isLeftOut(value)) continue;
      come.push(isKnown ? this.wordFor(key) : this.hold(key));
      if (kind === 'set') continue;
      // Texts of the community's own exist in several languages.
      const versions = kind === 'object' && versionsOf(self, String(key));
      come.push(versions ? { versions } : this.hold(value));
      if (isKnown) this.release(old);
    }
    while (at < oldKeys.length) leave();
    return [number, left, ...come];
  }
  /** Records of the same kind share their list of keys: it is read much faster than one for each. */
  private shapeOf(keys: readonly string[]): readonly string[] {
    const shape = keys.join();
    const known = this.shapes.get(shape) ?? keys;
    this.shapes.set(shape, known);
    return known;
  }

  /** Only the first round looks for stores: what comes into their fields later and isn't data is no store. */
  private findStores(store: object, path: string): void {
    if (!this.isFirst) return;
    for (const [name, value] of Object.entries(store)) {
      if (typeof value === 'function' || !isRunning(value) || !isStore(value) || this.things.has(value)) continue;
      this.enter(value, { store: path ? `${path}.${name}` : name });
    }
  }
  private isLeftOut(value: unknown): boolean {
    return isRunning(value) && !this.things.has(value as object);
  }

  /** The word for something that one more field holds now. */
  private hold(value: unknown): Word {
    const word = this.wordFor(value);
    const thing = this.things.get(value as object);
    if (thing) thing.holders++;
    return word;
  }
  private release(value: unknown): void {
    const thing = this.things.get(value as object);
    if (thing && typeof thing.kind === 'string' && !--thing.holders) this.lost.push(thing);
  }
  private forgetLost(): void {
    for (const thing of this.lost) {
      if (thing.holders || !this.things.delete(thing.self)) continue;
      for (const content of [...thing.keys, ...thing.values]) this.release(content);
    }
    this.lost = [];
  }

  private wordFor(value: unknown): Word {
    if (value === null || typeof value === 'string' || typeof value === 'boolean') return value;
    if (typeof value === 'number') return Number.isFinite(value) ? value : { number: String(value) };
    if (typeof value !== 'object') return { nothing: true };
    const known = this.things.get(value);
    if (known)
      return typeof known.kind === 'string' ? { thing: known.number } : { thing: known.number, is: known.kind };
    if (value instanceof Uint8Array) {
      return value.length < LARGE ? { bytes: Buffer.from(value).toString('base64') } : { file: this.file(value) };
    }
    if (isFixed(value)) return { value };
    const kind = kindOf(value);
    return kind ? { thing: this.enter(value, kind).number, is: kind } : { nothing: true };
  }
}
