/** What the user sees in another way, what nobody waits for, and what has been told. */
const settled = new WeakSet<object>();

/**
 * The user hears of every failed request, whatever its caller does about it. Only a caller that shows the failure in its
 * own way, or asked for what nobody waits for, hands it to this one.
 */
export function quietly(failure: unknown): undefined {
  if (typeof failure === 'object' && failure !== null) settled.add(failure);
}

/** For what nobody misses: goes on without it. */
export const regardless =
  <Value>(goOn: () => Value) =>
  (failure: unknown): Value => {
    quietly(failure);
    return goOn();
  };

/** Tells a failure once, after those who asked have had their turn. */
export function tellFailure(failure: object, tell: () => void): void {
  globalThis.setTimeout(() => {
    if (settled.has(failure)) return;
    settled.add(failure);
    tell();
  });
}
