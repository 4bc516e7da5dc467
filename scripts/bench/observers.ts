import { ke } from '../../src/framework';
import type { Ratio } from './records';

const CHANGES = 100_000;
const ROUNDS = 21;

function timeWith(observers: number): number {
  const record = new ke.Emitter();
  for (let index = 0; index < observers; index++) record.on(`field${index}`, () => {});
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    for (let value = 0; value < CHANGES; value++) record.setData({ onlineNum: value, name: 'Room' });
    return performance.now() - start;
  });
  return times.sort((a, b) => a - b)[ROUNDS >> 1] ?? 0;
}

/** Whoever watches other fields must not slow a change down, however many they are. */
export function observersBench(): Ratio[] {
  timeWith(1);
  return [['setData with 1,000 observers of other fields, against one', timeWith(1000) / timeWith(1), 1.5]];
}
