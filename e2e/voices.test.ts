/*
 * Follows voice chat through the whole app: people enter parties or games on separate phones, and
 * the tests check who can hear whom. The first group runs once for each available transport, the
 * second only between phones. Every group has one community for all its journeys, so seats, muted
 * users and open parties survive from one to the next, and journeys reset what they depend on.
 * Besides sound, many checks look at the app's own state, because silence alone doesn't tell why
 * nothing is heard.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { hears } from './support/ear';
import { causing, openScreen, openStage, press, showApp } from './support/phone';
import { VOICE_WAYS } from './support/voiceWays';

/**
 * Replaced by each group before its journeys begin, so the functions below must read it when they
 * are called and not earlier.
 */
let stage: Awaited<ReturnType<typeof openStage>>;
/**
 * Registers the setup and the end for the group in whose `describe` it is called. Without an
 * argument it takes the first way, which needs no media server.
 */
const useStage = (openServer = VOICE_WAYS[0]![1]) => {
  let server: Awaited<ReturnType<typeof openServer>>;
  beforeAll(async () => {
    server = await openServer();
    stage = await openStage(undefined, true, { mediaServer: server?.address });
  });
  afterAll(async () => {
    // The community closes before the media server that it uses.
    await stage.close();
    server?.close();
  });
};

const GUIDE = 10001;
/** Within this time, the app returns to its party after a restart. */
const RETURN_MS = 2000;
/**
 * Slightly more than the half second within which returns are taken for one.
 */
const ONE_RETURN_MS = 600;
/** Its owner is heard, even if an earlier journey has left their microphone off. */
const roomAt = (index: number) => {
  // Rooms come in the order in which they were added. The index has to exist: without a room, the
  // next line fails.
  const room = [...stage.community.world.parties.rooms.values()][index]!;
  room.muted.clear();
  return room;
};

/** Enters that room as this user. */
async function enter(accountId: number, roomName: string) {
  // Each call opens another phone, even for a user who already has one; the journeys about two
  // devices depend on it.
  const phone = await stage.enter(stage.community.world.accounts.get(accountId));
  const { page } = phone;
  await page.getByRole('tab', { name: 'Party' }).click();
  await page.getByRole('button', { name: roomName }).first().click();
  // This button belongs to the party's screen, so the user has arrived once it is there.
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  return phone;
}
const hearing = (page: Page) => expect.poll(() => hears(page));
/** Silence alone may be a pause in what is said. */
const isElsewhere = (page: Page) =>
  expect.poll(() => page.evaluate(() => G.roomDetailMgr.visit?.absence === 'elsewhere'));
/** The user returns to this device. Returns within half a second count as one. */
async function pickUp(page: Page): Promise<void> {
  await showApp(page, false);
  // A shorter pause would merge this return with the one before, and the app would not take the
  // party back.
  await page.waitForTimeout(ONE_RETURN_MS);
  await showApp(page, true);
}
/**
 * The label contains the state, so this finds the person only while they are shown as speaking.
 */
const ring = (page: Page, nickname: string) => page.getByRole('button', { name: `${nickname}, Speaking`, exact: true });

/** Simulates a modified app, which sends sound although the server mutes it. */
const cheat = (page: Page) =>
  page.evaluate(() => {
    // Keeps the real function; calling JSON.parse inside its replacement would never end.
    const { parse } = JSON;
    JSON.parse = (text: string) => {
      const message = parse(text);
      // Tells the app that every member may be heard, whatever the server decided.
      if (message?.type === 'members') for (const member of message.members) member.heard.voice = true;
      return message;
    };
    // The second half: the app can no longer turn off its own microphone. Whatever silence follows
    // has to come from somewhere else.
    G.VoiceManager.muteLocalAudio = () => {};
  });

describe.each(VOICE_WAYS)('%s', (_way, openServer) => {
  useStage(openServer);

  it('two people in a party hear each other as long as the room allows it', async () => {
    const { parties } = stage.community.world;
    const room = roomAt(0);
    const [host, guest] = [await enter(room.ownerId, room.name), await enter(GUIDE, room.name)];
    await hearing(guest.page).toBe(true);
    // The guest has no seat yet, so there is nothing to hear from them.
    expect(await hears(host.page)).toBe(false);
    // Has to happen before the guest sits down, so that it already covers the messages that
    // follow.
    await cheat(guest.page);
    await press(guest.page, 'Seat 3');
    await hearing(host.page).toBe(true);
    for (const { page } of [host, guest]) {
      for (const nickname of ['Leo', '林小满']) await ring(page, nickname).waitFor();
    }

    // Presses a person or a seat and then an entry of the menu that opens. Waiting for the words
    // keeps the second press from hitting the button in the bar before the menu is there.
    const choose = async (who: string, action: string) => {
      await press(host.page, who);
      // The bar has a button of the same name, but without words.
      await host.page.getByText(action, { exact: true }).waitFor();
      await press(host.page, action);
    };
    await choose('林小满', 'Lock the mic');
    // The guest's app goes on sending, so this silence shows that the lock works without its help.
    await hearing(host.page).toBe(false);
    await ring(host.page, '林小满').waitFor({ state: 'hidden' });
    await choose('林小满', 'Unlock the mic');
    await hearing(host.page).toBe(true);
    await choose('林小满', 'Off the seat');
    await hearing(host.page).toBe(false);
    // Losing the seat ends speaking, not listening.
    await hearing(guest.page).toBe(true);
    for (const [action, state] of [
      ['Close the seat', -1],
      ['Open the seat', 0],
    ] as const) {
      await choose('Seat 3', action);
      // The number in the label is the index in the list: "Seat 3" is seats[3]. A closed seat
      // holds -1, an open and empty one 0.
      await expect.poll(() => room.seats[3]).toBe(state);
    }
    // Changes the community directly, so the phones learn of it only through the announcement that
    // follows.
    parties.remove(room, stage.community.world.accounts.get(room.ownerId)!, GUIDE);
    parties.announceState(room);
    await hearing(guest.page).toBe(false);
    expect([...host.faults, ...guest.faults]).toEqual([]);
  });

  it('the owner plays a song to everybody while their own microphone is off', async () => {
    const room = roomAt(1);
    const [host, guest] = [await enter(room.ownerId, room.name), await enter(GUIDE, room.name)];
    await hearing(guest.page).toBe(true);
    await press(host.page, 'Lock the mic');
    // Silence first, so that the sound further down can only be the song.
    await hearing(guest.page).toBe(false);

    await press(host.page, 'More');
    await host.page.getByRole('menuitem', { name: 'Music' }).click();
    // The first attempt to play fails on purpose: the user is told, and the song can still be
    // played afterwards.
    await host.page.route('**/custom/voice/**', (file) => file.abort());
    await host.page.getByRole('button', { name: 'Paper Boats' }).first().click();
    await host.page.getByText('This music can’t be played').waitFor();
    await host.page.unroute('**/custom/voice/**');
    await host.page.keyboard.press('Escape');
    // Plays the same song again, now that its file can be loaded.
    await press(host.page, 'Play');
    await hearing(guest.page).toBe(true);
    await press(host.page, 'Pause');
    await hearing(guest.page).toBe(false);
    expect(guest.faults).toEqual([]);
  });

  it('a minimised party stays audible until the same user enters with another phone', async () => {
    const room = roomAt(0);
    await enter(room.ownerId, room.name);
    const { page, context } = await enter(GUIDE, room.name);
    // Leaves the screen but not the party, which goes on while other tabs are open.
    await press(page, 'Back');
    await page.getByRole('tab', { name: 'Messages' }).click();
    await hearing(page).toBe(true);
    const lines: string[] = [];
    // Collects voice connections opened from here on. Returning to the screen must use the
    // existing one, so the list has to stay empty.
    page.on('websocket', (line) => line.url().endsWith('/voices') && lines.push(line.url()));
    await press(page, room.name);
    await page.getByRole('button', { name: 'Say something~' }).waitFor();
    await hearing(page).toBe(true);
    expect(lines).toEqual([]);
    // Waits for the notice on the first phone while the second is entering, without a limit of its
    // own, because entering has several steps and may take long.
    const [other] = await Promise.all([
      enter(GUIDE, room.name),
      page.getByText('play on your other device now').waitFor({ timeout: 0 }),
    ]);
    await hearing(other.page).toBe(true);
    await hearing(page).toBe(false);
    // A user speaks into the device in their hand.
    await press(page, 'Speak');
    // Speaking brings the party back to this phone, so the roles of the two devices change again.
    await expect.poll(() => page.evaluate(() => G.VoiceManager.isAnchor)).toBe(true);
    await hearing(page).toBe(true);
    await isElsewhere(other.page).toBe(true);
    // Whoever returns to the other device hears the party there again.
    await pickUp(other.page);
    await hearing(other.page).toBe(true);
    await isElsewhere(page).toBe(true);

    // The first device ends without a word, and is started again to read a message: the party goes on where it is.
    await pickUp(page);
    await hearing(page).toBe(true);
    await isElsewhere(other.page).toBe(true);
    // Kept for the page that is opened later, as a closed page can't be asked to start again.
    const address = page.url();
    // The page vanishes without leaving the party, like an app that is ended by the system.
    await page.close();
    await pickUp(other.page);
    await hearing(other.page).toBe(true);
    // The same context keeps the stored login, so this is the first device starting again and not
    // a third one.
    const again = await context.newPage();
    await again.goto(address);
    await again.getByRole('tab', { name: 'Messages' }).waitFor();
    // Waits longer than the app would need to return. Checked earlier, a missing room could just
    // mean that it has not returned yet.
    await again.waitForTimeout(RETURN_MS);
    expect(await again.evaluate(() => G.VoiceManager.roomCode)).toBeUndefined();
    await hearing(other.page).toBe(true);

    // It also goes on there if its user takes it over on the first device, and logs out on that.
    await again.getByRole('tab', { name: 'Party' }).click();
    await again.getByRole('button', { name: room.name }).first().click();
    await hearing(again).toBe(true);
    await openScreen(again, 'Setting');
    // The first press opens a question, the second confirms it.
    await press(again, 'Log out');
    await press(again, 'Log out');
    await again.getByPlaceholder('Enter your phone number').waitFor();
    // Logging out on one device must not take the user out of the party that goes on at the other.
    expect(stage.community.world.parties.isInside(room, GUIDE)).toBe(true);
  });

  it('players of one game hear each other, and the game knows who is there', async () => {
    const { accounts, parties, guide } = stage.community.world;
    const friend = accounts.get(GUIDE + 9)!;
    // A user who is still in a party would first be asked to leave it.
    for (const { id } of [guide, friend]) parties.leave(id);
    const play = async (who: typeof friend, wish: Record<string, unknown>) => {
      // The wish decides whose game it is: the host passes none, and the guest names the host's ID
      // in order to join the same one.
      const phone = await stage.enter(who);
      await phone.page.getByRole('tab', { name: 'Messages' }).waitFor();
      await phone.page.evaluate((options) => G.enter139Game({ appId: '139' }, options), wish);
      const hall = phone.page.frameLocator('iframe[src*="games/castle"]');
      await hall.getByRole('button', { name: 'Invite' }).waitFor();
      return { ...phone, hall };
    };
    const host = await play(guide, {});
    const guest = await play(friend, { joinType: '1', joinValue: `${guide.id}` });
    // Runs inside the game's frame and keeps the latest news in the title of that document, where
    // it can be read later. It has to listen before anybody presses Talk, or the first change
    // would be missed.
    await host.hall.locator('body').evaluate(() => {
      const { kema } = globalThis as unknown as { kema: { on(event: string, hear: (news: object) => void): void } };
      kema.on('volChat_onMembersChanged', (news) => {
        document.title = JSON.stringify(news);
      });
    });
    for (const { hall } of [host, guest]) await hall.getByRole('button', { name: 'Talk' }).click();
    for (const { page } of [host, guest]) await hearing(page).toBe(true);
    // Before the first news the title is empty, and '{}' gives no members instead of an error.
    // Sorting makes the order of arrival irrelevant.
    const members = () => host.hall.locator('body').evaluate(() => JSON.parse(document.title || '{}').members?.sort());
    await expect.poll(members).toEqual([`${guide.id}`, `${friend.id}`]);

    // Whoever turns off the microphone still hears the others.
    const toggle = () => guest.hall.getByRole('button', { name: 'Talk' }).click();
    await toggle();
    await hearing(host.page).toBe(false);
    await hearing(guest.page).toBe(true);
    await toggle();
    await hearing(host.page).toBe(true);

    // It is turned off even if the server can't be asked.
    await guest.page.route(/gameRoom.(microphoneControl|leave).common/, (route) => route.abort());
    await toggle();
    // Only the phone itself can have caused this silence, since the request to the server was
    // aborted.
    await hearing(host.page).toBe(false);
    expect(host.faults).toEqual([]);
  });
});

describe('in the local community', () => {
  useStage();

  it('everybody hears the simulated users, and sees who it is', async () => {
    const room = roomAt(5);
    const { page, faults } = await enter(GUIDE, room.name);
    const { nickname } = stage.community.world.accounts.get(room.ownerId)!;
    // Simulated users speak only when told to, so the party is silent at first.
    expect(await hears(page)).toBe(false);
    stage.community.act('speakInParties');
    await hearing(page).toBe(true);
    await ring(page, nickname).waitFor();
    await press(page, 'Back');
    await page.getByRole('tab', { name: 'Messages' }).click();
    await hearing(page).toBe(true);
    await page.evaluate((id) => G.VoiceManager.muteSeat(id, true), room.ownerId);
    // The owner was the only one to be heard: with them muted, nothing is left.
    await hearing(page).toBe(false);
    expect(faults).toEqual([]);
  });

  it('a second tab or device leaves the party of the first alone, also when its user logs out there', async () => {
    const room = roomAt(0);
    const [host, guest] = [await enter(room.ownerId, room.name), await enter(GUIDE, room.name)];
    await press(guest.page, 'Seat 3');
    await hearing(host.page).toBe(true);
    // A tab in the same context shares the login and everything stored with the first, unlike the
    // separate phone further down.
    const tab = await guest.context.newPage();
    await tab.goto(guest.page.url());
    await tab.getByRole('tab', { name: 'Messages' }).waitFor();
    await tab.waitForTimeout(RETURN_MS);
    // No absence means that the first tab is still the one taking part.
    expect(await guest.page.evaluate(() => G.roomDetailMgr.visit?.absence)).toBeUndefined();
    await tab.close();
    // The same user on another device, which never enters the party.
    const { page } = await stage.enter(stage.community.world.accounts.get(GUIDE));
    await page.getByRole('tab', { name: 'Messages' }).waitFor();
    await openScreen(page, 'Setting');
    await press(page, 'Log out');
    await press(page, 'Log out');
    await page.getByPlaceholder('Enter your phone number').waitFor();
    // Had the logout removed the user everywhere, the seat would be free and the host would hear
    // nothing.
    expect(room.seats).toContain(GUIDE);
    expect(await guest.page.evaluate(() => G.roomDetailMgr.visit?.absence)).toBeUndefined();
    await hearing(host.page).toBe(true);
    expect(guest.faults).toEqual([]);
  });

  it('a user who lost the connection while entering hears the party once it is back', async () => {
    const { name } = roomAt(5);
    const { page } = await stage.enter();
    // Without this signature the voice service can't be entered, so the party opens but stays
    // without sound.
    await page.route('**/createUserSig', (route) => route.abort());
    await page.getByRole('tab', { name: 'Party' }).click();
    await page.getByRole('button', { name }).first().click();
    await page.getByText('The Internet connection is poor').waitFor();
    await page.unrouteAll();
    // Ends the connection for messages. Connecting again is what makes the app try the voice
    // service once more, without the user doing anything.
    await page.evaluate(() => G.imMgr?.ws.close());
    // The simulated users speak only after the entry exists, so what they say can't be missed.
    await expect.poll(() => page.evaluate(() => !!G.VoiceManager.trtcCloud.entry)).toBe(true);
    stage.community.act('speakInParties');
    await hearing(page).toBe(true);
  });

  it.each([
    ['no voice service', 'This device has no voice service'],
    ['no microphone', 'No microphone was found'],
    ['no permission', 'The microphone is not allowed'],
  ])('a user with %s is told so, and appears muted', async (lack, notice) => {
    const { parties, accounts } = stage.community.world;
    const room = roomAt(0);
    // An earlier journey may have left this user in a party or muted. Both are cleared, so that
    // being muted at the end can only result from this visit.
    parties.leave(GUIDE);
    room.muted.delete(GUIDE);
    const { page, context } = await stage.enter(accounts.get(GUIDE));
    // Runs before the app's own scripts on the next load, hence the reload below. The page that is
    // already open keeps its devices.
    await context.addInitScript((missing) => {
      if (missing === 'no voice service') Reflect.deleteProperty(globalThis, 'RTCPeerConnection');
      // Without a voice service, the microphone fails as well, as one that is missing; the notice
      // must still name the service.
      const name = missing === 'no permission' ? 'NotAllowedError' : 'NotFoundError';
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', name));
    }, lack);
    await page.reload();
    await page.getByRole('tab', { name: 'Party' }).click();
    const sit = async () => {
      await page.getByRole('button', { name: room.name }).first().click();
      await press(page, 'Seat 3');
    };
    // The wait for the notice begins before the user sits down, so a notice that is shown only
    // briefly is still seen.
    await causing(sit, page.getByText(notice).waitFor());
    // The seat is kept although nothing can be said, and the others see the user as muted.
    await expect.poll(() => [room.seats.includes(GUIDE), room.muted.has(GUIDE)]).toEqual([true, true]);
    // Only a refused permission leads to the further advice that is checked below.
    if (lack !== 'no permission') return;
    await press(page, 'Turn on');
    await page.getByText('allow it in the settings of your phone or browser').waitFor();
  });
});
