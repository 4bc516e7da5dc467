import type { CDPSession } from 'playwright-core';
import { openStage } from '../../e2e/support/phone';
import { screensOf, visit } from '../screens';
import { APP, buildPages } from './built/pages';
import type { Ratio } from './records';

const ROUNDS = 8;
/** The lowest of so many rounds counts: in some, the last page is still on its way out. */
const TAKEN = 3;
/** One of so many screens: home, which opens anew after each, holds most pieces of the kit. */
const SHARE = 6;
const STAY_MS = 50;
/** Until home shows everything again. */
const REST_MS = 3000;
/** What the page itself holds. The browser's own notes, and the machine code it makes of busy scripts, have their limits. */
const HELD = ['object', 'closure', 'array', 'string', 'concatenated string', 'number'];

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [kinds: string[]] } };
  nodes: number[];
}

/** Bytes that are left once all rubbish is gone. */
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

/** An hour of use must not cost memory. */
export async function memoryBench(): Promise<Ratio[]> {
  await buildPages();
  const stage = await openStage(APP.outDir);
  const { page, context } = await stage.enter();
  // Whoever debugs a page keeps all that it says.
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
    // The first round loads the code of the screens and fills what is kept on purpose.
    if (round > 1) held.push(await weigh(remote));
  }
  await stage.close();
  const growth = Math.min(...held.slice(-TAKEN)) / Math.min(...held.slice(0, TAKEN));
  return [[`memory after ${ROUNDS} rounds through screens, against that after the first ones`, growth, 1.03]];
}
