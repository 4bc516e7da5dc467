/*
 * Takes over a community that is stored as a journal of changes. The journal is read as
 * checksummed parts, which are gathered into rounds, and each whole round is replayed in the given
 * world through a map from numbers to things. Once the world is complete, the contents of uploaded
 * files are moved out of memory into `Files`, and their entries keep only a description. The
 * replay has to come first, as it fills the list of uploads that is then walked through.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { crc32 } from 'node:zlib';
import { frozen } from '../community/frozen';
import { give, type Versions } from '../community/reader';
import { replacePart } from '../community/replacePart';
import type { World } from '../community/world';
import type { Files } from './Files';
import { holdsRunning } from './words';

/** The file in which earlier versions have stored a community: all changes since its beginning. */
export const JOURNAL = 'changes';
const TITLE = 'community 1\n';
/** Before each part: its length and checksum, and whether the round of changes ends with it. */
const HEAD = /^([0-9a-f]{8}) ([0-9a-f]{8}) ([+.])\n$/;
/**
 * Two numbers of 8 digits, two spaces, the sign and the line break: 8 + 1 + 8 + 1 + 1 + 1.
 */
const HEAD_LENGTH = 20;

type Kind = 'object' | 'array' | 'map' | 'set' | { store: string };
type Word =
  | string
  | number
  | boolean
  | null
  | { thing: number; is?: Kind }
  | { value: unknown }
  | { bytes: string }
  | { file: string }
  | { versions: Versions }
  | { number: string }
  | { nothing: true };
type Change = [thing: number, left: Word[], ...come: Word[]];

const EMPTY = { object: () => ({}), array: () => [], map: () => new Map(), set: () => new Set() };

/** Whole rounds of changes, up to where the file was interrupted. */
function* roundsIn(file: Buffer): Generator<Change[]> {
  if (file.toString('latin1', 0, TITLE.length) !== TITLE) throw new Error('it is of another kind');
  let round: Change[] = [];
  for (let at = TITLE.length; at < file.length; ) {
    const start = at + HEAD_LENGTH;
    const [, length = '', sum = '', end] = HEAD.exec(file.toString('latin1', at, start)) ?? [];
    // The title takes 12 bytes, so the first body starts at 32; with a length of 000000a0 the next
    // head is at 192.
    at = start + Number.parseInt(length, 16);
    const body = file.subarray(start, at);
    // A head that is cut off has no `end`, and a body that is cut off fails its checksum. Reading
    // stops there, and parts of a round that has not ended are dropped with it.
    if (!end || crc32(body) !== Number.parseInt(sum, 16)) return;
    for (const change of JSON.parse(body.toString())) round.push(change);
    if (end === '+') continue;
    yield round;
    round = [];
  }
}

/** Repeats in a new world what has happened in that of an earlier version. */
function repeat(world: object, folder: string): void {
  const things = new Map<number, object>([[1, world]]);
  const create = (kind: Kind): object => {
    if (typeof kind === 'string') return EMPTY[kind]();
    const path = kind.store.split('.').filter(Boolean);
    return Object(path.reduce<unknown>((at, name) => Reflect.get(Object(at), name), world));
  };
  const find = (number: number, kind?: Kind): object => {
    const thing = things.get(number) ?? (kind && create(kind));
    if (!thing) throw new Error(`thing ${number} is missing`);
    // Registered before its content comes, so that later words can refer to it, even in a circle.
    things.set(number, thing);
    return thing;
  };
  const read = (word: Word): unknown => {
    if (typeof word !== 'object' || word === null) return word;
    if ('thing' in word) return find(word.thing, word.is);
    if ('value' in word) return frozen(word.value);
    if ('number' in word) return Number(word.number);
    if ('bytes' in word) return Buffer.from(word.bytes, 'base64');
    if ('file' in word) return readFileSync(join(folder, 'files', word.file));
    return undefined;
  };
  const set = (thing: object, field: string, value: unknown, word: Word | undefined): void => {
    // What the prototype defines, such as a getter, is not overwritten by a stored value.
    if (field in Object.getPrototypeOf(thing)) return;
    if (typeof word === 'object' && word && 'versions' in word) give(thing, field as never, word.versions);
    else if (!holdsRunning(Reflect.get(thing, field))) Reflect.set(thing, field, value);
  };
  const apply = ([number, left, ...come]: Change): void => {
    const thing = find(number);
    // Both sides are read before the target changes. Reading also creates the things that are
    // mentioned here for the first time.
    const [gone, there] = [left.map(read), come.map(read)];
    if (Array.isArray(thing)) return replacePart(thing, Number(gone[0]), Number(gone[1]), there);
    for (const key of gone) {
      if (thing instanceof Map || thing instanceof Set) thing.delete(key);
      else Reflect.deleteProperty(thing, String(key));
    }
    if (thing instanceof Set) return there.forEach((key) => void thing.add(key));
    for (let at = 0; at < there.length; at += 2) {
      const [key, value] = [there[at], there[at + 1]];
      if (thing instanceof Map) thing.set(key, value);
      else set(thing, String(key), value, come[at + 1]);
    }
  };
  // Rounds are applied while the file is still being read, each one only after its last part has
  // passed the check.
  for (const round of roundsIn(readFileSync(join(folder, JOURNAL)))) round.forEach(apply);
}

/** Takes over the community of an earlier version, which held the contents of all files in memory. */
export async function takeOver(world: World, folder: string, contents: Files): Promise<void> {
  repeat(world, folder);
  const { files } = world.uploads;
  for (const [path, file] of files) {
    const { data } = file as { data?: Buffer };
    // Those of nobody come with the server.
    if (file.by && data) {
      // The entry gives up its data only after this has succeeded. Replacing or deleting the
      // current entry doesn't disturb the loop over the map.
      await contents.write(path, data);
      files.set(path, { size: data.length, at: file.at, by: file.by, isNamed: file.isNamed });
    } else files.delete(path);
  }
}
