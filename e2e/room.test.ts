import { afterAll, beforeAll, expect, it } from 'vitest';
import { openPhone, openStage } from './support/phone';

let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** Somebody of the community, in that room. */
async function enter(accountId: number, roomName: string) {
  const { world } = stage.community;
  const token = world.startSession(world.accounts.get(accountId) ?? world.guide, 'account');
  const phone = await openPhone(stage.browser, stage.url, token);
  const { page } = phone;
  // No microphone hangs on the machine that runs this.
  await page.evaluate(() => {
    const { device } = globalThis as unknown as { device: { answers: Record<string, unknown> } };
    device.answers.requestAudioReject = { audioState: '1' };
  });
  await page.getByRole('tab', { name: 'Party' }).click();
  await page.getByRole('button', { name: roomName }).first().click();
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  return phone;
}

it('two people sit, talk, give and part in one room', async () => {
  const { parties } = stage.community.world;
  const room = [...parties.rooms.values()][0]!;
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  await host.page.getByText('林小满').first().waitFor();

  await guest.page.getByRole('button', { name: 'Seat 3' }).click();
  await host.page.getByRole('button', { name: '林小满' }).waitFor();
  expect(room.seats[3]).toBe(10001);

  await guest.page.getByRole('button', { name: 'Say something~' }).click();
  await guest.page.getByRole('textbox').fill('Good evening!');
  await guest.page.getByText('Send', { exact: true }).click();
  await host.page.getByText('Good evening!').waitFor();

  const { gold } = stage.community.world.guide.wallet;
  await guest.page.getByRole('button', { name: 'Gift', exact: true }).click();
  await guest.page.getByRole('checkbox', { name: 'Leo' }).click();
  await guest.page.getByRole('radio', { name: 'Rose' }).click();
  await guest.page.getByRole('button', { name: 'Gift', exact: true }).last().click();
  await host.page.getByText('→ Leo: Rose × 1').waitFor();
  expect(stage.community.world.guide.wallet.gold).toBe(gold - 100);

  await host.page.getByRole('button', { name: '林小满' }).click();
  await host.page.getByText('Remove from the party').click();
  await guest.page.getByText('You have been removed from the room.').waitFor();
  await guest.page.getByLabel('Party', { exact: true }).waitFor();
  // The gifts were open over the room; they went with it.
  await guest.page.getByRole('tab', { name: 'Messages' }).click();
  await host.page.getByRole('button', { name: 'Seat 3' }).waitFor();
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('everybody sees what the owner plays, also after the owner has put the room away', async () => {
  const { parties } = stage.community.world;
  const room = [...parties.rooms.values()][1]!;
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  await host.page.getByRole('button', { name: 'Music' }).click();
  await host.page.getByRole('button', { name: 'Add Paper Boats' }).click();
  await host.page.getByRole('tab', { name: 'Added 1' }).click();
  await host.page.getByRole('button', { name: 'Paper Boats' }).first().click();
  await guest.page.getByRole('button', { name: 'Paper Boats' }).waitFor();

  await host.page.keyboard.press('Escape');
  await host.page.getByRole('button', { name: 'Remove' }).waitFor({ state: 'hidden' });
  await host.page.keyboard.press('Escape');
  await host.page.getByRole('button', { name: 'Exit' }).waitFor();
  expect(room.music).toMatchObject({ musicId: 'm2', playStatus: true });
  await host.page.getByRole('button', { name: room.name, exact: true }).last().click();
  await host.page.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => room.music?.playStatus).toBe(false);
  expect([...host.faults, ...guest.faults]).toEqual([]);
});
