import { MINUTE_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { MESSAGES } from '../../src/data/messages/table';
import { Recent } from '../recent';
import { Refusal } from '../router';

const { TOO_MANY_GUESSES } = CFG_ID.c_msgCode;
/** The login page has no table of messages. */
const [, , WORDS] = MESSAGES[TOO_MANY_GUESSES];
const FREE = 5;
const PAUSE_MS = 5 * MINUTE_MS;
const MOST_NAMES = 100_000;

/** Passwords can be guessed only a few times for each name or user; then there is a pause. */
export class Guesses {
  readonly #wrong = new Recent<string, { count: number; last: number }>(MOST_NAMES);
  constructor(private readonly now: () => number) {}

  /** Returns whether it was right, but refuses to tell after too many wrong ones. */
  check(whose: string, isRight: boolean): boolean {
    const { count, last } = this.#wrong.get(whose) ?? { count: 0, last: 0 };
    const isOver = this.now() - last >= PAUSE_MS;
    if (count >= FREE && !isOver) throw new Refusal(TOO_MANY_GUESSES, WORDS);
    if (isRight) this.#wrong.delete(whose);
    else this.#wrong.set(whose, { count: isOver ? 1 : count + 1, last: this.now() });
    return isRight;
  }
}
