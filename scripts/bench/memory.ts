import type { CDPSession } from 'playwright-core';
import { openStage } from '../../e2e/support/phone';
import { screensOf, visit } from '../screens';
import { APP, buildPages } from './built/pages';
import type { Ratio } from './records';

const ROUNDS = 8;
/** Visits every sixth screen; the home page, which reopens after each, contains most components. */
const SHARE = 6;
const STAY_MS = 50;
/** In the first round, which fills the caches: the pictures of an animation alone weigh as much as a leak would. */
const FIRST_STAY_MS = 1500;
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
  /** React keeps a page until the next one has replaced it, so the last screen goes only with another home page. */
  const settle = async (): Promise<number> => {
    await page.waitForTimeout(REST_MS);
    await page.evaluate(() => G.moduleMgr.reset('MyHome'));
    await page.waitForTimeout(REST_MS);
    return weigh(remote);
  };
  const names = (await screensOf(page)).filter((_name, index) => index % SHARE === 0);
  const visitAll = async (stayMs: number): Promise<void> => {
    for (const name of names) {
      await visit(page, name, () => page.waitForTimeout(stayMs));
      await page.waitForTimeout(stayMs);
    }
  };
  await visitAll(FIRST_STAY_MS);
  const before = await settle();
  for (let round = 1; round <= ROUNDS; round++) await visitAll(STAY_MS);
  const growth = (await settle()) / before;
  await stage.close();
  return [[`memory after ${ROUNDS} more rounds through screens, against that after the first`, growth, 1.01]];
}
