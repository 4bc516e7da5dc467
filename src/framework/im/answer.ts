import { LOG } from '../core';
import { Failure, IM_ERROR } from './types';

export const log = LOG.create('ke.IM');

export type Answered<Result = unknown> = (error?: unknown, result?: Result) => void;

/** The error for a callback: its code where it has one. */
export const codeOf = (error: unknown): unknown => (error instanceof Failure ? error.code : error);

function note(code: unknown): void {
  // Being offline is normal, and components that need to know listen to the connection.
  if (code === IM_ERROR.disconnected) log.log('offline');
  else log.warn('failed', code);
}

/** Passes the result or error to the callback; without a callback a failure is logged. */
export function answer<Result>(work: Promise<Result>, done?: Answered<Result>): void {
  work
    .then(
      (result) => done?.(null, result),
      (error: unknown) => (done ? done(codeOf(error)) : note(codeOf(error))),
    )
    .catch((error: unknown) => log.error('A callback failed', error));
}
/** Supports both styles: calls the callback and returns the promise. */
export function both<Result>(work: Promise<Result>, done?: Answered<Result>): Promise<Result> {
  if (done) answer(work, done);
  return work;
}
