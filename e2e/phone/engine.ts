/** Makes the bundle run without what the phones' engine lacks. */
export const LACKS_FUNCTIONS = `for (const [owner, name] of [
  [Array.prototype, 'toSorted'],
  [Array, 'fromAsync'],
  [Object, 'groupBy'],
  [Map, 'groupBy'],
  [Object.getPrototypeOf(Object.getPrototypeOf([].values())), 'map'],
  [globalThis, 'FinalizationRegistry'],
]) delete owner[name];`;

const { Collator, DateTimeFormat, NumberFormat, getCanonicalLocales } = Intl;
/** All that it has of `Intl`. */
export const ENGINE_INTL = { Collator, DateTimeFormat, NumberFormat, getCanonicalLocales };

const MINUTE_MS = 60_000;
const offsetAt = (at: number): number => -MINUTE_MS * new Date(at).getTimezoneOffset();
/** Without the summer time. */
const standardAt = (at: number): number => {
  const year = new Date(at).getUTCFullYear();
  return Math.min(...[0, 6].map((month) => offsetAt(Date.UTC(year, month))));
};
/** The engine adds the summer time of then to today's standard time, even if that was another one then. */
const reckonedAt = (at: number): number => standardAt(Date.now()) + offsetAt(at) - standardAt(at);
const fromLocal = (local: number): number => local - reckonedAt(local - standardAt(Date.now()));

const DAY_ALONE = /^\d{4}(-\d\d){0,2}$/;
function parse(text: string): number {
  // Only a text without a time zone can take one.
  const local = DAY_ALONE.test(text) ? Number.NaN : Date.parse(`${text}Z`);
  return Number.isNaN(local) ? Date.parse(text) : fromLocal(local);
}

/** Reckons local time as the phones' engine does. `toLocaleString` asks the phone's system, which knows better. */
export class EngineDate extends Date {
  static override parse = parse;
  constructor(...given: unknown[]) {
    const [first] = given;
    if (given.length > 1) super(fromLocal(Date.UTC(...(given as [number, number]))));
    else super(typeof first === 'string' ? parse(first) : (first as number));
  }
  override getTimezoneOffset(): number {
    return -reckonedAt(this.getTime()) / MINUTE_MS;
  }
}
for (const name of Object.getOwnPropertyNames(Date.prototype).filter((each) => /^[gs]etUTC/.test(each))) {
  const work = Reflect.get(Date.prototype, name) as (this: Date, ...given: number[]) => number;
  Reflect.set(EngineDate.prototype, name.replace('UTC', ''), function (this: Date, ...given: number[]) {
    const local = new Date(this.getTime() + reckonedAt(this.getTime()));
    const result = work.apply(local, given);
    return name.startsWith('get') ? result : this.setTime(fromLocal(local.getTime()));
  });
}
