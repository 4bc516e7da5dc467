type Run = (...given: unknown[]) => void;
type Timer = ReturnType<typeof globalThis.setTimeout>;

interface Planned {
  run(): void;
  dueAt: number;
  everyMs?: number;
  /** `runDue` has run it, and the system's timer still owes that time. */
  isAhead?: boolean;
}

/**
 * Android stops all timers while the app is in the background, where a party has to go on. The returned function runs
 * those that are due; events that still arrive there call it. It takes over the timers of libraries too, as `fetch`
 * needs one for each answer.
 */
export function takeOverTimers(): () => void {
  const system = {
    setTimeout: globalThis.setTimeout,
    setInterval: globalThis.setInterval,
    clear: globalThis.clearTimeout,
  };
  const planned = new Map<Timer, Planned>();
  const now = (): number => performance.now();

  function setTimeout(run: Run, ms = 0, ...given: unknown[]): Timer {
    const timer = system.setTimeout(() => {
      planned.delete(timer);
      run(...given);
    }, ms);
    planned.set(timer, { run: () => run(...given), dueAt: now() + ms });
    return timer;
  }
  function setInterval(run: Run, everyMs = 0, ...given: unknown[]): Timer {
    const task: Planned = { run: () => run(...given), everyMs, dueAt: now() + everyMs };
    const timer = system.setInterval(() => {
      task.dueAt = now() + everyMs;
      if (!task.isAhead) return task.run();
      task.isAhead = false;
    }, everyMs);
    planned.set(timer, task);
    return timer;
  }
  /** Ends both kinds. */
  function clear(timer: Timer): void {
    planned.delete(timer);
    system.clear(timer);
  }
  Object.assign(globalThis, { setTimeout, setInterval, clearTimeout: clear, clearInterval: clear });

  return function runDue() {
    const due = [...planned].filter(([, { dueAt }]) => dueAt <= now()).sort(([, a], [, b]) => a.dueAt - b.dueAt);
    for (const [timer, task] of due) {
      // One before it may have stopped it.
      if (!planned.has(timer)) continue;
      if (task.everyMs === undefined) clear(timer);
      else Object.assign(task, { dueAt: now() + task.everyMs, isAhead: true });
      task.run();
    }
  };
}
