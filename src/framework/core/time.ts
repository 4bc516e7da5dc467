export type Timer = ReturnType<typeof globalThis.setTimeout>;

const start = (run: () => void, ms = 0): Timer => globalThis.setTimeout(run, ms);
const repeat = (run: () => void, ms: number): Timer => globalThis.setInterval(run, ms);
const stop = (timer?: Timer | null): void => {
  if (timer) globalThis.clearTimeout(timer);
};
const stopRepeating = (timer?: Timer | null): void => {
  if (timer) globalThis.clearInterval(timer);
};

export { repeat as setInterval, start as setTimeout, stop as clearTimeout, stopRepeating as clearInterval };

let serverOffset = 0;
let zoneOffset = -new Date().getTimezoneOffset();

/** The time of the community's server, once a login has told it; the phone's own until then. */
export const DATE = {
  now: (): number => Date.now() + serverOffset,
  /** Server time in ms, and its distance from UTC in minutes. */
  setServerTime(ms: number, zone?: number): void {
    serverOffset = ms - Date.now();
    if (zone !== undefined) zoneOffset = zone;
  },
  get zoneOffset(): number {
    return zoneOffset;
  },
};
