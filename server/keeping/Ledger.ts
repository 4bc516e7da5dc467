import { versionsOf } from '../community/reader';
import { replacePart } from '../community/replacePart';
import { wordsOf } from '../failures';
import type { Change } from './Database';
import { isRunning, type Kind, kindOf, nameIn, storesIn, type Word } from './words';

const NEVER_WRITTEN = [undefined];
/** One thing of the community, and its content when it was last written. */
export class Thing {
  keys: readonly unknown[];
  values: unknown[] = [];
  /** Those of a collection's parts, which give their order. */
  places: number[] = [];
  /** How many others hold it; nothing can change it any more once none does. */
  holders = 0;
  constructor(
    readonly self: object,
    readonly kind: Kind | 'store',
    readonly name: string,
    /** Stores have only a name. */
    readonly number = 0,
  ) {
    // Even an empty record needs its row; collections are only their parts.
    this.keys = kind === 'record' || kind === 'store' ? NEVER_WRITTEN : [];
  }
}

/** Data with more levels than that isn't written in one piece: everything that reads or writes JSON has its limit. */
const DEEPEST = 50;
/** What is frozen throughout never changes, so it is written once and never looked at again. */
const isFixed = (value: unknown, depth = 0): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (depth < DEEPEST &&
    Object.isFrozen(value) &&
    (Array.isArray(value) || kindOf(value) === 'record') &&
    Object.values(value).every((part) => isFixed(part, depth + 1)));

/** Whether the content is still the same; this runs for everything in the community, so it creates nothing. */
function isSame({ self, kind, keys, values }: Thing): boolean {
  let at = 0;
  if (kind === 'list') {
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

function hasKeys(record: object, keys: readonly string[]): boolean {
  let at = 0;
  for (const key in record) if (key !== keys[at++]) return false;
  return at === keys.length;
}

/** Posts and comments: most of what a community consists of, and hardly any of it ever changes. */
const isQuiet = ({ kind, name }: Thing): boolean => kind !== 'list' && /^posts\.(comments\.)?all\b/.test(name);

/** How far the places of a list's parts are from each other, so that others fit in between. */
const SPACING = 2 ** 20;
/** Places for new parts between two others; undefined if there is no room left. */
function placesBetween(before: number | undefined, after: number | undefined, count: number): number[] | undefined {
  const places = (first: number, step: number) => Array.from({ length: count }, (_, at) => first + at * step);
  if (after === undefined) return places((before ?? 0) + SPACING, SPACING);
  if (before === undefined) return places(after - count * SPACING, SPACING);
  const step = Math.floor((after - before) / (count + 1));
  return step ? places(before + step, step) : undefined;
}

/**
 * Knows everything in the community as it was last written, and finds what has changed since. So no store has to say
 * what it has changed. Functions, and what isn't plain data in a collection, belong to the running server: they are left
 * out, like private fields (`#name`) and weak collections.
 */
export class Ledger {
  private readonly things = new Map<object, Thing>();
  /** All but the posts and comments that haven't changed lately. */
  private readonly lively = new Set<Thing>();
  private lastNumber = 0;
  private readonly shapes = new Map<string, readonly string[]>();
  private lost: Thing[] = [];
  private readonly unwritable = new WeakSet<Thing>();

  constructor(
    world: object,
    private readonly log: (line: string) => void,
  ) {
    for (const [name, store] of storesIn(world)) this.add(new Thing(store, 'store', name));
  }

  private add(thing: Thing): void {
    this.things.set(thing.self, thing);
    this.lively.add(thing);
  }

  /** What was read from the file needn't be written again. What nothing holds nowadays leaves it with the first changes. */
  adopt(things: Iterable<Thing>): void {
    const inStores = new Set([...this.things.keys()].flatMap((store): unknown[] => Object.values(store)));
    const adopted = [...things];
    for (const thing of adopted) {
      this.add(thing);
      this.lastNumber = Math.max(this.lastNumber, thing.number);
      [thing.keys, thing.values] = this.contentOf(thing);
    }
    for (const { keys, values } of adopted) for (const content of [keys, values]) this.holdAll(content);
    this.lost = adopted.filter(({ self, holders }) => !holders && !inStores.has(self));
  }

  /**
   * All changes since the last call; those of quiet things may be left to the next thorough one. What is found on the way
   * joins the end of the round.
   */
  *changes(isThorough = true): Generator<Change> {
    for (const thing of isThorough ? this.things.values() : this.lively) {
      if (isSame(thing)) {
        if (isThorough && isQuiet(thing)) this.lively.delete(thing);
        continue;
      }
      this.lively.add(thing);
      try {
        yield* this.changesOf(thing);
      } catch (error) {
        // Its last version stays in the file. Each round tries again, but says so only once.
        if (!this.unwritable.has(thing)) this.log(`Something in ${thing.name} can't be stored: ${wordsOf(error)}`);
        this.unwritable.add(thing);
      }
    }
    yield* this.forgetLost();
  }
  private changesOf(thing: Thing): Change[] {
    if (thing.kind === 'list') return this.changesOfList(thing);
    return thing.kind === 'map' || thing.kind === 'set'
      ? this.changesOfCollection(thing)
      : [this.changeOfRecord(thing)];
  }
  private contentOf(thing: Thing): [keys: readonly unknown[], values: unknown[]] {
    const { self } = thing;
    if (Array.isArray(self)) return [[], [...self]];
    if (self instanceof Set) return [[...self], []];
    if (self instanceof Map) return [[...self.keys()], [...self.values()]];
    return [this.shapeOf(thing), Object.values(self)];
  }
  /** Records of the same name share their list of keys where they can: it is read much faster than one for each. */
  private shapeOf({ name, self }: Thing): readonly string[] {
    const known = this.shapes.get(name);
    if (known && hasKeys(self, known)) return known;
    const keys = Object.keys(self);
    this.shapes.set(name, keys);
    return keys;
  }

  private changeOfRecord(thing: Thing): Change {
    const { self, kind, number, name, values: old } = thing;
    const [keys, values] = this.contentOf(thing);
    const fields: Record<string, Word> = {};
    for (const [at, key] of (keys as readonly string[]).entries()) {
      // Texts of the community's own exist in several languages.
      const versions = versionsOf(self, key);
      const value = values[at];
      if (versions) fields[key] = { versions };
      else if (!this.isLeftOut(value)) fields[key] = this.wordFor(value, name, key);
    }
    const content = JSON.stringify(fields);
    this.holdAll(values);
    this.releaseAll(old);
    Object.assign(thing, { keys, values });
    return kind === 'store' ? ['store', name, content] : ['record', number, name, content];
  }

  private changesOfList({ self, number, name, values: old, places }: Thing): Change[] {
    const list = self as readonly unknown[];
    const most = Math.min(old.length, list.length);
    let [start, end] = [0, 0];
    while (start < most && old[start] === list[start]) start++;
    while (end < most - start && old[old.length - 1 - end] === list[list.length - 1 - end]) end++;
    let left = places.slice(start, places.length - end);
    const count = list.length - end - start;
    let come = count === left.length ? left : placesBetween(places[start - 1], places[places.length - end], count);
    if (!come) {
      // All parts move further apart.
      [start, end, left] = [0, 0, [...places]];
      come = list.map((_, at) => (at + 1) * SPACING);
    }
    const fresh = list.slice(start, list.length - end);
    const gone = old.slice(start, old.length - end);
    const changes: Change[] = come === left ? [] : left.map((place) => ['cut', number, place]);
    for (const [at, value] of fresh.entries()) {
      if (!this.isLeftOut(value)) changes.push(['part', number, come[at] ?? 0, name, this.textOf(value, name)]);
    }
    this.holdAll(fresh);
    this.releaseAll(gone);
    replacePart(old, start, gone.length, fresh);
    replacePart(places, start, gone.length, come);
    return changes;
  }

  /** New keys always come last, so whatever no longer stands in its place has left. */
  private changesOfCollection(thing: Thing): Change[] {
    const { kind, number, name, keys: oldKeys, values: oldValues, places: oldPlaces } = thing;
    const [keys, values] = this.contentOf(thing);
    const places: number[] = [];
    const changes: Change[] = [];
    let [at, last] = [0, oldPlaces.at(-1) ?? 0];
    for (const [index, key] of keys.entries()) {
      while (at < oldKeys.length && oldKeys[at] !== key) changes.push(['cut', number, oldPlaces[at++] ?? 0]);
      const isKnown = at < oldKeys.length;
      const place = isKnown ? (oldPlaces[at] ?? 0) : last + SPACING;
      last = Math.max(last, place);
      places.push(place);
      const value = values[index];
      const isOld = isKnown && oldValues[at] === value;
      at++;
      if (isOld || this.isLeftOut(key) || this.isLeftOut(value)) continue;
      const text = this.textOf(key, name);
      changes.push(['part', number, place, name, kind === 'set' ? text : `[${text},${this.textOf(value, name)}]`]);
    }
    for (; at < oldKeys.length; at++) changes.push(['cut', number, oldPlaces[at] ?? 0]);
    for (const content of [keys, values]) this.holdAll(content);
    for (const content of [oldKeys, oldValues]) this.releaseAll(content);
    Object.assign(thing, { keys, values, places });
    return changes;
  }

  private isLeftOut(value: unknown): boolean {
    return isRunning(value) && !this.things.has(value as object);
  }
  private holdAll(content: readonly unknown[]): void {
    for (const value of content) {
      const thing = typeof value === 'object' && value ? this.things.get(value) : undefined;
      if (thing) thing.holders++;
    }
  }
  private releaseAll(content: readonly unknown[]): void {
    for (const value of content) {
      const thing = typeof value === 'object' && value ? this.things.get(value) : undefined;
      if (thing && !--thing.holders && thing.kind !== 'store') this.lost.push(thing);
    }
  }
  /** Whatever nothing holds any more leaves the file, with all that only it has held. */
  private *forgetLost(): Generator<Change> {
    for (const thing of this.lost) {
      const { self, kind, number, holders, keys, values } = thing;
      if (holders || !this.things.delete(self)) continue;
      this.lively.delete(thing);
      yield kind === 'record' ? ['forget', number] : ['clear', number];
      for (const content of [keys, values]) this.releaseAll(content);
    }
    this.lost = [];
  }

  private textOf(value: unknown, name: string): string {
    return JSON.stringify(this.wordFor(value, name));
  }
  private wordFor(value: unknown, owner: string, field?: string): Word {
    if (value === null || typeof value === 'string' || typeof value === 'boolean') return value;
    if (typeof value === 'number') return Number.isFinite(value) ? value : { number: String(value) };
    if (typeof value !== 'object') return { nothing: true };
    const known = this.things.get(value);
    if (known?.kind === 'store') return { store: known.name };
    if (value instanceof Uint8Array) return { bytes: Buffer.from(value).toString('base64') };
    if (!known && isFixed(value)) return { value };
    const kind = known?.kind ?? kindOf(value);
    if (!kind) return { nothing: true };
    const thing = known ?? new Thing(value, kind, nameIn(owner, field), ++this.lastNumber);
    if (!known) this.add(thing);
    return { [kind]: thing.number } as Word;
  }
}
