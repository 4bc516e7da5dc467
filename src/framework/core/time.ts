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

let serverOffset = 0;
let zoneOffset = -new Date().getTimezoneOffset();

/** The server's time once a login has set it; the phone's own until then. */
export const DATE = {
  now: (): number => Date.now() + serverOffset,
  /** Sets the server time in ms and its offset from UTC in minutes. */
  setServerTime(ms: number, zone?: number): void {
    serverOffset = ms - Date.now();
    if (zone !== undefined) zoneOffset = zone;
  },
  get zoneOffset(): number {
    return zoneOffset;
  },
};
