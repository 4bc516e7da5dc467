/**
 * `npm run bench`: compares the cost of important operations with the theoretical minimum, measured in the same run.
 */
import { readdirSync } from 'node:fs';
import type { Ratio } from './bench/records';

const folder = new URL('bench/', import.meta.url);
let failed = false;
for (const file of readdirSync(folder).filter((name) => name.endsWith('.ts'))) {
  const benches = (await import(new URL(file, folder).href)) as Record<string, () => Ratio[] | Promise<Ratio[]>>;
  for (const bench of Object.values(benches)) {
    for (const [what, ratio, aim] of await bench()) {
      const isSlow = ratio > aim;
      failed ||= isSlow;
      console.log(`${isSlow ? 'SLOW' : '  ok'}  ${ratio.toFixed(2).padStart(6)}  (aim ${aim})  ${what}`);
    }
  }
}
process.exitCode = failed ? 1 : 0;
