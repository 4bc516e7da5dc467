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

/** Median time until the text shows on a fresh phone, and the script that had to be sent for it. */
async function open(browser: Browser, url: string, text: string, dist: string) {
  const times: number[] = [];
  const scripts = new Set<string>();
  for (let round = 0; round < ROUNDS; round++) {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });
    const page = await context.newPage();
    page.on('response', (response) => {
      if (response.url().endsWith('.js')) scripts.add(new URL(response.url()).pathname);
    });
    const start = performance.now();
    await page.goto(url);
    await page.getByText(text).first().waitFor();
    times.push(performance.now() - start);
    await context.close();
  }
  const sent = [...scripts].map((path) => gzipSync(readFileSync(join(dist, path))).length);
  return { ms: times.sort((a, b) => a - b)[ROUNDS >> 1] ?? 0, bytes: sent.reduce((sum, size) => sum + size, 0) };
}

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
  await open(browser, page.url, 'ready', bare);
  const least = await open(browser, page.url, 'ready', bare);
  const login = await open(browser, app.url, 'Log in', 'dist/web');
  await Promise.all([browser.close(), app.close(), page.close()]);
  return [
    ['time to the login page, against an empty page of the same toolkit', login.ms / least.ms, 2],
    ['script sent for the login page, in MB compressed', login.bytes / MB, 1],
  ];
}
