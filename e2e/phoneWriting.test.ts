/*
 * Writes into the app's text fields with a simulated keyboard and checks what the field holds,
 * what is sent and what stays in sight. The first test crosses two tables: `FIELDS` tells how to
 * reach a field and send from it, and `WAYS` tells how something is written and how much room is
 * left for it. The other tests follow single cases around the keyboard, such as a dragged, closed
 * or still busy one. Words that are sent are made anew, so that an older text can't be taken for
 * them.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { LIMITS } from '../src/data/config/limits';
import type { Keyboard } from './phone/keyboard/Keyboard';
import { lineOfCursor } from './phone/screen/Screen';
import type { DeskPhone } from './phone/startPhone';
import { DOMESTIC, pressAll, simulatePhones } from './support/simulatedPhones';

/**
 * One visible character made of four emoji and three joiners, 11 units long in a string. A limit
 * that cuts by units could split it, so with room for only 5 nothing at all may be added.
 */
const FAMILY = '👨‍👩‍👧‍👦';
/** A new one each time, so that a name really changes. */
const newWord = (): string => String(Date.now() % 1e6).replace(/\d/g, (digit) => 'aeioubdgmn'.charAt(Number(digit)));
/** A party in which simulated people play. */
const DRAWING = 3003;
const OPINION = 'Tell us what you think';
const ANSWER = 'Answer first, then you see what they answered';
/** Of a text without the space between its lines. */
const LINE_HEIGHT = 14;
const phones = simulatePhones();
/** Whoever still plays on the last phone would be asked on the next one before they enter another party. */
afterEach(() => {
  const { guide, parties } = phones.world;
  if (parties.withUser(guide.id)) parties.leave(guide.id);
});

interface Field {
  /** The way there from the main tabs. */
  open(phone: DeskPhone): unknown;
  /**
   * The words by which `phone.type` and `phone.press` find the field.
   */
  name: string;
  /**
   * Without a limit, the ways that cut something or leave no room are skipped.
   */
  longest?: number;
  /** Refuses a paste that is too long instead of cutting it. */
  refuses?: boolean;
  /** The button that sends, if no key does. */
  button?: string;
  /** What appears once the word has been sent, if that isn't the word. */
  sent?: string;
}
/**
 * Most limits come from the app's own settings, so the tests follow when these change.
 */
const { comment, nickname, partyLine } = LIMITS.texts;
const FIELDS: Readonly<Record<string, Field>> = {
  chat: {
    open: (phone) => pressAll(phone, 'Messages', 'Mika'),
    name: 'Write a message',
    longest: 2000,
    button: 'Send',
  },
  comment: {
    open: (phone) => pressAll(phone, 'Discover', 'Comment', OPINION),
    name: OPINION,
    longest: comment,
    button: 'Send',
  },
  post: {
    open: (phone) => pressAll(phone, 'Discover', 'New post'),
    name: "What's new with you?",
    longest: 1000,
    button: 'Post',
  },
  name: {
    open: (phone) => phone.app().moduleMgr.navigate('UpdateNickName'),
    name: 'Nickname',
    longest: nickname,
    sent: 'Updated',
  },
  search: {
    open: (phone) => phone.app().moduleMgr.navigate('Search', { param: {} }),
    name: 'Circles, posts, topics, users',
  },
  'long post': {
    async open(phone) {
      phone.app().moduleMgr.navigate('CircleDetail', { param: { circleId: 6 } });
      await pressAll(phone, 'New post', 'Long post');
      await phone.type('Title', 'A story');
    },
    name: 'Write your story here',
    longest: LIMITS.longPost.longest,
    refuses: true,
    button: 'Post',
  },
  remark: {
    open: ({ app }) =>
      app().moduleMgr.navigate('Session_chirldView_Remark', {
        param: { accountInfoCtrl: app().accCtrl.accountInfoCtrl },
      }),
    name: 'Nickname for them',
    longest: 15,
    button: 'Save',
    sent: 'Nickname saved',
  },
  'party chat': {
    open: (phone) => pressAll(phone, 'Late Night Radio', 'Say something~'),
    name: OPINION,
    longest: partyLine,
    button: 'Send',
  },
  guess: {
    // A guess can be written only during a game, so the way leads into the party and through its
    // start. There is no button: the word is sent by the keyboard, and as a wrong guess it is met
    // with "Try again".
    async open(phone) {
      phone.app().enterParty(DRAWING);
      await pressAll(phone, 'Join', 'Ready');
    },
    name: 'What is it?',
    sent: 'Try again',
  },
};

interface Way {
  /** How many characters still fit. */
  room: number;
  write(keyboard: Keyboard): Promise<void>;
  /** What is added to the text. */
  adds: string;
  /** Whether the user has to hear that something was cut. */
  isCut?: boolean;
  /** Whether the menu of the field was opened first. */
  isByMenu?: boolean;
}
const WAYS: Readonly<Record<string, Way>> = {
  'a Chinese word whose sound is longer than the rest': {
    room: 2,
    // The six letters of the sound don't fit into a room of 2, but the finished word does. The
    // limit may therefore not be applied while the word is still being composed.
    write: (keyboard) => keyboard.compose(['kuai', 'le'], '快乐'),
    adds: '快乐',
  },
  'a Chinese word for which there is no room': {
    room: 0,
    write: (keyboard) => keyboard.compose(['kuai', 'le'], '快乐'),
    adds: '',
  },
  'an English word': { room: 10, write: (keyboard) => keyboard.spell('there'), adds: 'there' },
  'a family for which there is just enough room': {
    room: FAMILY.length,
    write: (keyboard) => keyboard.paste(FAMILY),
    adds: FAMILY,
  },
  'a family for which there is no room': { room: 5, write: (keyboard) => keyboard.paste(FAMILY), adds: '' },
  'a text that is too long': {
    room: 12,
    // The first 12 of its 21 characters are "One, two, th".
    write: (keyboard) => keyboard.paste('One, two, three, four'),
    adds: 'One, two, th',
    isCut: true,
  },
  'a text for which there is no room': {
    room: 0,
    write: (keyboard) => keyboard.paste('five'),
    adds: '',
    isCut: true,
    isByMenu: true,
  },
};

describe.each(PLATFORMS)('on %s', (platform) => {
  it('takes words as they are written, in every field', async () => {
    const phone = await phones.start(platform);
    const { keyboard } = phone;
    const word = newWord();
    // Failures are collected instead of ending the test, so one run names every field and way that
    // goes wrong.
    const failed: string[] = [];
    for (const [field, { open, name, longest, refuses, button, sent }] of Object.entries(FIELDS)) {
      await open(phone);
      // An empty text puts the cursor into the field without writing anything.
      await phone.type(name, '');
      for (const [way, { room, write, adds, isCut, isByMenu }] of Object.entries(WAYS)) {
        if (longest === undefined && (isCut || !adds)) continue;
        // Leaves exactly `room` characters free: with a limit of 2000 and a room of 12, 1988 are
        // filled in. Without a limit the result is 0 and the field starts empty.
        const filled = (longest ?? room) - room;
        // The filling ends with a dot and never with a space; a length of 5 gives ". . .". Zero
        // needs its own case, since `padStart` would still return the one dot.
        const before = filled ? '.'.padStart(filled, '. ') : '';
        await keyboard.replace(before);
        const told = `Enter up to ${longest} characters`;
        // The message from the way before has to be gone, or it would be taken for the new one
        // below.
        if (isCut) await expect.poll(() => phone.user.has(told)).toBe(false);
        // Web pages hear of what is pasted by themselves.
        if (isByMenu && !refuses) await phone.press(name);
        await write(keyboard);
        // A field that refuses keeps only what it held before, while the others keep the part that
        // fits.
        const wanted = before + (isCut && refuses ? '' : adds);
        // What was really added is noted without the filling, which may be thousands of characters
        // long.
        await expect
          .poll(keyboard.read)
          .toBe(wanted)
          .catch(async () => failed.push(`${field}, ${way}: ${(await keyboard.read()).slice(before.length)}`));
        if (isCut) await phone.see(told);
      }
      await keyboard.replace('');
      if (button) {
        await keyboard.spell(word);
        await phone.press(button);
      } else await keyboard.spellAndSend(word);
      await phone.see(sent ?? word);
      // The next field is reached from the main tabs, so the pages opened for this one are cleared
      // away.
      phone.app().moduleMgr.reset('MyHome');
    }
    expect(failed).toEqual([]);
    expect(phone.faults).toEqual([]);
  });

  it('shows the last line of a text that grows in a form', async () => {
    const phone = await phones.start(platform);
    phone.app().moduleMgr.navigate('InfoEdit', { param: {} });
    await phone.type("What's up?", '');
    // Nine lines are meant to outgrow the field, so that its end is visible only if it has
    // scrolled along.
    await phone.keyboard.paste('1\n2\n3\n4\n5\n6\n7\n8\n9');
    const { screen, focused } = phone.surface;
    const field = focused && phone.surface.boxOf(focused);
    // More than the height of a line must be visible around the cursor. Without a focused field
    // the value is undefined and the check fails.
    expect(field && screen.partInSight(field, lineOfCursor(field))?.height).toBeGreaterThan(LINE_HEIGHT);
  });

  it('opens a conversation from a notice without room for the keyboard that has just closed', async () => {
    const friend = phones.world.createAccount({ nickname: `Ines on ${platform}`, sex: 2 });
    phones.world.talks.write(friend, phones.world.guide, 'TEXT', 'Over here');
    const phone = await phones.start(platform);
    const field = 'Write a message';
    await pressAll(phone, 'Messages', 'Mika');
    await phone.type(field, newWord());
    const customData = JSON.stringify({ shiftCode: 'SHIFT_CHAT_BOX', uid: friend.uid });
    // The notice arrives as an event from the phone's system, and `customData` is a string of JSON
    // inside its data.
    phone.tell('callRn', { event: 'pushNotification', data: { toPageType: 'customData', customData } });
    await phone.see('Over here');
    const { height, keyboard } = phone.surface.screen.device;
    // The distance from the top of the field to the bottom of the screen must be smaller than a
    // keyboard, which it couldn't be with the keyboard's room still kept free below it.
    await expect.poll(() => height - phone.user.placeOf(field).y).toBeLessThan(keyboard);
  });

  // Elsewhere a button sends.
  it.runIf(platform === 'ios')("leaves nothing in the field once a party's line was sent by the keyboard", async () => {
    const phone = await phones.start(platform, { launch: DOMESTIC });
    await pressAll(phone, 'Late Night Radio', 'Say something~');
    await phone.type(OPINION, '');
    const word = newWord();
    await phone.keyboard.spellAndSend(word);
    // The party shows a line behind the name of its speaker, so the pattern asks for a colon
    // before the word. The word alone might still be the text in the field.
    await expect
      .poll(() => phone.user.texts().map(({ text }) => text))
      .toContainEqual(expect.stringMatching(`: ${word}$`));
    await phone.see('Say something~');
  });

  it.runIf(platform === 'ios')('begins the next message while the field still shows the last one', async () => {
    const phone = await phones.start(platform, { launch: DOMESTIC });
    await pressAll(phone, 'Messages', 'Mika');
    const word = newWord();
    await phone.type('Write a message', word);
    phone.user.submit();
    // Read right after sending, to make sure that the old message is still there when the next
    // letters come.
    expect(await phone.keyboard.read()).toBe(word);
    for (const letter of 'ok') await phone.keyboard.paste(letter);
    // Only the new letters may remain, neither joined to the sent word nor wiped out together with
    // it.
    await expect.poll(phone.keyboard.read).toBe('ok');
    expect(phone.faults).toEqual([]);
  });

  // Android's lists keep the keyboard.
  it.runIf(platform === 'ios')('sends without bringing back a keyboard that was dragged away', async () => {
    const phone = await phones.start(platform);
    await pressAll(phone, 'Messages', 'Mika');
    const word = newWord();
    await phone.type('Write a message', word);
    // A drag downwards over the conversation, which puts the keyboard away before "Send" is
    // pressed.
    await phone.user.drag([
      { x: 200, y: 250 },
      { x: 200, y: 420 },
    ]);
    await pressAll(phone, 'Send');
    await expect.poll(() => phone.user.has(word)).toBe(true);
    // No field has the cursor, so nothing has called the keyboard back.
    expect(phone.surface.focused).toBeUndefined();
  });

  it('follows the conversation after the answer to a question of the other user', async () => {
    const { world } = phones;
    const [mia, ben] = ['Mia', 'Ben'].map((nickname, at) => world.createAccount({ nickname, sex: at + 1 }));
    if (!mia || !ben) throw new Error('nobody is there');
    const asking = await phones.start(platform, { user: mia });
    const answering = await phones.start(platform, { user: ben });
    asking.app().openChat(ben.uid, { from: '' });
    answering.app().openChat(mia.uid, { from: '' });
    const write = async (phone: DeskPhone, text: string, field = 'Write a message') => {
      await phone.type(field, text);
      await pressAll(phone, 'Send');
    };
    for (const text of ['One', 'Two', 'Three']) await write(asking, text);
    asking.closeKeyboard();
    await pressAll(asking, 'More', 'Exchange answers');
    await write(asking, 'The lake', ANSWER);
    // On the other phone the same words stand in the conversation, and pressing them opens the
    // field for the answer.
    await pressAll(answering, ANSWER);
    await write(answering, 'The hills', ANSWER);
    // The first answer becomes readable only after the second user has given theirs.
    await answering.see('The lake');
    await write(asking, 'I knew it');
    const latest = () => answering.texts().find(({ text }) => text === 'I knew it');
    // The message must be visible without scrolling, although the answers before it have changed
    // the conversation above.
    await expect.poll(latest).toMatchObject({ isInSight: true });
    expect([...asking.faults, ...answering.faults]).toEqual([]);
  });
});
