/** Failures that need no message any more: handled by their caller, unimportant, or already shown. */
const settled = new WeakSet<object>();

/**
 * The user is told of every failed request, whatever the caller does about it. Only a caller that shows the failure in
 * its own way, or that made a request nobody waits for, marks it with this function.
 */
export function quietly(failure: unknown): undefined {
  if (typeof failure === 'object' && failure !== null) settled.add(failure);
}

/** Failures for which a server has given a reason; all others had no readable answer. */
const refusals = new WeakSet<object>();
export function noteRefusal(failure: unknown): void {
  if (typeof failure === 'object' && failure !== null) refusals.add(failure);
}
export const isRefusal = (failure: unknown): boolean =>
  typeof failure === 'object' && failure !== null && refusals.has(failure);

/** For optional requests: goes on without the answer. */
export const regardless =
  <Value>(goOn: () => Value) =>
  (failure: unknown): Value => {
    quietly(failure);
    return goOn();
  };

/** Shows a failure once, after the callers of the request have had the chance to mark it as handled. */
export function showFailureOnce(failure: object, tell: () => void): void {
  globalThis.setTimeout(() => {
    if (settled.has(failure)) return;
    settled.add(failure);
    tell();
  });
}
