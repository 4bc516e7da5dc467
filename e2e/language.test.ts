import { afterAll, beforeAll, expect, it } from 'vitest';
import { reachTabs } from './support/login';
import { openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

it('follows the language of the platform after a reload: Chinese texts, and dates', async () => {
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
    // Some requests say "en" in every language; the community must not believe those.
    seen.push([text, date, guide.lang]);
  }
  expect(seen).toEqual([
    ['Teenager Mode', '20 мая 2000 г.', 'ru'],
    ['青少年模式', '2000年5月20日', 'zh'],
  ]);
});

it('speaks the language that the user has chosen, once it has started anew', async () => {
  const { world } = stage.community;
  world.language = undefined;
  const { page } = await stage.enter();
  await reachTabs(page);
  await page.evaluate(() => G.moduleMgr.push('ChooseLang'));
  await page.getByText('Français').click();
  // The texts of the app have no French: nobody shall wait for them.
  await page.getByText('The app itself speaks English').waitFor();
  await page.getByText('Change to French').click();
  await expect.poll(() => page.evaluate(() => globalThis.G?.sdkCfg?.appConfigData.rnLang).catch(() => '')).toBe('fra');
  await reachTabs(page);
});

it('has said nothing that the community leaves unread', () => {
  expect(stage.community.unread.list()).toEqual({});
});
