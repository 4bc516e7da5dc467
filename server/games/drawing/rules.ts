import { every, later } from '../../failures';
import { LARGEST } from '../../largest';
import type { Game, Seat } from '../rules';
import { SKETCHES, type Stroke } from './sketches';
import { EVERYDAY_NAMES, THINGS, type Thing } from './things';

const [ROUND_MS, PAUSE_MS] = [75_000, 5000];
/** Points for the fastest guess, for a slow one, and for the player who drew the word. */
const POINTS = { fast: 10, slow: 2, drawn: 5 } as const;
/**
 * Robots draw one stroke at a time. Before they can guess, they need some strokes or another robot's whole sketch; in the
 * second half of a round, any stroke will do.
 */
const ROBOT = { everyMs: 1500, strokesToSee: 4, sees: 0.05 };

const mixed = <Item>(items: readonly Item[]): Item[] => [...items].sort(() => Math.random() - 0.5);

const pluralOf = (thing: Thing): string =>
  /man$/.test(thing)
    ? thing.replace(/man$/, 'men')
    : /(s|sh)$/.test(thing)
      ? `${thing}es`
      : `${thing.replace(/(?<![aeiou])y$/, 'ie')}s`;
/**
 * In the chat, a guess may be part of a sentence. Everybody can guess in either language, also several of a thing, and with
 * the wide letters of Chinese keyboards.
 */
function names(guess: unknown, thing: Thing): boolean {
  if (typeof guess !== 'string') return false;
  const text = guess.normalize('NFKC').toLowerCase();
  return isNamedInChinese(text, thing) || wordsOf(text).some((word) => [thing, pluralOf(thing)].includes(word));
}
/** Letters that stand alone are one word, "c a t", and two words may be one, "snow man". */
function wordsOf(text: string): string[] {
  const words = text.replace(/(?<![a-z])([a-z])[^a-z]+(?=[a-z](?![a-z]))/g, '$1').split(/[^a-z]+/);
  return words.flatMap((word, at) => [word, word + (words[at + 1] ?? '')]);
}
/** A single character is also part of other words, so it has to stand alone, as in "是花吗？"; so do its everyday names. */
function isNamedInChinese(text: string, thing: Thing): boolean {
  const spoken = lettersOf(text);
  const name = THINGS[thing];
  if (name.length > 1) return spoken.includes(name);
  const names = [name, ...(EVERYDAY_NAMES[thing] ?? [])].join('|');
  return new RegExp(`(^|[是一这那])[个只朵条棵把座艘头]?(${names})[吗吧呢呀啊]*$`).test(spoken);
}
const lettersOf = (text: string): string => text.replace(/[^\p{L}]/gu, '');

/** Some names contain another, but a whole list of words is no guess. */
const MOST_NAMED = 2;
/** Several may arrive together after a lost connection, but nobody can try out all words. */
const GUESSES = { everyMs: 500, atOnce: 10 };
const isGuess = (text: unknown): boolean =>
  Object.keys(THINGS).filter((thing) => names(text, thing as Thing)).length <= MOST_NAMED;

/** Players take turns drawing a word that the others have to guess. */
export class Drawing implements Game {
  static readonly fewest = 2;
  private round = -1;
  private thing: Thing = 'cat';
  private strokes: Stroke[] = [];
  private guessed = new Set<number>();
  /** Until when each player has used up their guesses. */
  private readonly guessedUntil = new Map<number, number>();
  private readonly points = new Map<number, number>();
  private endsAt = 0;
  private isPause = false;
  /** Whether the drawer has left, so that nobody draws until the next round. */
  private isDeserted = false;
  /** The points for the last correct guess. */
  private lastPoints = 0;
  private timer?: NodeJS.Timeout;
  private readonly robots: NodeJS.Timeout;
  /** The words that haven't been drawn yet. */
  private readonly things = mixed(Object.keys(THINGS) as Thing[]);
  /** The remaining strokes of the robot that is drawing. */
  private sketch: Stroke[] = [];
  winners?: number[];

  constructor(
    private seats: readonly Seat[],
    private readonly changed: (change?: object) => void,
  ) {
    this.robots = every(ROBOT.everyMs, () => this.playRobots());
    this.next();
  }

  private get drawer(): number | undefined {
    return this.isDeserted ? undefined : this.seats[this.round]?.id;
  }
  get player(): number | undefined {
    return this.isPause ? undefined : this.drawer;
  }
  view(id: number): object {
    const { round, endsAt, isPause, strokes, drawer } = this;
    const knows = id === drawer || this.guessed.has(id) || isPause;
    const shown = (word: string) => (knows ? word : word.replace(/./g, '_'));
    return {
      round,
      drawer,
      isPause,
      strokes,
      guessed: [...this.guessed],
      word: { en: shown(this.thing), zh: shown(THINGS[this.thing]) },
      points: Object.fromEntries(this.points),
      // Sent as a duration, since the players' clocks differ.
      leftMs: endsAt - Date.now(),
      turnMs: ROUND_MS,
    };
  }

  isTold(text: string): boolean {
    return !this.isPause && (names(text, this.thing) || lettersOf(text).includes(THINGS[this.thing]));
  }

  move(id: number, { stroke, guess, wipe }: { stroke?: unknown; guess?: unknown; wipe?: unknown }): object | boolean {
    if (this.winners || this.isPause) return false;
    if (id === this.drawer) {
      if (wipe) this.strokes = [];
      const length = this.strokes.reduce((sum, each) => sum + each.length, 0);
      if (!isStroke(stroke) || length + stroke.length > LARGEST.drawing) return !!wipe;
      this.strokes.push(stroke);
      return { stroke };
    }
    const isRight = guess !== undefined && this.mayGuess(id) && names(guess, this.thing) && isGuess(guess);
    if (isRight) this.see(id);
    return isRight;
  }
  private mayGuess(id: number): boolean {
    const now = Date.now();
    const { everyMs, atOnce } = GUESSES;
    const until = Math.max(this.guessedUntil.get(id) ?? 0, now - atOnce * everyMs) + everyMs;
    if (until > now || this.guessed.has(id)) return false;
    this.guessedUntil.set(id, until);
    return this.seats.some((seat) => seat.id === id);
  }
  private see(id: number): void {
    const { fast, slow, drawn } = POINTS;
    const left = Math.max(0, this.endsAt - Date.now()) / ROUND_MS;
    // Whoever was faster gets more, even if only by a moment; the first always does.
    const least = this.guessed.size ? slow : slow + 1;
    this.lastPoints = Math.max(least, Math.min(this.lastPoints - 1, slow + Math.round((fast - slow) * left)));
    this.give(id, this.lastPoints);
    this.give(this.drawer, drawn);
    this.guessed.add(id);
    this.pauseOnceAllKnow();
  }
  private pauseOnceAllKnow(): void {
    if (this.seats.every(({ id }) => id === this.drawer || this.guessed.has(id))) this.pause();
  }
  private playRobots(): void {
    if (this.isPause) return;
    const stroke = this.sketch.shift();
    if (stroke) {
      this.strokes.push(stroke);
      this.changed({ stroke });
    }
    const looks = ({ id, isRobot }: Seat) => isRobot && id !== this.drawer && !this.guessed.has(id);
    const guesser = this.seats.find((seat) => looks(seat) && Math.random() < ROBOT.sees);
    const isSketched = !!this.seats[this.round]?.isRobot && !this.sketch.length;
    const enough = this.endsAt - Date.now() < ROUND_MS / 2 ? 1 : ROBOT.strokesToSee;
    if (!guesser || (!isSketched && this.strokes.length < enough)) return;
    this.see(guesser.id);
    this.changed();
  }
  leave(id: number, isRemoved = false): void {
    const wasDrawing = id === this.drawer;
    const index = this.seats.findIndex((seat) => seat.id === id);
    if (index < 0) return;
    this.seats = this.seats.filter((seat) => seat.id !== id);
    // Players who have left can't win, nor keep others from winning; those who were removed can.
    if (!isRemoved) this.points.delete(id);
    if (index <= this.round) this.round--;
    if (this.seats.length < Drawing.fewest || this.seats.every(({ isRobot }) => isRobot)) this.end();
    else if (wasDrawing) {
      this.isDeserted = true;
      this.pause();
    } else if (!this.isPause) this.pauseOnceAllKnow();
  }

  private give(id: number | undefined, count: number): void {
    if (id !== undefined) this.points.set(id, (this.points.get(id) ?? 0) + count);
  }
  private wait(ms: number, then: () => void): void {
    clearTimeout(this.timer);
    this.endsAt = Date.now() + ms;
    this.timer = later(ms, () => {
      then();
      this.changed();
    });
  }
  private next(): void {
    this.round++;
    const drawer = this.seats[this.round];
    if (!drawer) return this.end();
    const at = drawer.isRobot ? this.things.findIndex((thing) => SKETCHES[thing]) : 0;
    const [thing = 'cat'] = this.things.splice(at, 1);
    const sketch = [...((drawer.isRobot && SKETCHES[thing]) || [])];
    Object.assign(this, { thing, sketch, strokes: [], guessed: new Set(), isPause: false, isDeserted: false });
    this.lastPoints = POINTS.fast + 1;
    this.wait(ROUND_MS, () => this.pause());
  }
  /** Shows the word to everybody for a moment. */
  private pause(): void {
    this.isPause = true;
    this.wait(PAUSE_MS, () => this.next());
  }
  private end(): void {
    clearTimeout(this.timer);
    clearInterval(this.robots);
    const most = Math.max(0, ...this.points.values());
    this.winners = [...this.points].flatMap(([id, points]) => (points === most ? id : []));
  }
}

const isStroke = (stroke: unknown): stroke is Stroke =>
  Array.isArray(stroke) &&
  /^#[0-9a-f]{6}$/.test(String(stroke[0])) &&
  stroke.length < 400 &&
  stroke.slice(1).every((value) => typeof value === 'number');
