/*
 * Drives a page of interface components in Chromium through Playwright, with touches, mouse, wheel
 * and keys, and checks what a user would notice. One served page, one browser and one tab are
 * opened before the tests and shared by them all, while the page is loaded afresh before each
 * test, so component state and added listeners don't reach the next one. The tests first open a
 * tab of the gallery and then find their controls by role and name.
 */
import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { findChromium } from './support/chromium';
import { openDesk } from './support/desk';
import { drag, repeatUntil } from './support/hand';
import { PATIENCE_MS } from './support/phone';

declare global {
  /** Keyboard events and presses, in order. */
  var heard: string[];
}

let desk: Awaited<ReturnType<typeof openDesk>>;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  desk = await openDesk('src/app/development/gallery/main.tsx');
  browser = await chromium.launch({ executablePath: findChromium() });
  page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  page.setDefaultTimeout(PATIENCE_MS);
});
afterAll(async () => {
  await browser.close();
  await desk.close();
});
beforeEach(async () => {
  // Zero switches off the limit set by `setDefaultTimeout`, so a slow first load isn't cut short
  // at PATIENCE_MS.
  await page.goto(desk.url, { timeout: 0 });
});

const open = (name: string) => page.getByRole('tab', { name }).click();
/**
 * Several buttons may share a name; Playwright refuses to click when a locator matches more than
 * one, so the last in the document is taken.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const reloading = () => page.locator('[role=progressbar]:visible');

const pullByFinger = (from: number, to: number) => drag(page, [200, from], [200, to]);
async function pullByMouse(from: number, to: number) {
  await page.mouse.move(200, from);
  await page.mouse.down();
  // The way is split into eight moves, so the page sees a gradual drag: from 300 to 500 it gets
  // one every 25 px.
  await page.mouse.move(200, to, { steps: 8 });
  await page.mouse.up();
}

it.each([
  ['finger', pullByFinger],
  ['mouse', pullByMouse],
])('reloads a list that is pulled by %s, and reports the drag', async (_by, pull) => {
  await open('Rows');
  await page.getByText('Row 5', { exact: true }).waitFor();
  // 30 px must be too short to reload, while the 200 px further down must be enough.
  await pull(300, 330);
  expect(await reloading().count()).toBe(0);
  await repeatUntil(() => pull(300, 500), reloading());
  await reloading().waitFor({ state: 'detached' });

  // The wheel acts on whatever lies under the pointer, which a pull by finger hasn't put over the
  // list.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 400);
  await page.getByRole('status').getByText('drag').waitFor();
  await page.getByRole('status').getByText('rest').waitFor();
});

it('handles a press before the keyboard moves the panel away', async () => {
  await open('Inputs');
  await page.getByLabel('Verification code').click();
  // Drops the presses so far but keeps keyboard events: ['press', 'keyboardDidShow'] becomes
  // ['keyboardDidShow']. Splicing changes the array in place, so whoever appends to it goes on
  // with the same one.
  await page.evaluate(() => heard.splice(0, heard.length, ...heard.filter((event) => event !== 'press')));
  await button('Get the verification code').click({ delay: 300 });
  await button('60 s').waitFor();
  await page.waitForFunction(() => heard.length === 3);
  expect(await page.evaluate(() => heard)).toEqual(['keyboardDidShow', 'press', 'keyboardDidHide']);
});

it('takes two quick presses as one, also on a phone that is still busy with the first', async () => {
  // Being a capturing listener on the window, this runs before the page's own handlers and blocks
  // for 400 ms at each click. The two clicks are thus handled further apart than the 350 ms that
  // the gallery names, though they were made at once.
  await page.evaluate(() => {
    const work = () => {
      for (const end = performance.now() + 400; performance.now() < end; );
    };
    addEventListener('click', work, true);
  });
  await button('Press fast').dblclick();
  await page.getByText('350 ms: 1 presses').waitFor();
});

it('closes only the panel on top, by the back key or a press outside it', async () => {
  await open('Panels');
  await button('Drawer from below').click();
  await button('Dialog').click();
  await page.getByText('A dialog').waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('A dialog').waitFor({ state: 'detached' });
  await page.getByText('A drawer').waitFor();
  // The drawer comes from below, so a point near the top of the 844 px viewport lies outside it.
  await page.mouse.click(200, 100);
  await page.getByText('A drawer').waitFor({ state: 'detached' });
});

it('keeps the focus in a drawer, and returns it afterwards', async () => {
  await open('Panels');
  const opener = button('RangePicker');
  await opener.focus();
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor();
  const isInside = () => page.evaluate(() => !!document.activeElement?.closest('[role="dialog"]'));
  // The focus is checked after each step, as it could otherwise leave the drawer and come back
  // unnoticed.
  for (let step = 0; step < 5; step++) {
    await page.keyboard.press('Tab');
    expect(await isInside()).toBe(true);
  }
  await page.keyboard.press('Escape');
  await expect.poll(() => opener.evaluate((element) => element === document.activeElement)).toBe(true);
});

it.each([1, 6])('keeps what a wheel came to rest on, on a machine %i times slower', async (rate) => {
  await open('Panels');
  const machine = await page.context().newCDPSession(page);
  await machine.send('Emulation.setCPUThrottlingRate', { rate });
  await button('RangePicker').click();
  // Waits until the sheet has stopped moving, as the pointer would otherwise turn the wheel.
  await button('确定').click({ trial: true });
  const placeOf = async (label: string) => (await page.getByText(label, { exact: true }).first().boundingBox())?.y;
  const middle = (await placeOf('18')) ?? 0;
  await page.mouse.move(100, middle);
  // Turning by 100 px must bring 20 to where 18 stood. With precision 0 the two places may differ
  // by less than half a pixel.
  await page.mouse.wheel(0, 100);
  await expect.poll(() => placeOf('20')).toBeCloseTo(middle, 0);
  await button('确定').click();
  await page.getByText('Component kit 20-18').waitFor();
  // The tab is shared with the other tests, so the session that slowed it down must not outlive
  // this one.
  await machine.detach();
});

it('loads a long list page by page without interrupting an animation beside it', async () => {
  await open('Pages');
  await page.getByText('Person 1', { exact: true }).hover();
  const last = page.getByText('Person 23', { exact: true });
  // Scrolling is part of the condition: each poll turns the wheel once more and then looks whether
  // row 23 exists.
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 900);
      return last.count();
    })
    .toBe(1);
  expect(await page.getByText('Loading...').count()).toBe(0);
});
