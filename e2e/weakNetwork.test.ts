import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openScreen, openStage, press } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** The server acts, but its answer is lost. */
const loseAnswers = (page: Page, path: string): Promise<unknown> =>
  page.route(`**${path}`, async (route) => {
    await route.fetch();
    await route.abort();
  });

it('hides the pictures of tabs that are first opened offline, and loads them when the network is back', async () => {
  const { page, context } = await stage.enter();
  await page.getByText('Recommended Friends').waitFor();
  await context.setOffline(true);
  for (const name of ['Discover', 'Party', 'Me', 'Messages']) {
    await page.getByRole('tab', { name, exact: true }).last().click();
    await page.waitForTimeout(500);
  }
  const lost = () =>
    page.evaluate(() => {
      const all = [...document.images].filter(({ complete, naturalWidth }) => complete && !naturalWidth);
      return { all: all.length, seen: all.filter(({ style }) => !style.opacity).length };
    });
  expect((await lost()).all).toBeGreaterThan(0);
  await expect.poll(async () => (await lost()).seen).toBe(0);
  await context.setOffline(false);
  await expect.poll(async () => (await lost()).all, { timeout: 30_000 }).toBe(0);
  await context.close();
});

it('shows a ground only once its picture is whole', async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  const held: Route[] = [];
  await page.route(/\/ui\/\w+\.(png|jpg)$/, (route) => void held.push(route));
  await openScreen(page, 'CExpandedCardWall');
  const found = await page.waitForFunction(
    () => [...document.images].find(({ complete, clientWidth }) => !complete && clientWidth === innerWidth)?.src,
  );
  // It stands there until the first card arrives, which has the same ground.
  const ground = page.locator(`img[src="${await found.jsonValue()}"]`).last();
  const opacity = () => ground.evaluate((picture) => picture.style.opacity);
  expect(await opacity()).toBe('0');
  for (const route of held) await route.continue();
  await expect.poll(opacity).toBe('');
  await context.close();
});

it('accepts a new nickname that the server has stored, though its answer is lost', async () => {
  const account = stage.community.world.createAccount({ nickname: 'Mia', sex: 2, birthday: '2001-04-05' });
  const { page, context } = await stage.enter(account);
  await reachTabs(page);
  await openScreen(page, 'UpdateNickName');
  await loseAnswers(page, '/user/info/update/common/new');
  await typeInto(page.getByRole('textbox', { name: 'Nickname' }), 'Paper Crane');
  await press(page, 'Confirm');
  await page.getByText('Updated').waitFor();
  expect(account.nickname).toBe('Paper Crane');
  await context.close();
});

it("shows no rows of one event's ranking under another", async () => {
  const { page, context } = await stage.enter();
  await reachTabs(page);
  const open = (listActivityId: number) =>
    page.evaluate((id) => G.moduleMgr.push('ListActivityTemplate', { param: { listActivityId: id } }), listActivityId);
  /** Once a list has arrived, the last line is the reader's own. */
  const people = () => page.getByText(/^ID:/).filter({ visible: true }).count();
  await open(1);
  await expect.poll(people).toBeGreaterThan(1);
  await page.evaluate(() => G.moduleMgr.goBack());
  await loseAnswers(page, '/mall/ranking/activeParty');
  await open(2);
  await page.getByText('Connection lost').waitFor();
  expect(await people()).toBe(0);
  await context.close();
});

it('a page loads by itself after only web requests have failed, though messages went on all the time', async () => {
  const [FAILING_MS, AGAIN_MS] = [8000, 10_000];
  const { page, context } = await stage.enter();
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Discover' }).click();
  const isAsked = () => true;
  const lose = (route: Route) => (route.request().resourceType() === 'fetch' ? route.abort() : route.fallback());
  await page.route(isAsked, lose);
  await page.getByRole('tab', { name: 'Latest' }).click();
  await page.getByText('Connection lost').filter({ visible: true }).first().waitFor();
  await page.waitForTimeout(FAILING_MS);
  await page.unroute(isAsked, lose);
  await page.getByRole('button', { name: 'Comment' }).filter({ visible: true }).first().waitFor({ timeout: AGAIN_MS });
  await context.close();
});
