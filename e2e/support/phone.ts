import { createReadStream, existsSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join, normalize } from 'node:path';
import { type Browser, type BrowserContext, chromium, type Locator, type Page, type Route } from 'playwright-core';
import { soundOf } from '../../art/sound';
import { createCommunity } from '../../server';
import type { Account } from '../../server/community/world';
import type { VoiceServers } from '../../server/sockets/voices';
import type { ScreenName } from '../../src/app/screens';
import type { G as AppG } from '../../src/framework';
import { delayAnswers, type Line } from './badLine';
import { findChromium } from './chromium';
import { dialectsNamed } from './dialects';
import { speak } from './dialects/interpreter';
import { recordSounds } from './ear';

declare global {
  /** The app's namespace, as published for the console. */
  var G: typeof AppG;
}

const ROOT = join(import.meta.dirname, '../..');
const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
};
/** Disables Chromium's own services, which would contact other hosts. */
const QUIET = ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'];

/**
 * Playwright debugs every page. With a debugger the first exception makes the browser parse the whole script again, unless
 * it has kept the positions; users never wait for that.
 */
const KEEPS_POSITIONS = '--js-flags=--no-enable-lazy-source-positions';

/** Simulates a microphone whose use is allowed. */
const MICROPHONE = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];
const SILENCE = join(tmpdir(), `silence-${process.pid}.wav`);
/** Silences the simulated microphones: their beeps would draw rings around whoever has a seat. */
function keepQuiet(): string {
  writeFileSync(SILENCE, soundOf([[0, 0, 1]]));
  return `--use-file-for-fake-audio-capture=${SILENCE}`;
}

/** Serves the built app with its own community on a free port. The simulated microphones beep if they `areHeard`, and are silent otherwise. */
export async function openStage(
  built = process.env.BUILT_PAGES ?? 'dist/web',
  areHeard = false,
  voices?: VoiceServers,
) {
  const pages = join(ROOT, built);
  const said: string[] = [];
  const community = createCommunity({ strict: true, voices, log: (line) => said.push(line) });
  speak(community, dialectsNamed(process.env.DIALECT));
  const spoilAnswer = delayAnswers(process.env.LINE as Line | undefined);
  const http = createServer((request, response) => {
    spoilAnswer(request, response);
    if (community.handle(request, response)) return;
    const path = normalize(new URL(request.url ?? '/', 'http://localhost').pathname);
    const file = join(pages, path);
    const found = existsSync(file) && statSync(file).isFile() ? file : join(pages, 'index.html');
    // The page may be in its own folder; other files that a browser requests, like a favicon, don't exist.
    if (!existsSync(found)) return void response.writeHead(404).end();
    response.setHeader('content-type', TYPES[extname(found)] ?? 'application/octet-stream');
    // As usual for such files, since their names change with their content.
    if (path.startsWith('/assets/')) response.setHeader('cache-control', 'public, max-age=31536000, immutable');
    createReadStream(found).pipe(response);
  });
  http.on('upgrade', (request, socket, head) => community.upgrade(request, socket, head));
  await new Promise<void>((ready) => http.listen(0, '127.0.0.1', ready));
  const url = `http://localhost:${(http.address() as AddressInfo).port}`;
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: [...QUIET, KEEPS_POSITIONS, ...MICROPHONE, ...(areHeard ? [] : [keepQuiet()])],
  });
  return {
    url,
    community,
    browser,
    http,
    /** Errors on the server. */
    said,
    /** Opens the phone of a logged-in user; by default the guide. */
    enter: (user: Account = community.world.guide, query = ''): Promise<Phone> =>
      openPhone(browser, url + query, community.world.logins.start(user, 'account')),
    /** Interrupts all connections; phones reconnect by themselves. */
    cutLines: () => http.closeAllConnections(),
    /** Stops the servers but not the browser, like a lost network. */
    async stopServers() {
      http.closeAllConnections();
      await new Promise((done) => http.close(done));
    },
    async close() {
      await Promise.all(browser.contexts().map((context) => context.close()));
      await browser.close();
      rmSync(SILENCE, { force: true });
      http.closeAllConnections();
      http.close();
      await community.close();
    },
  };
}

export interface Phone {
  page: Page;
  context: BrowserContext;
  /** Uncaught exceptions and console errors. */
  faults: string[];
}

/** All open phones, with their faults. */
export const phones = new Map<BrowserContext, Phone['faults']>();

/** Longer than any working action takes, even on a busy machine. */
export const PATIENCE_MS = 60_000;

/**
 * Opens a new phone with its own storage and a portrait touch screen. With a session token its user is logged in. `prepare` runs
 * before the app.
 */
export async function openPhone(
  browser: Browser,
  url: string,
  token?: string,
  prepare?: (page: Page) => Promise<unknown>,
): Promise<Phone> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'en-US',
  });
  const faults: string[] = [];
  phones.set(context, faults);
  context.on('close', () => phones.delete(context));
  // Answers that a journey still holds back would fail whatever runs after it.
  const close = context.close.bind(context);
  context.close = async () => {
    for (const each of context.pages()) await each.unrouteAll({ behavior: 'ignoreErrors' });
    await close();
  };
  if (token) {
    // Only once, so that a user who logs out stays logged out after a reload.
    await context.addInitScript((stored) => {
      if (top !== self || localStorage.getItem('seeded')) return;
      localStorage.setItem('seeded', '1');
      localStorage.setItem('vimbo:user_login_token', stored);
      localStorage.setItem('vimbo:has_agree', '1');
    }, token);
  }
  await context.addInitScript(recordSounds);
  context.setDefaultTimeout(PATIENCE_MS);
  const page = await context.newPage();
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('console', (message) => {
    const isLostAnswer = process.env.LINE === 'lossy' && message.text().includes('ERR_EMPTY_RESPONSE');
    if (message.type() === 'error' && !isLostAnswer) faults.push(message.text());
  });
  await prepare?.(page);
  // A dev server may still be compiling, so only the test's own timeout applies.
  await page.goto(url, { timeout: 0 });
  return { page, context, faults };
}

/** Opens a screen without the way there. */
export const openScreen = (page: Page, name: ScreenName): Promise<void> =>
  page.evaluate((screen) => void G.moduleMgr.navigate(screen), name);

/** Moves the app to the background or back, as the browser reports it. */
export const showApp = (page: Page, isShown: boolean): Promise<void> =>
  page.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isShown ? 'visible' : 'hidden',
  );

/** Browsers say the number of a button after its name: "Like, 3". */
export const named = (name: string | RegExp): RegExp =>
  typeof name === 'string' ? new RegExp(`^${name.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&')}(, .*)?$`) : name;

/** The app ignores a second press within this time. */
const PRESS_WINDOW_MS = 400;
/** Presses a button on the visible page, as older pages stay in the document. */
export async function press(page: Page, name: string | RegExp): Promise<void> {
  await page.waitForTimeout(PRESS_WINDOW_MS);
  await page
    .getByRole('button', { name: named(name) })
    .last()
    .click();
}

/**
 * Does something, and waits for what follows from it. Begun by itself, the wait would fail outside of its journey when the
 * action does.
 */
export async function causing<Seen>(act: () => Promise<unknown>, seen: Promise<Seen>): Promise<Seen> {
  const [what] = await Promise.all([seen, act()]);
  return what;
}

const GLANCE_MS = 5000;
/** Does something while the answer to a request is on its way. */
export async function whileAsked(page: Page, path: string, act: () => Promise<unknown>): Promise<void> {
  let goOn = () => {};
  const held = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  const delay = async (route: Route) => {
    const response = await route.fetch();
    await held;
    await route.fulfill({ response });
  };
  await page.route(path, delay, { times: 1 });
  await act().finally(goOn);
}

/**
 * Closes what may cover the page at any time, by a press on its button. That may go away by itself meanwhile, and a
 * failure here would belong to no journey.
 */
export const pressAway = (page: Page, button: Locator): Promise<void> =>
  page.addLocatorHandler(button, (seen) => seen.click({ timeout: GLANCE_MS }).catch(() => {}), { noWaitAfter: true });

const REST_MS = 500;
/** Waits until a measured value no longer changes. */
export async function resting(measure: () => Promise<number>): Promise<number> {
  for (let last = await measure(); ; ) {
    await new Promise((done) => setTimeout(done, REST_MS));
    const now = await measure();
    if (now === last) return now;
    last = now;
  }
}
