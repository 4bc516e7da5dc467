import { setTimeout as start } from './time';

export type Next<Result = unknown> = (error?: unknown, result?: Result) => void;
export type Done = (error?: unknown, result?: unknown) => void;
type Step = (next: Next) => void;

/** Undefined, null, an empty text and false mean "no error"; 0 and {} are real errors that callers send. */
export const isError = (error: unknown): boolean =>
  error !== undefined && error !== null && error !== '' && error !== false;

/** Runs steps one after another, in the same turn if they answer at once; the first error skips to the end. */
export class Chain {
  private readonly steps: ((before: unknown, next: Next) => void)[] = [];

  // biome-ignore lint/suspicious/noThenProperty: a chain is built with `then`; it is never awaited
  then(step: (before: never, next: Next) => void): this {
    this.steps.push(step as (before: unknown, next: Next) => void);
    return this;
  }

  /** Runs the steps in parallel; goes on when all have answered, or at the first error. */
  parallel(steps: readonly Step[]): this {
    return this.each(steps, (step, next) => step(next), steps.length);
  }

  each<Item>(list: readonly Item[], step: (item: Item, next: Next, index: number) => void, limit = 1): this {
    this.steps.push((_before, next) => runList(list, step, Math.max(1, limit), next));
    return this;
  }

  end(done: Done = () => {}): void {
    let at = 0;
    let before: unknown;
    const finish = once(done);
    const proceed = (): void => {
      // A loop instead of recursion: thousands of steps that answer at once must not grow the stack.
      for (let answered = true; answered; ) {
        const step = this.steps[at++];
        if (!step) return finish(undefined, before);
        answered = false;
        let waiting = false;
        step(
          before,
          once((error, result) => {
            if (isError(error)) return finish(error);
            before = result;
            if (waiting) proceed();
            else answered = true;
          }),
        );
        waiting = true;
      }
    };
    proceed();
  }
}

function runList<Item>(
  list: readonly Item[],
  step: (item: Item, next: Next, index: number) => void,
  limit: number,
  next: Next,
): void {
  const results: unknown[] = [];
  let started = 0;
  let running = 0;
  let over = false;
  let filling = false;
  const fill = (): void => {
    if (filling) return;
    filling = true;
    while (!over && running < limit && started < list.length) {
      const index = started++;
      running++;
      step(
        list[index] as Item,
        once((error, result) => {
          running--;
          if (over) return;
          if (isError(error)) {
            over = true;
            return next(error);
          }
          results[index] = result;
          fill();
        }),
        index,
      );
    }
    filling = false;
    if (!over && running === 0 && started === list.length) {
      over = true;
      next(undefined, results);
    }
  };
  fill();
}

/** Only the first answer counts. */
export function once(run: Done): Done {
  let called = false;
  return (error, result) => {
    if (called) return;
    called = true;
    run(error, result);
  };
}

interface Shared {
  waiting: Done[] | undefined;
  result?: unknown;
}
const shared = new WeakMap<object, Map<string, Shared>>();

export const CHAIN = {
  /** An empty chain, or one that runs the step for every item of the list, `limit` at a time. */
  begin<Item = never>(
    list?: readonly Item[],
    step?: (item: Item, next: Next, index: number) => void,
    options: { limit?: number } = {},
  ): Chain {
    const chain = new Chain();
    return list && step ? chain.each(list, step, options.limit) : chain;
  },

  /**
   * Simultaneous callers share one run and its result. Success is remembered; after a failure the next call runs again.
   */
  once(owner: object, key: string, step: Step, done: Done = () => {}): void {
    const runs = shared.get(owner) ?? new Map<string, Shared>();
    shared.set(owner, runs);
    const current = runs.get(key);
    if (current?.waiting) {
      current.waiting.push(done);
      return;
    }
    if (current) return done(undefined, current.result);
    const run: Shared = { waiting: [done] };
    runs.set(key, run);
    step(
      once((error, result) => {
        const waiting = run.waiting ?? [];
        run.waiting = undefined;
        run.result = result;
        if (isError(error)) runs.delete(key);
        for (const answer of waiting) answer(error, result);
      }),
    );
  },
};

interface Attempt {
  /** The number of the attempt, from 1. */
  no: number;
  /** Set by an attempt after which no retry makes sense. */
  isLast: boolean;
}

export const UT = {
  /** Makes up to `count` attempts, `delay` ms apart; the callback gets the last result. */
  retry(
    { count, delay = 0 }: { count: number; name?: string; delay?: number },
    attempt: (state: Attempt, next: Next) => void,
    done: Done,
  ): void {
    const state: Attempt = { no: 0, isLast: false };
    const run = (): void => {
      state.no++;
      state.isLast = state.no >= count;
      attempt(
        state,
        once((error, result) => {
          if (!isError(error) || state.isLast) done(error, result);
          else if (delay) start(run, delay);
          else run();
        }),
      );
    };
    run();
  },
};
