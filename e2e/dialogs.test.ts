/*
 * Tests dialogs, toasts and modals in a real Chromium, on two levels. The first tests use a bare
 * page that a Vite server builds from dialogPage.tsx; it is loaded afresh before each test, and
 * callbacks leave their names in the page's `opened` list, which the tests drain and compare. The
 * tests under 'in the app' share one stage and one phone, so each has to leave no dialog behind
 * for the next.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { MESSAGE_TABLE } from '../src/data/messages';
import type { ke as Framework } from '../src/framework';
import { findChromium } from './support/chromium';
import { reachTabs } from './support/login';
import { openStage, PATIENCE_MS } from './support/phone';

/**
 * Only types for the callbacks that run inside the browser page; the values exist there and not in
 * the test process.
 */
declare global {
  var ke: typeof Framework;
  /** What the dialogs have answered, opened or triggered. */
  var opened: string[];
}

const cacheDir = mkdtempSync(join(tmpdir(), 'dialogs-test-'));
/**
 * The field stands outside #root, so that a test can focus something that is no part of a dialog.
 */
const PAGE = `<style>html, body, #root { height: 100%; margin: 0 } #root { display: flex }</style>
<input aria-label="field"><div id="root"></div><script type="module" src="/e2e/support/dialogPage.tsx"></script>`;
let server: ViteDevServer;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  // Port 0 takes any free port, which is why the address is read from resolvedUrls later.
  server = await createServer({
    cacheDir,
    logLevel: 'error',
    optimizeDeps: { entries: ['e2e/support/dialogPage.tsx'] },
    server: { port: 0, host: '127.0.0.1', hmr: false },
  });
  await server.listen();
  browser = await chromium.launch({ executablePath: findChromium() });
  page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  page.setDefaultTimeout(PATIENCE_MS);
  // The test answers this address itself, while the script in the page still comes from Vite. The
  // pattern also accepts a query, as in /dialogs?language=zh.
  await page.route(/\/dialogs(\?|$)/, (route) => route.fulfill({ contentType: 'text/html', body: PAGE }));
});
afterAll(async () => {
  await browser.close();
  await server.close();
  rmSync(cacheDir, { recursive: true, force: true });
});
beforeEach(async () => {
  // A new load also empties `opened`. It has no time limit, unlike the other steps, which get
  // PATIENCE_MS.
  await page.goto(`${server.resolvedUrls?.local[0]}dialogs`, { timeout: 0 });
  await page.waitForFunction(() => globalThis.opened);
});

/**
 * Functions can't be passed into the page, so both callbacks are made there and only the code is
 * handed over.
 */
const ask = (code: number) =>
  page.evaluate((shown) => {
    ke.MSG.show(
      shown,
      () => opened.push('ok'),
      () => opened.push('cancel'),
    );
  }, code);
/**
 * Removes what it returns, so each call reports only the answers since the previous one.
 */
const answers = () => page.evaluate(() => opened.splice(0));
const dialog = () => page.getByRole('dialog');
/**
 * Near the lower left corner of the 390 × 844 viewport, outside the card of a dialog.
 */
const BESIDE = { x: 20, y: 820 };
/**
 * The trial click waits until the button could be pressed but doesn't press it, so the mouse click
 * comes when the dialog already listens.
 */
async function pressBeside(): Promise<void> {
  // A dialog ignores presses while it appears.
  await dialog().getByRole('button').last().click({ trial: true });
  await page.mouse.click(BESIDE.x, BESIDE.y);
}

const CONFIRM = 4129;
it('takes no answer from a press that was meant for the page below', async () => {
  // Waits and clicks within the page, because a Playwright click would first wait for the button
  // to come to rest and miss the moment that matters here.
  await page.evaluate(async (code) => {
    ke.MSG.show(code, () => opened.push('ok'));
    const lastButton = () => [...document.querySelectorAll('[role=dialog] [role=button]')].at(-1);
    while (!lastButton()) await new Promise(requestAnimationFrame);
    const { x, y, width, height } = lastButton()?.getBoundingClientRect() ?? new DOMRect();
    // Presses whatever lies on top at the centre of the button, as a finger would, and not
    // necessarily the button itself.
    (document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement).click();
  }, CONFIRM);
  expect(await answers()).toEqual([]);
  await dialog().getByRole('button', { name: 'Confirm' }).click();
  expect(await answers()).toEqual(['ok']);
});

it('stays open when the link that opens it is pressed twice', async () => {
  await page.evaluate(async ({ x, y }) => {
    ke.MSG.show({ type: 'Password' });
    while (!document.querySelector('[role=dialog]')) await new Promise(requestAnimationFrame);
    (document.elementFromPoint(x, y) as HTMLElement).click();
  }, BESIDE);
  // Closing now shows that the dialog was still open after the early press.
  await pressBeside();
  await dialog().waitFor({ state: 'detached' });
});

/**
 * Messages that must draw no text; every other row must draw some.
 */
const SILENT = [90004, 90006];

it.each(['en', 'zh'])(
  'shows every message in "%s" with its own buttons and every value in its place',
  async (language) => {
    await page.goto(`${page.url()}?language=${language}`);
    await page.waitForFunction(() => globalThis.opened);
    const rows = Object.values(MESSAGE_TABLE.rows).map((row) => {
      // Collects the names of the placeholders in a row, each of which gets itself in angle
      // brackets as its value: `${nick}` becomes `<nick>`. A name that occurs twice ends up as one
      // entry.
      const places = [
        ...Object.values(row)
          .join(' ')
          .matchAll(/\$\{(\w+)\}/g),
      ].map(([, name = '']) => name);
      return { ...row, values: Object.fromEntries(places.map((name) => [name, `<${name}>`])) };
    });
    const shown = await page.evaluate(
      async (messages) => {
        const root = document.getElementById('root');
        const text = () => root?.textContent.trim() ?? '';
        // Waits until there is text (true) or none (false). It pauses for 4 ms before the first
        // look, so even a silent message has a moment to draw something wrong.
        const drawn = async (isWordy: boolean) => {
          do await new Promise((done) => setTimeout(done, 4));
          while (!text() === isWordy);
        };
        const found: { text: string; buttons: string[] }[] = [];
        for (const { id, values, isSilent } of messages) {
          const message = ke.MSG.show(id, values);
          await drawn(!isSilent);
          const buttons = [...document.querySelectorAll('#root [role=button]:not([aria-hidden])')];
          const names = buttons.map((button) => button.textContent ?? '').filter(Boolean);
          found.push({ text: text(), buttons: names.sort() });
          // The root has to be empty before the next message, or the text of two messages would
          // mix.
          message.close();
          await drawn(false);
        }
        return found;
      },
      rows.map(({ id, values }) => ({ id, values, isSilent: SILENT.includes(id) })),
    );

    // `shown` has the order of `rows`, so the index joins them. Button names are sorted on both
    // sides, which leaves their order on the screen unchecked.
    const wrong = rows.filter(({ id, btn_ok, btn_cancel, values }, index) => {
      const { text = '', buttons = [] } = shown[index] ?? {};
      const expected = [btn_ok, btn_cancel].filter(Boolean).sort();
      const isFilled = !/\$\{|undefined/.test(text) && Object.values(values).every((value) => text.includes(value));
      // The middle part fails a silent row that has text as well as another row that has none.
      return !isFilled || !text !== SILENT.includes(id) || String(buttons) !== String(expected);
    });
    expect(wrong).toEqual([]);
  },
);

it('keeps the focus inside a dialog, and returns it afterwards', async () => {
  const field = page.getByLabel('field');
  await field.focus();
  await ask(4205);
  await page.getByRole('dialog', { name: 'Confirm mute?' }).waitFor();
  const visited: (string | null)[] = [];
  // One step more than there are buttons, to see the focus go round from the last to the first.
  for (let step = 0; step < 3; step++) {
    await page.keyboard.press('Tab');
    visited.push(await page.evaluate(() => document.activeElement?.textContent ?? null));
  }
  expect(visited).toEqual(['Cancel', 'Confirm', 'Cancel']);
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  await dialog().waitFor({ state: 'detached' });
  expect([await answers(), await field.evaluate((input) => input === document.activeElement)]).toEqual([['ok'], true]);
});

it('closes without an answer by a press outside the card, except where an answer is required', async () => {
  await ask(4205);
  await dialog().waitFor();
  // Escape must leave this dialog open; only the press beside it closes it, and without calling
  // either callback.
  await page.keyboard.press('Escape');
  expect(await dialog().count()).toBe(1);
  await pressBeside();
  await dialog().waitFor({ state: 'detached' });
  expect(await answers()).toEqual([]);

  await ask(4126);
  await pressBeside();
  // The press outside left this dialog open, so its button is still there. The button runs the
  // second callback, hence 'cancel' as the only answer.
  await page.getByRole('button', { name: 'Login Again' }).click();
  await dialog().waitFor({ state: 'detached' });
  expect(await answers()).toEqual(['cancel']);
});

it('reacts only once to an error code that arrives several times at once', async () => {
  await page.evaluate(() => {
    // Five calls in one go, with 10 repeated and 18000 once as a number and once as a string.
    // Together they may leave one toast and two entries in `opened`.
    for (const code of [10, 10, 18_000, '18000', 90_004]) ke.MSG.show(code);
  });
  const toasts = page.getByRole('alert');
  await toasts.first().waitFor();
  expect([await toasts.count(), await answers()]).toEqual([1, ['logout', 'CTeenagersDarkMode']]);
  await toasts.first().waitFor({ state: 'detached' });
});

it('counts the gifts of a combo while its button is held, and closes it after a while', async () => {
  await page.evaluate(() => ke.send('GIFTPanel_BATTER_SHOW'));
  await page.getByText('× 1', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Gift' }).hover();
  await page.mouse.down();
  // Matches once the count is past 4: "× 4" is refused, "× 5" and "× 12" pass. A single press
  // couldn't get there.
  await page.getByText(/^× (?![1-4]$)/).waitFor();
  await page.mouse.up();
  const count = page.getByText(/^× \d+$/);
  const last = await count.textContent();
  // Long enough for a count that went on after the release to show itself.
  await page.waitForTimeout(500);
  expect(await count.textContent()).toBe(last);
  await count.waitFor({ state: 'detached' });
});

describe('in the app', () => {
  let stage: Awaited<ReturnType<typeof openStage>>;
  let phone: Page;
  beforeAll(async () => {
    stage = await openStage();
    // The parentheses are needed, as a statement that starts with a brace would be read as a
    // block.
    ({ page: phone } = await stage.enter());
    await reachTabs(phone);
  });
  afterAll(() => stage.close());
  const shown = () => phone.getByRole('dialog');
  const counts = () => phone.evaluate(() => Reflect.get(globalThis, 'runs'));

  it('calls back for the modal that the user closes, not for the one that it has replaced', async () => {
    await phone.evaluate(() => {
      const runs = { first: 0, second: 0 };
      Object.assign(globalThis, { runs });
      G.modal.show('poke', { onClose: () => runs.first++ });
      G.modal.show('createCircle', { btnTitle: 'Fine', onClose: () => runs.second++ });
    });
    await expect.poll(() => shown().count()).toBe(1);
    await phone.getByRole('button', { name: 'Fine' }).click();
    await shown().waitFor({ state: 'detached' });
    // The counts are read before close() is called. Its false says that no modal was left to
    // close.
    expect([await counts(), await phone.evaluate(() => G.modal.close())]).toEqual([{ first: 0, second: 1 }, false]);
  });

  it('keeps the page open when the back key answers a question above it', async () => {
    const front = () => phone.evaluate(() => G.moduleMgr.activeScreenName);
    await phone.evaluate(() => G.moduleMgr.push('Setting'));
    await expect.poll(front).toBe('Setting');
    // Keeps the list in the page behind a handle, so the callback can fill it and the test can
    // read it later without a global.
    const asked = await phone.evaluateHandle(() => ({ answers: [] as string[] }));
    await asked.evaluate(({ answers }) => {
      G.Tools.KeAlert({ content: 'Sure?', yesText: 'Yes', noText: 'No', cancel: () => void answers.push('no') });
    });
    for (const type of ['', 'AccLogoutIntro', 'CodeGraph', 'Password', 'GameAuthentication']) {
      if (type) await phone.evaluate((named) => void ke.MSG.show({ type: named }), type);
      await shown().waitFor();
      // Each press may close only the dialog on top. If one also reached the page below, 'Setting'
      // would no longer be in front after the loop.
      await phone.keyboard.press('Escape');
      await shown().waitFor({ state: 'detached' });
    }
    expect([await front(), await asked.evaluate(({ answers }) => answers)]).toEqual(['Setting', ['no']]);
    await phone.keyboard.press('Escape');
    await expect.poll(front).not.toBe('Setting');
  });

  it('shows text from a server without running scripts in it', async () => {
    // Offers two ways to run code, a script element and an image whose loading fails; either would
    // add to `ran`.
    const content = `<p>Be kind</p><script>ran.push('script')</script><img src="/none.png" onerror="ran.push('image')">`;
    await phone.route('**/mall/treaty/getTreaty*', (route) =>
      route.fulfill({ json: { status: 1, data: { content } } }),
    );
    await phone.evaluate(() => {
      Object.assign(globalThis, { ran: [] });
      ke.MSG.show({ type: 'AccLogoutIntro' });
    });
    await shown().getByText('Be kind').waitFor();
    // An image fails some time after the text appears, so an immediate look at `ran` would prove
    // little.
    await phone.waitForTimeout(300);
    expect(await phone.evaluate(() => Reflect.get(globalThis, 'ran'))).toEqual([]);
    await phone.getByRole('button', { name: 'Disagree' }).click();
    await shown().waitFor({ state: 'detached' });
  });

  it("doesn't show an update notice again that was closed by the back key", async () => {
    await phone.evaluate(() => {
      // Starts at 1, so that the 0 at the end must come from closing with the back key.
      G.bizInfoCtrl.setData({ isShowUpdateModal: 1 });
      G.modal.show('appUpdate', { type: 1 });
    });
    await shown().waitFor();
    await phone.keyboard.press('Escape');
    await shown().waitFor({ state: 'detached' });
    expect(await phone.evaluate(() => G.bizInfoCtrl.data.isShowUpdateModal)).toBe(0);
  });

  it('blocks presses while something loads, also in an open dialog', async () => {
    await phone.evaluate(() => {
      // The later steps need the Cancel button of this dialog, so the manager must have at least
      // one item to exchange.
      const [exchangeData] = G.exchangeMgr.getModMbs({ appliedRange: 1 });
      if (exchangeData) G.modal.show('exchange', { exchangeData, exchangesImg: '' });
      Object.assign(globalThis, { loading: ke.loading.getCtrl('res')?.show() });
    });
    const cancel = phone.getByRole('button', { name: 'Cancel' });
    await phone.getByRole('progressbar', { name: 'Loading...' }).waitFor();
    // The next wait goes on with the same indicator.
    await phone.evaluate(() => {
      // Opens the second wait before closing the first, so there is no gap between them. `loading`
      // then holds the second, which is the one closed at the end.
      const next = ke.loading.getCtrl('default')?.show();
      Reflect.get(globalThis, 'loading').close();
      Object.assign(globalThis, { loading: next });
    });
    expect(await phone.getByRole('progressbar').getAttribute('aria-label')).toBe('Loading...');
    // True when something other than the button lies on top at its centre, where a press would
    // land.
    const isCovered = () =>
      cancel.evaluate((button) => {
        const { x, y, width, height } = button.getBoundingClientRect();
        return !button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      });
    expect(await isCovered()).toBe(true);
    // A question that opens meanwhile can be answered, and then the wait goes on.
    await phone.evaluate((code) => void ke.MSG.show(code, () => {}), CONFIRM);
    await phone.getByRole('dialog', { name: 'Friendly Reminder' }).getByRole('button', { name: 'Confirm' }).click();
    await expect.poll(isCovered).toBe(true);
    await phone.evaluate(() => Reflect.get(globalThis, 'loading').close());
    // A real click needs the button to receive it, so this also shows that the cover is gone.
    await cancel.click();
    await cancel.waitFor({ state: 'detached' });
  });

  it('asks only once for a restart, however many replies request one', async () => {
    await phone.route('**/user/chat/list', (route) => route.fulfill({ json: { status: 0, msg: { code: 20 } } }));
    // allSettled lets the test go on even if the posts reject.
    await phone.evaluate(() => Promise.allSettled([1, 2, 3].map(() => G.post('/user/chat/list'))));
    await shown().first().waitFor();
    expect([await shown().count(), await phone.getByRole('alert').count()]).toEqual([1, 0]);
    // Removed before the restart, so that the reloaded app doesn't get the same reply again.
    await phone.unroute('**/user/chat/list');
    // Starts to wait for the load before the click, since a quick reload could otherwise be over
    // unnoticed.
    await Promise.all([phone.waitForEvent('load'), phone.getByRole('button', { name: 'Restart' }).click()]);
    await reachTabs(phone);
    expect(await shown().count()).toBe(0);
  });

  // Comes last, after the tests above have used the same stage.
  it('sends no field that the server ignores', () => {
    expect(stage.community.ignoredFields.list()).toEqual({});
  });
});
