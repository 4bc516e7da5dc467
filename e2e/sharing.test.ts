import { afterAll, beforeAll, expect, it } from 'vitest';
import { openStage } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

it('sends a post to a friend with a note, and opens it in the app from a copied link', async () => {
  const { world } = stage.community;
  const phoneOf = (id: number) => stage.enter(world.accounts.get(id) ?? world.guide);
  const [me, friend] = [await phoneOf(world.guide.id), await phoneOf(10002)];
  const { page } = me;
  const openPanel = async () => {
    await page.getByRole('button', { name: 'More', exact: true }).first().click();
    await page.getByText('Share', { exact: true }).last().click();
  };
  await page.getByRole('tab', { name: 'Discover' }).click();
  await openPanel();
  await page.getByRole('checkbox', { name: 'Leo' }).click();
  await typeInto(page.getByRole('textbox').last(), 'Look at this!');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByText('Shared successfully').waitFor();
  await friend.page.getByRole('tab', { name: 'Messages' }).click();
  await friend.page.getByText('Look at this!').waitFor();

  await openPanel();
  await page.getByRole('checkbox', { name: 'Leo' }).click();
  // From the next opening on the panel no longer offers them.
  world.talks.shield(10002, world.guide.id, false, true);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // The message appears above the panel, which stays open.
  const reason = page.getByText('You were blocked by them');
  await reason.waitFor();
  await page.waitForTimeout(500);
  expect(await reason.isVisible()).toBe(true);
  await page.getByRole('checkbox', { name: 'Leo' }).click();
  await page.getByRole('button', { name: 'Cancel', exact: true }).click();

  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await openPanel();
  await page.getByRole('button', { name: 'Copy Link' }).click();
  await page.getByText('Link copied successfully').waitFor();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  const [, address = ''] = copied.match(/%\d+%，(http[^，]+)/) ?? [];
  await friend.page.goto(address);
  await friend.page.getByRole('button', { name: 'Open the app' }).click();
  await friend.page.getByRole('heading', { name: 'Details' }).waitFor();

  const asked: string[] = [];
  page.on('dialog', (sheet) => {
    asked.push(sheet.defaultValue());
    sheet.accept().catch(() => {});
  });
  await openPanel();
  await page.getByRole('button', { name: 'Share via' }).click();
  await page.getByText('Shared successfully').waitFor();
  expect(asked).toEqual([expect.stringMatching(/^http/)]);

  // The app doesn't open the user's own link, and leaves it on the clipboard to be pasted.
  await page.reload();
  await page.getByRole('tab', { name: 'Messages' }).waitFor();
  await page.waitForTimeout(1500);
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(copied);
  expect([...me.faults, ...friend.faults]).toEqual([]);
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
