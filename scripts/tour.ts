/**
 * `npm run tour [name ...]`: opens every registered screen, or the named ones, in a real browser as a test user. Prints
 * everything that users must never see and what keeps some from using it, and combines all screens in one picture,
 * dist/tour.png.
 *
 * `npm run tour android [name ...]`, or `ios`, opens them on a simulated phone too. Prints what differs there, and puts the
 * phone's pictures beside the browser's, in dist/tour-android.png.
 *
 * Settings: `LANGUAGE=zh`, `SIZE=360x640`, and `KEEP_BUILD=1` for the app as it was built last.
 */
import { mkdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { build } from 'vite';
import { openStage } from '../e2e/support/phone';
import { barriersOn } from './accessibility';
import { Companion } from './companion';
import { PLATFORMS, refreshBundle } from './phoneBundle';
import { screensOf, visit } from './screens';

const SETTLE_MS = 1500;
const PATIENCE_MS = 8000;
const NEVER_SHOWN: readonly [RegExp, string][] = [
  [/\bundefined\b|\bNaN\b|\[object /, 'a value that is none'],
  [/\$\{/, 'an unfilled text'],
  [/^[a-z]+(_[a-z0-9]+)+$/m, 'the key of a text'],
  [/This page is not open yet/, 'a page that nobody built'],
];

const [first, ...others] = process.argv.slice(2);
const platform = PLATFORMS.find((name) => name === first);
const asked = platform || !first ? others : [first, ...others];
const SHEET = platform ? `dist/tour-${platform}.png` : 'dist/tour.png';

const screens: { name: string; images: string[]; faults: string[] }[] = [];

/** Waits until the screen is open and everything in sight has loaded, but not for ever: some pages close by themselves. */
async function settle(page: Page, name: string): Promise<void> {
  const soon = { timeout: PATIENCE_MS };
  await page.waitForFunction((screen) => G.moduleMgr.activeScreenName === screen, name, soon).catch(() => {});
  await page.waitForTimeout(SETTLE_MS);
  const isComplete = (): boolean =>
    [...document.querySelectorAll<HTMLElement>('[role=progressbar], img')].every((one) => {
      const { top, bottom, width } = one.getBoundingClientRect();
      const isInSight =
        width > 0 && bottom > 0 && top < innerHeight && one.checkVisibility({ visibilityProperty: true });
      return !isInSight || (one instanceof HTMLImageElement && one.complete);
    });
  await page.waitForFunction(isComplete, null, soon).catch(() => {});
}

async function look(page: Page, name: string, heard: string[]): Promise<void> {
  heard.length = 0;
  await settle(page, name);
  const text = await page.locator('body').innerText();
  const seen = NEVER_SHOWN.filter(([pattern]) => pattern.test(text)).map(([pattern, what]) => {
    const line = text.split('\n').find((part) => pattern.test(part)) ?? '';
    return `shows ${what}: "${line.slice(0, 80)}"`;
  });
  const image = (await page.screenshot({ type: 'jpeg', quality: 70 })).toString('base64');
  const phones = await companion?.look(page, name);
  const faults = phones?.faults ?? [...seen, ...(await barriersOn(page)), ...new Set(heard)];
  screens.push({ name, images: [...(phones ? [phones.image] : []), image], faults });
  for (const fault of faults) console.log(`${name}: ${fault}`);
}

/** Closes dialogs and parties that a screen has opened, as they would cover the next ones. */
async function clearAway(page: Page): Promise<void> {
  const { parties } = stage.community.world;
  const isPartying = !!parties.withUser(guide.id);
  if (isPartying) parties.leave(guide.id);
  if (!isPartying && !(await page.getByRole('dialog').count())) return;
  await Promise.all([page.reload(), companion?.start()]);
  await screensOf(page);
}

async function drawSheet(page: Page): Promise<void> {
  const cell = ({ name, images, faults }: (typeof screens)[number]) =>
    `<figure class="${faults.length ? 'bad' : ''}"><div>${images.map((image) => `<img src="data:image;base64,${image}">`).join('')}</div><figcaption>${name}</figcaption></figure>`;
  await page.setViewportSize({ width: 1600, height: 900 });
  await page.setContent(`<style>
    body { display: grid; grid-template-columns: repeat(8, 1fr); gap: 12px; margin: 12px; font: 12px system-ui }
    figure { margin: 0; grid-column: span ${companion ? 2 : 1} } div { display: flex; gap: 4px }
    img { flex: 1; min-width: 0; border: 1px solid #ccc; border-radius: 10px } .bad figcaption { color: red }
  </style>${screens.map(cell).join('')}`);
  mkdirSync('dist', { recursive: true });
  await page.screenshot({ path: SHEET, fullPage: true });
}

if (!process.env.KEEP_BUILD) {
  await build({ logLevel: 'error' });
  if (platform) refreshBundle(platform);
}
const stage = await openStage();
const { guide, circles } = stage.community.world;
// Pages about the user's own circle and their rejected application would close immediately without these.
circles.need(2).ownerId = guide.id;
circles.apply(guide, { nameInfo: [{ language: 'en', name: 'Sky' }], icon: circles.need(2).icon, catalogId: 1 });
stage.community.world.language = process.env.LANGUAGE;
const [width = 390, height = 844] = (process.env.SIZE ?? '').split('x').map(Number).filter(Boolean);
const companion = platform && new Companion(platform, stage, { width, height });
await companion?.start();
const { page, faults } = await stage.enter();
await page.setViewportSize({ width, height });
page.on('response', (response) => {
  if (response.status() >= 400) faults.push(`${response.status()} ${new URL(response.url()).pathname}`);
});
try {
  const all = await screensOf(page);
  await look(page, 'MyHome', faults);
  for (const name of asked.length ? asked : all) {
    companion?.open(name);
    await visit(page, name, () => look(page, name, faults));
    companion?.goHome();
    await clearAway(page);
    await page.waitForTimeout(SETTLE_MS / 3);
  }
  const [missing, repeated] = await page.evaluate(() => [[...G.styleMgr.missing], [...G.styleMgr.repeated]]);
  console.log(`Styles that no sheet has: ${missing?.join(', ') || 'none'}`);
  console.log(`Styles that two sheets have: ${repeated?.join(', ') || 'none'}`);
} catch (error) {
  console.log(`The tour ended: ${error instanceof Error ? error.message.split('\n')[0] : error}`);
  await look(page, 'where it ended', faults);
  process.exitCode = 1;
}
companion?.stop();
await drawSheet(await stage.browser.newPage());
await stage.close();
if (screens.some((screen) => screen.faults.length)) process.exitCode = 1;
console.log(`${screens.length} screens, on one sheet: ${SHEET}`);
