import { continueAnswer } from './origin';

export type Timer = ReturnType<typeof globalThis.setTimeout>;

const start = (run: () => void, ms = 0): Timer => globalThis.setTimeout(continueAnswer(run), ms);
const repeat = (run: () => void, ms: number): Timer => globalThis.setInterval(run, ms);
const stop = (timer?: Timer | null): void => {
  if (timer) globalThis.clearTimeout(timer);
};
const stopRepeating = (timer?: Timer | null): void => {
  if (timer) globalThis.clearInterval(timer);
};

/** On a busy phone, idle work runs after this time at the latest. */
const LATEST_MS = 1000;
/** Runs work that nobody waits for while the phone is idle. */
export const whenIdle = (run: () => void): void => {
  if ('requestIdleCallback' in globalThis) globalThis.requestIdleCallback(run, { timeout: LATEST_MS });
  else start(run, LATEST_MS);
};

/** Runs work that can wait until the last change is on the screen; calls keep their order. */
export const whenPainted = (run: () => void): void => void requestAnimationFrame(() => void start(run));

export { repeat as setInterval, start as setTimeout, stop as clearTimeout, stopRepeating as clearInterval };

/** The server's time, and what the steady clock of the phone and its own one showed then. */
let known: { ms: number; steadyMs: number; phoneMs: number } | undefined;
let zoneOffset = -new Date().getTimezoneOffset();

/**
 * The time for everything but pauses. `Date` tells that of the phone, which may be wrong, and is set right at any moment;
 * pauses are measured by `performance.now()`, the steady clock, which nobody can set.
 */
export const DATE = {
  /** The server's time, in ms, once it is known; until then that of the phone. */
  now: (): number => (known ? Math.floor(known.ms + performance.now() - known.steadyMs) : Date.now()),
  /** The date in the phone's time zone. */
  today: (): Date => new Date(DATE.now()),
  /** Sets the server time in ms and its offset from UTC in minutes. */
  setServerTime(ms: number, zone?: number): void {
    known = { ms, steadyMs: performance.now(), phoneMs: Date.now() };
    if (zone !== undefined) zoneOffset = zone;
  },
  /** The steady clock stands still while the phone sleeps. Without the server, the phone's own tells for how long. */
  addSleep(): void {
    if (known) DATE.setServerTime(Math.max(DATE.now(), known.ms + Date.now() - known.phoneMs));
  },
  get zoneOffset(): number {
    return zoneOffset;
  },
};
