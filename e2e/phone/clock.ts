const FRAME_MS = 16;

type Callback = (...given: unknown[]) => void;

/** The phone's time and timers. */
export function createClock() {
  let last = 0;
  /** What has passed while the timers stood still. */
  let skippedMs = 0;
  let isRunning = true;
  const planned = new Map<number, { start(): NodeJS.Timeout; timer?: NodeJS.Timeout }>();
  const plan = (start: (id: number) => NodeJS.Timeout): number => {
    const id = ++last;
    planned.set(id, { start: () => start(id), timer: isRunning ? start(id) : undefined });
    return id;
  };
  const cancel = (id: number): void => {
    clearTimeout(planned.get(id)?.timer);
    planned.delete(id);
  };
  const now = (): number => performance.now() + skippedMs;
  const after = (run: Callback, ms?: number, ...given: unknown[]) =>
    plan((id) =>
      setTimeout(() => {
        planned.delete(id);
        run(...given);
      }, ms),
    );
  return {
    parts: {
      setTimeout: after,
      clearTimeout: cancel,
      setInterval: (run: Callback, ms?: number, ...given: unknown[]) => plan(() => setInterval(run, ms, ...given)),
      clearInterval: cancel,
      requestAnimationFrame: (run: (now: number) => void) => after(() => run(now()), FRAME_MS),
      cancelAnimationFrame: cancel,
    },
    now,
    stop() {
      isRunning = false;
      for (const { timer } of planned.values()) clearTimeout(timer);
    },
    goOn() {
      if (isRunning) return;
      isRunning = true;
      for (const task of planned.values()) task.timer = task.start();
    },
    skip(ms: number) {
      skippedMs += ms;
    },
  };
}

/** A step of React's work, which returns the next one, if there is more to do. */
type Work = (didTimeout: boolean) => Work | undefined;
/** A scheduler that lets React work in small steps. */
export const scheduler = {
  unstable_scheduleCallback(_priority: number, callback: Work) {
    const task: { run?: Work } = { run: callback };
    const work = (): void => {
      const rest = task.run?.(false);
      if (typeof rest !== 'function') return;
      task.run = rest;
      setImmediate(work);
    };
    setImmediate(work);
    return task;
  },
  unstable_cancelCallback(task: { run?: unknown }) {
    task.run = undefined;
  },
  unstable_shouldYield: () => false,
  unstable_requestPaint() {},
  unstable_now: () => performance.now(),
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
};
