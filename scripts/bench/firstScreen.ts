import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium } from 'playwright-core';
import { build } from 'vite';
import { findChromium } from '../../e2e/support/chromium';
import { openStage } from '../../e2e/support/phone';
import type { Ratio } from './records';

const ROUNDS = 7;
const MB = 1_000_000;

interface Visited {
  url: string;
  /** Shows when the page can be used. */
  text: string;
}

/** How long a fresh phone waits for the text, and the scripts that were sent for it. */
async function visit(browser: Browser, { url, text }: Visited): Promise<{ ms: number; scripts: Set<string> }> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });
  const page = await context.newPage();
  const scripts = new Set<string>();
  page.on('response', (response) => {
    if (response.url().endsWith('.js')) scripts.add(new URL(response.url()).pathname);
  });
  const start = performance.now();
  await page.goto(url);
  await page.getByText(text).first().waitFor();
  const ms = performance.now() - start;
  await context.close();
  return { ms, scripts };
}

const median = (times: number[]): number => times.sort((a, b) => a - b)[times.length >> 1] ?? 0;

/** The whole start, boot and requests included, against the bare page of the same toolkit. */
export async function firstScreenBench(): Promise<Ratio[]> {
  const bare = 'dist/bench';
  await build({ logLevel: 'error' });
  await build({
    configFile: 'vite.config.ts',
    root: 'scripts/bench/page',
    logLevel: 'error',
    build: { outDir: '../../../dist/bench', emptyOutDir: true },
  });
  const [app, page] = [await openStage(), await openStage(bare)];
  const browser = await chromium.launch({ executablePath: findChromium() });
  const least: Visited = { url: page.url, text: 'ready' };
  const login: Visited = { url: app.url, text: 'Log in' };
  await visit(browser, least);
  const { scripts } = await visit(browser, login);
  const bytes = [...scripts].map((path) => gzipSync(readFileSync(join('dist/web', path))).length);
  // In turns, so that a busy moment of this machine slows both.
  const times: [number, number][] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push([(await visit(browser, login)).ms, (await visit(browser, least)).ms]);
  }
  await Promise.all([browser.close(), app.close(), page.close()]);
  return [
    [
      'time to the login page, against an empty page of the same toolkit',
      median(times.map(([full]) => full)) / median(times.map(([, empty]) => empty)),
      2,
    ],
    ['script sent for the login page, in MB compressed', bytes.reduce((sum, size) => sum + size, 0) / MB, 1],
  ];
}
