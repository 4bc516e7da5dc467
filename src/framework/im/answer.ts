import { LOG } from '../core';
import { Failure, IM_ERROR } from './types';

export const log = LOG.create('ke.IM');

export type Answered<Result = unknown> = (error?: unknown, result?: Result) => void;

/** What a callback gets as its error: the code where there is one. */
export const codeOf = (error: unknown): unknown => (error instanceof Failure ? error.code : error);

function note(code: unknown): void {
  // Being offline is no news, and whoever cares about the connection listens to it.
  if (code === IM_ERROR.disconnected) log.log('offline');
  else log.warn('failed', code);
}

/** Tells a caller how the work ended; without a caller a failure is logged. */
export function answer<Result>(work: Promise<Result>, done?: Answered<Result>): void {
  work
    .then(
      (result) => done?.(null, result),
      (error: unknown) => (done ? done(codeOf(error)) : note(codeOf(error))),
    )
    .catch((error: unknown) => log.error('A callback failed', error));
}
/** Answers who gave a callback and who waits alike. */
export function both<Result>(work: Promise<Result>, done?: Answered<Result>): Promise<Result> {
  if (done) answer(work, done);
  return work;
}
