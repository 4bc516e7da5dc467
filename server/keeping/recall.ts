import { existsSync, linkSync, mkdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { basename, join } from 'node:path';
import { speakingTo } from '../community/reader';
import { World } from '../community/world';
import { wordsOf } from '../failures';
import { Attendant } from './Attendant';
import { Database } from './Database';
import { JOURNAL, takeOver } from './earlier';
import { Files } from './Files';
import { Ledger } from './Ledger';
import { isPassing } from './openFile';
import { AccountsMissing, type Found, recollect } from './Recollection';

type Log = (line: string) => void;

/** The folder of the current community, and what is in it. */
const [NOW, DATABASE, COPY, FILES] = ['now', 'community.db', 'copy.db', 'files'];
/** A new folder while it is written, and when it only has to take the place of the current one. */
const [UNFINISHED, NEXT] = ['unfinished', 'next'];
/** Texts in several languages are compared in the same one each time. */
const NOBODY = {};

/** A community, and the folder that holds the same. */
export class Stored {
  readonly files: Files;
  readonly database: Database;
  private readonly attendant: Attendant;
  constructor(
    private readonly folder: string,
    readonly world: World,
    readonly ledger: Ledger,
  ) {
    this.files = new Files(join(folder, FILES));
    this.database = new Database(join(folder, DATABASE));
    this.attendant = new Attendant(join(folder, DATABASE));
    world.uploads.keepIn(this.files);
  }
  /** Writes what has changed; old posts and comments are only looked at if it is thorough. */
  write(isThorough = true): void {
    speakingTo(NOBODY, () => this.database.write(this.ledger.changes(isThorough)));
  }
  sync(): Promise<void> {
    return this.attendant.sync();
  }
  copy(): Promise<void> {
    return this.attendant.copyTo(join(this.folder, COPY));
  }
  async close(): Promise<void> {
    await this.attendant.close();
    this.database.close();
  }
}

/** The community in a folder, if it can and shall go on; otherwise a new one. Nothing is ever deleted. */
export async function recall(folder: string, log: Log, isNew: boolean): Promise<Stored> {
  const [now, next, unfinished] = [NOW, NEXT, UNFINISHED].map((name) => join(folder, name)) as [string, string, string];
  // The last start was interrupted between two names.
  if (!existsSync(now) && existsSync(next)) renameSync(next, now);
  rmSync(unfinished, { recursive: true, force: true });
  let world = new World();
  let why = 'You have asked for a new community.';
  if (existsSync(now) && !isNew) {
    try {
      const found = await read(world, now, unfinished, log);
      if (found instanceof Stored) return found;
      why = found;
    } catch (error) {
      if (error instanceof AccountsMissing) throw new Error(adviceFor(now));
      if (isPassing(error)) throw error;
      const [copy, so] = readCopy(now, unfinished);
      world = copy;
      why = `The stored community can't be read (${wordsOf(error)}), so ${so}.`;
    }
  }
  const ledger = writeAll(world, unfinished, log);
  renameSync(unfinished, next);
  if (existsSync(now)) {
    const aside = placeAside(folder);
    renameSync(now, aside);
    log(`${why} The old files are in "${aside}". To go back to them, stop the server and call that folder "${NOW}".`);
  }
  renameSync(next, now);
  return new Stored(now, world, ledger);
}

/** Reads what is stored. If that needs a new folder, its files are already there afterwards, and the answer says why. */
async function read(world: World, now: string, unfinished: string, log: Log): Promise<Stored | string> {
  if (existsSync(join(now, JOURNAL))) {
    await takeOver(world, now, new Files(join(unfinished, FILES)));
    world.resume();
    return 'The community is stored in a new way.';
  }
  const found = recollect(world, join(now, DATABASE), join(now, COPY));
  const ledger = new Ledger(world, log);
  ledger.adopt(found.things);
  world.resume();
  if (found.unread.length) log(`Stored, but no store has it any more: ${found.unread.join(', ')}`);
  let why = mendedBy(found, now);
  if (!why) {
    const stored = new Stored(now, world, ledger);
    try {
      stored.write();
      return stored;
    } catch (error) {
      stored.database.close();
      if (isPassing(error)) throw error;
      why = `The file of the stored community is damaged (${wordsOf(error)}), but nothing is missing.`;
    }
  }
  linkAll(world.uploads.files.keys(), join(now, FILES), join(unfinished, FILES));
  return why;
}
/** What was done about damaged entries, if there are any. */
function mendedBy({ restored, returned, lost }: Found, now: string): string {
  const deeds = [
    restored && `${restored} entries are as they were at ${timeOf(statSync(join(now, COPY)).mtime)}`,
    returned && `${returned} accounts are back in their list`,
    lost && `at least ${lost} entries are left out`,
  ].filter(Boolean);
  return deeds.length ? `Part of the stored community can't be read: ${deeds.join(', ')}.` : '';
}
/** How to go on where an account is neither in the file nor in its copy. */
function adviceFor(now: string): string {
  const copy = statSync(join(now, COPY), { throwIfNoEntry: false });
  const way = copy ? `To go on as it was at ${timeOf(copy.mtime)}, take that file away` : 'Only a new one can begin';
  return `some accounts in "${join(now, DATABASE)}" can't be read. ${way}.`;
}
/** The last copy of an unreadable community, or a new one; and what to tell of it. */
function readCopy(now: string, unfinished: string): [World, string] {
  const path = join(now, COPY);
  try {
    const { mtime } = statSync(path);
    const world = new World();
    recollect(world, path);
    world.resume();
    linkAll(world.uploads.files.keys(), join(now, FILES), join(unfinished, FILES));
    return [world, `it goes on as it was at ${timeOf(mtime)}`];
  } catch (error) {
    if (isPassing(error)) throw error;
    return [new World(), 'a new one begins'];
  }
}
function writeAll(world: World, folder: string, log: Log): Ledger {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  const ledger = new Ledger(world, log);
  const database = new Database(join(folder, DATABASE));
  speakingTo(NOBODY, () => database.writeAll(ledger.changes()));
  database.close();
  return ledger;
}

/** Files never change, so that two folders can share them. */
function linkAll(paths: Iterable<string>, from: string, to: string): void {
  mkdirSync(to, { recursive: true, mode: 0o700 });
  for (const name of [...paths].map((path) => basename(path))) {
    if (existsSync(join(from, name))) linkSync(join(from, name), join(to, name));
  }
}

const timeOf = (date: Date): string => date.toLocaleString('sv-SE');
/** The time, with a number if several communities are set aside at once. */
function placeAside(folder: string): string {
  const time = join(folder, timeOf(new Date()).replaceAll(':', '.'));
  let place = time;
  for (let number = 2; existsSync(place); number++) place = `${time} (${number})`;
  return place;
}
