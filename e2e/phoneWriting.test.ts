import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { LIMITS } from '../src/data/config/limits';
import type { Keyboard } from './phone/Keyboard';
import type { DeskPhone } from './phone/startPhone';
import { pressAll, simulatePhones } from './support/simulatedPhones';

const FAMILY = '👨‍👩‍👧‍👦';
const WORD = 'there';
const OPINION = 'Tell us what you think';
const phones = simulatePhones();

interface Field {
  /** The way there from the main tabs. */
  open(phone: DeskPhone): unknown;
  name: string;
  longest?: number;
}
const { comment, nickname, partyLine } = LIMITS.texts;
/** Those with the same limit stand apart, as the message about it stays for a moment. */
const FIELDS: Readonly<Record<string, Field>> = {
  chat: { open: (phone) => pressAll(phone, 'Messages', 'Mika'), name: 'Write a message', longest: 2000 },
  comment: { open: (phone) => pressAll(phone, 'Discover', 'Comment', OPINION), name: OPINION, longest: comment },
  post: { open: (phone) => pressAll(phone, 'Discover', 'New post'), name: "What's new with you?", longest: 1000 },
  name: {
    open: (phone) => phone.app().moduleMgr.navigate('UpdateNickName'),
    name: 'Nickname',
    longest: nickname,
  },
  search: {
    open: (phone) => phone.app().moduleMgr.navigate('Search', { param: {} }),
    name: 'Circles, posts, topics, users',
  },
  remark: {
    open: ({ app }) =>
      app().moduleMgr.navigate('Session_chirldView_Remark', {
        param: { accountInfoCtrl: app().accCtrl.accountInfoCtrl },
      }),
    name: 'Nickname for them',
    longest: 15,
  },
  'party chat': {
    open: (phone) => pressAll(phone, 'Late Night Radio', 'Say something~'),
    name: OPINION,
    longest: partyLine,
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
}
const WAYS: Readonly<Record<string, Way>> = {
  'a Chinese word whose sound is longer than the rest': {
    room: 2,
    write: (keyboard) => keyboard.compose("kuai'le", '快乐'),
    adds: '快乐',
  },
  'an English word': { room: 10, write: (keyboard) => keyboard.spell(WORD), adds: WORD },
  'a family for which there is no room': { room: 5, write: (keyboard) => keyboard.paste(FAMILY), adds: '' },
  'a text that is too long': {
    room: 12,
    write: (keyboard) => keyboard.paste('One, two, three, four'),
    adds: 'One, two, th',
    isCut: true,
  },
};

describe.each(PLATFORMS)('on %s', (platform) => {
  it('takes words as they are written, in every field', async () => {
    const phone = await phones.start(platform, { launch: { sysLanguage: 'zh-CN' } });
    const { keyboard } = phone;
    const failed: string[] = [];
    for (const [field, { open, name, longest }] of Object.entries(FIELDS)) {
      await open(phone);
      await phone.type(name, '');
      for (const [way, { room, write, adds, isCut }] of Object.entries(WAYS)) {
        if (longest === undefined && (isCut || !adds)) continue;
        const before = '. '.repeat(longest ?? room).slice(0, (longest ?? room) - room);
        await keyboard.replace(before);
        await write(keyboard);
        if (keyboard.text !== before + adds) failed.push(`${field}, ${way}: ${keyboard.text.slice(before.length)}`);
        if (isCut) await phone.see(`Enter up to ${longest} characters`);
      }
      phone.app().moduleMgr.reset('MyHome');
    }
    expect(failed).toEqual([]);
    expect(phone.faults).toEqual([]);
  });
});
