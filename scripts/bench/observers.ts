import { ke } from '../../src/framework';
import { timesAsLong } from './built/turns';
import type { Ratio } from './records';

const CHANGES = 100_000;

function changesWith(observers: number): () => void {
  const record = new ke.Emitter();
  for (let index = 0; index < observers; index++) record.on(`field${index}`, () => {});
  return () => {
    for (let value = 0; value < CHANGES; value++) record.setData({ onlineNum: value, name: 'Room' });
  };
}

/** Listeners to other fields must not slow down a change, however many there are. */
export async function observersBench(): Promise<Ratio[]> {
  const ratio = await timesAsLong(changesWith(1000), changesWith(1));
  return [['setData with 1,000 observers of other fields, against one', ratio, 1.5]];
}
