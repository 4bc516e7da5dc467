/*
 * Drives simulated phones through whole user journeys, once for each entry of PLATFORMS, and
 * compares what the phone shows with what the world behind the server has stored. `phones` is
 * created once for the file; `phone` is the phone that was started last, and `press` and
 * `findFlaws` act on it. A test therefore begins with `start`, `phones.install` or `phones.start`
 * before it touches `phone`. `start` returns the phone's memory, and a test plays a restart by
 * stopping the phone and passing the same memory to `start` again.
 */
import { describe, expect, it, vi } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { Memory } from './phone/Memory';
import type { DeskPhone } from './phone/startPhone';
import { SPEECH } from './phone/system/Microphone';
import { loggedIn, reachTabs } from './support/login';
import { DOMESTIC, PRESS_MS, pressAll, simulatePhones } from './support/simulatedPhones';

/**
 * The step at which findFlaws looks again, about 3000 / 120 = 25 times within REST_MS, and the
 * pause before the next screen is opened.
 */
const SETTLE_MS = 120;
/** Below the tools of a chat, in points. */
const TOOL_MARGIN = 30;
/** A new page moves in, and asks the server for its content. */
const ARRIVAL_MS = 300;
/**
 * The longest time that findFlaws gives a page after its arrival. A page that comes to rest sooner
 * ends the wait sooner.
 */
const REST_MS = 3000;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const phones = simulatePhones();
/**
 * One phone is driven at a time. A test that needs a second one calls phone.stop() before it
 * assigns the next.
 */
let phone: DeskPhone;

/** The app's animations are loaded some seconds after the start. */
const PREFETCH_MS = 60_000;
/** Until pings have shown that a connection is dead, and the app has tried again. */
const DEAD = { timeout: 90_000 };
/** The pauses between attempts grow. */
const RECONNECT_MS = 60_000;
/** How often the server looks who is still in a party. */
const MISSING_MS = 90_000;
/**
 * Expected when a message can neither leave the phone nor be stored: the phone is offline and its
 * memory is full.
 */
const FULL = 'The storage of this phone is full, so this was not saved';
const INVITATION = "What's new with you?";
const AGREEMENT = 'I have read and agree to the User Agreement and the Privacy Policy';
/**
 * Found in two places: at the comment field below a post, and at the field for a message in a
 * party.
 */
const OPINION = 'Tell us what you think';
/** Screens that only the start opens, or that need a running mini-app. */
const NOT_ALONE = /^(RootView|LoginPre|LoginPhone|MyHome|CPageDEMO|CPage_CMiniApp_\d+)$/;
/** What a phone shows otherwise than a browser, or doesn't let a finger reach, and why that is right. */
const EXPLAINED: Readonly<Record<string, string>> = {
  'Publish: "me.png" is covered by "me.png"': 'the corner that selects a picture reaches over its middle',
};

/**
 * Asks the test routes of the stage for what a person would read from a picture or a text message.
 * The cast isn't checked at run time, so callers put a fallback behind the field that they read.
 */
async function ask(route: string): Promise<Record<string, string>> {
  const reply = await fetch(`${phones.stage.url}/test/${route}`);
  return reply.json() as Promise<Record<string, string>>;
}

describe.each(PLATFORMS)('on %s', (platform) => {
  /** The phone of a user who was logged in when the app was closed. */
  async function start(memory?: Memory, launch?: object): Promise<Memory> {
    // Without a memory, the phone gets a new one in which the guide's world already has a login.
    // With the memory of an earlier start, the new phone finds the files that the old one has
    // left.
    const kept = memory ?? loggedIn(phones.world);
    phone = await phones.start(platform, { memory: kept, launch });
    return kept;
  }
  /** What is wrong with a new page, once it has come to rest. */
  async function findFlaws(): Promise<string[]> {
    // A page that has drawn nothing yet may have no flaws to report, and the loop below would then
    // end at once.
    await pause(ARRIVAL_MS);
    const end = Date.now() + REST_MS;
    // Flaws that vanish while the page settles don't count. The loop ends at the first look
    // without flaws or when the time is up, and the call after it reports what is left.
    while (phone.flaws().length && Date.now() < end) await pause(SETTLE_MS);
    return phone.flaws();
  }
  // Reads `phone` when it is called, not when it is defined, so it follows the variable through a
  // restart in the middle of a test.
  const press = (...names: string[]) => pressAll(phone, ...names);

  it('logs in by name and by code, from the first start to the main tabs', async () => {
    // A fresh installation has no login, so the app begins with its agreement. `start` would skip
    // these pages.
    phone = phones.install(platform);
    await press('Agree');
    if (platform === 'android') await press('Later');
    await phone.type('Account name, phone or email', 'guide');
    await phone.type('Password', 'guide123');
    await press('Log in');
    await phone.see('Recommended Friends');
    for (const tab of ['Discover', 'Messages', 'Me']) await press(tab);
    await phone.see('Top-up');
    // Comparing the list itself, and not its length, makes a failure print the faults.
    expect(phone.faults).toEqual([]);
    phone.stop();

    const number = '13800000001';
    // With DOMESTIC, the login asks for a phone number and a code in place of a name and a
    // password, and the tabs include Party.
    phone = phones.install(platform, DOMESTIC);
    await press('Agree');
    if (platform === 'android') await press('Later');
    await phone.type('Enter your phone number', number);
    // Opens the list of countries and leaves it without a choice. The number typed before has to
    // survive this, because the code is requested for it right afterwards.
    await press('+86');
    await phone.see('Albania');
    await press('Cancel');
    await press('Get the verification code');
    await phone.see('Enter the result');
    await phone.type('Enter the result', (await ask(`picture?phone=${number}`)).answer ?? '');
    await press('Continue');
    await phone.see(' s');
    await phone.type('Verification code', (await ask(`code?phone=${number}`)).code ?? '');
    // The agreement at the start of the app is not the one that a login needs.
    if (platform === 'android') await phone.press(AGREEMENT, 'checkbox');
    await press('Log in');
    for (const tab of ['Discover', 'Party', 'Messages', 'Me']) await press(tab);
    expect(phone.faults).toEqual([]);
  });

  it('publishes a post and chats with somebody in a browser, also over an interrupted connection', async () => {
    await start();
    const { world } = phones;
    const words = `From the desk, on ${platform}`;
    await press('Discover', 'New post');
    await phone.press('me.png', 'checkbox');
    await phone.type(INVITATION, words);
    await expect.poll(() => phone.isAboveKeyboard(INVITATION)).toBe(true);
    // A touch outside the field can be used up by closing the keyboard, as a later test checks, so
    // the keyboard goes first.
    phone.closeKeyboard();
    await press('Post');
    await phone.see('Sent successfully');
    await phone.see(words);
    expect(world.posts.all[0]).toMatchObject({ content: words, photo: expect.stringMatching(/png$/) });

    await press('New post', 'Record');
    await phone.press('Tap to start', 'button');
    // Waiting for the counter gives the recording a known minimum: at least 3 seconds are expected
    // below, while a slow machine may record more.
    await phone.see('00:03');
    await pause(PRESS_MS);
    await phone.press('Tap to stop', 'button');
    await press('Post');
    // Until the new post has arrived, the first one has no voice, and Number() gives NaN or 0.
    // Neither reaches 3, so the poll goes on.
    await expect.poll(() => Number(world.posts.all[0]?.voice?.timeLength)).toBeGreaterThanOrEqual(3);
    const { voiceUrl = '' } = (world.posts.all[0]?.voice ?? {}) as { voiceUrl?: string };
    // The server must hold the very bytes that the simulated microphone has delivered; both sides
    // are compared as base64.
    expect(world.uploads.find(voiceUrl)?.data.toString('base64')).toBe(SPEECH);

    await press(words, OPINION);
    await phone.type(OPINION, 'Myself');
    await expect.poll(() => phone.isAboveKeyboard(OPINION)).toBe(true);
    phone.closeKeyboard();
    await press('Send');
    await phone.see('Comment sent');
    phone.app().moduleMgr.goBack();

    const mika = [...world.accounts.values()].find(({ nickname }) => nickname === 'Mika');
    // Mika uses a browser on the same stage, so the messages pass through the server to a second
    // client and back.
    const browser = await phones.stage.enter(mika);
    await reachTabs(browser.page);
    await press('Messages', 'Mika');
    await phone.type('Write a message', words);
    await press('Send');
    await browser.page.getByRole('tab', { name: 'Messages' }).click();
    await browser.page.getByText(words).first().click();
    const field = browser.page.getByPlaceholder('Write a message');
    await field.fill(`Read, ${platform}`);
    await field.press('Enter');
    await phone.see(`Read, ${platform}`);
    phone.closeKeyboard();
    await phone.hold(`Read, ${platform}`);
    await press('Delete');
    // phone.see waits for a text to appear. That one has gone must be polled from the list of
    // texts.
    await expect.poll(() => phone.texts().some(({ text }) => text === `Read, ${platform}`)).toBe(false);

    // The message is sent while the phone is offline, so the app has to keep it and deliver it
    // after the connection returns, without another press.
    phone.setOnline(false);
    await phone.type('Write a message', `From a tunnel, ${platform}`);
    await press('Send');
    phone.setOnline(true);
    await browser.page.getByText(`From a tunnel, ${platform}`).first().waitFor();

    const { moduleMgr, redDotMgr } = phone.app();
    // Leaves the conversation first, so that the next message arrives outside it and can count as
    // unread.
    moduleMgr.goBack();
    const unread = () => redDotMgr.getAllCountsCtrl(['chat', 'system', 'anonymousChat']).data.count ?? 0;
    await field.fill('Are you there?');
    await field.press('Enter');
    await phone.see('Are you there?');
    // Only iPhones show the number by which the message tab counts.
    if (platform === 'ios') await expect.poll(() => unread() && phone.badge()).toBe(unread());
    expect(phone.faults).toEqual([]);
  });

  it('takes a seat in a party, gives a gift there, and goes back', async () => {
    await start();
    const { guide, parties } = phones.world;
    await press('Late Night Radio', 'Seat 6');
    await expect.poll(() => parties.withUser(guide.id)?.seats[6]).toBe(guide.id);
    // Copies the two amounts before the gift is paid. Their sum is compared afterwards, so it
    // doesn't matter which of the two the gift is charged to.
    const { dmd, gold } = guide.wallet;
    await press('Say something~');
    await phone.type(OPINION, 'Hello');
    await expect.poll(() => phone.isAboveKeyboard(OPINION)).toBe(true);
    await press('Send');
    await press('Gift', 'Candy', 'Gift');
    await expect.poll(() => guide.wallet.dmd + guide.wallet.gold).toBeLessThan(dmd + gold);
    // Back minimises the party; the user returns to it from the list of friends in parties.
    if (platform === 'android') phone.goBack();
    else await press('Back');
    await expect.poll(() => phone.app().moduleMgr.activeScreenName).toBe('MyHome');
    if (platform === 'android') await phone.renewWindow();
    await press('Late Night Radio', 'More', 'Exit');
    await expect.poll(() => parties.withUser(guide.id)).toBeUndefined();
    expect(phone.faults).toEqual([]);
  });

  it.runIf(platform === 'android')('goes on after the window was closed and opened again', async () => {
    await start();
    const { world } = phones;
    const unread = () => phone.app().redDotMgr.getAllCountsCtrl(['chat']).data.count ?? 0;
    // The count arrives some time after the start. A baseline taken at 0 would be too low, and the
    // comparison with before + 1 would fail.
    await expect.poll(unread).toBeGreaterThan(0);
    const before = unread();
    await phone.renewWindow();
    world.talks.write(world.createAccount({ nickname: 'Anna' }), world.guide, 'TEXT', 'Are you back?');
    await expect.poll(unread).toBe(before + 1);
    const { id } = world.posts.all.find(({ video }) => video) ?? {};
    // Exactly one player may be heard afterwards, so the window that was closed must not leave
    // another one playing.
    phone.app().moduleMgr.push('VideoDetail', { param: { data: { id } } });
    await expect.poll(() => phone.players.heard).toHaveLength(1);
  });

  it('loads a picture again that was lost on a bad line', async () => {
    const { world } = phones;
    // In place before the start, so that the first request for the picture already fails. The spy
    // also records the paths that are asked for, and Ada's file name picks hers out.
    const find = vi.spyOn(world.uploads, 'find').mockReturnValue(undefined);
    await start(loggedIn(world, world.createAccount({ nickname: 'Ada', sex: 2, headImage: 'custom/ada.jpg' })));
    await press('Me');
    const asked = () => find.mock.calls.filter(([path]) => path.includes('ada.jpg')).length;
    await expect.poll(asked).toBeGreaterThan(0);
    phone.setOnline(false);
    // The base is taken while the phone is offline; what is added to it follows the return of the
    // connection.
    const before = asked();
    phone.setOnline(true);
    await expect.poll(asked).toBeGreaterThan(before);
    // Gives the world its own lookup back. Other tests need it to find what was uploaded.
    find.mockRestore();
  });

  it.runIf(platform === 'android')('recovers by itself when its connections have died without a word', async () => {
    await start();
    const { messages, guide } = phones.world;
    await press('Messages', 'Mika');
    phone.loseConnections();
    await phone.type('Write a message', 'Over a dead line');
    await press('Send');
    phone.goBack();
    phone.goBack();
    await press('Discover', 'Latest');
    await phone.see('Connection lost');
    // The notice has been seen once and must now go away by itself: nothing is pressed between
    // these two lines.
    await expect.poll(() => phone.texts().some(({ text }) => text === 'Connection lost'), DEAD).toBe(false);
    await expect.poll(() => JSON.stringify(messages.of(guide.uid)), DEAD).toContain('Over a dead line');
    expect(phone.faults).toEqual([]);
  });

  // iPhones that play sound go on as usual in the background.
  it.runIf(platform === 'android')('is still heard after minutes in the pocket', async () => {
    await start();
    const { guide, parties, logins } = phones.world;
    await press('Late Night Radio', 'Seat 6');
    await expect.poll(phone.isHeard).toBe(true);
    // Whoever has no connection then has lost their place.
    const stay = async (rounds: number): Promise<void> => {
      for (let round = 0; round < rounds; round++) {
        await phone.stayInPocket(MISSING_MS);
        for (const login of logins.tokensOf(guide.id)) parties.evictLost(login);
      }
    };
    await phone.stayInPocket(10_000);
    // This gap lasts 10 seconds and no search of the server falls into it, so the seat must still
    // be the guide's afterwards.
    phone.setOnline(false);
    await phone.stayInPocket(10_000);
    phone.setOnline(true);
    await stay(4);
    expect(parties.withUser(guide.id)?.seats[6]).toBe(guide.id);
    expect(phone.isHeard()).toBe(true);

    // Without a network for so long, the user loses their place, and comes back to the party with the network.
    phone.setOnline(false);
    await stay(2);
    expect(parties.withUser(guide.id)).toBeUndefined();
    phone.setOnline(true);
    await phone.stayInPocket(60_000);
    // Checks the party but not the seat, because the eviction has taken that away.
    expect(parties.withUser(guide.id)?.name).toBe('Late Night Radio');
    phone.takeOutOfPocket();
    await press('More', 'Exit');
    await expect.poll(() => parties.withUser(guide.id)).toBeUndefined();
    expect(phone.faults).toEqual([]);
  });

  it('takes a photo, opens a game, and opens the editor for long posts', async () => {
    // The undefined memory makes `start` create its own, so that the launch options can be given
    // as the second argument.
    await start(undefined, DOMESTIC);
    const { guide } = phones.world;
    const { moduleMgr } = phone.app();
    moduleMgr.push('CircleDetail', { param: { circleId: 6 } });
    await press('New post', 'Long post');
    await phone.see('Choose a category');
    phones.world.circles.join(6, guide);
    moduleMgr.push('EditSpecialCircleList', { param: {} });
    await phone.see('Hold and drag to sort');
    moduleMgr.reset('MyHome');
    moduleMgr.navigate('InfoEdit', { param: {} });
    const { headImage } = guide;
    await press('Change photo');
    await expect.poll(() => guide.headImage).not.toBe(headImage);
    moduleMgr.reset('MyHome');
    await press('Home', 'Castle of Riddles-Voice Room');
    // The game turns the signs of the status bar light, and leaving it must turn them dark again,
    // or they would stay as the game has set them.
    await expect.poll(phone.signs).toBe('light-content');
    await press('Exit', 'Confirm');
    await expect.poll(phone.signs).toBe('dark-content');
    expect(phone.faults).toEqual([]);
  });

  it('uploads a video that is too long for its memory, and says when a file is gone', async () => {
    const { files } = await start();
    // 60 × 2^20 = 62,914,560 bytes, filled with the repeated word. As base64 in the phone's files
    // that becomes 83,886,080 characters. The whole content is compared after the upload, so a
    // lost or doubled piece shows.
    const film = Buffer.alloc(60 * 2 ** 20, 'film');
    files.set('cache/film.mp4', film.toString('base64'));
    const { APIClient, UPLOAD } = phone.app();
    const record = { fileName: 'film.mp4', modelType: 'post_video_model' } as const;
    const { key } = await APIClient.uploadFile(record, 'cache/film.mp4', UPLOAD.ENUM_SCENE.Chat_Video);
    expect(phones.world.uploads.find(key)?.data.equals(film)).toBe(true);
    files.delete('cache/film.mp4');
    const { Chat_Image, Chat_Video } = UPLOAD.ENUM_SCENE;
    // A missing file must reject the upload under both scenes, so that the caller learns of it.
    for (const scene of [Chat_Image, Chat_Video])
      await expect(APIClient.uploadFile(record, 'cache/film.mp4', scene)).rejects.toBeTruthy();
    expect(phone.faults).toEqual([]);
  });

  it('loses no message without space on the phone, and says which it could not keep', async () => {
    const memory = await start();
    const { messages, guide } = phones.world;
    // Searching the messages as one JSON text makes the check independent of the field that holds
    // the words.
    const received = () => JSON.stringify(messages.of(guide.uid));
    const [first, second] = [`From a full phone, ${platform}`, `From a full phone in a tunnel, ${platform}`];
    // Set after the start, so what the app stores at its beginning still finds room.
    memory.isFull = true;
    await press('Messages', 'Mika');
    await phone.type('Write a message', first);
    await press('Send');
    await expect.poll(received).toContain(first);
    phone.setOnline(false);
    await phone.type('Write a message', second);
    await press('Send');
    await phone.see(FULL);
    phone.setOnline(true);
    await expect.poll(received, { timeout: RECONNECT_MS }).toContain(second);
    const stranger = phones.world.createAccount({ nickname: `New on ${platform}`, sex: 1 });
    phones.world.talks.write(stranger, guide, 'TEXT', 'We met yesterday');
    // The memory stays full, so the app can't count on having stored the message. A server that
    // hands it out once and then forgets it would pass the first start and fail the second.
    for (let starts = 0; starts < 2; starts++) {
      phone.stop();
      await start(memory);
      await press('Messages');
      await phone.see('We met yesterday');
    }
    await press('Mika');
    await phone.see(first);
    await phone.see(second);
    expect(phone.faults).toEqual([]);
  });

  it('sends a picture that was waiting when the app was closed, and leaves no copy of it', async () => {
    const memory = await start();
    const { uploads } = phones.world;
    const copiesIn = (folder: string) => [...memory.files.keys()].filter((path) => path.startsWith(folder));
    const waiting = () => copiesIn('documents/unsent/');
    const before = uploads.files.size;
    // Offline before the picture is chosen, so that it has to wait in the phone's files instead of
    // leaving at once.
    phone.setOnline(false);
    await press('Messages', 'Mika', 'Photo');
    await expect.poll(waiting).toHaveLength(1);
    phone.stop();
    await start(memory);
    // Exactly one more file than before: the waiting picture must arrive, and must not be uploaded
    // twice.
    await expect.poll(() => uploads.files.size, { timeout: RECONNECT_MS }).toBe(before + 1);
    await expect.poll(() => [...waiting(), ...copiesIn('documents/picked/')]).toEqual([]);
    expect(phone.faults).toEqual([]);
  });

  it('keeps the messages that are being read in place, and opens nothing with the touch that closes the keyboard', async () => {
    const { world } = phones;
    const friend = world.createAccount({ nickname: `Bruno on ${platform}`, sex: 1 });
    const write = (text: string) => friend && world.talks.write(friend, world.guide, 'TEXT', text);
    for (let line = 1; line <= 18; line++) write(`Line ${line}`);
    await start();
    phone.app().openChat(friend?.uid ?? '');
    // Keeps the written lines that lie within the visible part, in their order. Returning an empty
    // list from flatMap drops an entry, such as a name or a time.
    const inSight = () => phone.texts().flatMap(({ text, isInSight }) => (isInSight && /^Line/.test(text) ? text : []));
    await phone.see('Line 18');
    write('Line 19, which is followed');
    await expect.poll(inSight).toContain('Line 19, which is followed');
    // Takes the reader away from the end of the conversation. From here on, new messages must no
    // longer move the list.
    await press('Line 3');
    await pause(PRESS_MS);
    const before = inSight();
    write('Line 20, which waits below');
    // Finds the text although it lies below the visible part. Whether the list has moved is
    // decided by the comparison of inSight().
    await phone.see('Line 20, which waits below');
    await pause(PRESS_MS);
    expect(inSight()).toEqual(before);
    await phone.type('Write a message', 'Mine');
    // The keyboard is still open, so this touch may close it but must not open the profile. The
    // same press after closeKeyboard() does open it.
    await press('View profile');
    await pause(PRESS_MS);
    expect(phone.app().moduleMgr.activeScreenName).toBe('Chat');
    phone.closeKeyboard();
    await press('View profile');
    await expect.poll(() => phone.app().moduleMgr.activeScreenName).toBe('CPersonalPage');
    phone.app().moduleMgr.goBack();
    await pause(PRESS_MS);
    // A new baseline, since the list may have moved after `before` was taken. The next message
    // arrives while another screen covers the conversation.
    const found = inSight();
    phone.app().moduleMgr.push('Search', { param: {} });
    await pause(PRESS_MS);
    write('Line 21, which comes meanwhile');
    await pause(PRESS_MS);
    phone.app().moduleMgr.goBack();
    await phone.see('Line 21, which comes meanwhile');
    await pause(PRESS_MS);
    expect(inSight()).toEqual(found);
    expect(phone.faults).toEqual([]);
  });

  // Its pages grow while they open.
  it.runIf(platform === 'android')('has its fields right above the keyboard on Android 13', async () => {
    // Calls phones.start directly, because `start` above has no parameter for a device.
    phone = await phones.start(platform, { device: { version: 13 } });
    await press('Messages', 'Mika', 'Write a message');
    const { covered, device } = phone.surface.screen;
    const { y, height } = phone.user.placeOf('Gift');
    // The space between the tools and the keyboard. With a height of 800, 300 covered, and a
    // button at 440 that is 40 high, 800 - 300 - 440 - 40 = 20 lies between 0 and TOOL_MARGIN. A
    // negative gap would mean that the keyboard covers the button.
    const gap = device.height - covered - y - height;
    expect([covered, gap > 0 && gap < TOOL_MARGIN]).toEqual([device.keyboard, true]);
  });

  it('keeps the login and the animations after a restart, and opens the page that a notification is about', async () => {
    const memory = await start();
    await press('Messages');
    const isStored = () => [...memory.files.keys()].some((path) => path.includes('/tabbar/'));
    await expect.poll(isStored, { timeout: PREFETCH_MS }).toBe(true);
    // Older applications ask the user each time. That covers the app, which mustn't ask again when it returns.
    let questions = 0;
    phone.system.requests.requestPushAuth = () => {
      questions++;
      phone.foreground.cover();
      setTimeout(() => phone.foreground.comeBack(), REST_MS);
    };
    phone.foreground.leave();
    phone.foreground.comeBack();
    // The question covers the app for REST_MS, and its end brings the app back. The second half of
    // this wait leaves time for a wrong second question to be counted.
    await pause(2 * REST_MS);
    expect(questions).toBe(1);
    phone.stop();
    await start(memory);
    await expect
      .poll(() => new Set(phone.animations().map((address) => address.split(':')[0])))
      .toEqual(new Set(['file']));
    // The place is a JSON text inside the data of the notification, so it is turned into a string
    // of its own first.
    const place = JSON.stringify({ shiftCode: 'RANKING_ROOM_HEROISM_CURRENT' });
    phone.tell('callRn', { event: 'pushNotification', data: { toPageType: 'customData', customData: place } });
    await expect.poll(() => phone.app().moduleMgr.activeScreenName).toBe('RankingPartyList');
    expect(phone.faults).toEqual([]);
  });

  it('opens every screen, with all grounds as large as in a browser and all buttons within reach', async () => {
    await start();
    const { guide, parties } = phones.world;
    const { moduleMgr } = phone.app();
    // Collects the flaws of the whole round, so that one screen doesn't hide the failures of the
    // next ones.
    const failed: string[] = [];
    for (const [name, { sample }] of moduleMgr.moduleItemMap) {
      if (NOT_ALONE.test(name)) continue;
      // Screens without a sample are opened with an undefined param.
      moduleMgr.open('navigate', name, { param: sample?.() });
      const flaws = await findFlaws();
      // splice(0) also empties the phone's list. Otherwise the faults of one screen would be
      // charged again to those that follow.
      failed.push(...[...phone.faults.splice(0), ...flaws].map((fault) => `${name}: ${fault}`));
      moduleMgr.reset('MyHome');
      // Its button would stay above the next screens.
      if (parties.withUser(guide.id)) parties.leave(guide.id);
      await pause(SETTLE_MS);
    }
    // The keys of EXPLAINED must equal the whole text, with the name of the screen in front, so an
    // exception for one screen doesn't excuse another.
    expect(failed.filter((fault) => !EXPLAINED[fault])).toEqual([]);
  });
});
