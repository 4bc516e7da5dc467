/*
 * Measures how long the app and an empty page take until their text is on the screen, and how much
 * script the app sends for that. A script added to both builds reports the time to a small local
 * server, whose address must be known before the pages are built. Each visit then waits for one
 * report, and the medians of both pages are compared.
 */
import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium } from 'playwright-core';
import type { Plugin } from 'vite';
import { findChromium } from '../../e2e/support/chromium';
import { openStage } from '../../e2e/support/phone';
import { APP, BARE, buildPages, median } from './built/pages';
import type { Ratio } from './records';

/**
 * The rounds that count. The loop runs once more, as round 0 is a warm-up that is dropped: 16
 * visits to each page, of which 15 are used.
 */
const ROUNDS = 15;
const MB = 1_000_000;
const PHONE = { width: 390, height: 844 };

/** Collects the times that the pages report. */
async function openClock() {
  // Resolves the wait that `next` started last. Reports that arrive before the first wait are
  // dropped. There can be only one wait at a time, as another call of `next` replaces this
  // function.
  let heard: (ms: number) => void = () => {};
  const server = createServer(async (request, response) => {
    let body = '';
    for await (const part of request) body += part;
    response.end();
    heard(Number(body));
  });
  // Port 0 lets the system choose a free port, so the address can be read only once the server
  // listens.
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return {
    next: () => new Promise<number>((resolve) => (heard = resolve)),
    /** Added to the built page before everything else. */
    watching: (text: string): Plugin => ({
      name: 'clock',
      // The script stands first in the head, so that it observes the body from its beginning. A
      // frame callback runs before the browser paints and the timeout after it, so the time
      // includes showing the text. `performance.now()` counts from the start of the navigation,
      // and the observer disconnects first, so a page reports once.
      transformIndexHtml: () => [
        {
          tag: 'script',
          injectTo: 'head-prepend',
          children: `new MutationObserver((_changes, watch) => {
            if (!document.body?.textContent.includes(${JSON.stringify(text)})) return;
            watch.disconnect();
            const tell = () => navigator.sendBeacon(${JSON.stringify(address)}, String(performance.now()));
            requestAnimationFrame(() => setTimeout(tell));
          }).observe(document, { childList: true, subtree: true, characterData: true });`,
        },
      ],
    }),
    close: () => server.close(),
  };
}

/** The scripts that a new phone loads before the page can be used. */
async function scriptsOf(browser: Browser, url: string, text: string): Promise<Set<string>> {
  const page = await browser.newPage({ viewport: PHONE });
  const scripts = new Set<string>();
  // Must listen before the navigation, or the first scripts would be missed. The set counts a
  // script once even if it is requested again, and its path leads to the built file.
  page.on('response', (response) => {
    if (response.url().endsWith('.js')) scripts.add(new URL(response.url()).pathname);
  });
  await page.goto(url);
  await page.getByText(text).first().waitFor();
  await page.close();
  return scripts;
}

/** Compares the whole start, including boot and requests, with an empty page of the same toolkit. */
export async function firstScreenBench(): Promise<Ratio[]> {
  const clock = await openClock();
  await buildPages(({ text }) => [clock.watching(text)]);
  const stages = [await openStage(APP.outDir), await openStage(BARE.outDir)] as const;
  const browser = await chromium.launch({ executablePath: findChromium() });
  const scripts = await scriptsOf(browser, stages[0].url, APP.text);
  // Each file is compressed on its own. The path is relative to the working directory, so the
  // bench has to run from the project's root.
  const bytes = [...scripts].map((path) => gzipSync(readFileSync(join(APP.outDir, path))).length);

  // Pages without a debugger: with one, the first exception would parse the whole script again.
  const remote = await browser.newBrowserCDPSession();
  const visit = async (url: string): Promise<number> => {
    // A new context has no cache or storage, so every visit is that of a new phone.
    const { browserContextId } = await remote.send('Target.createBrowserContext');
    // The wait starts before the page opens, so that its report can't come too early.
    const ms = clock.next();
    await remote.send('Target.createTarget', { url, browserContextId, ...PHONE });
    await ms;
    await remote.send('Target.disposeBrowserContext', { browserContextId });
    return ms;
  };
  // Alternately, so that other load on this machine slows down both.
  const times: [app: number, bare: number][] = [];
  for (let round = 0; round <= ROUNDS; round++) {
    // The second visit starts only after the first has ended, so the two pages don't compete with
    // each other.
    times.push([await visit(stages[0].url), await visit(stages[1].url)]);
  }
  const warm = times.slice(1);
  await Promise.all([browser.close(), ...stages.map((stage) => stage.close())]);
  clock.close();
  // The first value is a ratio: medians of 900 ms and 500 ms give 1.8, within the limit of 2. The
  // second is an absolute size, 1 being 1,000,000 bytes.
  return [
    [
      'time to the login page, against an empty page of the same toolkit',
      median(warm.map(([app]) => app)) / median(warm.map(([, bare]) => bare)),
      2,
    ],
    ['script sent for the login page, in MB compressed', bytes.reduce((sum, size) => sum + size, 0) / MB, 1],
  ];
}
