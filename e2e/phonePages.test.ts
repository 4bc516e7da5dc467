import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { describe, expect, it, onTestFinished } from 'vitest';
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

  it('is locked by a guardian in the middle of a game, and opens nothing else until the right password', async () => {
    const { world } = phones;
    const { now } = world;
    // At night the lock is another one: it is noon in China.
    const shift = new Date().setUTCHours(4) - Date.now();
    Object.assign(world, { now: () => Date.now() + shift });
    const lily = world.createAccount({ nickname: 'Lily', sex: 2 });
    const phone = await phones.start(platform, { user: lily, launch: DOMESTIC });
    const guardian = await phones.start(platform === 'ios' ? 'android' : 'ios', { user: lily, launch: DOMESTIC });
    await pressAll(phone, 'Castle of Riddles');
    await phone.see('questions left');

    await pressAll(guardian, 'Me', 'Settings', 'Teenager Mode', 'Turn On Teenager Mode');
    for (const title of ['Set password', 'Confirm Password']) {
      await guardian.type(title, '2468');
      await pressAll(guardian, 'Next');
    }
    await phone.see('How bees find their way home');

    const { app } = phone;
    const [party] = world.parties.rooms.values();
    const refused = () => phone.see("This isn't available in Teenager Mode");
    app().moduleMgr.navigate('Backpacker', {});
    await refused();
    app().enterParty(party!.id);
    phone.tell('callRn', { event: 'deeplink', data: { toPageType: 'default' } });
    app().enter139Game({});
    const order = await new Promise((done) => app().orderInfoCtrl.create({ rchgId: 1 }, done, done));
    expect(order).toMatchObject({ code: app().CFG_ID.c_msgCode.NOT_FOR_TEENAGERS });
    await pressAll(phone, 'Customer service');
    await phone.see('What can we help you with?');
    await pressAll(phone, 'Back');
    await expect.poll(() => app().moduleMgr.openScreens()).toHaveLength(1);
    expect(world.parties.withUser(lily.id)).toBeUndefined();

    const at = (hour: number) => Object.assign(world, { now: () => Date.now() + shift + (hour - 12) * 3_600_000 });
    at(23);
    await pressAll(phone, 'How bees find their way home');
    await phone.see('Enter the password of Teenager Mode');
    at(24 + 12);
    phone.foreground.leave();
    phone.foreground.comeBack();
    await phone.see('How bees find their way home');

    await pressAll(phone, 'Exit', 'Turn Off Teenager Mode');
    for (const password of ['1357', '2468']) {
      await phone.type('Turn Off Teenager Mode', password);
      await pressAll(phone, 'Next');
      if (password === '1357') await phone.see('Wrong password');
    }
    for (const each of [phone, guardian]) await each.see('Recommended Friends');
    await pressAll(phone, 'Castle of Riddles');
    await phone.see('questions left');
    expect([...phone.faults, ...guardian.faults]).toEqual([]);
    Object.assign(world, { now });
  });

  it('gives a mini-app the reward for a film that was watched, however the one before it has ended', async () => {
    const phone = await phones.start(platform, { launch: DOMESTIC });
    const { films } = phone.system;
    const ask = (name: string) =>
      new Promise((done) => phone.app().sdk!.run(name, {}, (error) => done(Object(error).code ?? 'done')));
    const watch = async (ending: typeof films.ending) => {
      films.ending = ending;
      return [await ask('loadVideo'), await ask('playVideo')];
    };
    expect(await ask('playVideo')).toBe(9008);
    films.areThere = false;
    expect(await ask('loadVideo')).toBe(9001);
    films.areThere = true;
    expect(await watch('watched')).toEqual(['done', 'done']);
    expect(await watch('closed')).toEqual(['done', 9007]);
    expect(await watch('failed')).toEqual(['done', 'refused']);
    void watch('silent');
    await expect.poll(() => films.shown).toBe(3);
    await pressAll(phone, 'Me');
    expect(await watch('watched')).toEqual(['done', 'done']);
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

  it('has a way back from a page with its own header whose server fails, and shows one that works as "404"', async () => {
    const server = createServer((request, response) => {
      const status = Number(request.url?.slice(1));
      response.writeHead(status).end(`Answer ${status}`);
    }).listen();
    onTestFinished(() => void server.close());
    const { port } = server.address() as AddressInfo;
    const phone = await phones.start(platform);
    const { moduleMgr } = phone.app();
    const open = (status: number): void =>
      moduleMgr.push('CommonWebView', { param: { url: `http://localhost:${port}/${status}`, isNewActivity: true } });
    open(404);
    await phone.see('Answer 404');
    open(502);
    await pressAll(phone, 'Back');
    await phone.see('Answer 404');
    expect(phone.faults).toEqual([]);
  });
});
