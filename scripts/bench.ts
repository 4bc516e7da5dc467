/**
 * `npm run bench`: compares the cost of important operations with the theoretical minimum, measured in the same run, and
 * counts what the app makes phones do, which doesn't depend on the machine. `npm run bench work` runs only the file of that
 * name, here all that counts.
 */
import { readdirSync } from 'node:fs';
import type { Ratio } from './bench/records';

const folder = new URL('bench/', import.meta.url);
const asked = process.argv.slice(2);
const isAsked = (file: string) => file.endsWith('.ts') && (!asked.length || asked.includes(file.replace('.ts', '')));
let failed = false;
for (const file of readdirSync(folder).filter(isAsked)) {
  const benches = (await import(new URL(file, folder).href)) as Record<string, () => Ratio[] | Promise<Ratio[]>>;
  for (const bench of Object.values(benches)) {
    for (const [what, ratio, aim] of await bench()) {
      const isSlow = ratio > aim;
      failed ||= isSlow;
      console.log(`${isSlow ? 'SLOW' : '  ok'}  ${ratio.toFixed(2).padStart(6)}  (aim ${aim})  ${what}`);
    }
  }
}
// Phones leave connections behind that would keep it waiting.
process.exit(failed ? 1 : 0);
