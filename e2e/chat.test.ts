import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Account } from '../server/community/world';
import { reachTabs } from './support/login';
import { openPhone, openStage, type Phone } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** Two who have never written to each other; they only follow each other. */
function strangers(): [Account, Account] {
  const { world } = stage.community;
  const [one, other] = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname, sex: 2 }));
  if (!one || !other) throw new Error('nobody came');
  world.follows.set(one.id, other.id, true);
  world.follows.set(other.id, one.id, true);
  return [one, other];
}
async function comeIn(account: Account): Promise<Phone> {
  const phone = await openPhone(stage.browser, stage.url, stage.community.world.startSession(account, 'account'));
  await reachTabs(phone.page);
  return phone;
}
/** Counts and connections settle within seconds. */
const RECONNECTED_MS = 2000;
const SOON = { timeout: 15_000 };
const openMessages = (page: Page) => page.getByRole('tab', { name: 'Messages' }).click();
const row = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const badge = (page: Page) => page.getByRole('tab', { name: 'Messages' }).innerText();

async function write(page: Page, texts: readonly string[]): Promise<void> {
  const field = page.getByPlaceholder('Write a message');
  for (const text of texts) {
    await field.fill(text);
    await field.press('Enter');
  }
}
/** The bubbles from top to bottom, whatever order the list keeps them in. */
const read = (page: Page): Promise<(string | null)[]> =>
  page.getByRole('listitem').evaluateAll((bubbles) =>
    bubbles
      .map((bubble) => ({ top: bubble.getBoundingClientRect().top, text: bubble.textContent }))
      .sort((a, b) => a.top - b.top)
      .map(({ text }) => text),
  );
const shows = (page: Page, texts: readonly string[]) => expect.poll(() => read(page), SOON).toEqual(texts);
const numbered = (count: number, word: string) => Array.from({ length: count }, (_, at) => `${word} ${at + 1}`);

it('carries every message once and in order, also to somebody who was offline', async () => {
  const [anna, bruno] = strangers();
  const one = await comeIn(anna);
  await openMessages(one.page);
  await one.page.getByRole('button', { name: 'Create Chat' }).click();
  await one.page.getByText('Create Chat').last().click();
  await one.page.getByText('Bruno').click();
  const first = ['Hello', 'How are you?'];
  await write(one.page, first);

  const two = await comeIn(bruno);
  await openMessages(two.page);
  await row(two.page, 'Anna').getByText('How are you?').waitFor();
  await expect.poll(() => badge(two.page), SOON).toContain('2');
  await row(two.page, 'Anna').click();
  await shows(two.page, first);
  await write(two.page, ['Fine!']);
  await shows(one.page, [...first, 'Fine!']);

  await two.page.getByRole('button', { name: 'Back' }).click();
  await expect.poll(() => badge(two.page), SOON).not.toMatch(/\d/);
  await two.context.setOffline(true);
  const missed = numbered(25, 'news');
  await write(one.page, missed);
  await shows(one.page, [...first, 'Fine!', ...missed]);
  await two.context.setOffline(false);
  await expect.poll(() => badge(two.page), SOON).toContain('25');
  await row(two.page, 'Anna').click();
  await two.page.getByRole('listitem').getByText('news 25').waitFor();
  await two.page.mouse.move(200, 400);
  // Older ones come as the reader goes up.
  await expect
    .poll(async () => {
      await two.page.mouse.wheel(0, -1500);
      return read(two.page);
    }, SOON)
    .toEqual([...first, 'Fine!', ...missed]);

  await Promise.all([one, two].map(({ context }) => context.close()));
  expect([...one.faults, ...two.faults].filter((fault) => !/ERR_INTERNET_DISCONNECTED/.test(fault))).toEqual([]);
});

it('keeps what could not be sent, says so, and sends it once: with the next connection, or when asked', async () => {
  const [anna, bruno] = strangers();
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  for (const [{ page }, { uid }] of [
    [one, bruno],
    [two, anna],
  ] as const) {
    await page.evaluate((peer) => G.CIM_GoChatRoom(peer), uid);
  }
  await write(one.page, ['Are you there?']);
  await shows(two.page, ['Are you there?']);

  await two.context.setOffline(true);
  await write(two.page, ['Yes!']);
  const tryAgain = two.page.getByRole('button', { name: 'Try Again' });
  await tryAgain.waitFor();
  await two.context.setOffline(false);
  await shows(one.page, ['Are you there?', 'Yes!']);

  // Everybody's connection breaks, and whoever looks at texts is away.
  stage.community.im.closeAll();
  const moderation = '**/user/chat/valid/sensitive/word';
  await two.page.route(moderation, (route) => route.fulfill({ status: 500 }));
  await write(two.page, ['Where are you?']);
  await tryAgain.waitFor();
  await two.page.unroute(moderation);
  await two.page.waitForTimeout(RECONNECTED_MS);
  if (await tryAgain.count()) await tryAgain.click();
  await shows(one.page, ['Are you there?', 'Yes!', 'Where are you?']);
  await write(one.page, ['Good.']);
  await shows(two.page, ['Are you there?', 'Yes!', 'Where are you?', 'Good.']);

  await two.page.reload();
  await reachTabs(two.page);
  await openMessages(two.page);
  await row(two.page, 'Anna').getByText('Good.').waitFor();
  await two.page.waitForLoadState('networkidle');
  // What this phone has is read without a connection.
  await two.context.setOffline(true);
  await row(two.page, 'Anna').click();
  await shows(two.page, ['Are you there?', 'Yes!', 'Where are you?', 'Good.']);
  await Promise.all([one, two].map(({ context }) => context.close()));
});

/** Pushes a row to the left with a finger. */
async function swipe({ page, context }: Phone, name: string): Promise<void> {
  const { x, y, width, height } = (await row(page, name).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const finger = await context.newCDPSession(page);
  const points = Array.from({ length: 10 }, (_, step) => ({ x: x + width * (0.9 - step * 0.08), y: y + height / 2 }));
  for (const [at, point] of points.entries()) {
    await finger.send('Input.dispatchTouchEvent', { type: at ? 'touchMove' : 'touchStart', touchPoints: [point] });
  }
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

it('forgets a deleted conversation for good, and begins anew with the next message', async () => {
  const [anna, bruno] = strangers();
  const [one, two] = [await comeIn(anna), await comeIn(bruno)];
  await one.page.evaluate((peer) => G.CIM_GoChatRoom(peer), bruno.uid);
  await write(one.page, ['Old words']);
  await openMessages(two.page);
  await row(two.page, 'Anna').getByText('Old words').waitFor();

  await swipe(two, 'Anna');
  await two.page.getByRole('button', { name: 'Delete' }).click();
  await two.page.getByRole('button', { name: 'Confirm' }).click();
  await row(two.page, 'Anna').waitFor({ state: 'detached' });
  // The server hears of it a moment later.
  await two.page.waitForLoadState('networkidle');
  await two.page.reload();
  await reachTabs(two.page);
  await openMessages(two.page);
  await two.page.getByText('System messages').waitFor();
  await expect.poll(() => row(two.page, 'Anna').count()).toBe(0);

  await write(one.page, ['New words']);
  await row(two.page, 'Anna').getByText('New words').click();
  await shows(two.page, ['New words']);
  await Promise.all([one, two].map(({ context }) => context.close()));
  expect([...one.faults, ...two.faults]).toEqual([]);
});
