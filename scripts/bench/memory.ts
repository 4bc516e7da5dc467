import type { CDPSession } from 'playwright-core';
import { openStage } from '../../e2e/support/phone';
import { screensOf, visit } from '../screens';
import { APP, buildPages } from './built/pages';
import type { Ratio } from './records';

const ROUNDS = 8;
/** The lowest of this many rounds counts, as the last page may still be in memory in some. */
const TAKEN = 3;
/** Visits every sixth screen; the home page, which reopens after each, contains most components. */
const SHARE = 6;
const STAY_MS = 50;
/** The time until the home page is complete again. */
const REST_MS = 3000;
/** Memory held by the page itself. The browser's own data and compiled code are limited anyway. */
const HELD = ['object', 'closure', 'array', 'string', 'concatenated string', 'number'];

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [kinds: string[]] } };
  nodes: number[];
}

/** The memory in use after a garbage collection, in bytes. */
async function weigh(remote: CDPSession): Promise<number> {
  const chunks: string[] = [];
  const collect = ({ chunk }: { chunk: string }) => void chunks.push(chunk);
  remote.on('HeapProfiler.addHeapSnapshotChunk', collect);
  await remote.send('HeapProfiler.takeHeapSnapshot');
  remote.off('HeapProfiler.addHeapSnapshotChunk', collect);
  const { snapshot, nodes }: Snapshot = JSON.parse(chunks.join(''));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [kind, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  const counts = types[0].map((name) => HELD.includes(name));
  let bytes = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    if (counts[nodes[at + kind] ?? 0]) bytes += nodes[at + size] ?? 0;
  }
  return bytes;
}

/** Repeatedly visiting screens must not increase the memory in use. */
export async function memoryBench(): Promise<Ratio[]> {
  await buildPages();
  const stage = await openStage(APP.outDir);
  const { page, context } = await stage.enter();
  // With a debugger attached, the browser keeps everything that was logged.
  await page.evaluate(() => Object.assign(console, { log() {}, info() {}, warn() {}, error() {}, debug() {} }));
  const remote = await context.newCDPSession(page);
  const names = (await screensOf(page)).filter((_name, index) => index % SHARE === 0);
  const held: number[] = [];
  for (let round = 1; round <= ROUNDS; round++) {
    for (const name of names) {
      await visit(page, name, () => page.waitForTimeout(STAY_MS));
      await page.waitForTimeout(STAY_MS);
    }
    await page.waitForTimeout(REST_MS);
    // The first round loads the code of the screens and fills the caches.
    if (round > 1) held.push(await weigh(remote));
  }
  await stage.close();
  const growth = Math.min(...held.slice(-TAKEN)) / Math.min(...held.slice(0, TAKEN));
  return [[`memory after ${ROUNDS} rounds through screens, against that after the first ones`, growth, 1.03]];
}
