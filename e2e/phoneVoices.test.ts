/*
 * Checks which phone a party or a game hears when one user has several phones, loses the line, or
 * ends the app. Two sides are compared throughout: the world's record of seats and muted users,
 * which everybody sees, and whether each phone really sends its voice. They can differ, for
 * instance when the answer to a request is lost. `expectHeard` waits for both to agree with what
 * is wanted, and `aMoment` comes before it where nothing may change, because a poll is content
 * with the first match.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { beforeEach, describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { Account } from '../server/community/world';
import type { DeskPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { DOMESTIC, pressAll, simulatePhones } from './support/simulatedPhones';

const RADIO = 'Late Night Radio';
const CHATTING = 1;
const SEAT_LOST = 'You have lost your seat';
const MICROPHONE_NEWS = 'Your microphone has been ';
const POOR_LINE = 'The Internet connection is poor. Please try again later.';
const POCKET_MS = 1000;
const phones = simulatePhones();
beforeEach(() => {
  // Without a free seat nobody is offered to speak.
  const radio = [...phones.world.parties.rooms.values()].find(({ name }) => name === RADIO)!;
  // The first seat keeps its user and all others become free: `[7, 8, 0, 9]` turns into `[7, 0, 0,
  // 0]`.
  radio.seats = radio.seats.map((id, seat) => (seat ? 0 : id));
});
const someone = (nickname: string) => phones.world.createAccount({ nickname, sex: 1 });
const partyOf = ({ id }: Account) => phones.world.parties.withUser(id)!;

/** Which of the phones the party hears, and whether everybody sees the user's microphone open. */
const expectHeard = (who: Account, isShownOpen: boolean, ...heard: (readonly [DeskPhone, boolean])[]) =>
  expect
    .poll(() => {
      // The party is looked up anew on each poll, since the user may enter or leave it meanwhile.
      // Who is in no party counts as having a closed microphone.
      const party = phones.world.parties.withUser(who.id);
      // A microphone is shown as open only for somebody who has a seat and isn't muted.
      const isOpen = !!party?.seats.includes(who.id) && !party.muted.has(who.id);
      // With `true, [one, true], [two, false]` the poll waits for `[true, true, false]`, all at
      // the same instant.
      return [isOpen, ...heard.map(([phone]) => phone.isHeard())];
    })
    .toEqual([isShownOpen, ...heard.map(([, isHeard]) => isHeard)]);
/** Long enough for a phone to take the voices, if it did. */
const aMoment = () => new Promise((done) => setTimeout(done, 1500));
/** Longer than all pauses after which a phone sends a lost request again. */
const REPEATED_MS = 3000;

describe.each(PLATFORMS)('on %s', (platform) => {
  it('who ends the app on a seat comes back muted, hears the party, and speaks after one press', async () => {
    const mia = someone('Mia');
    const memory = loggedIn(phones.world, mia);
    let phone = await phones.start(platform, { memory });
    await pressAll(phone, RADIO, 'Speak');
    await expectHeard(mia, true, [phone, true]);
    // The app ends while its user still has a seat and an open microphone. The next start gets the
    // same memory and so the same login.
    phone.stop();
    phone = await phones.start(platform, { memory });
    await expect.poll(phone.hearsParty).toBe(true);
    await expectHeard(mia, false, [phone, false]);
    await phone.see('Your microphone is off');
    // The name of the party opens its page again, where the microphone waits to be unlocked.
    await pressAll(phone, RADIO, 'Unlock the mic');
    await expectHeard(mia, true, [phone, true]);
    // The same if they open the party before the app has brought them back.
    phone.stop();
    phone = await phones.start(platform, { memory });
    await phone.press(RADIO);
    await expectHeard(mia, false, [phone, false]);
    await expect.poll(phone.hearsParty).toBe(true);
    // Asked again after the sound of the party has arrived, because the earlier check may have
    // passed before the phone was connected at all.
    expect(phone.isHeard()).toBe(false);
    expect(phone.faults).toEqual([]);
  });

  it('who has lost their seat learns it while the party is put away, and after a lost connection', async () => {
    const { parties, logins } = phones.world;
    const mia = someone('Mia');
    const phone = await phones.start(platform, { user: mia });
    // "Back" puts the party away without leaving it, so the loss of the seat has to be told on
    // another page.
    await pressAll(phone, RADIO, 'Speak', 'Back');
    const party = partyOf(mia);
    await expectHeard(mia, true, [phone, true]);
    parties.standUp(party, mia.id);
    // Standing up changes the world; the phone hears of it through this announcement.
    parties.announceState(party);
    await phone.see(SEAT_LOST);
    await expectHeard(mia, false, [phone, false]);

    await pressAll(phone, RADIO, 'Speak', 'Back');
    await expectHeard(mia, true, [phone, true]);
    // The line is gone for so long that the seat is free again.
    phone.setOnline(false);
    // Every login of the user has to be disconnected first, since the next step clears the places
    // of lost connections.
    await expect
      .poll(() => logins.tokensOf(mia.id).some((login) => phones.world.isConnected(mia.id, login)))
      .toBe(false);
    for (const login of logins.tokensOf(mia.id)) parties.evictLost(login);
    phone.setOnline(true);
    await phone.see(SEAT_LOST);
    expect(phone.faults).toEqual([]);
  });

  // Each row holds the end of the title, the locks and unlocks in their order, and the last word
  // of the message to expect. Without that word no message about the microphone may appear.
  it.each([
    ['locked while away', [true], 'locked'],
    ['locked and unlocked while away', [true, false], undefined],
    ['unlocked while away', [false], 'unlocked'],
  ])('a microphone is %s: its user reads only what is true', async (_case, changes, news) => {
    const { parties } = phones.world;
    const mia = someone('Mia');
    const phone = await phones.start(platform, { user: mia });
    await pressAll(phone, RADIO, 'Speak', 'Back');
    await expectHeard(mia, true, [phone, true]);
    const lock = (isLocked: boolean): void => {
      const party = partyOf(mia);
      party.mutedByOwner[isLocked ? 'add' : 'delete'](mia.id);
      parties.announceState(party);
    };
    // A microphone can be unlocked only if it was locked before. That message is awaited here,
    // while the phone is still in the hand.
    if (!changes[0]) {
      lock(true);
      await phone.see(`${MICROPHONE_NEWS}locked`);
    }
    for (const isLocked of changes) {
      lock(isLocked);
      // Each poll keeps the phone in the pocket for another second before it asks, so the change
      // has to take effect without the screen.
      const isHeard = () => phone.stayInPocket(POCKET_MS).then(phone.isHeard);
      await expect.poll(isHeard).toBe(!isLocked);
    }
    phone.takeOutOfPocket();
    if (news) return phone.see(MICROPHONE_NEWS + news);
    // Two moments give a late message time to appear. Locked and unlocked again, the microphone is
    // as it was, and a report of either change would be out of date.
    await aMoment();
    await aMoment();
    expect(phone.texts().filter(({ text }) => text.startsWith(MICROPHONE_NEWS))).toEqual([]);
  });

  it('of two phones the one speaks whose microphone was pressed last', async () => {
    const mia = someone('Mia');
    const one = await phones.start(platform, { user: mia });
    await pressAll(one, RADIO, 'Speak');
    await expectHeard(mia, true, [one, true]);
    const two = await phones.start(platform, { user: mia });
    // Starting a second phone must not move the voices, and a check made at once would pass too
    // early to show it.
    await aMoment();
    await expectHeard(mia, true, [one, true], [two, false]);
    // Opening the page of the party on the second phone is enough to bring the voices there.
    await pressAll(two, RADIO);
    await expectHeard(mia, true, [one, false], [two, true]);
    await pressAll(one, 'Unlock the mic');
    await expectHeard(mia, true, [one, true], [two, false]);

    // With the party put away, the second one leaves the voices where they are; with its page in front it listens.
    await pressAll(two, 'Back');
    two.foreground.leave();
    two.foreground.comeBack();
    await aMoment();
    await expectHeard(mia, true, [one, true], [two, false]);
    await pressAll(two, RADIO);
    await expectHeard(mia, true, [one, false], [two, true]);
    // This phone has the page of the party in front, so its return takes over the sound. It comes
    // back muted, which closes the microphone for everybody until someone presses it.
    one.foreground.leave();
    one.foreground.comeBack();
    await expect.poll(one.hearsParty).toBe(true);
    await expectHeard(mia, false, [one, false], [two, false]);

    // Out of a tunnel, the second one doesn't take them either.
    two.setOnline(false);
    await pressAll(one, 'Unlock the mic');
    await expectHeard(mia, true, [one, true], [two, false]);
    two.setOnline(true);
    await aMoment();
    await expectHeard(mia, true, [one, true], [two, false]);
    one.app().moduleMgr.push('Setting');
    await pressAll(one, 'Log out', 'Log out');
    // Logging out on one phone leaves the user in the party on the other, with the microphone
    // closed.
    await expectHeard(mia, false, [two, false]);
    await pressAll(two, 'Unlock the mic');
    await expectHeard(mia, true, [two, true]);
    expect([...one.faults, ...two.faults]).toEqual([]);
  });

  it('a press that has failed opens no microphone, and a mute without a line silences no other phone', async () => {
    const mia = someone('Mia');
    const one = await phones.start(platform, { user: mia });
    await pressAll(one, RADIO, 'Speak', 'Lock the mic');
    await expectHeard(mia, false, [one, false]);
    const { http } = phones.stage;
    // The request is carried out as usual, but where the answer would be sent the connection is
    // cut. The server has then opened the microphone while the phone believes that its press has
    // failed.
    const loseAnswer = ({ url }: IncomingMessage, response: ServerResponse): void => {
      if (url?.includes('setLocalMicrophoneMute')) response.end = () => response.destroy();
    };
    // The listener has to run before the server's own one, which might otherwise have answered
    // before `end` is replaced.
    http.prependListener('request', loseAnswer);
    await pressAll(one, 'Unlock the mic');
    await one.see(POOR_LINE);
    http.off('request', loseAnswer);
    await aMoment();
    // The world shows the microphone as open, since the request did arrive, but the phone may not
    // send a voice after telling its user of a failure.
    await expectHeard(mia, true, [one, false]);

    const two = await phones.start(platform, { user: mia });
    await pressAll(one, 'Unlock the mic');
    await expectHeard(mia, true, [one, true]);
    one.setOnline(false);
    // This mute can't reach the server, yet the phone has to fall silent by itself at once.
    await pressAll(one, 'Lock the mic');
    await pressAll(two, RADIO);
    await expectHeard(mia, true, [one, false], [two, true]);
    // Until then it was a lost request, which a phone repeats, and nobody takes up another phone so quickly.
    await new Promise((done) => setTimeout(done, REPEATED_MS));
    one.setOnline(true);
    // Back on the line, the first phone has to learn that the user now speaks elsewhere, rather
    // than send its old mute and silence the second one.
    await expect.poll(() => one.app().roomDetailMgr.visit?.absence).toBe('elsewhere');
    await aMoment();
    await expectHeard(mia, true, [one, false], [two, true]);
    expect([...one.faults, ...two.faults]).toEqual([]);
  });

  it('a game is heard from the phone on which its player has pressed "Talk" last', async () => {
    const mia = someone('Mia');
    const start = () => phones.start(platform, { user: mia, launch: DOMESTIC });
    // The phones start one after the other, as each `await` in the list ends before the next
    // begins.
    const [one, two] = [await start(), await start()];
    const heard = () => [one.isHeard(), two.isHeard()];
    await pressAll(one, 'Castle of Riddles', 'Talk');
    await expect.poll(heard).toEqual([true, false]);
    await pressAll(two, 'Castle of Riddles', 'Talk');
    await expect.poll(heard).toEqual([false, true]);
    await aMoment();
    // Checked once more after a pause, in case the first phone takes the voices back.
    expect(heard()).toEqual([false, true]);
    await pressAll(one, 'Talk');
    await expect.poll(heard).toEqual([true, false]);
    expect([...one.faults, ...two.faults]).toEqual([]);
  });

  it('a game that has lost its page talks on in the pocket, and is silent as soon as its new page says so', async () => {
    const phone = await phones.start(platform, { user: someone('Mia'), launch: DOMESTIC });
    await pressAll(phone, 'Castle of Riddles', 'Talk');
    await expect.poll(phone.isHeard).toBe(true);
    phone.foreground.leave();
    // The page of the game ends in the background, while the voices are kept by the app around it.
    phone.pages.end();
    await aMoment();
    expect(phone.isHeard()).toBe(true);
    phone.foreground.comeBack();
    // After the return a new page is loaded that knows nothing of the earlier "Talk", so the voice
    // has to stop until it is pressed again.
    await expect.poll(phone.isHeard).toBe(false);
    await pressAll(phone, 'Talk');
    await expect.poll(phone.isHeard).toBe(true);
    expect(phone.faults).toEqual([]);
  });

  it('a game that is chosen in a chat moves no voices before its question is answered', async () => {
    const { parties } = phones.world;
    const [mia, leo] = [someone('Mia'), someone('Leo')];
    // Goes as far as the question that follows the choice of a game and declines it. The pause
    // afterwards lets voices move, if the choice alone had moved them.
    const choose = async (phone: DeskPhone): Promise<void> => {
      phone.app().openChat(leo.uid);
      await pressAll(phone, 'Party invitation', 'Five in a Row', 'Cancel');
      await aMoment();
    };
    const party = parties.open(mia, { name: "Mia's party", gameType: CHATTING, cover: '' });
    // Their party is open without them.
    const one = await phones.start(platform, { user: mia, launch: DOMESTIC });
    await choose(one);
    // The owner has an open microphone in the world from the moment the party is opened, though no
    // phone sends anything yet.
    await expectHeard(mia, true, [one, false]);
    expect(one.hearsParty()).toBe(false);
    one.app().moduleMgr.reset('MyHome');
    one.app().enterParty(party.id);
    await expectHeard(mia, true, [one, true]);

    const two = await phones.start(platform, { user: mia, launch: DOMESTIC });
    await choose(two);
    await expectHeard(mia, true, [one, true], [two, false]);
    // The same choice, this time with consent, is what moves the voices to the second phone.
    await pressAll(two, 'Five in a Row', 'Go to the party');
    await expectHeard(mia, true, [one, false], [two, true]);
    expect([...one.faults, ...two.faults]).toEqual([]);
  });
});
