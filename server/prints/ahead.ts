/** Renders all missing pictures in advance, so that no request has to wait; several processes share the work. */
import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { missingPrints, type Print, printOf, removeOldEditions } from './print';

const MOST = 8;
const [, , given] = process.argv;

if (given) {
  for (const { size, name, width } of JSON.parse(given) as Print[]) await printOf(size, name, width);
} else {
  await removeOldEditions();
  const missing = await missingPrints();
  const count = Math.min(availableParallelism(), MOST, missing.length);
  const names = [...new Set(missing.map(({ name }) => name))];
  for (let place = 0; place < count; place++) {
    // The sizes of a picture stay together, as the small ones are copies of the large one.
    const share = missing.filter(({ name }) => names.indexOf(name) % count === place);
    fork(import.meta.filename, [JSON.stringify(share)], { execArgv: ['--import', 'tsx'] });
  }
}
