import { EngineDate } from './engine';

const FRAME_MS = 16;

type Callback = (...given: unknown[]) => void;

/** The phone's own date, which may be wrong. */
const dateAhead = (aheadMs: () => number): DateConstructor => {
  const now = (): number => Date.now() + aheadMs();
  return new Proxy(EngineDate as DateConstructor, {
    get: (real, name) => (name === 'now' ? now : Reflect.get(real, name)),
    construct: (real, given, asked) => Reflect.construct(real, given.length ? given : [now()], asked),
  });
};

interface Task {
  run(): void;
  /** By the phone's own time, which also passes while the timers stand still. */
  due: number;
  /** It runs again and again. */
  everyMs?: number;
  timer?: NodeJS.Timeout;
}

/** The phone's time and timers. */
export function createClock() {
  let aheadMs = 0;
  let last = 0;
  /** What has passed while the timers stood still. */
  let skippedMs = 0;
  let isRunning = true;
  const planned = new Map<number, Task>();
  const now = (): number => performance.now() + skippedMs;
  const start = (id: number, task: Task): void => {
    const fire = (): void => {
      if (task.everyMs === undefined) planned.delete(id);
      else {
        task.due = now() + task.everyMs;
        start(id, task);
      }
      task.run();
    };
    task.timer = setTimeout(fire, task.due - now());
  };
  const plan = (run: () => void, ms: number, everyMs?: number): number => {
    const id = ++last;
    const task = { run, due: now() + ms, everyMs };
    planned.set(id, task);
    if (isRunning) start(id, task);
    return id;
  };
  const cancel = (id: number): void => {
    clearTimeout(planned.get(id)?.timer);
    planned.delete(id);
  };
  const after = (run: Callback, ms = 0, ...given: unknown[]) => plan(() => run(...given), ms);
  return {
    parts: {
      Date: dateAhead(() => aheadMs),
      setTimeout: after,
      clearTimeout: cancel,
      setInterval: (run: Callback, ms = 0, ...given: unknown[]) => plan(() => run(...given), ms, ms),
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
      // What should have run meanwhile runs at once, in its order.
      for (const [id, task] of [...planned].sort(([, one], [, other]) => one.due - other.due)) start(id, task);
    },
    skip(ms: number) {
      skippedMs += ms;
    },
    /** The user sets the date, or the phone does so with a new network. Nothing else on it notices. */
    setAhead(ms: number) {
      aheadMs = ms;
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
