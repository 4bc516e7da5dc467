type Listener = (failure: string) => void;
const listeners = new Set<Listener>();

export const wordsOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

/** Subscribes to errors; the returned function unsubscribes. */
export function onFailure(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function report(where: string, error: unknown): void {
  for (const listener of listeners) listener(`${where} failed: ${wordsOf(error)}`);
}

/** Runs code whose caller can't handle errors: they are reported, and the server continues. */
export function guarded(where: string, act: () => unknown): void {
  try {
    act();
  } catch (error) {
    report(where, error);
  }
}

/** A timer that neither keeps the process alive nor crashes it. */
export const later = (ms: number, act: () => unknown): NodeJS.Timeout =>
  setTimeout(() => guarded('A timer', act), ms).unref();
export const every = (ms: number, act: () => unknown): NodeJS.Timeout =>
  setInterval(() => guarded('A timer', act), ms).unref();
export const soon = (act: () => unknown): void => void setImmediate(() => guarded('A timer', act));
