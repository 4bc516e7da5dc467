/*
 * Searches for a user by name on the "Add Friend" page, follows them and compares the screen with
 * the follows in the server's `world`, then checks on the shared stage which sent fields the
 * server has ignored.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage } from './support/phone';
import { typeInto } from './support/typing';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

it('finds a user by name and follows them; an unknown name finds nobody', async () => {
  const { world } = stage.community;
  // The name contains markup on purpose: it has to appear as written and not as a tag.
  const wanted = world.createAccount({ nickname: 'Quentin <b>', sex: 1 });
  const { page, faults } = await stage.enter();
  await reachTabs(page);
  await page.getByRole('tab', { name: 'Messages' }).click();
  await page.getByRole('button', { name: 'Create Chat' }).click();
  await page.getByText('Add Friend').click();
  await page.getByText('Other players').waitFor();
  await page.getByText('Search Nickname/Zirvol ID').click();
  const field = page.getByPlaceholder('Search Nickname/Zirvol ID');
  await typeInto(field, 'quent');
  // The search ignores case and sets the matching "Quent" apart, so the rest of the name is a text
  // of its own.
  await page.getByText('in <b>', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Follow', exact: true }).last().click();
  // The press returns before the server has stored the follow, so this is polled.
  await expect.poll(() => world.follows.has(world.guide.id, wanted.id)).toBe(true);
  // On this page and among the recommendations on the page below.
  await expect.poll(() => page.getByText('Followed', { exact: true }).count()).toBe(2);

  await typeInto(field, 'nobody is called this');
  await page.getByText('Nothing found').waitFor();
  expect(faults).toEqual([]);
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
