export type Answer<Result> = (error: unknown, result?: Result) => void;

/** Passes a promise's result or error to a callback. */
export function settle<Result>(work: Promise<Result>, done: Answer<Result> = () => {}): void {
  work.then(
    (result) => done(null, result),
    (error: unknown) => done(error),
  );
}
