import { DATE, host } from '../core';
import { log } from './state';
import { TOOL } from './TOOL';

interface Step {
  name: string;
  ms: number;
  data?: unknown;
}
type StepLog = Record<string, Step[]>;

const KEY = 'deduzaz.Deduzaz.logListMap';
const MOST_TYPES = 10;

let last: Promise<void> = Promise.resolve();

/** Applies changes one after another, each to the result of the previous one; a storage error loses only this entry. */
function update(change: (steps: StepLog) => StepLog): void {
  last = last
    .then(async () => {
      const { storage } = host();
      const steps = TOOL.jsonParse((await storage.getItem(KEY)) ?? '') || {};
      await storage.setItem(KEY, JSON.stringify(change(steps as StepLog)));
    })
    .catch(() => {});
}

/** Logs that a step has begun; only steps that never finished remain in the log, the newest first. */
export function tagProcess(type: string, name: string, data?: unknown): void {
  const step: Step = { name, ms: DATE.now(), ...(data !== undefined && { data }) };
  update(({ [type]: steps = [], ...others }) => {
    const newest = Object.entries(others)
      .sort(([, [a]], [, [b]]) => (b?.ms ?? 0) - (a?.ms ?? 0))
      .slice(0, MOST_TYPES - 1);
    return { ...Object.fromEntries(newest), [type]: [step, ...steps] };
  });
}

/** Removes the steps of one type, or all. */
export function clearTagProcess(type?: string): void {
  update(({ [type ?? '']: _done, ...others }) => (type ? others : {}));
}

/** Moves the steps of one type from storage to the log. */
export function sendTagProcess(type: string): void {
  update(({ [type]: steps, ...others }) => {
    if (steps) log.log(type, steps);
    return others;
  });
}
