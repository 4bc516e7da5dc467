/*
 * Plays whole journeys in voice parties, often with two or more phones at once, against one
 * community whose world the tests read and change directly. enter signs a user in, allows the
 * microphone and joins a room; after that a test acts on one phone and checks the other phones,
 * the world or both. Late and lost answers are made by holding requests in page.route, closing
 * connections or going offline. Rooms, rights and wallets carry over, so the order of the tests
 * matters and some of them undo their changes at the end.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Person } from '../server/community/world';
import { drag } from './support/hand';
import { openStage, press, showApp } from './support/phone';
import { typeInto } from './support/typing';

/**
 * The gift number handed to gifts.give, for gifts that are given without a phone.
 */
const ROSE = 10001;
/** The number of this type of party. */
const GUESSING = 2;
/** The closed message field; its name goes on with an unsent message. */
const FIELD = /^Say something~/;
/** Between two tries to send something, for users who read what the app says. */
const AGAIN_MS = 2000;
let stage: Awaited<ReturnType<typeof openStage>>;
beforeAll(async () => {
  stage = await openStage();
});
afterAll(() => stage.close());

/** The test machine has no microphone. */
const allowMicrophone = (page: Page) =>
  page.evaluate(() => {
    // This is set in the running page, so every page that is to open a microphone needs its own
    // call, before the user joins.
    if (device) device.answers.requestAudioReject = { audioState: '1' };
  });

/** Enters that room as this user. */
async function enter(accountId: number, roomName: string) {
  const { world } = stage.community;
  const phone = await stage.enter(world.accounts.get(accountId));
  const { page } = phone;
  await page.getByRole('tab', { name: 'Party' }).click();
  await allowMicrophone(page);
  await page.getByRole('button', { name: roomName }).first().click();
  // The closed message field exists only inside a room, so callers can act in it at once. Rooms
  // where people guess call it "Enter Answer..." instead, so this helper doesn't fit them.
  await page.getByRole('button', { name: 'Say something~' }).waitFor();
  return phone;
}
/**
 * Counts in the order in which the rooms were added, at the time of the call. An ended party
 * leaves the map, so the same index can mean another room in a later test. Each index used must
 * exist, as the exclamation mark hides a missing one.
 */
const roomAt = (index: number) => [...stage.community.world.parties.rooms.values()][index]!;
async function choose(page: Page, entry: string): Promise<void> {
  await press(page, 'More');
  await page.getByRole('menuitem', { name: entry }).click();
}
/** Opens the menu for managing a user: from their seat, or for a listener from the name beside a message. */
async function manage(page: Page, nickname: string, action: string, isSeated = true): Promise<void> {
  if (isSeated) await press(page, nickname);
  else await page.getByRole('link', { name: nickname }).last().click();
  // The room has a More button too, the one choose presses, so the search is limited to the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'More' }).click();
  await press(page, action);
}

it('two people take seats, chat, give a gift and leave', async () => {
  const room = roomAt(0);
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  // Account 10001 is shown under this name throughout. The host must see it before the guest has
  // taken any seat.
  await host.page.getByText('林小满').filter({ visible: true }).first().waitFor();

  await press(guest.page, 'Seat 6');
  await host.page.getByRole('button', { name: '林小满', exact: true }).waitFor();
  // Whoever moves leaves their old seat to others.
  await press(guest.page, 'Seat 3');
  // seats holds an account number for each seat and 0 for a free one, so moving from 6 to 3 has to
  // leave a 0 behind.
  await expect.poll(() => [room.seats[3], room.seats[6]]).toEqual([10001, 0]);

  await press(guest.page, 'Say something~');
  await typeInto(guest.page.getByRole('textbox'), 'Good evening!');
  // Measured while the button is still there, because after the first tap it can no longer be
  // found.
  const more = await guest.page.getByRole('button', { name: 'More' }).boundingBox();
  const [x, y] = [(more?.x ?? 0) + 10, (more?.y ?? 0) + 10];
  await press(guest.page, 'Send');
  await guest.page.waitForTimeout(100);
  // The menu button has disappeared after the first tap; the second one must neither close the menu nor press an entry
  // that appears under the finger.
  await Promise.all([1, 2].map(() => guest.page.touchscreen.tap(x, y)));
  // In the list, and for a moment above the seat.
  await expect.poll(() => host.page.getByText('Good evening!').count()).toBe(2);
  // Leaves time for a wrong second tap to show its effect; Exit must still be there afterwards.
  await guest.page.waitForTimeout(1000);
  await guest.page.getByRole('menuitem', { name: 'Exit' }).waitFor();
  await guest.page.keyboard.press('Escape');

  // guide is the world's object for account 10001, so this is the guest's gold before the gift.
  const { gold } = stage.community.world.guide.wallet;
  await press(guest.page, 'Gift');
  await guest.page.getByRole('checkbox', { name: 'Leo' }).check();
  await guest.page.getByRole('radio', { name: 'Rose' }).click();
  await press(guest.page, 'Custom Quantity: 1');
  await guest.page.getByRole('menu').waitFor();
  // Escape may close only the menu with the quantities. The gift panel has to stay open, as the
  // gift is sent from it next.
  await guest.page.keyboard.press('Escape');
  await guest.page.getByRole('menu').waitFor({ state: 'detached' });
  await press(guest.page, 'Gift');
  await host.page.getByText(/^gave .* Rose$/).waitFor();
  // One rose costs 100 gold: a guest with 500 would have 400 left.
  expect(stage.community.world.guide.wallet.gold).toBe(gold - 100);

  await manage(host.page, '林小满', 'Kick out of the party');
  await press(host.page, 'Confirm');
  await guest.page.getByText('You have been dismissed from the party by the host Leo').waitFor();
  await guest.page.getByLabel('Party', { exact: true }).waitFor();
  await press(guest.page, room.name);
  // The dismissal lasts beyond the moment, so the attempt to come back is refused.
  await guest.page.getByText("You can't enter this party.").waitFor();
  await guest.page.getByRole('tab', { name: 'Messages' }).click();
  await host.page.getByRole('button', { name: 'Seat 3' }).waitFor();
  // Lets removed users come back in the next journeys.
  room.dismissed.clear();
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('a newcomer gets the first free seat with one press, and can mute themselves there', async () => {
  const room = roomAt(5);
  const { parties, accounts, guide } = stage.community.world;
  const next = accounts.get(10024)!;
  // The guide's remark takes the place of the nickname, so this account is found as "Owl" further
  // down.
  guide.remarks[next.id] = 'Owl';
  const { page, faults } = await enter(guide.id, room.name);
  // Looked up before the press, as indexOf gives the lowest seat that is still free, the one the
  // user should get.
  const free = room.seats.indexOf(0);
  await press(page, 'Speak');
  await page.getByRole('button', { name: 'Lock the mic' }).waitFor();
  expect([free, room.seats[free]]).toEqual([2, 10001]);
  // The third change shows that locking works again after unlocking. It also leaves the user muted
  // when they stand up, which the check on the next seat needs.
  for (const [change, isMuted] of [
    ['Lock the mic', true],
    ['Unlock the mic', false],
    ['Lock the mic', true],
  ] as const) {
    await press(page, change);
    await expect.poll(() => room.muted.has(10001)).toBe(isMuted);
  }
  const standUp = async () => {
    await press(page, '林小满');
    await press(page, 'Off the seat');
    // Waits until the world has freed the seat, so the next press on Speak starts from the same
    // state.
    await expect.poll(() => room.seats[free]).toBe(0);
  };
  await standUp();
  // On the next seat the microphone is on again.
  await press(page, 'Speak');
  await page.getByRole('button', { name: 'Lock the mic' }).waitFor();
  await standUp();
  // The open list shows also who comes next.
  await press(page, 'Online audience');
  const people = page.getByRole('dialog');
  await people.getByText('Seated').first().waitFor();
  parties.enter(room.id, next);
  // The world is changed first and announced second, so the list has to take in the newcomer while
  // it stays open.
  parties.announceState(room);
  await people.getByText('Owl').click();
  await page.getByRole('dialog').getByText('@Owl').waitFor();
  // Takes both out again, so that later journeys in this room begin without them.
  for (const id of [next.id, 10001]) parties.leave(id);
  expect(faults).toEqual([]);
});

it('the floating button covers none of the photos for a post', async () => {
  const { name } = roomAt(0);
  const { page, context } = await enter(10001, name);
  await press(page, 'Back');
  // Once the room is minimised, the floating button carries its name. The list of parties shows
  // that name too, so the last match is taken.
  const button = page.getByRole('button', { name, exact: true }).last();
  await button.waitFor();
  await page.evaluate(() => G.moduleMgr.push('Publish', { param: {} }));
  const photos = page.getByRole('button', { name: 'Take a photo' });
  await photos.waitFor();
  const edge = async () => {
    const [above, below] = [await button.boundingBox(), await photos.boundingBox()];
    // The free space in pixels between the button's lower edge and the photo button's upper edge.
    // With the one at 600 and 50 high, and the other at 660, it is 10; a negative number means
    // that they overlap.
    return below!.y - above!.y - above!.height;
  };
  // Polled, because the positions may still change just after the screen has opened.
  await expect.poll(edge).toBeGreaterThan(0);
  await context.close();
});

it('a late answer takes away neither a seat nor rights that were given meanwhile', async () => {
  const room = roomAt(1);
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  const { page } = guest;
  const late: (() => Promise<void>)[] = [];
  await page.route('**/syncRoomStatus', async (route) => {
    // The server answers right away, while the seat is still free and the guest has no rights. The
    // page gets this old answer only when the stored function is called.
    const response = await route.fetch();
    late.push(() => route.fulfill({ response }));
  });
  await page.evaluate(() => G.roomDetailMgr.getCurRoomCtrl()?.syncRoomStatus({}));
  // The old answer must have been taken before the seat is, or it would already contain the
  // change.
  await expect.poll(() => late.length).toBeGreaterThan(0);
  await press(page, 'Seat 3');
  await press(host.page, '林小满');
  await press(host.page, 'Set as admin');
  await press(host.page, 'Confirm');
  await page.getByText('Congratulations on your promotion to Party Admin').waitFor();
  // Delivers the first of the old answers, after the guest has both the seat and the rights.
  await late[0]?.();
  // Nothing on the screen tells when the answer has been handled, so a fixed pause has to do.
  await page.waitForTimeout(300);
  const known = await page.evaluate(() => {
    const party = G.roomDetailMgr.getCurRoomCtrl();
    // Reads what the page itself believes, as the world was right all along. Number makes the
    // comparison independent of whether the admins are kept as text.
    return [party?.seats?.[3], party?.admins?.map(Number)];
  });
  expect(known).toEqual([10001, [10001]]);
  // The rights belong to the shared room and would otherwise be there in the next journeys.
  room.admins.clear();
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('everybody sees what the owner plays, also after the owner has minimised the room', async () => {
  const room = roomAt(1);
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  await choose(host.page, 'Music');
  await host.page.getByRole('button', { name: 'Add Paper Boats' }).click();
  await host.page.getByRole('tab', { name: 'Added 1' }).click();
  // The player already offers the first song.
  const slider = host.page.getByRole('slider');
  await slider.waitFor();
  await host.page.getByRole('button', { name: 'Paper Boats' }).last().click();
  await guest.page.getByRole('button', { name: 'Paper Boats' }).waitFor();
  // The tabs around the slider don't follow the finger.
  const { x, y, width, height } = (await slider.boundingBox())!;
  // A point at this part of the slider's width, halfway down: for a slider at 100 that is 200
  // wide, at(0.2) lies at 140.
  const at = (part: number) => [x + width * part, y + height / 2] as const;
  await drag(host.page, at(0.2), at(0.7));
  // Letting go at 0.7 should give about 70. The limit of 60 allows for an inexact drag, but not
  // for one that never moved the slider.
  await expect.poll(() => room.music?.volume).toBeGreaterThan(60);
  expect(Number(await slider.getAttribute('aria-valuenow'))).toBeGreaterThan(60);

  await host.page.keyboard.press('Escape');
  // The panel must be out of the way first, so that the next Back is meant for the room.
  await host.page.getByRole('button', { name: 'Remove' }).waitFor({ state: 'hidden' });
  await press(host.page, 'Back');
  await host.page.getByLabel('Party', { exact: true }).waitFor();
  // Back has only minimised the room, so the song has to go on playing in the world.
  expect(room.music).toMatchObject({ musicId: 'm2', playStatus: true });
  await press(host.page, room.name);
  await host.page.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => room.music?.playStatus).toBe(false);

  // After a restart the song continues while the room is minimised.
  await press(host.page, 'Play');
  await expect.poll(() => room.music?.playStatus).toBe(true);
  await host.page.reload();
  // Only the tab is opened and not the room, so the music has to continue without the user going
  // in.
  await host.page.getByRole('tab', { name: 'Party' }).click();
  await expect.poll(() => host.page.evaluate(() => G.VoiceManager.getCurMusicStatus())).toBe(true);
  // In another party the owner plays nothing, and the music of their own party stops.
  await press(host.page, roomAt(5).name);
  // The button belongs to the other party, so the checks below begin after the owner has arrived
  // there.
  await host.page.getByRole('button', { name: 'Follow' }).first().waitFor();
  await expect.poll(() => room.music?.playStatus).toBe(false);
  await expect.poll(() => host.page.evaluate(() => G.musicPlayerInfoCtrl.musicId)).toBeUndefined();
  expect(await host.page.evaluate(() => G.VoiceManager.getCurMusicStatus())).toBe(false);
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('the owner mutes a guest, who can speak again afterwards', async () => {
  const room = roomAt(5);
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  await press(guest.page, 'Seat 2');
  await press(guest.page, 'Game play');
  const dice = guest.page.getByRole('button', { name: 'Roll the dice' });
  // The dice must have been there before the muting, or their absence later would prove nothing.
  await dice.waitFor();
  await manage(host.page, '林小满', 'Mute for 5 minutes');
  await press(host.page, 'Confirm');
  await guest.page.getByText('You have been muted and will be unable to interact').waitFor();
  await dice.waitFor({ state: 'detached' });
  // The closed message field now carries this text, and pressing it explains the reason.
  await press(guest.page, 'You have been muted.');
  await guest.page.getByText('temporarily cannot chat on the public screen').waitFor();
  // The guest has lost their seat.
  await host.page.getByRole('button', { name: 'Seat 2' }).waitFor();
  // The others still see when a muted guest comes in.
  await choose(guest.page, 'Exit');
  await press(guest.page, room.name);
  // The first line comes from the guest's arrival at the start, the second from their return.
  await expect.poll(() => host.page.getByText('entered the party').count()).toBe(2);
  // The muted guest has no seat any more, so the menu is opened from the name beside a message.
  await manage(host.page, '林小满', 'Unmute', false);
  await press(host.page, 'Confirm');
  await guest.page.getByText('You have been unmuted.').waitFor();
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('the owner makes a guest an administrator, takes that back, and ends the party for both', async () => {
  const room = roomAt(5);
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  await press(guest.page, 'Seat 3');
  await press(host.page, '林小满');
  await press(host.page, 'Set as admin');
  await press(host.page, 'Confirm');
  await guest.page.getByText('Congratulations on your promotion to Party Admin').waitFor();
  await choose(host.page, 'Admin');
  await press(host.page, 'Remove from admin 林小满');
  await press(host.page, 'Remove');
  await host.page.getByText('This party has no admins yet').waitFor();
  expect(room.admins.size).toBe(0);
  await press(host.page, 'Back');
  // Who was away while that happened only hears how it ended.
  await press(guest.page, 'Back');
  // The rights are given and taken back while the guest is outside. The number of admins goes to 1
  // and then to 0, as Number turns the comparison into one of these.
  for (const [change, answer] of [
    ['Set as admin', 'Confirm'],
    ['Remove from admin', 'Remove'],
  ] as const) {
    await press(host.page, '林小满');
    await press(host.page, change);
    await press(host.page, answer);
    await expect.poll(() => room.admins.size).toBe(Number(change === 'Set as admin'));
  }
  await press(guest.page, room.name);
  // Of the two changes only the result is told, after the guest has come back.
  await guest.page.getByText('Your admin rights have been removed').waitFor();

  // Whoever has minimised the party hears of its end when they return to the app.
  const away = await enter(10002, room.name);
  await press(away.page, 'Back');
  await away.page.getByLabel('Party', { exact: true }).waitFor();
  // From here on this phone counts as in the background, and the party ends while it is there.
  await showApp(away.page, false);

  await choose(host.page, 'End the party');
  await press(host.page, 'Yes');
  await host.page.getByText('Number of people entering').waitFor();
  const ending = 'This party has ended.';
  // On a slow line a message says so before the summary is there.
  await guest.page.getByRole('heading', { name: ending }).waitFor();
  // They have a party of their own, to which the floating button leads now.
  const ownRoom = stage.community.world.parties.ownedBy(10002)?.id;
  // When this turns to their own party, the hidden phone has already heard of the end. Only then
  // does the missing notice below prove that it was held back.
  await expect.poll(() => away.page.evaluate(() => G.roomDetailMgr.ownParty?.id)).toBe(ownRoom);
  expect(await away.page.getByText(ending).count()).toBe(0);
  await showApp(away.page, true);
  await away.page.getByText(ending).waitFor();
  // An ended party leaves the map, so indexes behind it mean other rooms from here on.
  expect(stage.community.world.parties.rooms.has(room.id)).toBe(false);
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('a user is still in the party after a restart, and keeps their unfinished message', async () => {
  const room = roomAt(0);
  const { page, faults } = await enter(10001, room.name);
  await press(page, FIELD);
  await typeInto(page.getByRole('textbox'), 'I was about to say');
  // A press outside closes the field but keeps the words in it.
  await page.mouse.click(200, 200);
  await press(page, 'Back');
  await page.getByLabel('Party', { exact: true }).waitFor();
  // The draft must be stored before the reload, which could otherwise come too early for it.
  await expect.poll(() => page.evaluate(() => G.LocalStorage.getItem('PARTY_COMMENT_INFO'))).toContain('about');
  await page.reload();
  await page.getByLabel('Party', { exact: true }).waitFor();
  await press(page, room.name);
  await press(page, FIELD);
  await expect.poll(() => page.getByRole('textbox').inputValue()).toBe('I was about to say');
  // The keyboard types wherever the cursor is. The result shows that the field has the focus and
  // that the cursor stands behind the restored text.
  await page.keyboard.type(' hello');
  expect(await page.getByRole('textbox').inputValue()).toBe('I was about to say hello');
  // The phone closes the app in the background, while the user is still writing.
  await showApp(page, false);
  await page.reload();
  // The room is reached by its name again, since the reload has closed everything that was open.
  await press(page, room.name);
  await press(page, FIELD);
  await expect.poll(() => page.getByRole('textbox').inputValue()).toBe('I was about to say hello');
  // A picture without words is kept as well.
  await typeInto(page.getByRole('textbox'), '');
  await press(page, 'Stickers');
  await page.getByRole('tab').last().click();
  await press(page, 'rocket');
  // The back key closes the stickers, not the party.
  await page.keyboard.press('Escape');
  // The room's Back button is pressed only after the field has gone, so that it minimises the
  // party.
  await page.getByRole('textbox').waitFor({ state: 'detached' });
  await press(page, 'Back');
  await press(page, room.name);
  await press(page, FIELD);
  // This button comes with an attached picture, so it shows that the sticker was kept although
  // there is no text.
  await page.getByRole('button', { name: 'Clear' }).waitFor();
  expect(faults).toEqual([]);
});

it('a line is sent as it was moderated, and on a slow connection the next one can be written meanwhile', async () => {
  const { page, faults } = await enter(10001, roomAt(0).name);
  const field = page.getByRole('textbox');
  const held: Route[] = [];
  // The request waits in the list until it is continued or aborted. void drops the number that
  // push returns.
  await page.route('**/user/party/valid/sensitive/word', (route) => void held.push(route));
  const goOn = async () => {
    // Exactly one check may be waiting, so two lines under way at once would fail here. pop
    // empties the list for the next call.
    await expect.poll(() => held.length).toBe(1);
    await held.pop()?.continue();
  };
  await press(page, FIELD);
  await typeInto(field, 'The first one');
  await page.keyboard.press('Enter');
  // Typed while the first line is still being checked, so the field must already be free for the
  // next one.
  await page.keyboard.type(' and more');
  await page.mouse.click(200, 200);
  await field.waitFor({ state: 'detached' });
  await press(page, FIELD);
  // The blank at the start is gone after closing and reopening: " and more" has become "and more".
  expect(await field.inputValue()).toBe('and more');
  await page.keyboard.type(' to say');
  await goOn();
  await page.getByText('The first one', { exact: true }).first().waitFor();
  // The answer for the first line must not clear or replace what has been written since.
  expect(await field.inputValue()).toBe('and more to say');
  await page.keyboard.press('Enter');
  await page.keyboard.type(' The third one');
  await goOn();
  // The second line has left the field, and only the words typed after its Enter remain.
  await expect.poll(() => field.inputValue()).toBe('The third one');
  await page.keyboard.press('Enter');
  await goOn();
  // Nothing was typed after the last Enter, so this time the field closes when the line is sent.
  await field.waitFor({ state: 'detached' });
  expect(faults).toEqual([]);
});

it('a message that the line has swallowed stands in the closed field until it is sent', async () => {
  const { page, context } = await enter(10001, roomAt(0).name);
  const field = page.getByRole('textbox');
  // The pattern fixes only the beginning of the name, so the closed field is also found while it
  // shows an unsent message.
  const bar = page.getByRole('button', { name: FIELD });
  // The check fails after the user has closed the field and gone on in the next one.
  const held: Route[] = [];
  await page.route('**/user/party/valid/sensitive/word', (route) => void held.push(route));
  await press(page, FIELD);
  await typeInto(field, 'Lost');
  await page.keyboard.press('Enter');
  // Makes sure that the check is under way before the field is closed. Otherwise there would be no
  // request to abort.
  await expect.poll(() => held.length).toBe(1);
  await page.mouse.click(200, 200);
  await press(page, FIELD);
  await typeInto(field, 'words');
  await held.pop()?.abort();
  // The failed line comes back in front of the newer one, with a blank between: "Lost" and "words"
  // give "Lost words".
  await expect.poll(() => field.inputValue()).toBe('Lost words');
  await page.mouse.click(200, 200);
  await expect.poll(() => bar.innerText()).toBe('Lost words');
  // A sticker needs no check.
  await press(page, FIELD);
  await typeInto(field, '');
  await press(page, 'Stickers');
  await page.getByRole('tab').last().click();
  await press(page, 'rocket');
  // Goes offline only after the sticker was chosen, so that just the sending fails.
  await context.setOffline(true);
  await press(page, 'Send');
  // A sticker has no words to show, so the closed field has this text in their place.
  await expect.poll(() => bar.innerText()).toBe('[Photo]');
  await context.setOffline(false);
  // The handler only collects requests, so a check sent after this point would hang for ever if it
  // stayed.
  await page.unroute('**/user/party/valid/sensitive/word');
  const sendAgain = async (): Promise<string> => {
    await bar.click();
    // Clear proves that the sticker is still attached and that this try sends the same one.
    await page.getByRole('button', { name: 'Clear' }).waitFor();
    await press(page, 'Send');
    await page.waitForTimeout(AGAIN_MS);
    // Gives the closed field's text after the try. While that is still "[Photo]", the poll calls
    // again; once the sticker is sent, the usual words are back and no further try is made.
    return bar.innerText();
  };
  // The connection takes a moment to return, and until then the sticker stays.
  await expect.poll(sendAgain).toBe('Say something~');
});

it('a notice opened from the gift panel of a party shows its page, without the panel above it', async () => {
  const { page, faults } = await enter(10001, roomAt(0).name);
  await press(page, 'Gift');
  const rose = page.getByRole('radio', { name: 'Rose' });
  // The panel must really have opened, or its absence at the end would mean nothing.
  await rose.waitFor();
  // The notice carries its data as JSON text inside the outer object, so it is turned into a
  // string first.
  const customData = JSON.stringify({ shiftCode: 'SHIFT_EXPAND_WALL' });
  await page.evaluate((data) => G.DeeplinkUtil.deeplink({ toPageType: 'customData', customData: data }), customData);
  await expect.poll(() => page.evaluate(() => G.moduleMgr.activeScreenName)).toBe('CExpandedCardWall');
  await rose.waitFor({ state: 'detached' });
  expect(faults).toEqual([]);
});

it('the owner writes an announcement, and removes a guest who disturbs', async () => {
  const room = roomAt(0);
  const host = await enter(room.ownerId, room.name);
  await press(host.page, 'Announcement');
  const news = host.page.getByPlaceholder('Enter the information about the party');
  await typeInto(news, 'Songs at nine.');
  // A press beside a panel only hides the keyboard.
  await host.page.mouse.click(200, 20);
  // Going back with unsaved text brings up a question. Cancel keeps the panel and the text, which
  // Save then stores.
  await host.page.goBack();
  await press(host.page, 'Cancel');
  await press(host.page, 'Save');
  await news.waitFor({ state: 'hidden' });
  expect(room.announce).toMatchObject({ msg: 'Songs at nine.' });
  await press(host.page, 'Topic Card');
  const rules = host.page.getByRole('textbox', { name: 'How to play' });
  await typeInto(rules, 'Two truths and one lie.');
  await host.page.mouse.click(200, 20);
  await press(host.page, 'Save');
  // A picture that passes its review while the owner is editing the rules stays.
  await press(host.page, 'Edit the game');
  // Only the picture is new; the rules stay as they were saved. The object is replaced in the
  // world without the host's editor having asked for it.
  room.playWay = { ...room.playWay, bg: room.cover };
  stage.community.world.parties.announceState(room);
  // The button appears with the picture, so the open editor has received it before the rules are
  // changed and saved.
  await host.page.getByRole('dialog').getByRole('button', { name: 'Remove' }).waitFor();
  await typeInto(rules, 'One truth and two lies.');
  await press(host.page, 'Save');
  // Both must be there: the new rules from the editor, and the picture that arrived in the
  // meantime.
  await expect.poll(() => room.playWay).toMatchObject({ desc: 'One truth and two lies.', bg: room.cover });
  // Below the card, the music player is where the popup with the dice opens.
  await choose(host.page, 'Music');
  await press(host.page, 'Paper Boats');
  await host.page.keyboard.press('Escape');
  await host.page.getByRole('button', { name: 'Pause' }).waitFor();
  await press(host.page, 'Game play');
  await press(host.page, 'Roll the dice');
  await host.page.keyboard.press('Escape');
  const guest = await enter(10001, room.name);
  const card = guest.page.getByRole('group', { name: 'Topic Card' });
  await card.getByText('One truth and two lies.').waitFor();
  // The card leaves the seats free.
  await press(guest.page, 'Seat 3');
  await guest.page.getByRole('button', { name: '林小满', exact: true }).waitFor();
  // Its rules are too short to scroll, so that it also follows a finger straight up.
  const { x = 0, y = 0 } = (await card.boundingBox()) ?? {};
  // The finger goes 80 pixels straight up, from 100 to 20 below the card's upper edge.
  await drag(guest.page, [x + 100, y + 100], [x + 100, y + 20]);
  // Positions grow downwards, so a card that has followed the finger has a smaller y than before.
  await expect.poll(async () => (await card.boundingBox())?.y).toBeLessThan(y);
  await card.getByRole('button').click();
  // The guest has closed the card only for themselves; the host then disables it for everybody,
  // which also removes the guest's button for it.
  await card.waitFor({ state: 'hidden' });
  await press(host.page, 'Remove');
  await press(host.page, 'Disable');
  await guest.page.getByRole('button', { name: 'Topic Card' }).waitFor({ state: 'hidden' });
  await press(guest.page, 'Announcement');
  await guest.page.getByText('Songs at nine.').waitFor();
  await press(host.page, 'Announcement');
  await host.page.getByRole('switch', { name: 'Hide the announcement' }).click();
  await press(host.page, 'Save');
  // The guest has the announcement open while the host hides it, so the panel has to close without
  // a press.
  await guest.page.getByRole('dialog').waitFor({ state: 'hidden' });

  // In the background a notice would pass unseen, so the guest gets it on their return.
  await showApp(guest.page, false);
  await manage(host.page, '林小满', 'Add to blacklist');
  await press(host.page, 'Confirm');
  // The guest is already outside the room, although the app is in the background and shows no
  // reason yet.
  await guest.page.getByRole('tab', { name: 'Messages' }).waitFor();
  const notice = guest.page.getByText('You have been removed from the room.');
  expect(await notice.count()).toBe(0);
  await showApp(guest.page, true);
  await notice.waitFor();
  await press(guest.page, room.name);
  await guest.page.getByText("You can't enter this party.").waitFor();
  await choose(host.page, 'Blacklist');
  await press(host.page, 'Unblacklist 林小满');
  await press(host.page, 'Unblacklist');
  await host.page.getByText('Nobody is on the blacklist.').waitFor();
  // The world must agree with the empty list, so that the guest can enter again in the next
  // journeys.
  expect(room.blacklist.size).toBe(0);
  expect([...host.faults, ...guest.faults]).toEqual([]);
});

it('a user who has gone on to another party is not led back when the last one removes them as missing', async () => {
  const { parties } = stage.community.world;
  const [last, next] = [roomAt(1), roomAt(0)];
  const { page } = await enter(10001, last.name);
  // A stand-by until the promise below puts its own function here, which happens at once.
  let send = (): void => {};
  const released = new Promise<void>((go) => {
    send = go;
  });
  // After each connection the phone reports its room; here this request takes until the user has left.
  const sync = '**/syncRoomStatus';
  await page.route(sync, (route) => released.then(() => route.continue()));
  // Begins to listen before the connections are closed, because the request could otherwise pass
  // unnoticed.
  const said = page.waitForRequest(sync);
  // Cutting the connections makes the phone connect again and report the room it is in.
  stage.community.im.closeAll();
  await said;
  await press(page, 'Back');
  await press(page, next.name);
  await page.getByRole('button', { name: 'Seat 3' }).waitFor();
  const answered = page.waitForResponse(sync);
  send();
  // The answer about the last party arrives when the user is already in the next one, the moment
  // this journey is about.
  await answered;
  await press(page, 'Say something~');
  await typeInto(page.getByRole('textbox'), 'Here I stay');
  await press(page, 'Send');
  // A line that goes through shows that the user can still chat in the new party after the late
  // answer.
  await page.getByText('Here I stay').waitFor();
  expect([parties.isInside(next, 10001), parties.isInside(last, 10001)]).toEqual([true, false]);
  // Numbers are compared on both sides, as the voice service and the room may keep the code in
  // different forms.
  expect(await page.evaluate(() => Number(G.VoiceManager.roomCode))).toBe(Number(next.code));
});

it("a user's other phone follows them out of a party instead of taking them back there", async () => {
  const { parties } = stage.community.world;
  const [last, next] = [roomAt(1), roomAt(0)];
  const first = await enter(10001, last.name);
  // The notice on the first phone may come and go before the second has finished entering, so both
  // are awaited together. A timeout of 0 removes the limit of this one wait and leaves only that
  // of the test.
  const [second] = await Promise.all([
    enter(10001, next.name),
    first.page.getByText('You are no longer in this party').waitFor({ timeout: 0 }),
  ]);
  await first.page.getByRole('tab', { name: 'Messages' }).waitFor();
  expect([parties.isInside(next, 10001), parties.isInside(last, 10001)]).toEqual([true, false]);
  expect([...first.faults, ...second.faults]).toEqual([]);
});

it('a user who has gone on to another party hears only that one, and is heard only from a seat', async () => {
  const { accounts, parties } = stage.community.world;
  const [last, next] = [roomAt(1), roomAt(0)];
  const owner = accounts.get(last.ownerId)!;
  const { page, faults } = await enter(10001, last.name);
  // The handle keeps the list inside the page, where the tracks live, so later calls can ask for
  // their present state.
  const tracks = await page.evaluateHandle(() => {
    const { mediaDevices } = navigator;
    const opened: MediaStreamTrack[] = [];
    // getUserMedia must be called on its own object, so the original is bound before it is
    // replaced.
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wish) => {
      const stream = await open(wish);
      // Remembers the tracks and passes on the same stream, so the app notices no difference.
      opened.push(...stream.getTracks());
      return stream;
    };
    return opened;
  });
  // A track that was stopped reports "ended". One that is still "live" means that the microphone
  // is open somewhere.
  const isRecording = () => tracks.evaluate((all) => all.some(({ readyState }) => readyState === 'live'));
  const isHeard = () => page.evaluate(() => G.VoiceManager.isAnchor);
  await press(page, 'Seat 3');
  await expect.poll(isHeard).toBe(true);
  await expect.poll(isRecording).toBe(true);
  // Closes the seat under the user: seat 3, with the account that sits on it as the last argument.
  parties.lockSeat(last, owner, 3, true, last.seats[3]);
  parties.announceState(last);
  await page.getByText('This seat has been closed').waitFor();
  await expect.poll(isHeard).toBe(false);
  // Losing the seat has to stop the recording itself, not only the sending of the voice.
  await expect.poll(isRecording).toBe(false);

  await press(page, 'Back');
  await press(page, next.name);
  await page.getByRole('button', { name: 'Seat 3' }).waitFor();
  // The former party ends after the user has gone on, and that must not disturb the chat in the
  // next one.
  parties.end(last);
  await press(page, 'Say something~');
  await typeInto(page.getByRole('textbox'), 'Nice to be here');
  await press(page, 'Send');
  await page.getByText('Nice to be here').waitFor();
  expect(faults).toEqual([]);
});

it("late messages of an ended party don't reach a guest who is in the next one", async () => {
  // In the second room people guess instead of chatting.
  const over = roomAt(0);
  // There must be a party of this type, as the exclamation mark hides the case without one.
  const next = [...stage.community.world.parties.rooms.values()].find(({ gameType }) => gameType === GUESSING)!;
  // The chat announces only guests who have just come.
  stage.community.world.parties.leave(10001);
  const { page, faults } = await enter(10001, over.name);
  let answer = (): void => {};
  const released = new Promise<void>((go) => {
    answer = go;
  });
  const summary = '**/getRoomReceivedGift/common';
  // Holds the ended party's summary until the guest is already in the next room.
  await page.route(summary, (route) => released.then(() => route.continue()));
  // From here on the guest gets the messages of the room.
  await page.getByText('entered the party').waitFor();
  // Set up before the party ends, since the request follows directly from that.
  const asked = page.waitForRequest(summary);
  stage.community.world.parties.end(over);
  await asked;
  await press(page, 'Back');
  await press(page, next.name);
  await page.getByRole('button', { name: 'Enter Answer...' }).waitFor();
  const answered = page.waitForResponse(summary);
  answer();
  await answered;
  // The press reaches the answer field only if the late summary has put nothing above it.
  await press(page, 'Enter Answer...');
  await page.getByRole('textbox').waitFor();
  expect(faults).toEqual([]);
});

it("listeners are asked to follow the owner, but not while they use the party's menu", async () => {
  const { world } = stage.community;
  const room = roomAt(1);
  // Signs in without enter, because the waiting time has to be set between login and joining.
  const { page, context } = await stage.enter(world.accounts.get(10001));
  await page.getByRole('tab', { name: 'Party' }).click();
  // The time is given in minutes, so 0.1 means that the question is due after six seconds.
  await page.evaluate((minutes) => {
    G.dataInfoCtrl.setData({ leadAttention: { lead_attention_time: minutes } });
  }, 0.1);
  const party = page.getByRole('button', { name: room.name }).first();
  const question = page.getByText('Follow the owner to get alerts when they go live');
  await party.click();
  await press(page, 'More');
  // A second longer than the six after which the question is due, so it had time to appear and was
  // held back by the open menu.
  await page.waitForTimeout(7000);
  expect(await question.count()).toBe(0);
  await press(page, 'Close');
  await press(page, 'Back');
  await party.click();
  await question.waitFor();
  await context.close();
});

it('a shortened notice beside a game unfolds below its first words', async () => {
  const { page } = await enter(10001, 'Beat me if you can');
  await page.getByText('Welcome!').first().waitFor();
  // Puts a notice of about 300 characters into the page directly: ten times 29, after the nine of
  // its beginning. It has to be long enough to be shortened.
  await page.evaluate(
    (text) => ke.send('ON_SEND_SYS_MSG', text),
    `Tonight: ${'riddles, drawings and songs. '.repeat(10)}`,
  );
  // The text is found in the innermost element, while the box to measure is the nearest div around
  // it.
  const notice = page
    .getByText(/^Tonight:/)
    .last()
    .locator('xpath=ancestor::div[1]');
  const placeOf = async () => (await notice.boundingBox())!;
  await notice.waitFor();
  const folded = await placeOf();
  await notice.click();
  // Only a clear growth counts: a notice that was 60 high must be higher than 120.
  await expect.poll(async () => (await placeOf()).height).toBeGreaterThan(folded.height * 2);
  // The upper edge may move by less than the folded height. With 60 at position 300, it has to
  // stay between 240 and 360, so the first words remain in sight.
  await expect.poll(async () => Math.abs((await placeOf()).y - folded.y)).toBeLessThan(folded.height);
});

it('a guest misses nothing while their connection is interrupted, and is heard again afterwards', async () => {
  const { accounts, parties, gifts } = stage.community.world;
  // Both must be outside every party and own none, so that the new room holds only the people this
  // journey brings in. The cast assumes that at least two accounts are left.
  const [owner, visitor] = [...accounts.values()].filter(
    ({ id }) => id !== 10001 && !parties.withUser(id) && !parties.ownedBy(id),
  ) as [Person, Person];
  const room = parties.open(owner, { name: 'By the tunnel' });
  const [host, guest] = [await enter(room.ownerId, room.name), await enter(10001, room.name)];
  await guest.page.getByText('entered the party').first().waitFor();
  await guest.context.setOffline(true);
  await press(host.page, 'Say something~');
  await typeInto(host.page.getByRole('textbox'), 'Where have you gone?');
  await press(host.page, 'Send');
  await host.page.getByText('Where have you gone?').first().waitFor();
  // Somebody comes, gets a gift and leaves.
  parties.enter(room.id, visitor);
  // Exactly the price of the one rose given next.
  owner.wallet.gold = 100;
  // The gift is made first, and its result is then passed on to the room, all while the guest is
  // offline.
  parties.receiveGifts(room, owner, gifts.give(owner, [visitor], ROSE, 1, { roomId: room.id }));
  parties.leave(visitor.id, room);
  await guest.context.setOffline(false);
  await guest.page.getByText('Where have you gone?').first().waitFor();
  await guest.page.getByText(/^gave .* Rose$/).waitFor();
  // The visitor came and left while the guest was away, so the name can only stem from messages
  // fetched afterwards.
  await guest.page.getByText(visitor.nickname, { exact: true }).filter({ visible: true }).first().waitFor();

  // The phone reconnects at once, but the room accepts it only a moment later.
  await press(guest.page, 'Say something~');
  await typeInto(guest.page.getByRole('textbox'), 'Through a tunnel');
  // The text is typed before the connections are cut, so that Send falls into the moment of
  // reconnecting.
  stage.community.im.closeAll();
  await guest.page.getByRole('button', { name: 'Send' }).click();
  await host.page.getByText('Through a tunnel').first().waitFor();

  // The interruption is so long that the room has removed the guest; they return, however slow the answers are.
  // The last of these answers is still on its way when the journey ends.
  await guest.page.route('**/syncRoomStatus', async (route) => {
    // Holds each of these requests for three seconds, far longer than the phone needs to connect
    // again.
    await new Promise((next) => setTimeout(next, 3000));
    // Continuing fails once the page has gone, and the error would have nobody to handle it.
    await route.continue().catch(() => {});
  });
  await guest.context.setOffline(true);
  stage.community.voices.closeAll();
  await guest.page.waitForTimeout(500);
  // Removed while offline, so the guest's phone hears nothing of it and still believes it is in
  // the room.
  parties.evict(room, 10001);
  parties.announceState(room);
  await guest.context.setOffline(false);
  // Nobody presses anything on the guest's phone, so it must enter the room again by itself.
  await expect.poll(() => parties.isInside(room, 10001)).toBe(true);
  await press(host.page, 'Say something~');
  await typeInto(host.page.getByRole('textbox'), 'There you are!');
  await press(host.page, 'Send');
  await guest.page.getByText('There you are!').first().waitFor();

  // The phone has closed the app.
  await guest.page.goto('about:blank');
  await press(host.page, 'Say something~');
  await typeInto(host.page.getByRole('textbox'), 'Gone again?');
  await press(host.page, 'Send');
  await host.page.getByText('Gone again?').first().waitFor();
  await guest.page.goto(stage.url);
  await press(guest.page, room.name);
  // The first message was seen before the app closed, the second was sent while it was gone. Both
  // have to be there.
  for (const said of ['There you are!', 'Gone again?']) await guest.page.getByText(said).first().waitFor();

  await guest.context.setOffline(true);
  // The party ends while the guest is offline, so they can learn of it only after reconnecting.
  parties.end(room);
  await guest.context.setOffline(false);
  await guest.page.getByText('This party has ended.').waitFor();
  expect(host.faults).toEqual([]);
});

it('a user who opens a party from a conversation has read its messages there', async () => {
  const { accounts, parties, guide } = stage.community.world;
  const friend = [...accounts.values()].at(-1)!;
  // Earlier journeys may have left either of them in a party, and here both must start outside.
  for (const { id } of [guide, friend]) parties.leave(id);
  const [host, guest] = [await stage.enter(guide), await stage.enter(friend)];
  for (const { page } of [host, guest]) await page.getByRole('tab', { name: 'Messages' }).click();
  await allowMicrophone(host.page);
  await host.page.evaluate((uid) => G.openChat(uid), friend.uid);
  await press(host.page, 'Party invitation');
  await press(host.page, 'Five in a Row');
  // Choosing a game opens a party for the guide, and its name and number can be read only once the
  // world has it.
  await expect.poll(() => parties.ownedBy(guide.id)).toBeDefined();
  const { id, name } = parties.ownedBy(guide.id)!;
  await guest.page.evaluate((room) => G.enterParty(room), id);
  await press(guest.page, 'Say something~');
  await typeInto(guest.page.getByRole('textbox').last(), 'Nobody here yet?');
  await press(guest.page, 'Send');
  await guest.page.getByText('Nobody here yet?').first().waitFor();
  await press(host.page, name);
  // Written while the host was still in the conversation, the line has to be there when they open
  // the party.
  await host.page.getByText('Nobody here yet?').waitFor();

  // Another game needs a new choice of the party's type.
  await press(host.page, 'Back');
  await press(host.page, 'Party invitation');
  await press(host.page, 'Draw & Guess');
  await press(host.page, 'Go to the party');
  await host.page.waitForTimeout(1500);
  await host.page.getByRole('radio', { name: 'Draw & Guess' }).click();
  // The guest's field changes its name with the type, which shows that the new choice has reached
  // the party they are in.
  await guest.page.getByRole('button', { name: 'Enter Answer...' }).waitFor();

  // Also on a device that isn't in the party.
  const tablet = await stage.enter(guide);
  await allowMicrophone(tablet.page);
  await tablet.page.getByRole('tab', { name: 'Messages' }).click();
  await tablet.page.evaluate((uid) => G.openChat(uid), friend.uid);
  await press(tablet.page, 'Party invitation');
  await press(tablet.page, 'Five in a Row');
  // From here the user is only offered the way to the party that exists; choosing a game must not
  // change it.
  await tablet.page.getByRole('button', { name: 'Go to the party' }).waitFor();
  // Still the guessing party chosen on the phone, although the tablet asked for Five in a Row.
  expect(parties.ownedBy(guide.id)?.gameType).toBe(GUESSING);
  expect([...host.faults, ...guest.faults]).toEqual([]);
});
