import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { PLATFORMS, refreshBundle } from '../scripts/phoneBundle';
import type { Account } from '../server/community/world';
import { type DeskPhone, startPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { openStage } from './support/phone';

/** Bundling takes minutes while others use the machine. */
const BUNDLING_MS = 900_000;
/** A second press within this time is ignored. */
const PRESS_MS = 500;
const DOMESTIC = { packageName: 'cn.vimbo.app', packageChannelName: 'cn.vimbo.app', area: 'cn' };
const FIVE_IN_A_ROW = 4;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

let stage: Awaited<ReturnType<typeof openStage>>;
const phones: DeskPhone[] = [];
beforeAll(async () => {
  stage = await openStage();
});
afterEach(() => {
  for (const phone of phones.splice(0)) phone.stop();
});
afterAll(() => stage.close());

async function start(platform: (typeof PLATFORMS)[number], user?: Account): Promise<DeskPhone> {
  const memory = loggedIn(stage.community.world, user);
  const phone = startPhone({ platform, url: stage.url, memory, launch: DOMESTIC });
  phones.push(phone);
  await phone.see('Recommended Friends');
  return phone;
}
async function press(phone: DeskPhone, ...names: string[]): Promise<void> {
  for (const name of names) {
    await pause(PRESS_MS);
    await phone.press(name);
  }
}

beforeAll(() => PLATFORMS.forEach(refreshBundle), BUNDLING_MS);
describe.each(PLATFORMS)('on %s', (platform) => {
  it('plays the partner game from the home page to its first answer', async () => {
    const phone = await start(platform);
    await press(phone, 'Castle of Riddles');
    await phone.see('questions left');
    expect(phone.signs()).toBe('light-content');
    const [question = ''] = /^(Do|Is|Are) .+$/m.exec(await phone.pages.text()) ?? [];
    await press(phone, question);
    await phone.see(`You: ${question}`);
    await press(phone, 'Exit', 'Confirm');
    await expect.poll(phone.signs).toBe('dark-content');
    expect(phone.faults).toEqual([]);
  });

  it('plays five in a row with the other kind of phone, and once more', async () => {
    const { world } = stage.community;
    const mia = world.createAccount({ nickname: 'Mia', sex: 1 });
    const ben = world.createAccount({ nickname: 'Ben', sex: 2 });
    const room = world.parties.open(mia, { name: 'Shall we play?', gameType: FIVE_IN_A_ROW });
    const host = await start(platform, mia);
    const guest = await start(platform === 'ios' ? 'android' : 'ios', ben);
    for (const { app } of [host, guest]) app().enterParty(room.id);
    await press(guest, 'Join', 'Ready');
    await host.see('Everybody is ready');
    await press(host, 'Start the game');
    for (const column of [4, 5, 6, 7]) {
      await host.see('Your turn');
      await press(host, `Column ${column}, row 7`);
      await guest.see('Your turn');
      await press(guest, `Column ${column}, row 8`);
    }
    await host.see('Your turn');
    await press(host, 'Column 8, row 7');
    await guest.see('Mia wins!');
    for (const phone of [guest, host]) await press(phone, 'Play again');
    await host.see('Start the game');
    expect([...host.faults, ...guest.faults]).toEqual([]);
  });

  it('continues a long post from the draft that was saved when it was cancelled', async () => {
    const { world } = stage.community;
    const anna = world.createAccount({ nickname: 'Anna', sex: 2 });
    const phone = await start(platform, anna);
    phone.app().moduleMgr.push('CircleDetail', { param: { circleId: 6 } });
    await press(phone, 'New post', 'Long post');
    await phone.type('Title', 'A story');
    await phone.type('Write your story here', 'Once upon a time');
    await press(phone, 'Cancel', 'Save draft', 'New post', 'Long post');
    await phone.see('Once upon a time');
    await press(phone, 'Post');
    const written = () => world.posts.all.find(({ createAccountId }) => createAccountId === anna.id);
    await expect.poll(written).toMatchObject({ title: 'A story', content: 'Once upon a time' });
    expect(phone.faults).toEqual([]);
  });
});
