/*
 * Walks the main roads of the app once for each key of DIALECTS and once more for 'all'. A case
 * stubs DIALECT, opens a stage of its own and sends in the host of the first party room and a
 * guide on a second phone. goAll then drives both and has to return an empty list.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { DIALECTS } from './support/dialects';
import { goAll } from './support/dialects/roads';
import { logInByName, reachTabs } from './support/login';
import { openPhone, openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
afterEach(async () => {
  vi.unstubAllEnvs();
  await stage.close();
});

it.each([...Object.keys(DIALECTS), 'all'])('goes the main roads with a server that sends %s', async (dialect) => {
  // Set before openStage, so that what the stage starts already finds the dialect in the
  // environment.
  vi.stubEnv('DIALECT', dialect);
  stage = await openStage();
  const { world } = stage.community;
  const [room] = world.parties.rooms.values();
  const host = world.accounts.get(room?.ownerId ?? 0);
  if (!room || !host) throw new Error('There is no party');
  const [one, two] = await Promise.all([stage.enter(host), openPhone(stage.browser, stage.url)]);
  await two.page.getByText('Agree', { exact: true }).click();
  await two.page.getByRole('button', { name: 'account' }).click();
  await logInByName(two.page, 'guide', 'guide123');
  for (const { page } of [one, two]) {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await reachTabs(page);
    await page.evaluate(() => {
      if (device) device.answers.requestAudioReject = { audioState: '1' };
    });
  }
  expect(await goAll({ world, room, host, guest: world.guide, one, two })).toEqual([]);
});
