import { mkdirSync } from 'node:fs';
import { DAY_MS } from '../../src/data/durations';
import type { World } from '../community/world';
import { every, guarded, later, wordsOf } from '../failures';
import { claim } from './claim';
import { recall, type Stored } from './recall';

type Log = (line: string) => void;

/** How often everything is looked through, also old posts and comments, and made to survive a power cut. */
const ROUND_MS = 500;
/** With many phones a round takes at most a quarter of the time, unless answers would wait too long. */
const [REST_SHARE, MOST_REST_MS] = [3, 20];
/** Old posts and comments are looked at less often where that takes long: it takes at most a tenth of the time. */
const THOROUGH_REST_SHARE = 9;

interface Answer {
  say: () => void;
  /** Breaks the connection instead, after which phones ask again. */
  drop: () => void;
}

/**
 * Stores a community in a folder while it lives. Phones are only told what is already written, so that they never know
 * more than the community does after a crash. Only what they do to old posts, such as a like, is written in the next round.
 */
export class Memory {
  readonly world: World;
  private readonly timers: readonly NodeJS.Timeout[];
  private held: Answer[] = [];
  private next?: NodeJS.Timeout;
  private restsUntil = 0;
  private nextThorough = 0;
  private syncing: Promise<void> = Promise.resolve();
  private copying: Promise<void> = Promise.resolve();
  /** Why nothing can be written now. */
  private failure = '';

  private constructor(
    private readonly stored: Stored,
    private readonly log: Log,
    private readonly free: () => void,
  ) {
    this.world = stored.world;
    this.world.canStore = () => !this.failure;
    this.write();
    const round = () => {
      this.write(performance.now() >= this.nextThorough);
      this.syncing = this.syncing.then(() => stored.sync()).catch((error) => this.fail(error));
    };
    this.copy();
    this.timers = [every(ROUND_MS, round), every(DAY_MS, () => this.copy())];
  }

  /** Goes on with the community in that folder, or begins a new one; undefined if another server is using it. */
  static async open(folder: string, log: Log, isNew = false): Promise<Memory | undefined> {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    const free = claim(folder);
    if (!free) return undefined;
    try {
      const stored = await recall(folder, log, isNew);
      stored.files.tidy(stored.world.uploads.files.keys());
      return new Memory(stored, log, free);
    } catch (error) {
      free();
      throw error;
    }
  }

  /** From now on these methods of a connection wait until everything that they may tell is written. */
  holdBack(connection: object, drop: () => void, ...methods: readonly string[]): void {
    for (const method of methods) {
      const send = Reflect.get(connection, method) as (...words: unknown[]) => unknown;
      Reflect.set(connection, method, (...words: unknown[]) => {
        const say = () => void send.apply(connection, words);
        // Then only those are answered who change nothing.
        if (this.failure) return say();
        this.held.push({ say, drop });
        this.next ??= later(Math.max(0, this.restsUntil - performance.now()), () => this.write(false));
      });
    }
  }

  /** Writes what has changed, and then tells everybody who waits for it. */
  private write(isThorough = true): void {
    clearTimeout(this.next);
    this.next = undefined;
    const { held } = this;
    this.held = [];
    const start = performance.now();
    try {
      this.stored.write(isThorough);
      if (this.failure) this.log('The community can be stored again');
      this.failure = '';
    } catch (error) {
      this.fail(error);
    }
    const end = performance.now();
    if (isThorough) this.nextThorough = end + (end - start) * THOROUGH_REST_SHARE;
    this.restsUntil = end + Math.min((end - start) * REST_SHARE, MOST_REST_MS);
    for (const { say, drop } of held) guarded('An answer', this.failure ? drop : say);
  }
  /** Until a later round succeeds, nobody can change anything. */
  private fail(error: unknown): void {
    if (!this.failure) this.log(`The community can't be stored now: ${wordsOf(error)}`);
    this.failure = wordsOf(error);
  }

  /** At every start and end, and once a day: what is damaged later comes from there. */
  private copy(): void {
    const isOver = this.copying.then(() => this.stored.copy());
    this.copying = isOver.catch((error) => this.log(`The community can't be copied now: ${wordsOf(error)}`));
  }

  async close(): Promise<void> {
    for (const timer of this.timers) clearInterval(timer);
    this.write();
    this.copy();
    await Promise.all([this.syncing, this.copying]);
    await this.stored.close();
    this.free();
  }
}
