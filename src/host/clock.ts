export type Timer = ReturnType<typeof globalThis.setTimeout>;

interface Planned {
  run(): void;
  dueAt: number;
  everyMs?: number;
  /** `runDue` has run it, and its own timer still owes that time. */
  isAhead?: boolean;
}

const planned = new Map<Timer, Planned>();
const now = (): number => performance.now();

const start = (run: () => void, ms = 0): Timer => {
  const timer = globalThis.setTimeout(() => {
    planned.delete(timer);
    run();
  }, ms);
  planned.set(timer, { run, dueAt: now() + ms });
  return timer;
};
const repeat = (run: () => void, everyMs: number): Timer => {
  const task: Planned = { run, everyMs, dueAt: now() + everyMs };
  const timer = globalThis.setInterval(() => {
    task.dueAt = now() + everyMs;
    if (!task.isAhead) return run();
    task.isAhead = false;
  }, everyMs);
  planned.set(timer, task);
  return timer;
};
const stop = (timer?: Timer | null): void => {
  if (!timer) return;
  planned.delete(timer);
  // Ends both kinds.
  globalThis.clearTimeout(timer);
};

export { repeat as setInterval, start as setTimeout, stop as clearInterval, stop as clearTimeout };

/**
 * Runs every timer that is due. Android stops all timers while the app is in the background, where a party has to go on:
 * events that still arrive there call this.
 */
export function runDue(): void {
  const due = [...planned].filter(([, { dueAt }]) => dueAt <= now()).sort(([, a], [, b]) => a.dueAt - b.dueAt);
  for (const [timer, task] of due) {
    // One before it may have stopped it.
    if (!planned.has(timer)) continue;
    if (task.everyMs === undefined) stop(timer);
    else Object.assign(task, { dueAt: now() + task.everyMs, isAhead: true });
    task.run();
  }
}
