/*
 * Checks that texts and dates follow the language set in the community's world, and that a
 * language picked in the app holds after a restart. The tests share one stage and depend on their
 * order: the first leaves the world's language at 'zh', the second clears it, and the last reads
 * the ignored fields gathered until then.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

it("uses the platform's language after a reload, for texts and dates", async () => {
  const { world } = stage.community;
  const guide = world.findByPhone('13800000001');
  if (!guide) throw new Error('the community has no guide');
  const { page } = await stage.enter(guide);

  const seen = [];
  for (const language of ['ru', 'zh']) {
    world.language = language;
    await page.reload();
    await reachTabs(page);
    await page.evaluate(() => G.moduleMgr.push('Setting'));
    const text = await page.getByText(/Teenager Mode|青少年模式/).innerText();
    await page.evaluate(() => G.moduleMgr.push('InfoEdit'));
    const date = await page.getByText(/20 мая 2000|2000年5月20日/).innerText();
    // Some requests always say "en", so the community must ignore it.
    seen.push([text, date, guide.lang]);
  }
  // For 'ru' the text is English while the date is Russian, so a language without texts of its own
  // still shapes the dates.
  expect(seen).toEqual([
    ['Teenager Mode', '20 мая 2000 г.', 'ru'],
    ['青少年模式', '2000年5月20日', 'zh'],
  ]);
});

it('uses the language that the user has chosen after a restart', async () => {
  const { world } = stage.community;
  world.language = undefined;
  const { page } = await stage.enter();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('ChooseLang'));
  await page.getByText('Français').click();
  // The app has no French texts, so nobody should have to wait for them.
  await page.getByText('The app itself speaks English').waitFor();
  await page.getByText('Change to French').click();
  // During the restart `evaluate` can fail or find no `G`; both give a value other than 'fra', so
  // the poll simply tries again.
  await expect.poll(() => page.evaluate(() => globalThis.G?.sdkCfg?.appConfigData.rnLang).catch(() => '')).toBe('fra');
  await reachTabs(page);
});

it('sends no field that the server ignores', () => {
  expect(stage.community.ignoredFields.list()).toEqual({});
});
