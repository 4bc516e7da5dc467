export type Answer<Result> = (error: unknown, result?: Result) => void;

/** Tells a callback how the work has ended. */
export function settle<Result>(work: Promise<Result>, done: Answer<Result> = () => {}): void {
  work.then(
    (result) => done(null, result),
    (error: unknown) => done(error),
  );
}
