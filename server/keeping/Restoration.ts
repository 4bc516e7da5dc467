/*
 * Rebuilds a community by replaying its stored changes, one after another, in a fresh world. A
 * change names its target by number, and one map from numbers to things, which begins with the
 * world as 1, grows as words introduce new ones. The words of a change are turned into values
 * first, then applied according to whether the target is a list, set, map or plain object. Changes
 * build on the numbers and list positions left by earlier ones, so their order matters.
 */
import { frozen } from '../community/frozen';
import { give } from '../community/reader';
import { type Change, isRunning, type Kind, type Word } from './Ledger';

const EMPTY = {
  object: () => ({}),
  array: () => [],
  map: () => new Map<unknown, unknown>(),
  set: () => new Set<unknown>(),
} satisfies Record<Extract<Kind, string>, () => object>;

/** Whether a new community has put something there that can't be stored, such as the halls of a game. */
const holdsRunning = (value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  [...(value instanceof Map || value instanceof Set ? value.values() : Object.values(value))].some(isRunning);

/** Puts the content of a stored community into a new one, by repeating all changes. */
export class Restoration {
  private readonly things: Map<number, object>;
  constructor(
    private readonly world: object,
    /** Reads a file with large bytes. */
    private readonly file: (name: string) => Uint8Array,
  ) {
    this.things = new Map([[1, world]]);
  }

  repeat(changes: readonly Change[]): void {
    for (const change of changes) this.apply(this.find(change[0]), change);
  }
  private create(kind: Kind): object {
    if (typeof kind === 'string') return EMPTY[kind]();
    const path = kind.store.split('.').filter(Boolean);
    // `Object(at)` lets the walk pass a missing step, so that a vanished store ends in the error
    // below.
    const store = path.reduce<unknown>((at, name) => Reflect.get(Object(at), name), this.world);
    if (typeof store === 'object' && store) return store;
    throw new Error(`there is no "${kind.store}" any more`);
  }
  private find(number: number, kind?: Kind): object {
    // A known number wins over `kind`, so a thing introduced twice stays the same object.
    const thing = this.things.get(number) ?? (kind && this.create(kind));
    if (!thing) throw new Error(`thing ${number} is missing`);
    if (kind) this.things.set(number, thing);
    return thing;
  }

  private apply(thing: object, [, left, ...come]: Change): void {
    const [gone, there] = [left, come].map((words) => words.map((word) => this.read(word))) as [unknown[], unknown[]];
    if (Array.isArray(thing)) {
      // With [a, b, c, d], start 1, count 2 and x to come, `splice` leaves [a], `slice` leaves
      // [d], and the result is [a, x, d].
      const [start, count] = [Number(gone[0]), Number(gone[1])];
      // Not as arguments of a single call: those have a limit.
      const rest = thing.splice(start).slice(count);
      for (const part of [there, rest]) for (const each of part) thing.push(each);
      return;
    }
    if (thing instanceof Set) {
      for (const key of gone) thing.delete(key);
      for (const key of there) thing.add(key);
      return;
    }
    for (const key of gone) thing instanceof Map ? thing.delete(key) : Reflect.deleteProperty(thing, String(key));
    // Keys and values alternate. The unread word goes along too, because `set` must recognize
    // versions, which `read` turns into undefined.
    for (let at = 0; at < there.length; at += 2) {
      const [key, value] = [there[at], there[at + 1]];
      if (thing instanceof Map) thing.set(key, value);
      else this.set(thing, String(key), value, come[at + 1]);
    }
  }
  private set(thing: object, field: string, value: unknown, word: Word | undefined): void {
    // Such a field is computed nowadays, or would change the thing's nature.
    if (field in Object.getPrototypeOf(thing)) return;
    if (typeof word === 'object' && word && 'versions' in word) give(thing, field as never, word.versions);
    else if (!holdsRunning(Reflect.get(thing, field))) Reflect.set(thing, field, value);
  }

  private read(word: Word): unknown {
    if (typeof word !== 'object' || word === null) return word;
    if ('thing' in word) return this.find(word.thing, word.is);
    if ('value' in word) return frozen(word.value);
    if ('number' in word) return Number(word.number);
    if ('bytes' in word) return Buffer.from(word.bytes, 'base64');
    if ('file' in word) return this.file(word.file);
    return undefined;
  }
}
