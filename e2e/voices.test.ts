import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { openStage, press } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterEach(async () => {
  for (const context of stage.browser.contexts()) await context.close();
});
afterAll(() => stage.close());

const GUIDE = 10001;
const roomAt = (index: number) => [...stage.community.world.parties.rooms.values()][index]!;

/** Somebody of the community, in that room. */
async function enter(accountId: number, roomName: string) {
  const phone = await stage.enter(stage.community.world.accounts.get(accountId));
  const { page } = phone;
  await page.getByRole('tab', { name: 'Party' }).click();
  await page.getByRole('button', { name: roomName }).first().click();
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  return phone;
}
/** How loud somebody is for the user of this phone, at the loudest within a while. */
const loudness = (page: Page, userId: number, ms = 1500): Promise<number> =>
  page.evaluate(
    ([id, time]) =>
      new Promise<number>((resolve) => {
        let loudest = 0;
        const listener = G.VoiceManager.registerListener((_event, { userVolumes = [] }) => {
          for (const { userId: who, volume } of userVolumes) if (who === String(id)) loudest = Math.max(loudest, volume);
        });
        setTimeout(() => {
          listener.remove();
          resolve(loudest);
        }, time);
      }),
    [userId, ms] as const,
  );

it('two people in a party hear each other', async () => {
  const room = roomAt(0);
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(GUIDE, room.name)];
  await expect.poll(() => loudness(guest.page, room.ownerId)).toBeGreaterThan(0);
  expect(await loudness(host.page, GUIDE)).toBe(0);
  await press(guest.page, 'Seat 3');
  await expect.poll(() => loudness(host.page, GUIDE)).toBeGreaterThan(0);
  expect([...host.faults, ...guest.faults]).toEqual([]);
});
