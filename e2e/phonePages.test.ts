import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { DOMESTIC, pressAll, simulatePhones } from './support/simulatedPhones';

const FIVE_IN_A_ROW = 4;
const phones = simulatePhones();

describe.each(PLATFORMS)('on %s', (platform) => {
  it('plays the partner game from the home page to its first answer', async () => {
    const phone = await phones.start(platform, { launch: DOMESTIC });
    await pressAll(phone, 'Castle of Riddles');
    await phone.see('questions left');
    expect(phone.signs()).toBe('light-content');
    const [question = ''] = /^(Do|Is|Are) .+$/m.exec(await phone.pages.text()) ?? [];
    await pressAll(phone, question);
    await phone.see(`You: ${question}`);
    await pressAll(phone, 'Exit', 'Confirm');
    await expect.poll(phone.signs).toBe('dark-content');
    expect(phone.faults).toEqual([]);
  });

  it('plays five in a row with the other kind of phone, although the system ends its page, and once more', async () => {
    const { world } = phones;
    const mia = world.createAccount({ nickname: 'Mia', sex: 1 });
    const ben = world.createAccount({ nickname: 'Ben', sex: 2 });
    const room = world.parties.open(mia, { name: 'Shall we play?', gameType: FIVE_IN_A_ROW });
    const host = await phones.start(platform, { user: mia, launch: DOMESTIC });
    const guest = await phones.start(platform === 'ios' ? 'android' : 'ios', { user: ben, launch: DOMESTIC });
    for (const { app } of [host, guest]) app().enterParty(room.id);
    await pressAll(guest, 'Join', 'Ready');
    await host.see('Everybody is ready');
    await pressAll(host, 'Start the game');
    for (const column of [4, 5, 6, 7]) {
      await host.see('Your turn');
      await pressAll(host, `Column ${column}, row 7`);
      await guest.see('Your turn');
      await pressAll(guest, `Column ${column}, row 8`);
    }
    host.foreground.leave();
    host.pages.end();
    host.foreground.comeBack();
    await host.see('Your turn');
    await pressAll(host, 'Column 8, row 7');
    await guest.see('Mia wins!');
    for (const phone of [guest, host]) await pressAll(phone, 'Play again');
    await host.see('Start the game');
    expect([...host.faults, ...guest.faults]).toEqual([]);
  });

  it('continues a long post from the draft that was saved when it was cancelled', async () => {
    const { world } = phones;
    const anna = world.createAccount({ nickname: 'Anna', sex: 2 });
    const phone = await phones.start(platform, { user: anna, launch: DOMESTIC });
    phone.app().moduleMgr.push('CircleDetail', { param: { circleId: 6 } });
    await pressAll(phone, 'New post', 'Long post');
    await phone.type('Title', 'A story');
    await phone.type('Write your story here', 'Once upon a time');
    await pressAll(phone, 'Cancel', 'Save draft', 'New post', 'Long post');
    await phone.see('Once upon a time');
    await pressAll(phone, 'Post');
    const written = () => world.posts.all.find(({ createAccountId }) => createAccountId === anna.id);
    await expect.poll(written).toMatchObject({ title: 'A story', content: 'Once upon a time' });
    expect(phone.faults).toEqual([]);
  });
});
