import { cpSync, existsSync, mkdirSync, renameSync } from 'node:fs';
import { open } from 'node:fs/promises';
import { join } from 'node:path';
import { speakingTo } from '../community/reader';
import { World } from '../community/world';
import { every, guarded, later, wordsOf } from '../failures';
import { claim } from './claim';
import { Files } from './Files';
import { Journal, roundsIn } from './Journal';
import { Ledger } from './Ledger';
import { Restoration } from './Restoration';

type Log = (line: string) => void;

/** The folder of the current community, and its journal there. */
const [NOW, CHANGES] = ['now', 'changes'];

/** How often everything is looked through, and made to survive a power cut. */
const ROUND_MS = 500;
/** With many phones a round takes at most a quarter of the time, unless answers would wait too long. */
const [REST_SHARE, MOST_REST_MS] = [3, 20];
/** Texts in several languages are compared in the same one each time. */
const NOBODY = {};

/**
 * Stores a community in a folder while it lives. Phones are only told what is already written, so that they never know
 * more than the community does after a crash.
 */
export class Memory {
  private readonly ledger: Ledger;
  private timer?: NodeJS.Timeout;
  private held: (() => void)[] = [];
  private next?: NodeJS.Timeout;
  private restsUntil = 0;
  private syncing: Promise<void> = Promise.resolve();
  private failure = '';

  private constructor(
    readonly world: World,
    private readonly journal: Journal,
    private readonly files: Files,
    private readonly log: Log,
    private readonly free: () => void,
  ) {
    this.ledger = new Ledger(world, (bytes) => files.nameOf(bytes));
  }

  /** Goes on with the community in that folder, or begins a new one; undefined if another server is using it. */
  static async open(folder: string, log: Log, isNew = false): Promise<Memory | undefined> {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    const free = await claim(folder);
    if (!free) return undefined;
    const stored = recall(folder, log, isNew);
    const place = join(folder, NOW);
    const files = stored?.files ?? new Files(place);
    // Written beside the old file, which stays until the new one is complete.
    const path = join(place, CHANGES);
    const journal = new Journal(`${path}.new`);
    const memory = new Memory(stored?.world ?? new World(), journal, files, log, free);
    memory.note();
    journal.flush();
    await memory.sync();
    renameSync(`${path}.new`, path);
    await syncFolder(place);
    files.tidy();
    memory.timer = every(ROUND_MS, () => {
      memory.write();
      memory.syncing = memory.syncing.then(() => memory.sync()).catch((error) => memory.complain(error));
    });
    return memory;
  }

  /** From now on these methods of a connection wait until everything that they may tell is written. */
  holdBack(connection: object, ...methods: readonly string[]): void {
    for (const method of methods) {
      const say = Reflect.get(connection, method) as (...words: unknown[]) => unknown;
      Reflect.set(connection, method, (...words: unknown[]) => {
        this.held.push(() => say.apply(connection, words));
        this.next ??= later(Math.max(0, this.restsUntil - performance.now()), () => this.write());
      });
    }
  }

  private note(): void {
    const start = performance.now();
    speakingTo(NOBODY, () => this.journal.add(this.ledger.changes()));
    const end = performance.now();
    this.restsUntil = end + Math.min((end - start) * REST_SHARE, MOST_REST_MS);
  }
  /** After this not even a power cut loses what was written. */
  private async sync(): Promise<void> {
    await this.files.flush();
    await this.journal.sync();
  }
  /** Whatever fails is repeated with every round until it works again. */
  private complain(error: unknown): void {
    const failure = wordsOf(error);
    if (failure !== this.failure) this.log(`The community can't be stored now: ${failure}`);
    this.failure = failure;
  }
  /** Writes what has changed, and then tells everybody who waits for it. */
  private write(): void {
    clearTimeout(this.next);
    this.next = undefined;
    const { held } = this;
    this.held = [];
    try {
      this.note();
      this.journal.flush();
      void this.files.flush().catch(() => {});
    } catch (error) {
      this.complain(error);
    }
    for (const say of held) guarded('An answer', say);
  }

  async close(): Promise<void> {
    clearInterval(this.timer);
    this.write();
    await this.syncing;
    await this.sync();
    this.journal.close();
    this.free();
  }
}

/** A new name survives a power cut only when its folder has been written. Windows can't do that on request. */
async function syncFolder(path: string): Promise<void> {
  const folder = await open(path).catch(() => undefined);
  await folder?.sync().catch(() => {});
  await folder?.close();
}

/** The time, with a number if several communities are set aside at once. */
function placeAside(folder: string): string {
  const time = join(folder, new Date().toLocaleString('sv-SE').replaceAll(':', '.'));
  let place = time;
  for (let number = 2; existsSync(place); number++) place = `${time} (${number})`;
  return place;
}

interface Stored {
  world: World;
  files: Files;
}
/** The stored community, if it can and shall go on. Otherwise it is set aside: nothing is ever deleted. */
function recall(folder: string, log: Log, isNew: boolean): Stored | undefined {
  const place = join(folder, NOW);
  const aside = placeAside(folder);
  const setAside = (why: string) => {
    renameSync(place, aside);
    log(`${why}, so a new one begins. The old one is in ${aside}`);
  };
  if (!existsSync(join(place, CHANGES))) return undefined;
  if (isNew) return void setAside('You have asked for a new community');
  try {
    const { end, ...stored } = restore(place);
    if (end !== 'damaged') return stored;
    cpSync(place, aside, { recursive: true });
    log(`The end of the stored community is damaged and was left out. A copy of everything is in ${aside}`);
    return stored;
  } catch (error) {
    return void setAside(`The stored community can't be read (${wordsOf(error)})`);
  }
}
function restore(place: string): Stored & { end: string } {
  const files = new Files(place);
  const world = new World();
  const restoration = new Restoration(world, (name) => files.read(name));
  const rounds = roundsIn(join(place, CHANGES));
  let round = rounds.next();
  for (; !round.done; round = rounds.next()) restoration.repeat(round.value);
  world.resume();
  return { world, files, end: round.value };
}
