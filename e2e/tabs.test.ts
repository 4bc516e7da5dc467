/*
 * Drives the whole app in a browser against a simulated community, and checks how tabs and screens
 * open, refresh, load late and recover from failures. Most journeys share one page and one
 * community, set up once, so they run in order and each leaves the page in a state the next can
 * start from. Journeys that need a fresh start, other address parameters or code that has not been
 * loaded yet enter with a phone of their own and close it at the end. Failures are simulated by
 * intercepting requests in the browser or by changing the community directly.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ScreenName } from '../src/app/screens';
import { reachTabs } from './support/login';
import { causing, openScreen, openStage, press } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
let page: Page;
/**
 * Filled while the shared page runs, so a check for an empty list also covers the journeys before
 * it.
 */
let faults: string[];

beforeAll(async () => {
  stage = await openStage();
  ({ page, faults } = await stage.enter());
  await reachTabs(page);
});
afterAll(() => stage.close());

/** Tabs inside a page may have the same names as the main ones, which come last in the document. */
const tab = (name: string) => page.getByRole('tab', { name, exact: true }).last();
const open = (name: ScreenName) => openScreen(page, name);

/**
 * The home page shows such a text once its people have arrived, so waiting for it means that the
 * data is there and not just the frame of the page.
 */
const someone = (where = page) => where.getByText(/^From /).first();

it('opens each tab; a second press changes nothing', async () => {
  // Home comes last because the check after the loop looks for the people on that page.
  for (const name of ['Discover', 'Party', 'Messages', 'Me', 'Home']) {
    await tab(name).click();
    await tab(name).click();
    await expect.poll(() => tab(name).getAttribute('aria-selected')).toBe('true');
  }
  await someone().waitFor();
  expect(faults).toEqual([]);
});

it('takes a tap for one press, and a finger that slides off the tab for none', async () => {
  await page.evaluate(() => {
    const heard = globalThis as unknown as { clicks: number };
    heard.clicks = 0;
    // Listening in the capture phase on the window counts a click even if an element further down
    // stops it from spreading.
    addEventListener('click', () => heard.clicks++, { capture: true });
  });
  const clicks = () => page.evaluate(() => (globalThis as unknown as { clicks: number }).clicks);
  const isOpen = (name: string) => tab(name).getAttribute('aria-selected');
  await tab('Discover').tap();
  await expect.poll(() => isOpen('Discover')).toBe('true');
  // A tap that was handled by touch and then again as a click of its own would make this 2.
  expect(await clicks()).toBe(1);

  // The box is null if the tab is not visible.
  const place = await tab('Party').boundingBox();
  if (!place) throw new Error('There is no such tab');
  // Playwright's `tap` can't move the finger between touching and lifting, so the touch events are
  // sent through the browser's debugging protocol.
  const finger = await page.context().newCDPSession(page);
  const { x, y } = place;
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 10, y: y + 10 }] });
  // The finger goes from 10 pixels below the tab's upper edge to 200 above it, so it is lifted
  // outside.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: x + 10, y: y - 200 }] });
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // Nothing is supposed to happen, so there is no event to wait for. The pause gives a wrong click
  // the time to arrive.
  await page.waitForTimeout(100);
  // The count still includes the tap on Discover: 1 means that the slide added nothing.
  expect([await clicks(), await isOpen('Discover')]).toEqual([1, 'true']);
  await tab('Home').click();
});

it('opens tabs and menus by keys, and the menu beside its button', async () => {
  await tab('Messages').press('Enter');
  await page.getByRole('button', { name: 'Create Chat' }).press('Enter');
  const entry = page.getByRole('dialog').getByText('Add Friend');
  // The focus may be on an element inside the part; `closest` looks at the element itself and then
  // at its ancestors.
  const hasFocus = (selector: string) => page.evaluate((part) => !!document.activeElement?.closest(part), selector);
  // The menu takes keys as soon as it has the focus.
  await expect.poll(() => hasFocus('[role=dialog]')).toBe(true);
  // The button is at the right edge.
  expect((await entry.boundingBox())?.x).toBeGreaterThan(200);
  await page.keyboard.press('Escape');
  // The button gets the focus back; before that, the next key would still reach it.
  await expect.poll(() => hasFocus('[aria-haspopup]')).toBe(true);
  await tab('Home').press('Space');
  await expect.poll(() => tab('Home').getAttribute('aria-selected')).toBe('true');
  expect(faults).toEqual([]);
});

it('shows the number of unread messages until they have been read', async () => {
  // The tab's text holds its name and the number. Without the non-digits, "Messages 3" gives 3,
  // and a tab without a number gives 0, because Number('') is 0.
  const unread = async () => Number((await tab('Messages').innerText()).replace(/\D/g, ''));
  await expect.poll(unread).toBeGreaterThan(0);
  // Read before the chat is opened, since opening it changes the number.
  const before = await unread();
  await tab('Messages').click();
  // The button with the name lies behind the row's content.
  await page.getByRole('button', { name: 'Mika', exact: true }).locator('..').click();
  await page.getByPlaceholder('Write a message').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  // The journey relies on this chat having exactly one unread message: with 3 before, 2 must
  // remain.
  await expect.poll(unread).toBe(before - 1);
});

it('shows on the first tab in which parties friends and strangers are now', async () => {
  const { world } = stage.community;
  const friend = world.createAccount({ nickname: 'Anna', sex: 2 });
  for (const [one, other] of [
    [friend, world.guide],
    [world.guide, friend],
  ] as const) {
    // Each follows the other, which makes them friends; one direction alone would not.
    world.follows.set(one.id, other.id, true);
  }
  // How often the page names the party after another visit. Friends may also be among the people below.
  const named = async (name: string) => {
    // Leaving the tab and coming back makes the page look again. The party was changed in the
    // community and not by this page.
    await tab('Discover').click();
    await tab('Home').click();
    // Screens that are covered stay in the document, so only visible texts count.
    return page.getByText(name, { exact: true }).filter({ visible: true }).count();
  };
  await tab('Home').click();
  const room = world.parties.open(friend, { name: 'Just opened' });
  await expect.poll(() => named(room.name)).toBeGreaterThan(0);
  world.parties.end(room);
  await expect.poll(() => named(room.name)).toBe(0);

  // Buttons of people carry the nickname as their label, which tells who is on the page right now.
  const labels = await page.getByRole('button').evaluateAll((all) => all.map((one) => one.getAttribute('aria-label')));
  // The stranger must already be shown on the page, must not be followed by the guide and must not
  // own a party, or the new party would prove nothing about strangers.
  const stranger = [...world.accounts.values()].find(
    ({ id, nickname }) =>
      labels.includes(nickname) && !world.follows.has(world.guide.id, id) && !world.parties.ownedBy(id),
  )!;
  world.parties.open(stranger, { name: 'Around the corner' });
  // Exactly one: a stranger's party must not be named a second time among those of friends.
  await expect.poll(() => named('Around the corner')).toBe(1);
});

it('animates an idle page without scripts', async () => {
  await tab('Messages').click();
  // Counts the attribute changes of each node for one second and returns the highest count. A
  // script that sets a style in every frame would reach about 60 at 60 frames a second. The 0
  // covers a page on which nothing changed, where Math.max without arguments would give -Infinity.
  const mostChanged = () =>
    page.evaluate(async () => {
      const changes = new Map<Node, number>();
      const watch = new MutationObserver((seen) => {
        for (const { target } of seen) changes.set(target, (changes.get(target) ?? 0) + 1);
      });
      watch.observe(document, { attributes: true, subtree: true });
      await new Promise((done) => setTimeout(done, 1000));
      watch.disconnect();
      return Math.max(0, ...changes.values());
    });
  // The animation after a press still ends.
  await expect.poll(mostChanged).toBeLessThan(5);
  // Without this, a page that doesn't move at all would pass too.
  expect(await page.evaluate(() => document.getAnimations().length)).toBeGreaterThan(0);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  // The browser counts style calculations from the start on, so only the difference between two
  // readings says something about the idle time.
  const looks = async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'RecalcStyleCount')?.value ?? 0;
  };
  const looksInTwoSeconds = async () => {
    const before = await looks();
    await page.waitForTimeout(2000);
    return (await looks()) - before;
  };
  // An animation that needs a new style in every frame would come to about 120 in two seconds at
  // 60 frames a second.
  await expect.poll(looksInTwoSeconds).toBeLessThan(5);
});

it('opens a tab by name from a screen above it', async () => {
  await tab('Home').click();
  await open('Setting');
  await page.getByText('Log out').waitFor();
  // This name stands for a main tab and not for a screen to be put on top, so the tab below the
  // settings has to become the selected one.
  await open('usercenter');
  await expect.poll(() => tab('Me').getAttribute('aria-selected')).toBe('true');
});

it("opens the tab of a task that was never open before, and the user's tags", async () => {
  const { guide } = stage.community.world;
  // The task needs three tags.
  guide.tagIds = guide.tagIds.slice(-1);
  // The page has to fetch the shortened list of tags. Reloading also forgets which tabs were
  // opened in earlier journeys, so Discover is new again for the first task.
  await page.reload();
  await reachTabs(page);
  // The button has no name of its own to search for, so it is found from the task's text, two
  // levels up in the same row.
  const start = async (task: string) => {
    await open('TaskCenter');
    await page.getByRole('tab', { name: 'Growth Tasks' }).last().click();
    await page.getByText(task, { exact: true }).last().locator('xpath=../..').getByRole('button').click();
  };
  await start('Join 3 circles');
  await page.getByText('Popular circles').waitFor();
  // A second press reloads the visible tab.
  await causing(() => tab('Discover').click(), page.waitForRequest('**/post/piazza/recommendCircleList'));

  // One tag is left from above, so the task is still open and its button leads to the tags.
  await start('Add 3 tags to your profile');
  await page.getByRole('button', { name: 'Night owl' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).last().click();
});

it("opens the parties in builds without their tab, finds them by language, and shows the first pack's price in the local currency", async () => {
  // The parameters choose another build, Spanish texts and a SIM card from Indonesia. The country
  // decides the currency, independently of the language: the price is in rupiah although the words
  // are Spanish.
  const { page: abroad, context } = await stage.enter(
    undefined,
    '?packageName=com.vimbo.app&language=spa&simCountryCode=ID',
  );
  await reachTabs(abroad);
  // Checked only after the tabs are there, as a page that is still empty has no such tab either.
  expect(await abroad.getByRole('tab', { name: 'Party' }).count()).toBe(0);
  const push = (name: string, param: Record<string, unknown>) =>
    abroad.evaluate(([screen, given]) => G.moduleMgr.open('push', screen, { param: given }), [name, param] as const);
  await press(abroad, 'Party');
  await abroad.getByText('Sing one for me').last().waitFor();
  // The button shows what has been chosen.
  for (const [chosen, language, found] of [
    ['Select Language', 'Inglés', ['Late Night Radio', 'Quick on the draw']],
    ['Inglés', 'Alemán', []],
  ] as const) {
    await abroad.getByText(chosen).click();
    await abroad.getByText(language).last().click();
    const parties = abroad.getByText(/^(Late Night Radio|Quick on the draw)$/).filter({ visible: true });
    // Sorted, because the order of the parties doesn't matter here. For the second language the
    // list has to become empty, which also shows that the first choice was replaced and not added
    // to.
    await expect.poll(async () => (await parties.allInnerTexts()).sort()).toEqual(found);
  }
  await press(abroad, 'Back');
  await push('RankingPartyList', { tapIndex: 1 });
  await press(abroad, 'Participate in Party');
  // Without a tab for parties, the button has to open them as a screen of its own.
  await expect.poll(() => abroad.evaluate(() => G.moduleMgr.activeScreenName)).toBe('PartyIndex');
  await push('RechangeActivity', {});
  await abroad.getByRole('button', { name: 'Pay Rp 15,000' }).waitFor();
  await context.close();
});

it('opens the recharge page without its advertisements if these fail to load', async () => {
  // Only this request fails; the others still reach the server, so the balance can appear.
  await page.route('**/appAdvertis/search/common', (route) => route.abort());
  await open('Recharge');
  await page.getByText('Balance').waitFor();
  await page.unroute('**/appAdvertis/search/common');
});

it('explains that the server is unavailable, and continues when it is back', async () => {
  await page.route('**/playTogether', (route) => route.abort());
  // Starting again with the request blocked makes the first load fail, while the tabs themselves
  // must still appear.
  await page.reload();
  await reachTabs(page);
  await page.getByRole('button', { name: 'Try Again' }).waitFor();
  // The server has to answer again before the button is pressed, or the retry would fail as well.
  await page.unroute('**/playTogether');
  await page.getByRole('button', { name: 'Try Again' }).click();
  await someone().waitFor();
});

it('keeps the tabs when part of a page fails to load, and loads it later', async () => {
  // The shared page has already loaded this code, and a loaded module is not requested again. A
  // new phone has to ask for it.
  const phone = await stage.enter();
  // The star stands for the part of the file name that changes with each build.
  const [pieces, banner] = ['**/assets/HomeBanners-*.js', phone.page.getByRole('button', { name: 'Lantern Week' })];
  await phone.page.route(pieces, (route) => route.abort());
  await reachTabs(phone.page);
  await phone.page.getByRole('tab', { name: 'Discover' }).click();
  await phone.page.getByRole('article').first().waitFor();
  await phone.page.unroute(pieces);
  // No reload in between: the banner has to appear on the page that failed to load it.
  await banner.first().waitFor();
  await phone.context.close();
});

it('loads the new version of the app when the server no longer has the code of a page', async () => {
  // Needs a page that has not opened this screen yet, for otherwise its code would not be
  // requested.
  const { page: old, context } = await stage.enter();
  await reachTabs(old);
  // Servers answer with the start page to whatever they don't know.
  await old.route('**/assets/About-*.js', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  // A page that has just been loaded is the new version.
  await old.waitForFunction(() => performance.now() > 10_000);
  // The wait for the load event starts before the screen is opened. Started afterwards, it could
  // miss a quick reload.
  await Promise.all([old.waitForEvent('load'), old.evaluate(() => G.moduleMgr.push('About'))]);
  await reachTabs(old);
  await context.close();
});

it('shows that a page is loading for the first time, and opens it unless the user goes back meanwhile', async () => {
  const { page: other, context } = await stage.enter();
  await reachTabs(other);
  const indicator = other.getByRole('progressbar');
  // Until its people are there, the home page shows the same.
  await someone(other).waitFor();
  await expect.poll(() => indicator.count()).toBe(0);
  // The number of open screens tells whether one was really opened, whatever is visible at the
  // moment.
  const opened = () => other.evaluate(() => G.moduleMgr.openScreens().length);
  // The second requests something before, the third may ask the user something.
  for (const [name, file] of [
    ['About', 'About'],
    ['Recharge', 'Recharge'],
    ['CPageWhiteList', 'TesterPage'],
  ] as const) {
    const before = await opened();
    // The promise resolves with the intercepted request, which neither continues nor fails until
    // the code says so, and the page keeps loading meanwhile. Only the first request is held, so
    // the second attempt runs freely.
    const held = new Promise<Route>((hold) => void other.route(`**/assets/${file}-*.js`, hold, { times: 1 }));
    const openPage = () => other.evaluate((screen) => G.moduleMgr.push(screen), name);
    // Asking for the screen must return although its code is still held; otherwise the next lines
    // would never release it.
    await openPage();
    await indicator.waitFor();
    // Goes back while the code is still on its way, which must withdraw the request to open the
    // screen.
    await other.keyboard.press('Escape');
    await indicator.waitFor({ state: 'detached' });
    // Now the code arrives, too late for the user who went back.
    await (await held).continue();
    // Leaves time for the screen to open by mistake.
    await other.waitForTimeout(500);
    expect(await opened()).toBe(before);
    await openPage();
    // The screen stays open, so each round starts with one more than the round before. That is why
    // the number is read anew at the top of the loop.
    await expect.poll(opened).toBe(before + 1);
  }
  await context.close();
});

// Stands last because the community gathers these fields over all journeys above; run alone, it
// would see next to nothing.
it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
