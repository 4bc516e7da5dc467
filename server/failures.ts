type Listener = (failure: string) => void;
const listeners = new Set<Listener>();

export const wordsOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

/** Who hears of them; the result ends it. */
export function onFailure(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function report(where: string, error: unknown): void {
  for (const listener of listeners) listener(`${where} failed: ${wordsOf(error)}`);
}

/** Where nobody waits for an answer, what is thrown ends there: it is told, and everything else goes on. */
export function guarded(where: string, act: () => unknown): void {
  try {
    act();
  } catch (error) {
    report(where, error);
  }
}

/** Timers of the community. None keeps the process alive, and none can end it. */
export const later = (ms: number, act: () => unknown): NodeJS.Timeout =>
  setTimeout(() => guarded('A timer', act), ms).unref();
export const every = (ms: number, act: () => unknown): NodeJS.Timeout =>
  setInterval(() => guarded('A timer', act), ms).unref();
export const soon = (act: () => unknown): void => void setImmediate(() => guarded('A timer', act));
